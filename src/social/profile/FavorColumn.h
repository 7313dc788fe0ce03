#pragma once

#include <vector>

#include "actors/players/Favors.h"
#include "engine/input/TableView.h"

namespace game {

// Half of the favor window: the player's progress in one kind of favor, and below it the list of the favors of this
// kind that the player has. The column is placed by the lower left corner of this list.
class FavorColumn : public Node {
  public:
    // At first the favor that the player uses is selected.
    FavorColumn(FavorType kind, Callback<> onSelectionChanged);

    // The sid of the selected favor, or 0.
    int selection() const { return mSelection; }
    // Shows the present favors. The selection stays.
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
