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
    // The row of the player's VIP level; that of the first level while he has none.
    static const Vip& shownLevel();

  protected:
    VipViewBase(std::string_view openButton, std::string_view renewButton, Point buttonPlace);

    // Shows the player's VIP state. Called by the page's constructor, and again whenever the state has changed.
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

// The weekly award of the player's VIP level.
class VipViewReward : public VipViewBase {
  public:
    VipViewReward();

  private:
    void refresh() override;

    MenuItem *mNoClaim, *mClaim;
    Node* mAwards;
};

}  // namespace game
