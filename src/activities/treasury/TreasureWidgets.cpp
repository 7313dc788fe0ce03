/*
 * Holds the pieces that the treasury's scene and panels share: the switch for their buttons, the
 * price tag and the list of goods. The list reads its goods from TreasureManager as rows are
 * filled, and each offer opens the item's details or, while the shop sells, the window to buy it.
 */
#include "activities/treasury/TreasureWidgets.h"

#include "activities/treasury/TreasureManager.h"
#include "bag/buying/BuyView.h"
#include "bag/buying/MoneyLine.h"
#include "bag/details/PropDetailView.h"
#include "engine/input/Menu.h"
#include "engine/input/TableView.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "items/views/GoodsView.h"
#include "session/Windows.h"

namespace game {

namespace {

Ref<Node> coinAndAmount(const char* coin, std::int64_t amount) {
    const TreasuryImages images;
    auto tag = make<Node>();
    tag->add(make<Sprite>(coin)).setScale(0.5f);
    tag->add(make<Label>(std::to_string(amount)), {.at = {25, 0}, .anchor = {0, 0.5f}});
    return tag;
}

// The 42 more are room for the buy button under the offer.
Size treasuryCellSize(TreasuryShop shop) {
    return {125, shop == TreasuryShop::sells ? 194.0f : 152.0f};
}

// An offer of the treasury's shop. A tap on it shows the item's details.
class TreasureGoodsView : public Node {
  public:
    TreasureGoodsView(const Goods& goods, TreasuryShop shop) : mGoods(goods) {
        const TreasuryImages images;
        setSize(treasuryCellSize(shop));
        // Measured from the top, so the picture and the price sit alike in both cell heights, and
        // the extra room falls to the bottom.
        const Point middle{size().width / 2, size().height - 76};
        auto& menu = add(make<Menu>());
        menu.addItem("vip_item_sel.png", {.at = middle},
                     slot(this, [this] { PropDetailView::open(mGoods.getProp()); }));
        add(make<GoodsView>(goods.getProp()), {.at = middle + Point{0, 20}});
        add(coinAndAmount(coinIcon(goods.buyType, BuyType::gold),
                          goods.isSaleGoods() ? goods.getUintDiscountPrice() : goods.getUintPrice()),
            {.at = middle + Point{-28, -48}});
        if (shop != TreasuryShop::sells) return;
        menu.addItem({"treasure_btn_buy_nor.png", {}, "treasure_btn_buy_dis.png"}, {.at = {middle.x, 22}},
                     slot(this, [this] { make<BuyView>(mGoods)->show(); }));
    }

  private:
    // A copy, so that the taps don't depend on the list from which the offer was made.
    Goods mGoods;
};

}  // namespace

// Also switches four items of the menu bar. They are shared by all callers, so the latest call
// decides their state, whichever button it was for.
void setTreasuryButtonEnabled(MenuItem& button, bool enabled) {
    using enum EMenuType;
    button.setEnabled(enabled);
    for (const EMenuType item : {mall, role, pack, task}) windows().setMenuItemEnabled(item, enabled);
}

Ref<Node> treasuryPriceTag(const TreasurePrice& price) {
    return coinAndAmount(coinIcon(price.currency), price.amount);
}

Ref<Node> treasuryGoodsList(float height, TreasuryShop shop) {
    // Six cells of 125 with their gaps, 2 + 6 * 127, give the list's width of 764. Change them
    // together.
    static constexpr std::size_t kColumns = 6;
    static constexpr float kGap = 2;
    auto& manager = TreasureManager::shared();
    // The row filler outlives this function. It refers to the shared manager itself and holds its
    // own copy of shop, so nothing local is left behind.
    const auto fillRow = [&manager, shop](TableCell& row) {
        const std::size_t first = kColumns * static_cast<std::size_t>(row.row());
        for (std::size_t i = 0; i < kColumns && first + i < manager.treasuryGoods.size(); ++i) {
            row.add(make<TreasureGoodsView>(manager.treasuryGoods[first + i], shop),
                    {.at = {kGap + static_cast<float>(i) * (treasuryCellSize(shop).width + kGap), 0}});
        }
    };
    auto list = make<TableView>(Size{764, height}, treasuryCellSize(shop).height + kGap, slot(&manager, fillRow));
    // Rounded up, so 13 goods get 3 rows, the last with a single offer.
    list->reload((manager.treasuryGoods.size() + kColumns - 1) / kColumns);
    return list;
}

}  // namespace game
