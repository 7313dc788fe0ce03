#pragma once

#include "login/scene/DefaultLoginView.h"
#include "login/scene/GeneralSDKLoginView.h"
#include "login/scene/ServerListView.h"

namespace game {

// The login screens of other publishers. Those with several kinds of account tell the kind that was tapped.

class PelodinSDKLoginView : public GeneralSDKLoginView {
  public:
    PelodinSDKLoginView(const Callback<int>& onEnter, Callback<MenuItem&> onChooseServer);
};

class ZeqSDKLoginView : public GeneralSDKLoginView {
  public:
    ZeqSDKLoginView(Callback<MenuItem&> onEnter, Callback<MenuItem&> onChooseServer);
};

// A publisher who has the game's own accounts and those of social networks.
struct FormAndSdkEdition {
    static constexpr int kGoogle = 0, kFacebook = 1;

    const char* helper;  // its Java class
    LoginForm form;
    bool offersGoogle;
    int facebookRequest;
    bool checksForm;  // or else leaves empty entries to the server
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

// The servers in one column, for an edition that has few. The player's last one is marked.
class SmallServerListView : public FramedPopup {
  public:
    SmallServerListView(const std::vector<ServerBase>& servers, int lastServer,
                        const Callback<const ServerBase&>& onChoose);
};

}  // namespace game
