/*
 * Lays out one article of the shop and passes presses on its picture and its button to two
 * callbacks, which the owner sets once the cell exists.
 */
#include "guild/stores/UnionGoodsCellView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "guild/UnionLook.h"
#include "guild/UnionTables.h"

namespace game {

namespace {

// Two pairings have a price text: items for feat, such as "500 " and the currency's word, and
// buffs for contribution, which add "/" and the unit of exchange. Other pairings give an empty
// line.
std::string listedPrice(const UnionGoods& goods) {
    const std::string price = std::to_string(goods.getUnitPrice()) + " ";
    if (goods.goodsType == UnionGoods::kItem && goods.buyType == BuyType::feat) return price + text("TXT_MENU_XUN");
    if (goods.goodsType == UnionGoods::kBuff && goods.buyType == BuyType::contribution) {
        return price + text("TXT_UNION_PLAYERCONTRIBUTION") + "/" + goods.exchangeUnitStr();
    }
    return "";
}

}  // namespace

UnionGoodsCellView::UnionGoodsCellView(const UnionGoods& goods, bool isAvailable, Size size) {
    constexpr Color kNameColor{67, 184, 255}, kPriceColor{255, 127, 0};
    const ResPath images(kUnionImages, "UI/Icon");
    setSize(size);
    const float middle = size.height / 2;
    const auto write = [&](const std::string& words, Color color, float y) {
        // The width left for words is 230 in a cell 510 wide, which keeps them clear of the button
        // on the right.
        add(fittedLabel(words, size.width - 280, {.size = 20, .color = isAvailable ? color : kWhite}),
            {.at = {104, y}, .anchor = {0, 0.5f}});
    };
    write(goods.getName(), kNameColor, middle + 17);
    write(listedPrice(goods), kPriceColor, middle - 17);

    auto& menu = add(make<Menu>());
    if (const std::string icon = goods.getIcon(); !icon.empty()) {
        // The lambda looks up onPicture when it is pressed. Passing the callback itself would hand
        // over the empty one that exists during construction. The picture stays active for goods
        // that are not available yet.
        menu.addItem(icon, {.at = {54, middle}}, slot(this, [this] { onPicture(); })).scaleTo({0, 80});
    }
    menu.addItem({"btn_union_exchange_nor.png", {}, "btn_union_exchange_dis.png"}, {.at = {size.width - 92, middle}},
                 slot(this, [this] { onExchange(); }))
        .setEnabled(isAvailable);
}

}  // namespace game
