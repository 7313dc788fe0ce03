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
    std::string animationName;  // of its sheet
    int animationIndex = 0;
    float fightUIScale = 0;  // over a player's figure
};

// A kind of fight, by which the practice titles are grouped.
struct FightCategory {
    int sid = 0;
    std::string name;
    std::string icon, caption;  // pictures
};

// The practice titles and their categories. What it doesn't have is null.
class PracticeTitleManage : public Keeper<PracticeTitleManage> {
  public:
    PracticeTitleManage();

    const PracticeTitle* getPracticeTitleBySid(int sid) const { return titles.find(sid); }
    const FightCategory* getFightCategoryBySid(int sid) const { return categories.find(sid); }

    const Table<PracticeTitle> titles;
    const Table<FightCategory> categories;
};

}  // namespace game
