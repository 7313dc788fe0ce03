#pragma once

#include "smithy/skills/SkillRefiningManager.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// The catalogue of all skills that refining can give, the best first: the active ones above the passive ones.
class ListAllSkillsView : public FramedPopup {
  public:
    ListAllSkillsView();

  private:
    void listSkills(RefiningSkillType type, float y);
};

}  // namespace game
