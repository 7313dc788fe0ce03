#pragma once

#include "activities/boss/WorldBossManager.h"
#include "activities/boss/WorldBossPopup.h"

namespace game {

class TableCell;
class TableView;

// How the fight has ended, and the damage that each player has dealt.
class WorldBossRankingView : public WorldBossPopup {
  public:
    explicit WorldBossRankingView(WorldBossRanking ranking);

    void setRanking(WorldBossRanking ranking);

  private:
    void initLastHitInfo();
    void initSelfRankInfo();
    void fillRow(TableCell& cell);

    WorldBossRanking mRanking;
    TableView* mTable;
    Node* mSummary;  // all that a new ranking changes, except the table
};

}  // namespace game
