#pragma once

#include <vector>

#include "activities/tasks/LevelUpOffer.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Actor;
class PlayerFigure;
class RewardItemView;

// A new level: what the player has gained, and its awards. The only way out is to claim them.
class UpgradeAwards : public FramedPopup {
  public:
    explicit UpgradeAwards(LevelUpOffer offer, Callback<> onClaimed = {});

    void show() override;

  private:
    void addGains();
    void addAwards();
    void addShareBox();
    void playEffect();

    void clickRewards(RewardItemView& cell);
    void tryOn(int award);
    // In the order of the offer; none when all are given.
    std::vector<int> chosenAwards() const;
    bool isChoiceMade() const { return std::ssize(chosenAwards()) == mOffer.selectCount; }
    void clickGetRewards();

    const LevelUpOffer mOffer;
    const Callback<> mOnClaimed;
    const bool mIsGuided;
    PlayerFigure* mFigure;
    Actor* mEffect;
    ToggleItem* mShareBox = nullptr;
    std::vector<RewardItemView*> mChosen;  // the latest one last; a cell's tag is its place in the offer
};

}  // namespace game
