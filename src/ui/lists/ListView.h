#pragma once

#include <string_view>

#include "engine/input/TableView.h"
#include "engine/scene/NineSlice.h"

namespace game {

// The game's lists: rows on pictures in turn, one of them chosen, and more rows asked for at the end. All of this is
// there only when it is asked for.
//   mRanks = &add(make<ListView>(Size{595, 440}, 44, slot<&RankingView::fillRow>(this)));
//   mRanks->setStripes("list_row0_bg.png", "list_row1_bg.png");
//   mRanks->setMark("rank_cell_selected.png");
//   mRanks->onChoose(slot<&RankingView::showPlayer>(this));
//   mRanks->onMore(ListView::More::whenPulled, slot<&RankingView::askForNextPage>(this));
class ListView : public TableView {
  public:
    using TableView::TableView;

    // The pictures of even and odd rows, stretched.
    void setStripes(std::string_view even, std::string_view odd);

    // Lies on the chosen row, so much smaller than it on each side.
    void setMark(std::string_view picture, Size margin = {8, 2});
    static constexpr int kNoRow = -1;
    int chosenRow() const { return mChosen; }
    // Calls nobody.
    void choose(int row);
    // A row that was not the chosen one has been touched, and is now.
    void onChoose(Callback<TableCell&> call) { mOnChoose = std::move(call); }

    enum class More {
        whenPulled,   // the list has been pulled a row past its end
        atTheLastRow  // its last row has come into view, too
    };
    // Asks for more rows; once, until the list is told its number of rows again.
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
