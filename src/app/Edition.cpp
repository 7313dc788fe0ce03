#include "app/Edition.h"

#include "bag/buying/ChargeManager.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/MenuView.h"
#include "login/editions/ChannelLoginDelegate.h"
#include "social/sharing/SocialManager.h"

namespace game {

// The login scenes of the other editions are in login/editions.
void Edition::registerScreens() {
    SceneSwitchSetManage::shared().registerScene<SDKLoginDelegateOf<LoginChannel::ZoriRiza>>(kLoginScene);
    MenuView::systemMenuOffers = {};
}

// The other editions' strategies are in social/sharing/EditionShares.h and in bag/buying/editions, which also has the
// windows for ChargeManager::makeChargeView.
void Edition::chooseStrategies() {
    ChargeManager::shared().setStrategy(make<ChargeStrategyZoriRiza>());
    SocialManager::shared().setStrategy(make<SocialShareStrategy>());
}

}  // namespace game
