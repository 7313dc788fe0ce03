/*
 * Offers a number chooser for each egg rank and shows what the chosen eggs cost and give. The
 * choosers hold the only copy of the counts, and chosen() works out a PetEggInfo from them, both
 * for the display and for the result. The caller hears of the choice only through confirm();
 * closing the popup in another way leaves its earlier choice as it was.
 */
#include "bag/pets/growth/PetEatEggView.h"

#include "bag/PackManage.h"
#include "bag/pets/PetPage.h"
#include "core/SearchPaths.h"
#include "items/model/Amounts.h"
#include "items/views/GoodsView.h"
#include "ui/Layout.h"
#include "ui/widgets/ChangeBuyNumber.h"

namespace game {

namespace {

// The last egg of this rank in the table. If there is none, an egg that nobody holds.
PetEggData eggOfRank(int rank) {
    PetEggData found;
    for (const PetEggData& egg : PetTables::shared().eggs()) {
        if (egg.rank == rank) found = egg;
    }
    return found;
}

}  // namespace

PetEatEggView::PetEatEggView(const Pet& pet, const PetEggCounts& counts, Callback<const PetEggInfo&> onConfirm)
    : PetPopup(pet, "eategg_pack_bg.png", {302, 503}), mOnConfirm(std::move(onConfirm)) {
    const ResPath images(kPetPictures);
    content().add(make<GoodsView>(&pet), {.at = {62, 392}});
    mExp = &addText("", {230, 412}, {});
    mGold = &addText("", {230, 372}, {});

    for (std::size_t i = 0; i < mRows.size(); ++i) {
        const float y = 298 - 86 * static_cast<float>(i);
        content().add(make<Sprite>(kPetEggRanks[i].picture), {.at = {62, y}}).scaleTo({0, 80});
        const PetEggData egg = eggOfRank(kPetEggRanks[i].rank);
        // The upper limit is the number of eggs held when the popup opens, and is not renewed
        // while it is open.
        const CountRange held{
            .largest = PackManage::shared().findPropCount(egg.sid, PackType::items), .wraps = true, .seconds = 0.1f};
        auto& chooser = content().add(make<ChangeBuyNumber>(held), {.at = {200, y}, .anchor = {0.5f, 0.5f}});
        chooser.setSize({130, 30});
        chooser.setCurrentNum(counts[i]);
        // Set after the starting number, so that setting it can't lead to showTotals() while later
        // rows still have a null chooser.
        chooser.onNumberChanged(slot<&PetEatEggView::showTotals>(this));
        mRows[i] = {egg, &chooser};
    }
    showTotals();
    addButton("btn_popview_ok_nor.png", {.at = {151, 45}}, slot<&PetEatEggView::confirm>(this));
}

PetEggInfo PetEatEggView::chosen() const {
    PetEggCounts counts{};
    double gold = 0, exp = 0;
    for (std::size_t i = 0; i < mRows.size(); ++i) {
        counts[i] = mRows[i].chooser->count();
        // Multiplied and summed as double to avoid int overflow: 3 eggs at 200 add 600. toAmount()
        // converts the sums at the end.
        gold += static_cast<double>(counts[i]) * mRows[i].egg.cion;
        exp += static_cast<double>(counts[i]) * mRows[i].egg.exp;
    }
    return {counts, toAmount(gold), toAmount(exp)};
}

void PetEatEggView::showTotals() {
    const PetEggInfo eggs = chosen();
    mExp->setText(std::to_string(eggs.exp));
    mGold->setText(std::to_string(eggs.gold));
    for (Label* label : {mExp, mGold}) shrinkToWidth(*label, 100);
}

void PetEatEggView::confirm() {
    // The counts are read from the choosers before the popup is dismissed.
    mOnConfirm(chosen());
    dismiss();
}

}  // namespace game
