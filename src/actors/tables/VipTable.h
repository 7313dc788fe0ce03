#pragma once

#include <string>
#include <vector>

#include "items/awards/AwardTable.h"

namespace game {

// What a VIP level brings; its sid is the level.
struct Vip {
    int sid = 0;
    std::string name, description;
    std::string icon, disIcon, smallIcon, smallDisIcon;  // "dis": when the VIP time has run out
    int lvUpPoint = 0;                                   // diamonds for each missing point, to rise at once
    int upLevelExp = 0;                                  // the points that reach the next level
    int nextSid = 0;                                     // below 1 at the top

    // What the player gets each week: gold, gift coupons, medals and items.
    int money = 0, gifts = 0, medal = 0;
    std::vector<AwardProp> awards;

    float fightExpUpPercent = 0, strengthenUpPercent = 0, recudeFeatsPercent = 0, drawPercent = 0;
    int openVipBoxTimes = 0, addPv = 0, addVipExp = 0, freeTime = 0;
};

class VipTable : public Keeper<VipTable> {
  public:
    VipTable();

    // Null when the level has no row.
    const Vip* getVipByLevel(int level) const { return mLevels.find(level); }

  private:
    const Table<Vip> mLevels;
};

}  // namespace game
