#pragma once

#include "smithy/skills/SkillRefiningManager.h"
#include "ui/tiles/Grid.h"

namespace game {

// The folders with the pictures of the refining window and its popups.
inline const std::vector<std::string> kRefiningFolders{"UI/WeaponUp", "UI/Skill", "UI/Pack"};

// The skill's picture in the frame of its quality, placed by its lower left corner; an empty node for null.
Ref<Node> makeSkillPicture(const EquipSkill* skill);
// The frame around a chosen grid. Add it to the grid.
Ref<Node> makeRefiningMark();

class WeaponGrid : public Grid {
  public:
    explicit WeaponGrid(RefiningProp& shown);

    const Ref<RefiningProp> weapon;
};

class SkillGrid : public Grid {
  public:
    explicit SkillGrid(int skillSid);

    void setSelect(bool selected) { mMark->setVisible(selected); }
    bool getSelect() const { return mMark->isVisible(); }

    const EquipSkill* const skill;  // null for an empty slot

  private:
    Node* mMark;
};

// Stands in a slot that can't be refined on this weapon. A tap on it tells the player why.
class LockedGrid : public Grid {
  public:
    explicit LockedGrid(RefiningSkillType type);
};

}  // namespace game
