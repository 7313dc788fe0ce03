/*
 * Shows one article with its price and lets the player change the choice, which is kept in the
 * view's own copy of the goods. Permanent goods get a counter, others a drop list of periods. Both
 * ways write the choice into mGoods and then call showChoice(), so the owner can read from goods()
 * what the labels show.
 */
#include "guild/stores/UnionGoodsItemView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Sprite.h"
#include "guild/UnionLook.h"
#include "items/model/Equipment.h"

namespace game {

namespace {

std::string currencyWord(BuyType currency) {
    if (currency == BuyType::contribution) return text("TXT_UNION_PLAYERCONTRIBUTION");
    return currency == BuyType::feat ? text("TXT_MENU_XUN") : "";
}

}  // namespace

UnionGoodsItemView::UnionGoodsItemView(UnionGoods goods) : mGoods(std::move(goods)) {
    const ResPath images(kUnionImages, "UI/Mall", "UI/Icon");
    setSize(add(make<Sprite>("mall_inventory_bg.png"), {.at = {0, 0}, .anchor = {0, 0}}).size());
    if (const std::string icon = mGoods.getIcon(); !icon.empty()) {
        add(make<Sprite>(icon), {.at = {58, 61}}).scaleTo({80, 0});
    }
    add(fittedLabel(mGoods.getName(), 170, {.size = 18}), {.at = {196, 84}});
    mPriceBox = &add(make<NineSlice>("bg_ellipse_5.png"), {.at = {196, 40}});
    mPrice = &add(make<Label>("", TextStyle{.size = 14}), {.at = {196, 40}});
    mValue = &add(make<Label>("", TextStyle{.size = 16}), {.at = {390, 44}});

    // A permanent buff also gets a counter, but its number counts units of time, so it keeps the
    // caption about validity. So does a single piece.
    const bool asksHowMany = mGoods.isPermanent() && mGoods.getProp() && !isSinglePiece();
    add(make<Label>(text(asksHowMany ? "TXT_MALL_TIPS_BUY_NUMBER" : "TXT_MALL_PROMPT_GOODS_VALID"),
                    TextStyle{.size = 16}),
        {.at = {426, 88}, .anchor = {1, 0.5f}});
    auto& menu = add(make<Menu>());
    mGoods.isPermanent() ? addCounter(menu) : addPeriods(menu);
}

void UnionGoodsItemView::addPeriods(Menu& menu) {
    std::vector<TextDropList::Row> rows;
    // The rows keep the order of priceList, because choosePeriod() uses the row number as the
    // index of the price.
    for (const Price& price : mGoods.priceList) rows.push_back({price.timeToString()});
    mPeriods =
        &add(make<TextDropList>(slot<&UnionGoodsItemView::choosePeriod>(this)), {.at = {486, 20}, .anchor = {1, 1}});
    mPeriods->initList(3, {132, 44}, std::move(rows), kUnionDropList);
    mPeriods->setVisible(false);
    menu.addItem("btn_dropdown_nor.png", {.at = {462, 44}},
                 slot(this, [this] { showDropList(!mPeriods->isVisible()); }));
    showChoice(mGoods.timeToString(), mGoods.getUnitPrice());
}

void UnionGoodsItemView::addCounter(Menu& menu) {
    const auto step = [this](int direction) {
        // The count is read at the press, so each step starts from the current number.
        return slot(this, [this, direction] { setCurrentNum(mGoods.count + direction * mGoods.increaseNumber); });
    };
    // An item needs to be stackable to get the two buttons, and goods without an item need to be a
    // buff. Otherwise the number stays as it is set below.
    if (const Prop* item = mGoods.getProp(); item ? item->getCanSuper() : mGoods.getBuff() != nullptr) {
        menu.addItem("btn_decrease_small_nor.png", {.at = {318, 44}}, step(-1));
        menu.addItem("btn_add_small_nor.png", {.at = {462, 44}}, step(1));
    }
    // The start is at least one whole step: a count of 0 with a step of 5 begins at 5.
    setCurrentNum(std::max(mGoods.count, mGoods.increaseNumber));
}

void UnionGoodsItemView::showDropList(bool isShown) {
    mPeriods->setVisible(isShown);
    // The owner is told of both opening and closing, whether it came from the button or from a
    // choice.
    onDropListShow(isShown);
}

void UnionGoodsItemView::choosePeriod(int row) {
    // The choice is stored before the texts are asked for, so that period and price belong to the
    // new row. Row 2 selects the third price.
    mGoods.chosenPrice = static_cast<std::size_t>(row);
    showChoice(mGoods.timeToString(), mGoods.getUnitPrice());
    showDropList(false);
}

void UnionGoodsItemView::setCurrentNum(int count) {
    const Prop* item = mGoods.getProp();
    const int least = mGoods.increaseNumber, most = item ? item->row().superCount : mGoods.buffTimeMax;
    // The number wraps around at both ends. With a step of 10 and a limit of 50, one step up from
    // 50 gives 60 and so turns to 10, and one step down from 10 gives 0 and so turns to 50.
    mGoods.count = count < least ? most : count > most ? least : count;
    const std::string number = std::to_string(mGoods.count);
    // A single piece shows its period and unit price in place of a number and a total.
    if (isSinglePiece()) return showChoice(mGoods.timeToString(), mGoods.getUnitPrice());
    showChoice(item ? number : number + " " + mGoods.exchangeUnitStr(), mGoods.getTotalPrice());
}

void UnionGoodsItemView::showChoice(const std::string& value, std::int64_t price) {
    mValue->setText(value);
    mPrice->setText(std::to_string(price) + " " + currencyWord(mGoods.buyType));
    // The box follows the width of the new text, so it has to be sized after the text is set: 80
    // wide gives 86.
    mPriceBox->setSize({mPrice->size().width + 6, 31});
}

bool UnionGoodsItemView::isSinglePiece() const {
    // The cast gives null for goods without an item as well as for items that cannot be worn, so a
    // buff is never a single piece.
    const auto* worn = dynamic_cast<const WearableProp*>(mGoods.getProp());
    return worn && !worn->getCanSuper();
}

}  // namespace game
