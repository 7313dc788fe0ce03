#pragma once

#include <string_view>
#include <vector>

#include "battle/field/MapEffect.h"

namespace game {

class Fighters;

// What has been used in this turn, as a row of icons and as effects on the players, and what the own player has used
// up.
class UsedSkills {
  public:
    UsedSkills(Fighters& fighters, Node& layer);

    // ---- what is shown

    void addUsedSkill(int skill, int uid);
    // The own player's is also counted.
    void addUsedCardSkill(int sid, int uid, int kind);
    void playCardSkillEffet(int sid, int uid);
    // The icons go, and so do the buffs' of the player whose turn it is.
    void setUsedSkillDisappear();

    void update();
    void paint();

    // ---- what the own player has used up

    void beginTurn();
    void countPetSkill(int sid);
    bool isPetSkillCanUse(int sid) const;
    bool isCardUsed(int sid) const;

  private:
    // In a row of this spacing, which gives way to the player's buffs.
    void addIcon(std::string_view picture, int uid, Point first, float spacing, Point anchor);

    Fighters& mFighters;
    Node& mIcons;
    std::vector<MapEffect> mEffects;
    std::vector<int> mPetSkillsOfTurn, mPetSkillsOfFight, mCardsOfTurn;
};

}  // namespace game
