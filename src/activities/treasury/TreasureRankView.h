#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
struct TreasureRank;

// The player's rank in the attack on the treasure, with the ranks just above and below.
class TreasureRankView : public FramedPopup {
  public:
    TreasureRankView();

    void show() override;

  private:
    void treasureNoti();
    // Returns the row's height.
    float addRow(const TreasureRank& entry, float top);

    Label* mHeading;
    Node* mRows;
};

}  // namespace game
