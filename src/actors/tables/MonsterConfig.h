#pragma once

#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

struct MonsterLook {
    int sid = 0;
    std::string name;
    int resourceNum = -1;      // how many animation files there are
    int resourceID = -1;       // the number in their names; a monster with 0 or less cannot be shown
    bool isDisappear = false;  // when it dies
    int monsterW = 0, monsterH = 0;
    bool isHaveDieSound = false;
    std::string dieSound;
    bool drawBloodBar = false, drawHurt = false;
};

struct BornEffect {
    int sid = 0;
    int eftExecute = 0;
    std::string eftRes;
};

// What a table says of a monster's animations.
struct MonsterAnimation {
    std::string name;
    int file = 0, value = 0;
};
struct MonsterAnimations {
    int sid = 0;
    int num = 0;  // how many of them count
    std::vector<MonsterAnimation> animations;
};

// How monsters look and move. An animation has the same number and name with all monsters; in which file it lies is
// each monster's own.
class MonsterConfig : public Keeper<MonsterConfig> {
  public:
    MonsterConfig();

    // The file of the animation and its index in there.
    int getMonAnimResID(int sid, int animation) const;
    int getMonAnim(int sid, int animation) const;
    // The frame at which its attack strikes.
    int getMonSpecialAnim(int sid, int animation) const;
    // The animation that a transformed monster plays instead.
    int getMonChangeAnim(int sid, int animation) const;

    const Table<MonsterLook> looks;
    const Table<BornEffect> bornEffects;

  private:
    // Without a name when the table has none.
    const MonsterAnimation& find(const Table<MonsterAnimations>& table, int sid, int animation) const;

    std::vector<MonsterAnimation> mNames;  // by the animation's number
    Table<MonsterAnimations> mAnimations, mSpecialFrames, mChanges;
};

}  // namespace game
