#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
struct TreasureRank;

// The own rank in the attack on the treasure, between its two neighbours.
class TreasureRankView : public FramedPopup {
  public:
    TreasureRankView();

    void show() override;

  private:
    void treasureNoti();
    // Returns its height.
    float addRow(const TreasureRank& entry, float top);

    Label* mHeading;
    Node* mRows;
};

}  // namespace game
