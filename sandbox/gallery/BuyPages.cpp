/*
 * Shows the shop's popups, rows and icons as gallery pages, and adds doors and a display of the
 * player's money to the porch. The pages take their goods from GoodsManage by the item numbers of
 * the sample data and dereference what they find, so these items must be on sale there. The server
 * parameter goes unused, since GamePage has already entered the game when a page is built.
 */
#include "actors/players/PlayerManage.h"
#include "bag/buying/BuyView.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/ConsumeAlert.h"
#include "bag/buying/GoodsCellView.h"
#include "bag/buying/GoodsManage.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "engine/scene/Label.h"
#include "sandbox/Porch.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

const GamePage buyByCount("BuyView, by count", [](Scene&, GameServer&) {
    // A copy, so that the count of 99 does not change the entry that GoodsManage hands out.
    Goods goods = *GoodsManage::shared().findGoodsByPropId(sample::kPerfectStrongStone);
    goods.count = 99;
    make<BuyView>(goods)->show();
});

const GamePage buyByTime("BuyView, by time", [](Scene&, GameServer&) { BuyView::offer(sample::kFrostCrossbow); });

const GamePage cartRows("GoodsCellView", [](Scene& scene, GameServer&) {
    float y = 116;
    for (const int item : {sample::kPlaster, sample::kRuby, sample::kDoubleExperienceCard, sample::kHealingTome}) {
        const Goods& goods = *GoodsManage::shared().findGoodsByPropId(item);
        auto& row = scene.add(make<GoodsCellView>(goods, GoodsCellView::Options::arrows), {.at = {391, y}});
        // The row removes itself when its delete button is tapped; the others keep their places.
        row.addDeleteButton(slot(&scene, [](GoodsCellView& deleted) { deleted.remove(); }));
        y += row.size().height;
    }
});

const GamePage spending("ConsumeAlert", [](Scene&, GameServer&) { make<ConsumeAlert>(5000, nullptr)->show(); });

const GamePage rechargeOffer("recharge offer", [](Scene&, GameServer&) { Wallet::showRechargeAlert(); });

const GamePage vipIcons("VIP icons", [](Scene& scene, GameServer&) {
    const ResPath images("UI/Icon");
    const auto player = make<Player>();
    // Starts at level 1 and ends at the first level without an icon, so further levels appear
    // without a change here.
    for (player->vipLevel = 1; !player->getVipIcon().empty(); ++player->vipLevel) {
        for (const bool isActive : {true, false}) {
            player->vipFlag = isActive;
            // Each level has a column: level 1 stands at 290, level 2 at 430. The active icons
            // form the upper row, the inactive ones the lower.
            const Point at{150 + 140.0f * static_cast<float>(player->vipLevel), isActive ? 420.0f : 260.0f};
            scene.add(make<Sprite>(player->getVipIcon()), {.at = at});
            scene.add(make<Sprite>(player->getVipSmallIcon()), {.at = {at.x, at.y - 60}});
        }
    }
});

// What the player has of a currency, whenever it changes.
class PorchPurse : public Node {
  public:
    explicit PorchPurse(BuyType currency) : mCurrency(currency) {
        add(makeFrom<Sprite>("UI/Pack", Wallet::iconOf(currency))).setScale(0.5f);
        // The amount is read anew whenever this notification arrives, whatever it was about.
        observe<&PorchPurse::refresh>("commonRecvBuffer");
        // Shows the balance before the first notification. mAmount exists already, because member
        // initializers run before the constructor's body.
        refresh();
    }

  private:
    void refresh() { mAmount.setText(std::to_string(Wallet::balance(mCurrency))); }

    BuyType mCurrency;
    Label& mAmount = add(make<Label>("", TextStyle{.size = 22}), {.at = {20, 0}, .anchor = {0, 0.5f}});
};

const PorchFurniture purses([](Node& porch) {
    float x = 30;
    for (const BuyType currency : {BuyType::point, BuyType::gifts, BuyType::medal}) {
        porch.add(make<PorchPurse>(currency), {.at = {x, 690}});
        // The three purses stand at 30, 140 and 250.
        x += 110;
    }
});

const Door buyDoor("Buy", [] { BuyView::offer(sample::kFineStrongStone); });
const Door glassesDoor("Glasses", [] { BuyView::offer(sample::kHeartGlasses); });
const Door rechargeDoor("Recharge", [] { ChargeManager::shared().doCharge(); });

}  // namespace
}  // namespace game
