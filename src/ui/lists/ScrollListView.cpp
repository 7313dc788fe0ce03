/*
 * Lays Grid cells out in rows in a scroll view, with the first index at the top left although y
 * grows upwards. refreshList() hands the stored events to the cells it builds, so events and the
 * receiver for new cells have to be set before it. refreshStatus() then updates the cells where
 * they stand, without building them again.
 */
#include "ui/lists/ScrollListView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/scene/Sprite.h"

namespace game {

ScrollListView::ScrollListView(Size size, const ScrollListLayout& layout) : ScrollView(size), mLayout(layout) {
    // At least one column, because the row count and placeOf() divide by this number.
    mLayout.columns = std::max(1, layout.columns);
}

void ScrollListView::setEvents(GridEvents events) {
    mEvents = std::move(events);
    mEvents.longTap = nullptr;
    // A cell that was dragged out of the list takes no touches; one that is scrolled out of sight takes none anyway.
    mEvents.touchable = [cells = Weak<Node>(&content())](const Grid& cell) { return cell.parent() == cells.get(); };
}

void ScrollListView::refreshList(std::size_t count, const std::function<Ref<Grid>(int)>& getCellByIndex) {
    const ResPath images("UI/WeaponUp");
    content().removeChildren();

    const int cells = static_cast<int>(count);
    // Rounds up: 9 cells in 4 columns need (9 + 3) / 4 = 3 rows.
    int rows = (cells + mLayout.columns - 1) / mLayout.columns;
    if (mLayout.tile != Size{}) {
        // The number of rows has to be final before the first placeOf(), since places are measured
        // from the bottom row: one more row moves every cell up.
        rows = std::max(rows, mLayout.minimumRows);
        addTiles(rows);
    }
    for (int index = 0; index < cells; ++index) {
        const Ref<Grid> cell = getCellByIndex(index);
        if (!cell) continue;
        cell->setEvents(mEvents);
        mOnCellAdded(content().add(cell, {.at = placeOf(index, rows), .anchor = {0, 0}, .tag = index}));
    }
    content().setSize({size().width, static_cast<float>(rows) * mLayout.interval.height});
    scrollToTop();
}

Point ScrollListView::placeOf(int index, int rows) const {
    // With 3 rows of 4 places, index 5 falls into column 1 and has 3 - 1 - 1 = 1 row below it.
    const int column = index % mLayout.columns, rowsBelow = rows - 1 - index / mLayout.columns;
    return mLayout.start + Point{static_cast<float>(column) * mLayout.interval.width,
                                 static_cast<float>(rowsBelow) * mLayout.interval.height};
}

void ScrollListView::addTiles(int rows) {
    const auto picture = TextureCache::shared().load("bg_weapon_up_equipment.png");
    for (int index = 0; index < rows * mLayout.columns; ++index) {
        content().add(make<Sprite>(picture), {.at = placeOf(index, rows), .anchor = {0, 0}}).scaleTo(mLayout.tile);
    }
}

void ScrollListView::refreshStatus(Grid* selected) {
    // Goes through a copy, so that a refresh() that adds or removes children cannot upset the
    // loop. The cast passes over the tiles, which are sprites.
    for (const auto& child : std::vector(content().children())) {
        if (auto* cell = dynamic_cast<Grid*>(child.get())) cell->refresh(selected);
    }
}

}  // namespace game
