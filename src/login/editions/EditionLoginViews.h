#pragma once

#include "login/scene/DefaultLoginView.h"
#include "login/scene/GeneralSDKLoginView.h"
#include "login/scene/ServerListView.h"

namespace game {

// The login screens of other publishers. Where there are several kinds of account, `onEnter` gets the kind that was
// tapped.

class PelodinSDKLoginView : public GeneralSDKLoginView {
  public:
    PelodinSDKLoginView(const Callback<int>& onEnter, Callback<MenuItem&> onChooseServer);
};

class ZeqSDKLoginView : public GeneralSDKLoginView {
  public:
    ZeqSDKLoginView(Callback<MenuItem&> onEnter, Callback<MenuItem&> onChooseServer);
};

// An edition that takes accounts of the game's own and those of social networks.
struct FormAndSdkEdition {
    static constexpr int kGoogle = 0, kFacebook = 1;

    const char* helper;  // the edition's Java class
    LoginForm form;
    bool offersGoogle;
    int facebookRequest;
    bool checksForm;  // false: the server complains about empty entries
};

inline constexpr FormAndSdkEdition kEditionTR{
    .helper = "com/brolk/zarpe/JniHelperTR",
    .form = {.fieldGround = "bg_ellipse_4.png", .longestPassword = 12, .offersTrial = false},
    .offersGoogle = true,
    .facebookRequest = 3801,
    .checksForm = false};
inline constexpr FormAndSdkEdition kEditionPT{.helper = "com/brolk/zarpe/JniHelperPT",
                                              .form = {.fieldGround = "bg_ellipse_4.png"},
                                              .offersGoogle = false,
                                              .facebookRequest = 3802,
                                              .checksForm = true};

class FormAndSdkLoginView : public DefaultLoginView {
  public:
    FormAndSdkLoginView(const FormAndSdkEdition& edition, Handlers handlers, const Callback<int>& onEnter);
};

// The list of servers for an edition that has few: one column, in which the player's last server is marked.
class SmallServerListView : public FramedPopup {
  public:
    SmallServerListView(const std::vector<ServerBase>& servers, int lastServer,
                        const Callback<const ServerBase&>& onChoose);
};

}  // namespace game
