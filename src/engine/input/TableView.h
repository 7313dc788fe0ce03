#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "engine/input/ScrollView.h"

namespace game {

// One row of a table while it is on the screen.
class TableCell : public Node {
  public:
    explicit TableCell(int row) : mRow(row) {}

    int row() const { return mRow; }

  private:
    int mRow;
};

// A list of rows, from the top down or from left to right, of which only those on the screen exist.
//   mTable = &add(make<TableView>(Size{735, 200}, 65, slot<&RoomList::fillRow>(this)));
//   mTable->onRow(slot<&RoomList::enterRoom>(this));
//   mTable->reload(mRooms.size());
class TableView : public ScrollView {
  public:
    // `fill` is called each time a row comes into view, with a cell that is empty, has its size and stands in its
    // place. Meanwhile files are looked for in the search folders that held when the table was made.
    TableView(Size size, float rowLength, Callback<TableCell&> fill, Direction direction = Direction::vertical);

    // Builds the rows on the screen anew. When reload() returns, they stand in their final places, and what the player
    // looks at is still in view, as far as the new rows allow.
    void reload() { rebuild(std::vector(mEnds)); }
    void reload(std::size_t rows);
    // For rows of different lengths.
    void reload(const std::vector<float>& lengths);

    int rowCount() const { return static_cast<int>(mEnds.size()); }
    // Null when the row is not on the screen.
    TableCell* cell(int row) const;

    // Scrolls a row that is not wholly in view to the table's start, or as near as the rows after it allow.
    void showRow(int row);

    // Called when a finger has tapped a row and has not scrolled.
    void onRow(Callback<TableCell&> call) { mOnRow = std::move(call); }
    // Called when a finger is put on a row, and when it no longer presses that row.
    void onHighlight(Callback<TableCell&> call) { mOnHighlight = std::move(call); }
    void onUnhighlight(Callback<TableCell&> call) { mOnUnhighlight = std::move(call); }

    bool touchBegan(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchBecameScroll(const Touch& touch) override;

  protected:
    void onResized() override;
    void scrolled() override { showRows(); }
    void released() override;

    virtual void fill(TableCell& cell) { mFill(cell); }
    virtual void rowTouched(TableCell& cell) { mOnRow(cell); }
    float rowLength() const { return mRowLength; }

  private:
    bool isVertical() const { return direction() != Direction::horizontal; }
    void fillFromOwnFolders(TableCell& cell);
    void rebuild(std::vector<float> ends);
    void showRows();
    Rect place(int row) const;
    void endPress();

    float mRowLength;
    const std::vector<std::string> mFolders;
    std::vector<float> mEnds;  // where each row ends, from the start of the first one
    std::vector<Ref<TableCell>> mCells;
    unsigned mLayouts = 0;
    Callback<TableCell&> mFill, mOnRow, mOnHighlight, mOnUnhighlight;
    Weak<TableCell> mPressed;
};

}  // namespace game
