#pragma once

#include "smithy/skills/SkillRefiningManager.h"
#include "ui/tiles/Grid.h"

namespace game {

// Where everything in the refining window and its popups lies.
inline const std::vector<std::string> kRefiningFolders{"UI/WeaponUp", "UI/Skill", "UI/Pack"};

// The frame of its quality with its picture, by the lower left corner; an empty place without a skill.
Ref<Node> makeSkillPicture(const EquipSkill* skill);
// The frame around a chosen grid, to be added to it.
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

// Stands in a slot that the weapon cannot refine, and says so at a tap.
class LockedGrid : public Grid {
  public:
    explicit LockedGrid(RefiningSkillType type);
};

}  // namespace game
