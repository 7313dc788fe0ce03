#pragma once

#include "activities/treasury/TreasureManager.h"
#include "core/scenes/SceneController.h"

namespace game {

class Label;
class MenuItem;

// The treasury's scene: the event's poster on the left, and on the right what the present phase offers.
class TreasureView : public SceneController {
  public:
    TreasureView();

  private:
    void onEntered() override;
    void addLeftPanel();
    void addRightPanel();
    void treasureNoti();
    void showPhase();
    Ref<Node> makePhasePanel();
    void showCountdown();

    TreasuryState mPhase = TreasuryState::unknown;
    Label *mStateText = nullptr, *mHours = nullptr, *mMinutes = nullptr;
    MenuItem *mBack = nullptr, *mRank = nullptr;
    Node* mPhaseArea = nullptr;
};

}  // namespace game
