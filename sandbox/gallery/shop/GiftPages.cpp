/*
 * Stages the windows of gifts, recharges and VIP levels. Most entries are instances of one
 * function template that shows a popup over the town, and they serve directly as page functions
 * because they capture nothing. The spending page changes the server's player before it calls the
 * template, and the VIP present takes its data from the VIP types and has no backdrop.
 */
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "shop/gifts/ConsumeCtrl.h"
#include "shop/gifts/FCAwardView.h"
#include "shop/gifts/OnlineAwardsView.h"
#include "shop/vip/VipPresentView.h"
#include "shop/vip/VipPrivilegeView.h"
#include "shop/vip/VipRechargeView.h"
#include "shop/vip/VipUpgradeView.h"
#include "shop/vip/VipView.h"

namespace game {
namespace {

// The arguments are fixed at compile time and go to the popup's constructor: <ConsumeCtrl,
// GiftsTab::level> makes ConsumeCtrl(GiftsTab::level). The VIP state is delivered before the popup
// is made.
template <class Popup, auto... Arguments>
void showOverTown(Scene& scene, GameServer& server) {
    addTownBackdrop(scene);
    deliver(server, server.player.vipState());
    make<Popup>(Arguments...)->show();
    catchUp(server, 2);
}

using GiftsTab = ConsumeCtrl::CsmType;

const GamePage giftPages[] = {{"recharge gifts", showOverTown<ConsumeCtrl, GiftsTab::recharge>},
                              {"spending gifts",
                               [](Scene& scene, GameServer& server) {
                                   // Has to be in place before the window opens and the template
                                   // catches up with the server.
                                   server.player.diamondsSpent = 35;
                                   showOverTown<ConsumeCtrl, GiftsTab::spending>(scene, server);
                               }},
                              {"level gifts", showOverTown<ConsumeCtrl, GiftsTab::level>},
                              {"month card", showOverTown<ConsumeCtrl, GiftsTab::monthCard>},
                              {"first recharge", showOverTown<FCAwardView>},
                              {"online gift", showOverTown<OnlineAwardsView>},
                              {"VIP privileges", showOverTown<VipView>},
                              {"VIP privileges of two levels", showOverTown<VipPrivilegeView>},
                              {"VIP weekly award", showOverTown<VipViewReward>},
                              {"VIP rise", showOverTown<VipUpgradeView>},
                              {"VIP time", showOverTown<VipRechargeView>},
                              {"VIP present", [](Scene&, GameServer&) {
                                   const auto& types = VipManage::shared().vipTypes;
                                   // Index 2 below needs at least three types.
                                   sample::needed(types.size() > 2, "VIP type", 3);
                                   make<VipPresentView>(types[2])->show();
                               }}};

}  // namespace
}  // namespace game
