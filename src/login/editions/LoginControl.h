#pragma once

#include "login/editions/MaintainNoticeView.h"
#include "login/scene/SDKLoginDelegate.h"

namespace game {

// The login scene of the account edition: by the publisher's screen, or by a form with registration and trial. It asks
// about maintenance first. Its center server names the game server in another layout, and the account is stored as soon
// as that one has accepted it.
class LoginControl : public SDKLoginDelegate {
  public:
    enum class Layout { startButton, startAndContact, accountForm };

    explicit LoginControl(Layout layout = Layout::startButton);

    // ---- for an edition with the accounts of the publisher Zeq

    // Asks about the chosen server's maintenance; the answer goes on with the login.
    void sdkLoginSuccessZEQ();
    // Tells the player of a switch of accounts that has failed: all but a boxed number other than 0.
    void onZEQAccountLoginCompleted(Object* result);
    void initZeqData();
    // Empty before initZeqData, and for a new player.
    const std::string& firstLoginAnswer() const { return mFirstLoginAnswer; }

  protected:
    // Whether the publisher's screen opens as soon as there is a server.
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
    // It takes the place of the buttons until it is closed.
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
    bool mIsOtherPlayer = false;  // than the one who was stored, until the game has been told
};

}  // namespace game
