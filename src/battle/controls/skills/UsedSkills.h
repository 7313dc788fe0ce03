#pragma once

#include <string_view>
#include <vector>

#include "battle/field/MapEffect.h"

namespace game {

class Fighters;

// Shows the skills and cards that were used in this turn, by a row of icons and by effects on the players. Also counts
// what the own player has used up.
class UsedSkills {
  public:
    UsedSkills(Fighters& fighters, Node& layer);

    // ---- what is shown

    void addUsedSkill(int skill, int uid);
    // A card of the own player is also counted as used.
    void addUsedCardSkill(int sid, int uid, int kind);
    void playCardSkillEffet(int sid, int uid);
    // Removes the icons, and the buff icons of the player whose turn it is.
    void setUsedSkillDisappear();

    void update();
    void paint();

    // ---- what the own player has used up

    void beginTurn();
    void countPetSkill(int sid);
    bool isPetSkillCanUse(int sid) const;
    bool isCardUsed(int sid) const;

  private:
    // Adds an icon to the row. The row stands higher while the player's buffs are shown.
    void addIcon(std::string_view picture, int uid, Point first, float spacing, Point anchor);

    Fighters& mFighters;
    Node& mIcons;
    std::vector<MapEffect> mEffects;
    std::vector<int> mPetSkillsOfTurn, mPetSkillsOfFight, mCardsOfTurn;
};

}  // namespace game
