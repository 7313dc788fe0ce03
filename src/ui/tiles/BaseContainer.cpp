/*
 * Keeps weak references to child nodes by layer and index, and passes touches to a gesture
 * recogniser together with the index where they began. Entries are not erased when a cell leaves,
 * so getCell checks the parent and the other methods go through it.
 */
#include "ui/tiles/BaseContainer.h"

namespace game {

BaseContainer::BaseContainer(Size cellSize, int cellCount, CellPlace cellPlace)
    : mCellSize(cellSize), mCellCount(cellCount), mCellPlace(std::move(cellPlace)) {
    takeTouches(0, false);
}

bool BaseContainer::addCell(const Ref<Node>& cell, int layer, int index) {
    if (index < 0 || index >= mCellCount) return false;
    if (Node* old = getCell(layer, index); old && cell != old) old->remove();
    // Must come before the new entry is written, which it would erase as well. Without it, a cell
    // moved from index 3 to 5 would be found at both.
    std::erase_if(mCells, [&](const auto& entry) { return cell == entry.second.get(); });  // the cell's former place
    mCells[{layer, index}] = cell;
    add(cell, {.at = mCellPlace(index), .anchor = Point{0.5f, 0.5f}, .order = layer});
    return true;
}

Node* BaseContainer::getCell(int layer, int index) const {
    const auto found = mCells.find({layer, index});
    Node* cell = found == mCells.end() ? nullptr : found->second.get();
    return cell && cell->parent() == this ? cell : nullptr;
}

Ref<Node> BaseContainer::removeCell(int layer, int index) {
    Node* cell = getCell(layer, index);
    return cell ? cell->detach() : nullptr;
}

void BaseContainer::cleanupLayer(int layer) {
    for (int i = 0; i < mCellCount; ++i) {
        if (Node* cell = getCell(layer, i)) cell->remove();
    }
}

int BaseContainer::getIndexByPosition(Point point) const {
    const Point half{mCellSize.width / 2, mCellSize.height / 2};
    for (int i = 0; i < mCellCount; ++i) {
        // If places overlap, the lowest index wins.
        if (Rect(mCellPlace(i) - half, mCellSize).contains(point)) return i;
    }
    return -1;
}

int BaseContainer::getIndexByTouch(const Touch& touch) const {
    return isShown() && !isClippedAt(touch.now) ? getIndexByPosition(fromWindow(touch.now)) : -1;
}

bool BaseContainer::touchBegan(const Touch& touch) {
    const int index = getIndexByTouch(touch);
    // A touch in a gap between the places is declined.
    if (index < 0) return false;
    mGestures->touchBegan(touch, index);
    return true;
}

}  // namespace game
