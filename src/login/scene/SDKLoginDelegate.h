#pragma once

#include "login/scene/DefaultLoginDelegate.h"

namespace game {

// ChannelManager's login parameters with the user and the password of a publisher's login, or with what it has instead.
inline constexpr const char *kSdkUser = "serverName", *kSdkPassword = "password";

// The login scene where the publisher's own screen, which the app's Java part opens, asks for the account. Each edition
// has its publisher's delegate.
class SDKLoginDelegate : public DefaultLoginDelegate {
  public:
    SDKLoginDelegate();

  protected:
    // How the publisher's login has ended; all other kinds are successes.
    static constexpr int kNotLoggedIn = 51, kCancelled = 52;
    // Where a publisher has several kinds of account, they count from 0.
    static constexpr int kNoLoginKind = -1;
    // GameSession::kAccountKind holds the kind of a returning player, counted from this number.
    static constexpr int kFirstStoredKind = 10;

    Ref<LoginView> createLoginView() override;
    bool checkGameLoginConditions() override { return checkServerSelected(); }
    void readServerList(PackageUnit& in) override;

    virtual void openSdkLogin(int kind);
    virtual void sdkLoginEnd();
    // The publisher's login has succeeded: its user and password become the account.
    virtual void onSdkLoginEnd();

    void onSDKEnterGame(int kind);
    void onSdkEnd() { scheduleOnce<&SDKLoginDelegate::sdkLoginEnd>(); }
    // For the button that enters the game.
    Callback<MenuItem&> entering();

  private:
    void onNotiDeviceInfo(Object* info);
};

}  // namespace game
