#pragma once

#include "login/DefaultLoginDelegate.h"

namespace game {

// The login scene where the publisher's own screen, which the app's Java part opens, asks for the account. Each edition
// has its publisher's delegate.
class SDKLoginDelegate : public DefaultLoginDelegate {
  public:
    SDKLoginDelegate();

  protected:
    Ref<LoginView> createLoginView() override;
    bool checkGameLoginConditions() override { return checkServerSelected(); }
    void readServerList(PackageUnit& in) override;

  private:
    void onSDKEnterGame();
    void onNotiDeviceInfo(Object* info);
    void onSdkEnd() { scheduleOnce<&SDKLoginDelegate::sdkLoginEnd>(); }
    void sdkLoginEnd();
};

class SDKLoginDelegateZoriRiza : public SDKLoginDelegate {
  protected:
    void doGameLogin() override;
    std::string getVersionUpdateURL() const override;
};

}  // namespace game
