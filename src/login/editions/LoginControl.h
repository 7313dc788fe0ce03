#pragma once

#include "login/editions/MaintainNoticeView.h"
#include "login/scene/SDKLoginDelegate.h"

namespace game {

// The login scene of the account edition: the player logs in on the publisher's screen, or in a form that also offers
// registration and trial. The scene asks about maintenance first. This edition's center server names the game server in
// another layout, and the account is stored as soon as the center server has accepted it.
class LoginControl : public SDKLoginDelegate {
  public:
    enum class Layout { startButton, startAndContact, accountForm };

    explicit LoginControl(Layout layout = Layout::startButton);

    // ---- for an edition with the accounts of the publisher Zeq

    // Asks about the chosen server's maintenance. When the answer has come, the login goes on.
    void sdkLoginSuccessZEQ();
    // Tells the player that a switch of accounts has failed, unless the result is a boxed number other than 0.
    void onZEQAccountLoginCompleted(Object* result);
    void initZeqData();
    // Empty before initZeqData, and for a new player.
    const std::string& firstLoginAnswer() const { return mFirstLoginAnswer; }

  protected:
    // Whether the publisher's screen opens by itself when a server is chosen.
    virtual bool isAutoLogin() const { return false; }

    void onServerSelected() override;
    void onEntered() override;
    Ref<LoginView> createLoginView() override;
    std::string getVersionUpdateURL() const override;
    void chooseServer() override;
    void openRegistration() override;
    void enterGame(const Account& account) override;
    void readServerList(PackageUnit& in) override;
    void sdkLoginEnd() override;

  private:
    // Shows the frame in place of the buttons, which come back when it closes.
    void showFrame(const Ref<PopViewBase>& frame);
    void loginSdkUser();
    void requestForMaintainType();
    void readMaintainState(PackageUnit& in);
    void onMaintainEnd();
    void versionUpdate() const;
    void readLoginResult(PackageUnit& in);
    void readTrialResult(PackageUnit& in);
    void readRecoveryResult(PackageUnit& in);
    void readGameServer(PackageUnit& in);
    void saveLogin();

    Layout mLayout;
    MaintainState mMaintenance;
    std::string mFirstLoginAnswer;
    bool mShowsNextList = false;
    bool mIsOtherPlayer = false;  // than the stored one; reset when kOtherPlayer is posted
};

}  // namespace game
