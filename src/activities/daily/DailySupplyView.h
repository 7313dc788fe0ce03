#pragma once

#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class TableCell;
class TableView;

// What the players of some levels get each day.
struct SupplyBand {
    int low = 0, high = 0;  // both included
    std::vector<int> awardIds;
};

// The supplies of all levels, scrolled to the player's, and the button that claims it.
class DailySupplyView : public FramedPopup {
  public:
    DailySupplyView();

    void show() override;

  private:
    // -1 when no band holds it.
    int getItemRowIndexByLevel(int level) const;
    void fillRow(TableCell& cell);
    void claim();
    void updateClaim();

    const std::vector<SupplyBand> mBands;
    const int mOwnRow;
    TableView* mRows;
    MenuItem* mClaim;
};

}  // namespace game
