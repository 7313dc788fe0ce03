#pragma once

#include <functional>
#include <map>
#include <utility>

#include "engine/scene/Layer.h"
#include "ui/lists/SimpleTouchActionEx.h"

namespace game {

// Holds small cells in several layers, each at the place of its index, and tells the gestures on them: the bag, the
// worn items, a board of prizes.
//   auto& worn = add(make<BaseContainer>(Size{70, 70}, 15, [](int slot) { return kSlotPlaces[slot]; }));
//   worn.addCell(make<GoodsView>(item), 0, slot);
//   worn.onGesture(slot<&RoleView::touchItem>(this));
class BaseContainer : public Layer {
  public:
    // The centre of the cell with this index, in the container's points.
    using CellPlace = std::function<Point(int index)>;

    BaseContainer(Size cellSize, int cellCount, CellPlace cellPlace);

    // The cell replaces the one that stands there. Returns false when the container has no such index.
    bool addCell(const Ref<Node>& cell, int layer, int index);
    // Null when the place is empty.
    Node* getCell(int layer, int index) const;
    // Takes the cell out as it is, to be added elsewhere.
    Ref<Node> removeCell(int layer, int index);
    void cleanupLayer(int layer);

    int cellCount() const { return mCellCount; }
    Point cellPositionByIndex(int index) const { return mCellPlace(index); }
    // The index of the cell's place at this point; -1 when there is none.
    int getIndexByPosition(Point point) const;
    // The index of the place that the player sees under the finger, for what is dropped there; -1 when there is none.
    int getIndexByTouch(const Touch& touch) const;

    // Called with the index of a cell's place, which may be empty.
    void onGesture(Callback<int, Gesture> call) { mGestures->onGesture(std::move(call)); }
    // At first all gestures are reported except the swipes up and down. Without double taps a tap is reported at once.
    void setActionEnabled(Gesture gesture, bool enabled) { mGestures->setActionEnabled(gesture, enabled); }

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override { mGestures->touchMoved(touch); }
    void touchEnded(const Touch& touch) override { mGestures->touchEnded(touch); }
    void touchCancelled(const Touch& touch) override { mGestures->touchCancelled(touch); }
    void touchBecameScroll(const Touch& touch) override { mGestures->touchBecameScroll(touch); }

  private:
    Size mCellSize;
    int mCellCount;
    CellPlace mCellPlace;
    std::map<std::pair<int, int>, Weak<Node>> mCells;  // by layer and index
    Ref<SimpleTouchActionEx> mGestures = make<SimpleTouchActionEx>();
};

}  // namespace game
