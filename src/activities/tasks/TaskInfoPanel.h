#pragma once

#include <span>

#include "activities/tasks/Task.h"
#include "engine/scene/Node.h"

namespace game {

class PropDetailView;
class RewardItemView;

// The right half of the task window: a task's name, targets, description and rewards.
class TaskInfoPanel : public Node {
  public:
    // Null empties the panel. The player's choice of an award is forgotten.
    void showTask(const Task* task);

    // The sid of the optional award that the player has chosen; 0 while he has chosen none.
    int chosenAward() const { return mChosenAward; }

  private:
    class RewardFlow;

    void addArea(const Ref<Node>& content, float y, float height);
    Ref<Node> makeRewards(const Task& task);
    void addAwards(RewardFlow& flow, std::span<const AwardProp> awards, bool areOptional);
    void showDetails(const AwardProp& award);
    void choose(RewardItemView& cell, int award);

    Weak<PropDetailView> mDetails;
    Weak<RewardItemView> mChosenCell;
    int mChosenAward = 0;
};

}  // namespace game
