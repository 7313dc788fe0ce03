#pragma once

#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class TableCell;
class TableView;

// The awards that players of some levels get each day.
struct SupplyBand {
    int low = 0, high = 0;  // the levels, both included
    std::vector<int> awardIds;
};

// The awards of all levels, scrolled to those of the player's level, and the button that claims these.
class DailySupplyView : public FramedPopup {
  public:
    DailySupplyView();

    void show() override;

  private:
    // The place of the level's band in mBands; -1 when there is none.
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
