#pragma once

#include "engine/input/ScrollView.h"
#include "ui/tiles/BaseContainer.h"

namespace game {

struct Tiles {
    int count = 0, columns = 1;
    Size cell, gap;  // the gap also lies along the edges
};

// Cells in rows, filled from the top left. The container is as large as its rows need.
class TiledContainer : public BaseContainer {
  public:
    explicit TiledContainer(const Tiles& tiles);
};

// A TiledContainer in a view, which scrolls when the rows are higher than the view.
//   auto& prizes = add(make<TiledScrollView>(Size{478, 476}, Tiles{.count = 30, .columns = 5, .cell = {80, 80}}));
//   prizes.tiles().addCell(make<GoodsView>(prize), 0, i);
class TiledScrollView : public ScrollView {
  public:
    TiledScrollView(Size size, const Tiles& tiles);

    TiledContainer& tiles() const { return static_cast<TiledContainer&>(content()); }
};

}  // namespace game
