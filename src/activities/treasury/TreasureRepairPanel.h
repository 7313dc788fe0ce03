#pragma once

#include <cstdint>
#include <optional>

#include "engine/scene/Node.h"

namespace game {

class MenuItem;
class ProgressView;
class TableCell;
class TableView;

// The treasury's panel during the repair: the treasure's health, the player's own repair, and how much each player has
// repaired. While his repair runs, the player stays in the scene: the panel disables the back button.
class TreasureRepairPanel : public Node {
  public:
    explicit TreasureRepairPanel(MenuItem& backButton);

  private:
    ProgressView& addBar(const char* icon, const char* bar, float y);
    void fillRepairers(TableCell& row);
    void updatePrice();

    void startRepair();
    void askToFinish();
    void tick();

    void treasureNoti();
    void showRepairStart();
    void showRepairFinish();
    void showRepairState();
    void showHealth();
    void allowNextRepair();
    void stopWaiting();
    void requestEnded(Object* ended);

    MenuItem *mBack, *mRepair, *mFinish;
    ProgressView *mHealthBar, *mRepairBar;
    TableView* mRepairers;
    Node* mPrice;
    int mTickCount = 0;
    // Both on the engine's clock, in milliseconds.
    std::optional<std::int64_t> mRepairStart;  // none while no repair runs
    std::int64_t mNextStateRequest = 0;
};

}  // namespace game
