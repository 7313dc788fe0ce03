#pragma once

namespace game {

// A window that contains a PackView: the bag's own, the mail writer, the guild's warehouse. An index names a cell of
// the tab that is shown, and there is an icon in it. No gesture is reported while an icon moves.
class PackViewHost {
  public:
    // A sideways swipe: the moment for IconMover::drag.
    virtual void onDragGoodsView(int index) = 0;
    virtual void onDClickGoodsView(int index) = 0;
    // A tap. The item panel shows the item in any case.
    virtual void onClickGoodsView(int /*index*/) {}
    // A new list has come and its tab has been reloaded: all its icons are in their cells, also one that was moving.
    virtual void onPackDataUpdated() {}

  protected:
    ~PackViewHost() = default;
};

}  // namespace game
