#pragma once

#include "smithy/skills/SkillRefiningManager.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// Shows all skills that refining can give, the best first: the active skills above the passive ones.
class ListAllSkillsView : public FramedPopup {
  public:
    ListAllSkillsView();

  private:
    void listSkills(RefiningSkillType type, float y);
};

}  // namespace game
