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

// A list of sections. Each has a header, which opens and closes the section when it is touched, and rows.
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

    // Takes the number of rows of each section, open or closed. New sections are closed.
    void reloadData(const std::vector<std::size_t>& rowCounts);
    // Builds the list anew. What stands at the top of the view stays there.
    void reloadData();

    // Takes effect at the next reload.
    void setSectionState(int section, bool open);
    bool isSectionOpen(int section) const;

    // Null for a header, and for a row that is not on the screen.
    TableCell* getCellByIndexPath(IndexPath path) const;
    // Scrolls the row into view.
    void showCellByIndexPath(IndexPath path);

    void onCell(Callback<TableCell&, IndexPath> call) { mOnCell = std::move(call); }
    // Called after a touch has opened or closed the section.
    void onSection(Callback<int> call) { mOnSection = std::move(call); }

  private:
    struct Section {
        int rows = 0;
        bool isOpen = false;
        int cells = 1;  // with the header; as of the last reload
    };

    IndexPath pathOf(int cell) const;
    // -1 for a header and for a row of a closed section.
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
