#pragma once

#include "engine/input/ScrollView.h"
#include "smithy/skills/SkillRefiningManager.h"

// The parts of the refining window that only show something.
namespace game {

class GradesSpriteView;

// All grades on a line, lit up to the slot's.
class RefiningGradeBar : public Node {
  public:
    RefiningGradeBar();

    // Null lights nothing.
    void showGradeOf(const SkillRefiningData* data);

  private:
    Node* mLine;
    std::vector<GradesSpriteView*> mGrades;
};

// Name, quality, rate and effect of the skill in a slot.
class RefiningDetails : public ScrollView {
  public:
    RefiningDetails() : ScrollView({310, 200}) {}

    // Empty without a skill.
    void showSkill(const EquipSkill* skill, const SkillRefiningData* data);
};

// What refining has brought, the newest at the bottom.
class RefiningLogView : public ScrollView {
  public:
    RefiningLogView();

  private:
    void updateLogs();
};

}  // namespace game
