#pragma once

#include "battle/reward/RewardRecords.h"
#include "engine/scene/Node.h"

namespace game {

// The right half of the reward screen: what the own player has earned, and for what.
class ResultPanel : public Node {
  public:
    explicit ResultPanel(bool hasGeste);

    void showNumbers(const FightResults& results);

  private:
    bool mHasGeste;
};

// The left half: won or lost, the own figure, and a row for each of the others in the room.
class PlayersPanel : public Node {
  public:
    explicit PlayersPanel(bool isWon);

    void showPlayers(const FightResults& results);

  private:
    Node *mBanner, *mRowsGround;
};

}  // namespace game
