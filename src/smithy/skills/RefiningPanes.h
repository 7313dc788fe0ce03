#pragma once

#include "engine/input/ScrollView.h"
#include "smithy/skills/SkillRefiningManager.h"

// The parts of the refining window that only show something.
namespace game {

class GradesSpriteView;

// Shows all grades on a line. Those up to the grade of the slot are lit.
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

    // Null empties the view.
    void showSkill(const EquipSkill* skill, const SkillRefiningData* data);
};

// Lists what refining has brought, the newest at the bottom.
class RefiningLogView : public ScrollView {
  public:
    RefiningLogView();

  private:
    void updateLogs();
};

}  // namespace game
