#pragma once

#include <vector>

#include "engine/input/TableView.h"

namespace game {

class MenuItem;

// Tiles on pages side by side, of which only those on the screen exist. A drag ends on the nearest page.
//   mTiles = &add(make<PagedTiles>(Size{786, 353}, slot<&Shop::addTile>(this)), {.at = {472, 205}});
//   mTiles->setArrows(previous, next);
//   mTiles->showTiles(offers.size(), {{8, 180}, {401, 180}, {8, 9}, {401, 9}});
class PagedTiles : public TableView {
  public:
    // `addTile` gets a page, an index and a place, and adds the tile with this index to the page, at this place.
    PagedTiles(Size pageSize, Callback<Node&, std::size_t, Point> addTile);

    // Shows `count` tiles, in the same places on each page, and turns to the first page.
    void showTiles(std::size_t count, std::vector<Point> places);
    // The two arrows turn the pages. Each is enabled while there is a page to turn to.
    void setArrows(MenuItem& previous, MenuItem& next);

    int page() const { return mPage; }
    int pageCount() const { return rowCount(); }
    void scrollToPage(int page);

    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override { touchEnded(touch); }

  private:
    void fill(TableCell& page) override;
    void setPage(int page);

    Callback<Node&, std::size_t, Point> mAddTile;
    std::vector<Point> mPlaces;
    std::size_t mCount = 0;
    int mPage = 0;
    Weak<MenuItem> mPrevious, mNext;
};

}  // namespace game
