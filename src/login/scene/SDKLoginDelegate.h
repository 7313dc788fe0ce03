#pragma once

#include "login/scene/DefaultLoginDelegate.h"

namespace game {

// ChannelManager's login parameters with the user and the password of a publisher's login, or with what it has instead.
inline constexpr const char *kSdkUser = "serverName", *kSdkPassword = "password";

// The login scene for editions in which the publisher's own screen asks for the account. The app's Java part opens that
// screen. Each publisher has a subclass.
class SDKLoginDelegate : public DefaultLoginDelegate {
  public:
    SDKLoginDelegate();

  protected:
    // Two results of the publisher's login, from ChannelManager::loginType(). All others mean success.
    static constexpr int kNotLoggedIn = 51, kCancelled = 52;
    // No kind of account. Where a publisher has several, they count from 0.
    static constexpr int kNoLoginKind = -1;
    // GameSession::kAccountKind stores the kind of a returning player as this number plus the kind.
    static constexpr int kFirstStoredKind = 10;

    Ref<LoginView> createLoginView() override;
    bool checkGameLoginConditions() override { return checkServerSelected(); }
    void readServerList(PackageUnit& in) override;

    virtual void openSdkLogin(int kind);
    virtual void sdkLoginEnd();
    // Called when the publisher's login has succeeded: its user and password become the account.
    virtual void onSdkLoginEnd();

    void onSDKEnterGame(int kind);
    void onSdkEnd() { scheduleOnce<&SDKLoginDelegate::sdkLoginEnd>(); }
    // The callback for the button that enters the game.
    Callback<MenuItem&> entering();

  private:
    void onNotiDeviceInfo(Object* info);
};

}  // namespace game
