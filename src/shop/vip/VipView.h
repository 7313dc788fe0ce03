#pragma once

#include <string_view>

#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class ProgressView;
class ScrollTextView;
struct Vip;

// What the two VIP pages share: the player's way to the next level, his time left, and the button that buys more.
class VipViewBase : public FramedPopup {
  public:
    // The row of his level, or else that of the first.
    static const Vip& shownLevel();

  protected:
    VipViewBase(std::string_view openButton, std::string_view renewButton, Point buttonPlace);

    // A page calls it when it is built; it comes again with each news of the VIP state.
    virtual void refresh();
    void switchTo(const Ref<VipViewBase>& page);

  private:
    void vipResponds();
    void showLevels(const Vip& level);

    MenuItem *mOpen, *mRenew;
    ProgressView* mPoints;
    Node* mIcons;
    Label *mTime, *mSpeed;
};

// The privileges of the player's level.
class VipView : public VipViewBase {
  public:
    VipView();

  private:
    void refresh() override;

    MenuItem* mUpgrade;
    Label* mTitle;
    ScrollTextView *mPrivileges, *mOutlook;
};

// His level's weekly award.
class VipViewReward : public VipViewBase {
  public:
    VipViewReward();

  private:
    void refresh() override;

    MenuItem *mNoClaim, *mClaim;
    Node* mAwards;
};

}  // namespace game
