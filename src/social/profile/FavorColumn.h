#pragma once

#include <vector>

#include "actors/players/Favors.h"
#include "engine/input/TableView.h"

namespace game {

// Half of the favor window: how far the player has come in one kind, and the favors that he owns of it. It stands by
// the lower left corner of their list.
class FavorColumn : public Node {
  public:
    // What the player uses is selected at first.
    FavorColumn(FavorType kind, Callback<> onSelectionChanged);

    // The favor's sid, or 0.
    int selection() const { return mSelection; }
    // The selection stays.
    void refresh();

  private:
    void showProgress();
    void showNextStage(const Favor& highest);
    void fillRow(TableCell& cell);
    void toggleRow(TableCell& cell);

    FavorType mKind;
    Callback<> mOnSelectionChanged;
    std::vector<Favor> mFavors;
    int mSelection = 0;
    Node* mProgress;
    TableView* mTable;
};

}  // namespace game
