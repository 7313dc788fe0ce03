/*
 * Shows the windows for buying, the rows of the cart and the VIP icons. Offers are looked up in
 * the shared goods by the number of the item, so the pages follow the tables and not copies of
 * prices. The rows and icons are placed by hand in the scene, while the other pages open a popup.
 */
#include "actors/players/PlayerManage.h"
#include "bag/buying/BuyView.h"
#include "bag/buying/ConsumeAlert.h"
#include "bag/buying/GoodsCellView.h"
#include "bag/buying/GoodsManage.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

// Returns a reference into shared data. The lookup passes through needed(), which is told what was
// sought, before the pointer is dereferenced.
const Goods& offerOf(int item) {
    return *sample::needed(GoodsManage::shared().findGoodsByPropId(item), "an offer of item", item);
}

const GamePage buyByCount("BuyView, by count", [](Scene&, GameServer&) {
    // A copy, so that setting the count to 99 leaves the shared offer as it is.
    Goods goods = offerOf(sample::kPerfectStrongStone);
    goods.count = 99;
    make<BuyView>(goods)->show();
});

const GamePage buyByTime("BuyView, by time", [](Scene&, GameServer&) { BuyView::offer(sample::kFrostCrossbow); });

const GamePage cartRows("GoodsCellView", [](Scene& scene, GameServer&) {
    float y = 116;
    for (const int item : {sample::kPlaster, sample::kRuby, sample::kDoubleExperienceCard, sample::kHealingTome}) {
        auto& row = scene.add(make<GoodsCellView>(offerOf(item), GoodsCellView::Options::arrows), {.at = {391, y}});
        // The slot is handed the row whose button was pressed, so the same handler fits each of
        // them.
        row.addDeleteButton(slot(&scene, [](GoodsCellView& deleted) { deleted.remove(); }));
        // Advances by the height of the row just added, so rows of any height stack without gaps.
        y += row.size().height;
    }
});

const GamePage spending("ConsumeAlert", [](Scene&, GameServer&) { make<ConsumeAlert>(5000, nullptr)->show(); });

const GamePage rechargeOffer("recharge offer", [](Scene&, GameServer&) { Wallet::showRechargeAlert(); });

const GamePage vipIcons("VIP icons", [](Scene& scene, GameServer&) {
    const ResPath images("UI/Icon");
    const auto player = make<Player>();
    // Ends at the first level that has no icon name, so no highest level is written here. From the
    // second test on, vipFlag is false, as the inner loop leaves it: an inactive icon decides
    // whether the loop goes on.
    for (player->vipLevel = 1; !player->getVipIcon().empty(); ++player->vipLevel) {
        for (const bool isActive : {true, false}) {
            player->vipFlag = isActive;
            // Level 1 stands at x 290 and level 2 at 430; active icons are at height 420 and
            // inactive ones at 260, each with its small icon 60 lower.
            const Point at{150 + 140.0f * static_cast<float>(player->vipLevel), isActive ? 420.0f : 260.0f};
            scene.add(make<Sprite>(player->getVipIcon()), {.at = at});
            scene.add(make<Sprite>(player->getVipSmallIcon()), {.at = {at.x, at.y - 60}});
        }
    }
});

}  // namespace
}  // namespace game
