#pragma once

#include <vector>

namespace game {

class Fighters;

// The monsters for which their turn waits, the nearest to the own player first.
class ActiveMonsters {
  public:
    explicit ActiveMonsters(Fighters& fighters) : mFighters(fighters) {}

    const std::vector<int>& uids() const { return mUids; }

    void addActiveMonster(int uid);
    // Drops those that have finished or left.
    void updateActiveMonster();
    void updateCameraToNearst() const;

  private:
    Fighters& mFighters;
    std::vector<int> mUids;
};

}  // namespace game
