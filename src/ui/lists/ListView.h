#pragma once

#include <string_view>

#include "engine/input/TableView.h"
#include "engine/scene/NineSlice.h"

namespace game {

// The game's usual list: a table that can have two row pictures in turn, a mark on the chosen row, and more rows that
// are asked for at its end. Each of these is off until it is set.
//   mRanks = &add(make<ListView>(Size{595, 440}, 44, slot<&RankingView::fillRow>(this)));
//   mRanks->setStripes("list_row0_bg.png", "list_row1_bg.png");
//   mRanks->setMark("rank_cell_selected.png");
//   mRanks->onChoose(slot<&RankingView::showPlayer>(this));
//   mRanks->onMore(ListView::More::whenPulled, slot<&RankingView::askForNextPage>(this));
class ListView : public TableView {
  public:
    using TableView::TableView;

    // The pictures behind even and odd rows, stretched over the row.
    void setStripes(std::string_view even, std::string_view odd);

    // The picture behind the chosen row; on each side it is smaller than the row by `margin`.
    void setMark(std::string_view picture, Size margin = {8, 2});
    static constexpr int kNoRow = -1;
    int chosenRow() const { return mChosen; }
    // Chooses and marks the row, but does not call the receiver of onChoose().
    void choose(int row);
    // Called when a touch has changed the chosen row.
    void onChoose(Callback<TableCell&> call) { mOnChoose = std::move(call); }

    enum class More {
        whenPulled,   // when the list is pulled past its end by the length of a row
        atTheLastRow  // also when the last row comes into view
    };
    // `ask` is called when the list needs more rows, and then not again before reload(rows).
    void onMore(More when, Callback<> ask);

    using TableView::reload;
    void reload(std::size_t rows);

  protected:
    void scrolled() override;
    void fill(TableCell& cell) override;
    void rowTouched(TableCell& cell) override;

  private:
    void askForMore();
    void mark(TableCell& cell);

    Frame mStripes[2], mMark;
    Size mMarkMargin;
    int mChosen = kNoRow;
    Callback<TableCell&> mOnChoose;
    Weak<Node> mMarkShown;

    More mMore = More::whenPulled;
    Callback<> mAskForMore;
    bool mWaitsForMore = false;
};

}  // namespace game
