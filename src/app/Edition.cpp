#include "app/Edition.h"

#include "bag/buying/ChargeManager.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/MenuView.h"
#include "login/editions/ChannelLoginDelegate.h"
#include "social/sharing/SocialManager.h"

namespace game {

// The others' logins are in login/editions.
void Edition::registerScreens() {
    SceneSwitchSetManage::shared().registerScene<SDKLoginDelegateOf<LoginChannel::ZoriRiza>>(kLoginScene);
    MenuView::systemMenuOffers = {};
}

// The others' are in bag/buying/editions, with the windows for makeChargeView, and in social/sharing/EditionShares.h.
void Edition::chooseStrategies() {
    ChargeManager::shared().setStrategy(make<ChargeStrategyZoriRiza>());
    SocialManager::shared().setStrategy(make<SocialShareStrategy>());
}

}  // namespace game
