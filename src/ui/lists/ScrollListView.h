#pragma once

#include <functional>
#include <utility>

#include "engine/input/ScrollView.h"
#include "ui/tiles/Grid.h"

namespace game {

struct ScrollListLayout {
    int columns = 1;
    Size interval = {};  // from the edge of one place to the same edge of the next
    Point start = {};    // the lower left corner of the bottom row's first place
    // When `tile` has a size, a tile picture lies under every place, and there are at least `minimumRows` rows of
    // tiles.
    Size tile = {};
    int minimumRows = 0;
};

// Grids in rows, filled from the top left, which can be clicked and dragged out of the list.
//   mMaterials = &add(make<ScrollListView>(Size{372, 300}, ScrollListLayout{4, {90, 90}, {6, 6}, {80, 80}, 4}));
//   mMaterials->setEvents({.click = slot<&QuenchingView::showInfo>(this)});
//   mMaterials->refreshList(entries.size(), [&](int index) { return make<QuenchingListCell>(entries[index]); });
class ScrollListView : public ScrollView {
  public:
    ScrollListView(Size size, const ScrollListLayout& layout);

    // Counts from the next refreshList() on. `longTap` and `touchable` are not used: the list sets its own.
    void setEvents(GridEvents events);
    // Called for each new cell as soon as it stands in its place.
    void onCellAddToParent(Callback<Grid&> call) { mOnCellAdded = std::move(call); }

    // Builds all cells anew and scrolls to the top. A cell gets its index as its tag; a null cell leaves its place
    // empty.
    void refreshList(std::size_t count, const std::function<Ref<Grid>(int index)>& getCellByIndex);
    // Tells every cell which one is selected.
    void refreshStatus(Grid* selected);
    void scrollToTop() { setOffset(start()); }

  private:
    Point placeOf(int index, int rows) const;
    void addTiles(int rows);

    ScrollListLayout mLayout;
    GridEvents mEvents;
    Callback<Grid&> mOnCellAdded;
};

}  // namespace game
