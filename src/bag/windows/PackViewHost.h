#pragma once

namespace game {

// A window with the bag's grid in it: the bag's own, the mail writer, the guild's warehouse. An index is that of a cell
// with an icon in the tab that is shown. No gesture is told while an icon moves.
class PackViewHost {
  public:
    // A sideways swipe: the moment for IconMover::drag.
    virtual void onDragGoodsView(int index) = 0;
    virtual void onDClickGoodsView(int index) = 0;
    // The item panel shows the item in any case.
    virtual void onClickGoodsView(int /*index*/) {}
    // A list has come and its tab has been reloaded: all its icons are in their cells again, a moving one too.
    virtual void onPackDataUpdated() {}

  protected:
    ~PackViewHost() = default;
};

}  // namespace game
