#pragma once

#include "login/editions/MaintainNoticeView.h"
#include "login/scene/SDKLoginDelegate.h"

namespace game {

// The login scene of the publisher Zeq. It asks about maintenance before each attempt. For a new player and after a
// switch of accounts the login begins by itself.
class ZEQLoginDelegate : public SDKLoginDelegate {
  public:
    ZEQLoginDelegate();

  protected:
    void onEntered() override;
    Ref<LoginView> createLoginView() override;
    void onServerSelected() override;
    void onSdkLoginEnd() override {}
    void doGameLogin() override;

  private:
    void doRequestForMaintainType() const { MaintainState::request(mServers.selectedServerId(-1)); }
    void readMaintainState(PackageUnit& in);
    void readAccountChange();
    void onMaintainEnd();
    void loginProtocol() const;
    void onBindingAccountEnd();

    MaintainState mMaintenance;
};

}  // namespace game
