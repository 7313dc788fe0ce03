#pragma once

#include <vector>

#include "engine/input/TableView.h"

namespace game {

// A place in a list of sections.
struct IndexPath {
    static constexpr int kHeader = 0xffff;

    int section = 0;
    int row = 0;  // kHeader for the section's header

    bool isHeader() const { return row == kHeader; }
    bool operator==(const IndexPath&) const = default;
};

// A list of sections, each a header that opens and closes it when it is touched, and its rows.
//   mFriends = &add(make<TableViewAdapter>(Size{300, 400}, TableViewAdapter::Lengths{60, 54},
//                                          slot<&FriendView::fillCell>(this)));
//   mFriends->onCell(slot<&FriendView::chooseFriend>(this));
//   mFriends->reloadData({online.size(), offline.size()});
class TableViewAdapter : public Node {
  public:
    struct Lengths {
        float header = 0, row = 0;
    };

    TableViewAdapter(Size size, Lengths lengths, Callback<TableCell&, IndexPath> fill);

    TableView& table() const { return mTable; }

    // With the number of rows of each section, open or not. All are closed at first.
    void reloadData(const std::vector<std::size_t>& rowCounts);
    // The top of the list stays where it is.
    void reloadData();

    // Shows from the next reload on.
    void setSectionState(int section, bool open);
    bool isSectionOpen(int section) const;

    // Null when the row is not on the screen.
    TableCell* getCellByIndexPath(IndexPath path) const;
    // Scrolls the row into view.
    void showCellByIndexPath(IndexPath path);

    void onCell(Callback<TableCell&, IndexPath> call) { mOnCell = std::move(call); }
    // After the section has opened or closed.
    void onSection(Callback<int> call) { mOnSection = std::move(call); }

  private:
    struct Section {
        int rows = 0;
        bool isOpen = false;
        int cells = 1;  // since the last reload
    };

    IndexPath pathOf(int cell) const;
    // -1 when the row has no cell.
    int cellOf(IndexPath path) const;
    void fill(TableCell& cell);
    void touch(TableCell& cell);

    Lengths mLengths;
    std::vector<Section> mSections;
    Callback<TableCell&, IndexPath> mFill, mOnCell;
    Callback<int> mOnSection;
    TableView& mTable;
};

}  // namespace game
