/*
 * Sells a chosen number of entries in steps: submit takes the count, ask shows the total for
 * consent, and buyTimesByServer sends the purchase. Since the unit price can change between these
 * steps, the agreed total travels along and is compared again before anything is sent.
 */
#include "hall/stages/BuyPveLaveView.h"

#include <algorithm>

#include "actors/tables/PVEConfigManage.h"
#include "bag/buying/ConsumeAlert.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"

namespace game {

BuyPveLaveView::BuyPveLaveView(std::string_view modeName, const StageEntries& offer, int stage, int difficulty)
    : BuyWindow({518, 272}), mUnitPrice(offer.unitPrice), mStage(stage), mDifficulty(difficulty) {
    const ResPath images("UI/Common", "UI/experience");
    const TextStyle heading{.font = "Helvetica", .box = {134, 26}};
    content().add(make<Label>(modeName, heading), {.at = {140, 180}});
    const auto& caption = content().add(make<Label>(text("TXT_PVE_GOUMAI_NUM"), heading), {.at = {360, 180}});

    const Rect price = addPriceBox({140, 180});
    // A negative number of buyable entries counts as 0.
    mChooser = &content().add(make<ChangeBuyNumber>(std::max(0, offer.buyable)),
                              {.at = {caption.boundingBox().x, price.y}, .anchor = {0, 0}});
    // onNumberChanged writes to mTotal, so addPriceBox must have run before.
    mChooser->onNumberChanged(slot<&BuyPveLaveView::onNumberChanged>(this));
    addButton("btn_popview_ok_nor.png", {.at = {content().size().width / 2, 4}, .anchor = {0.5f, 0}},
              slot<&BuyPveLaveView::submit>(this));
}

Rect BuyPveLaveView::addPriceBox(Point below) {
    const auto diamond = make<Sprite>("diamond_small.png");
    const Size icon = diamond->size(), whole{200, icon.height};
    auto& box = content().add(make<NineSlice>("bg_ellipse_4.png", whole),
                              {.at = below - Point{0, whole.height + 5}, .anchor = {0.5f, 0.5f}});
    box.add(diamond, {.anchor = {0, 0}});
    // Centres the number in the space right of the icon: with an icon 40 wide, x is (40 + 200) / 2
    // = 120.
    mTotal = &box.add(make<Label>("0", TextStyle{.font = "Helvetica", .size = 25}),
                      {.at = {(icon.width + whole.width) / 2, whole.height / 2}});
    return box.boundingBox();
}

void BuyPveLaveView::onNumberChanged(int count) {
    mTotal->setText(std::to_string(count * mUnitPrice));
}

void BuyPveLaveView::setUnitPrice(int diamonds) {
    mUnitPrice = diamonds;
    onNumberChanged(mChooser->count());
}

// The player buys the number whose price he has agreed to, though a finger that stays on the chooser goes on counting.
void BuyPveLaveView::ask(int count) {
    const int total = count * mUnitPrice;
    // Nothing is asked for a total of 0 or while an earlier purchase is pending.
    if (total <= 0 || PVEConfigManage::shared().purchase().isPending()) return;
    make<ConsumeAlert>(total, slot(this, [this, count, total] { buyTimesByServer(count, total); }))->show();
}

void BuyPveLaveView::buyTimesByServer(int count, int total) {
    // If 3 entries at 10 were agreed and the price is now 12, 36 differs from 30 and the player is
    // asked again.
    if (count * mUnitPrice != total) return ask(count);
    // The window stays open when the purchase is not accepted for sending.
    if (PVEConfigManage::shared().consumeTimesWithTimes(count, mDifficulty, mStage)) dismiss();
}

}  // namespace game
