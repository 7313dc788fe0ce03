#pragma once

#include <vector>

namespace game {

class Fighters;

// The monsters that the end of the monsters' turn still waits for, the nearest to the own player first.
class ActiveMonsters {
  public:
    explicit ActiveMonsters(Fighters& fighters) : mFighters(fighters) {}

    const std::vector<int>& uids() const { return mUids; }

    void addActiveMonster(int uid);
    // Drops the monsters that have finished or left.
    void updateActiveMonster();
    void updateCameraToNearst() const;

  private:
    Fighters& mFighters;
    std::vector<int> mUids;
};

}  // namespace game
