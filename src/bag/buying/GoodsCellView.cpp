/*
 * Runs a shop row around one state, mGoods, the row's copy of the offer. The constructor picks one
 * of three ways to choose: a counter for goods bought for ever, a list of options, or two arrows.
 * Step buttons, list and typed text all end in setCurrentNumber, which keeps the number in range,
 * lets showChoice redraw the field and the price from mGoods, and then calls the owner back.
 */
#include "bag/buying/GoodsCellView.h"

#include <algorithm>
#include <utility>

#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "items/views/GoodsView.h"
#include "ui/Layout.h"
#include "ui/lists/TextDropList.h"
#include "ui/text/TextRules.h"

namespace game {

namespace {

constexpr int kLargestCountInRequest = 32767;
constexpr Point kChoicePlace{376, 40};
constexpr float kChoiceButtonDistance = 88;

Ref<Label> rowLabel(std::string_view words, float size) {
    return make<Label>(words, TextStyle{.size = size, .color = kShopTextColor});
}

}  // namespace

// mIsCounted is computed from mGoods, since the parameter has been moved from by then. This needs
// mGoods to stay declared before it in the class.
GoodsCellView::GoodsCellView(Goods goods, Options options, int touchNumber)
    : mGoods(std::move(goods)), mIsCounted(mGoods.permanentOnly()), mMenu(add(make<Menu>(), {.order = 1})) {
    const ResPath images("UI/Common", "UI/Pack", "UI/Mall");
    setSize(add(make<Sprite>("mall_inventory_bg.png"), {.anchor = {0, 0}}).size());
    addOffer();
    mChoice = &add(make<EditBox>("com_editbox_bg.png", Size{128, 44}, TextStyle{.color = kShopTextColor}),
                   {.at = kChoicePlace});
    // Typing stays off unless addCounter turns it on again.
    mChoice->setEnabled(false);
    if (mIsCounted) {
        addCounter();
    } else if (options == Options::list) {
        addOptionList(touchNumber);
    } else {
        addStepButton("btn_left_small_nor.png", -1);
        addStepButton("btn_right_small_nor.png", 1);
    }
    // Must follow addCounter, which can change mShowsDuration.
    add(rowLabel(text(mShowsDuration ? "TXT_MALL_PROMPT_GOODS_VALID" : "TXT_MALL_TIPS_BUY_NUMBER"), 18),
        {.at = {kChoicePlace.x, 78}, .anchor = {0.5f, 0.5f}});
    showChoice();
}

void GoodsCellView::addOffer() {
    constexpr float kNameWidth = 200;
    const Prop* item = mGoods.getProp();
    add(make<GoodsView>(item), {.at = {58, size().height / 2}}).setWeaponViewEnabled(false);
    auto& name = add(rowLabel(item ? item->name() : "", 22), {.at = {112, 86}, .anchor = {0, 0.5f}});
    shrinkToWidth(name, kNameWidth);
    add(make<Sprite>(Wallet::iconOf(mGoods.buyType)), {.at = {128, 40}}).setScale(0.5f);
    mPrice = &add(rowLabel("", 22), {.at = {150, 40}, .anchor = {0, 0.5f}});
}

void GoodsCellView::addCounter() {
    const Prop* item = mGoods.getProp();
    // A wearable item that doesn't stack shows its time instead of a count, even though it is
    // bought for ever.
    mShowsDuration = item && item->getCanWear() && !item->getCanSuper();
    // The count stays fixed for an unknown item, for one that doesn't stack beyond 1, and for a
    // promotion: no buttons, no typing, and mLargestCount stays 1.
    if (!item || !item->getCanSuper() || item->row().superCount <= 1 || mGoods.isPromotion) return;
    mLargestCount = std::min(item->row().superCount, kLargestCountInRequest);
    addStepButton("btn_decrease_small_nor.png", -1).onPress(slot<&GoodsCellView::repeatWhileHeld>(this));
    addStepButton("btn_add_small_nor.png", 1).onPress(slot<&GoodsCellView::repeatWhileHeld>(this));
    mChoice->setEnabled(true);
    mChoice->setRule([this](std::string_view typed) { return acceptTyped(typed); });
    mChoice->onChange(slot<&GoodsCellView::takeTyped>(this));
    mChoice->onEnd(slot<&GoodsCellView::showChoice>(this));
}

void GoodsCellView::addOptionList(int touchNumber) {
    std::vector<TextDropList::Row> rows;
    for (const Price& price : mGoods.prices) rows.push_back({price.timeToString()});
    // Order 2 puts the list above the menu, which has order 1. Its upper edge is at 40 - 22 = 18,
    // so it hangs from the lower edge of the field, which is 44 high.
    mOptions = &add(make<TextDropList>(slot<&GoodsCellView::chooseOption>(this), touchNumber),
                    {.at = {kChoicePlace.x, kChoicePlace.y - 22}, .anchor = {0.5f, 1}, .order = 2});
    mOptions->initList(static_cast<int>(rows.size()), {128, 36}, rows);
    mOptions->setSelected(mGoods.priceIndex);
    hideOptions();
    mMenu.addItem("btn_dropdown_nor.png", {.at = {kChoicePlace.x + kChoiceButtonDistance, kChoicePlace.y}},
                  slot(this, [this] { mOptions->setVisible(!mOptions->isVisible()); }));
}

MenuItem& GoodsCellView::addStepButton(const char* picture, int step) {
    // The sign of the step also picks the side: -1 puts the button at 376 - 88 = 288, 1 puts it at
    // 464.
    return mMenu.addItem(picture,
                         {.at = {kChoicePlace.x + static_cast<float>(step) * kChoiceButtonDistance, kChoicePlace.y}},
                         slot(this, [this, step] { setCurrentNumber(currentNumber() + step); }));
}

void GoodsCellView::addDeleteButton(Callback<GoodsCellView&> onDelete) {
    const ResPath images("UI/Mall");
    mMenu.addItem("btn_delete_small_nor.png", {.at = {size().width - 6, size().height - 6}, .anchor = {1, 1}},
                  slot(this, [this, onDelete = std::move(onDelete)] { onDelete(*this); }));
}

// ---- choosing

void GoodsCellView::repeatWhileHeld(MenuItem&, PressPhase phase) {
    // A press shorter than half a second causes no repeats. After that a step follows every 0.1
    // seconds until the press ends or is cancelled.
    if (phase == PressPhase::began) schedule<&GoodsCellView::stepAgain>(0.1f, {.delay = 0.5f});
    if (phase == PressPhase::ended || phase == PressPhase::cancelled) unschedule<&GoodsCellView::stepAgain>();
}

void GoodsCellView::stepAgain() {
    // Runs the held button's own callback, so the direction comes from that button.
    if (MenuItem* held = mMenu.pressedItem()) held->activate();
}

void GoodsCellView::chooseOption(int index) {
    setCurrentNumber(index);
    // Hidden by a scheduled call, so that the list isn't changed while its own callback is still
    // running.
    scheduleOnce<&GoodsCellView::hideOptions>();
}

void GoodsCellView::hideOptions() {
    mOptions->setVisible(false);
}

// The player may empty the field to type a new number. Until he has typed one, the old one counts.
std::string GoodsCellView::acceptTyped(std::string_view typed) const {
    if (typed.empty()) return {};
    // A number outside 1 to mLargestCount gives way to the current count. With 99 as the largest
    // and 5 chosen, 12 stays 12, while 0 and 120 turn into 5.
    const int number = toInt(onlyDigits(typed));
    return std::to_string(number > 0 && number <= mLargestCount ? number : mGoods.count);
}

void GoodsCellView::takeTyped() {
    // An empty field leaves the count alone. When typing ends, showChoice writes that count back
    // into the field.
    if (!mChoice->text().empty()) setCurrentNumber(toInt(mChoice->text()));
}

void GoodsCellView::setCurrentNumber(int number) {
    if (mIsCounted) {
        // A count wraps round: with 99 as the largest, a step down from 1 gives 0 and so 99, and a
        // step up from 99 gives 100 and so 1.
        mGoods.count = number < 1 ? mLargestCount : number > mLargestCount ? 1 : number;
    } else {
        // Options stop at both ends instead. There must be at least one price, as std::clamp needs
        // an upper bound that isn't below the lower one.
        mGoods.priceIndex = std::clamp(number, 0, static_cast<int>(mGoods.prices.size()) - 1);
    }
    showChoice();
    mOnValueChanged(*this);
}

void GoodsCellView::showChoice() {
    mChoice->setText(mShowsDuration ? mGoods.timeToString() : std::to_string(mGoods.count));
    mPrice->setText(std::to_string(mGoods.getShownPrice()));
}

}  // namespace game
