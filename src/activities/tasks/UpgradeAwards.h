#pragma once

#include <vector>

#include "activities/tasks/LevelUpOffer.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Actor;
class PlayerFigure;
class RewardItemView;

// The window for a new level: what the player has gained, and the awards. It closes only when he claims them.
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
    // The awards that the player has chosen, in the order of the offer; none when he gets them all.
    std::vector<int> chosenAwards() const;
    bool isChoiceMade() const { return std::ssize(chosenAwards()) == mOffer.selectCount; }
    void clickGetRewards();

    const LevelUpOffer mOffer;
    const Callback<> mOnClaimed;
    const bool mIsGuided;
    PlayerFigure* mFigure;
    Actor* mEffect;
    ToggleItem* mShareBox = nullptr;
    std::vector<RewardItemView*> mChosen;  // the latest choice last; a cell's tag is its place in the offer
};

}  // namespace game
