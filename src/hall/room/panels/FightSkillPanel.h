#pragma once

#include <array>

#include "engine/scene/Node.h"

namespace game {

class Sprite;

// The three skills that the player takes into the fight; a tap on one opens their choice.
class FightSkillPanel : public Node {
  public:
    FightSkillPanel(std::string_view ground, Size size);

  private:
    void loadFighthSkill();
    void menuFightSkillCallback();

    std::array<Sprite*, 3> mIcons{};
    bool mIsGuideStepShown = false;
};

}  // namespace game
