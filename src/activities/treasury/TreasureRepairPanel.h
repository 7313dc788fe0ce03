#pragma once

#include <cstdint>
#include <optional>

#include "engine/scene/Node.h"

namespace game {

class MenuItem;
class ProgressView;
class TableCell;
class TableView;

// The treasury while it is repaired: its health, the own repair and who has done how much. A repair keeps the player in
// the scene: it disables the back button.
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
    // On the engine's clock, in milliseconds.
    std::optional<std::int64_t> mRepairStart;  // none while no repair runs
    std::int64_t mNextStateRequest = 0;
};

}  // namespace game
