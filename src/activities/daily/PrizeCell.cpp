/*
 * Builds cells that show an award's icon and can be marked as taken, and opens an item's details
 * when such a cell is tapped. The cell keeps its own copy of the award, which the tap handler
 * reads through item().
 */
#include "activities/daily/PrizeCell.h"

#include "bag/details/PropDetailView.h"
#include "items/views/GoodsView.h"
#include "items/views/ItemReward.h"
#include "ui/tiles/BaseContainer.h"

namespace game {

PrizeCell::PrizeCell(std::string_view picture, int awardId) : Sprite(picture) {
    if (const AwardProp* known = AwardTable::shared().find(awardId)) mAward = *known;
    mIcon = &add(iconOf(mAward), {.at = {size().width / 2, size().height / 2}, .order = 1});
}

void PrizeCell::markTaken(std::string_view mark, Point side) {
    mIcon->setFade(true);
    addMark(mark, side, 2);
}

Sprite& PrizeCell::addMark(std::string_view picture, Point side, int order) {
    // The side serves as both place and anchor, which keeps the mark's edge on the cell's: {0, 1}
    // puts its upper left corner on the cell's.
    return add(make<Sprite>(picture),
               {.at = {size().width * side.x, size().height * side.y}, .anchor = side, .order = order});
}

void showDetailsOnTap(BaseContainer& cells) {
    cells.setActionEnabled(Gesture::doubleTap, false);
    cells.onGesture(slot(&cells, [&cells](int index, Gesture gesture) {
        const auto* cell = dynamic_cast<const PrizeCell*>(cells.getCell(0, index));
        if (cell && gesture == Gesture::tap) PropDetailView::open(cell->item());
    }));
}

}  // namespace game
