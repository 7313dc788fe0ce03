#pragma once

#include <array>

#include "engine/scene/Node.h"

namespace game {

class Sprite;

// The three skills that the player takes into the fight. A tap on one opens the window in which he chooses them.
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
