#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Asks for the diamonds at stake in a new betting room. The window stays open until the scene changes to that room.
class GameRoomBettingInput : public FramedPopup {
  public:
    // Posted with the stake, a boxed int.
    static constexpr const char* kFinished = "BettingInputFinishNotify";

    GameRoomBettingInput();

  private:
    void confirm();

    EditBox* mStake;
};

}  // namespace game
