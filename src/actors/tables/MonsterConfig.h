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
    bool isDisappear = false;  // whether the monster vanishes when it dies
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

// A monster's row in a table about animations. `value` depends on the table: an index, a frame or another animation.
struct MonsterAnimation {
    std::string name;
    int file = 0, value = 0;
};
struct MonsterAnimations {
    int sid = 0;
    int num = 0;  // how many of the animations count
    std::vector<MonsterAnimation> animations;
};

// How monsters look and move. An animation has the same number and name for all monsters, but each monster may have it
// in another file.
class MonsterConfig : public Keeper<MonsterConfig> {
  public:
    MonsterConfig();

    // The number of the animation's file, and the index of the animation in that file.
    int getMonAnimResID(int sid, int animation) const;
    int getMonAnim(int sid, int animation) const;
    // The frame of this animation at which the monster's attack strikes.
    int getMonSpecialAnim(int sid, int animation) const;
    // The animation that a transformed monster plays instead of this one.
    int getMonChangeAnim(int sid, int animation) const;

    const Table<MonsterLook> looks;
    const Table<BornEffect> bornEffects;

  private:
    // Returns an entry without a name when the table lacks the animation.
    const MonsterAnimation& find(const Table<MonsterAnimations>& table, int sid, int animation) const;

    std::vector<MonsterAnimation> mNames;  // by the animation's number
    Table<MonsterAnimations> mAnimations, mSpecialFrames, mChanges;
};

}  // namespace game
