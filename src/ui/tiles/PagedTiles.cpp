/*
 * Spreads numbered tiles over the rows of a horizontal table, one row for each page, and keeps the
 * current page and the arrows in step. Arrow taps and finished drags both lead to scrollToPage,
 * where setPage limits the number first.
 */
#include "ui/tiles/PagedTiles.h"

#include <algorithm>

#include "engine/input/MenuItem.h"

namespace game {

PagedTiles::PagedTiles(Size pageSize, Callback<Node&, std::size_t, Point> addTile)
    : TableView(pageSize, pageSize.width, {}, Direction::horizontal), mAddTile(std::move(addTile)) {}

void PagedTiles::showTiles(std::size_t count, std::vector<Point> places) {
    reload(0);  // back to the start, without building a page on the way
    mCount = count;
    mPlaces = std::move(places);
    // Rounds up: 9 tiles in 4 places need 3 pages. Count and places must be set by now, since fill
    // reads them.
    if (!mPlaces.empty()) reload((count + mPlaces.size() - 1) / mPlaces.size());
    setPage(0);
}

void PagedTiles::fill(TableCell& page) {
    std::size_t index = static_cast<std::size_t>(page.row()) * mPlaces.size();
    for (const Point at : mPlaces) {
        if (index < mCount) mAddTile(page, index++, at);
    }
}

void PagedTiles::setArrows(MenuItem& previous, MenuItem& next) {
    mPrevious = &previous;
    mNext = &next;
    previous.onTap(slot(this, [this] { scrollToPage(mPage - 1); }));
    next.onTap(slot(this, [this] { scrollToPage(mPage + 1); }));
    setPage(mPage);
}

void PagedTiles::setPage(int page) {
    // Without pages the upper limit is -1, and the outer max makes it page 0 with both arrows
    // disabled.
    mPage = std::max(0, std::min(page, pageCount() - 1));
    if (mPrevious) mPrevious->setEnabled(mPage > 0);
    if (mNext) mNext->setEnabled(mPage < pageCount() - 1);
}

void PagedTiles::scrollToPage(int page) {
    setPage(page);
    scrollTo({-size().width * static_cast<float>(mPage), 0});
}

void PagedTiles::touchEnded(const Touch& touch) {
    // Asked before the base class ends the touch.
    const bool wasDragged = isHeldBy(touch) && isDragged();
    TableView::touchEnded(touch);
    // The offset is negative to the right: at -1200 with pages 786 wide, 2.03 is cut to page 2.
    if (wasDragged) scrollToPage(static_cast<int>(0.5f - offset().x / size().width));
}

}  // namespace game
