#pragma once

#include <string>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// An animated badge that a practice task gives, to be worn in place of a title.
struct PracticeTitle {
    int sid = 0;
    std::string titleName;
    int fightCategory = 0;
    std::string animationName;  // the name of the badge's sheet
    int animationIndex = 0;
    float fightUIScale = 0;  // the size of the badge above a fighter
};

// A kind of fight, by which the practice titles are grouped.
struct FightCategory {
    int sid = 0;
    std::string name;
    std::string icon, caption;  // pictures
};

// The practice titles and their categories. A search for an unknown one returns null.
class PracticeTitleManage : public Keeper<PracticeTitleManage> {
  public:
    PracticeTitleManage();

    const PracticeTitle* getPracticeTitleBySid(int sid) const { return titles.find(sid); }
    const FightCategory* getFightCategoryBySid(int sid) const { return categories.find(sid); }

    const Table<PracticeTitle> titles;
    const Table<FightCategory> categories;
};

}  // namespace game
