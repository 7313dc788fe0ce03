#pragma once

#include <string>
#include <vector>

#include "hall/stages/TaskLobbyRoomHallView.h"

namespace game {

class ProgressView;

// A line of the tower's ranking.
struct TowerRank {
    int player = 0;
    std::string name;
    int bestFloor = 0;
    int progress = 0;  // in hundredths of a per cent
    int place = 0;     // from 1
};

// How the own player stands in the tower.
struct TowerRecord {
    int bestFloor = 0, rank = 0, floor = 0, progress = 0;
};

// The hall of the tower: who has climbed highest, and how far the player has got.
class TowerHall : public TaskLobbyRoomHallView {
  public:
    static constexpr int kStage = 5;

    TowerHall();

    // Adds a page, before which `start` places come. The first page replaces the ranking.
    void takePage(int start, std::vector<TowerRank> page);
    void updateTowerInfomation(const TowerRecord& record);
    void resetTowerCurrentProgress();

  private:
    void addCurrentFloor();
    void addBestResult();

    void fillRow(TableCell& cell) override;
    void showClimber(TableCell& cell);
    void removeMark();

    std::vector<TowerRank> mRanks;
    Weak<Node> mMark;  // on the row that was touched, until the list moves
    ProgressView *mCurrentFloor = nullptr, *mBestFloor = nullptr;
    Label* mRank = nullptr;
};

}  // namespace game
