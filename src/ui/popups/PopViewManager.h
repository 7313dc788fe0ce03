#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// The shown popups, and the touch numbers by which a later one is served before all earlier ones.
class PopViewManager : public Keeper<PopViewManager> {
  public:
    static constexpr bool kOutlivesLogin = true;

    // The touch number of the first top popup, and of all that are not top.
    static constexpr int kFirstPriority = -200;
    static constexpr int kNoPriority = -1;

    PopViewManager() { observe<&PopViewManager::dismissAllPopView>(SceneSwitchSetManage::kSwitching); }

    // False when no scene runs: then the popup is not shown.
    bool addPopView(const Ref<PopViewBase>& popup);
    void dismissPopView(const Ref<PopViewBase>& popup);
    // Dismisses the oldest popup first.
    void dismissAllPopView();
    // The newest popup, or null.
    PopViewBase* getCurPopView() const { return mShown.empty() ? nullptr : mShown.back().get(); }
    const std::vector<Ref<PopViewBase>>& shownPopups() const { return mShown; }

    // Hands out the number of the next top popup.
    int getHighestPriority();
    // The number handed out last, one step higher for each popup that has closed since; kNoPriority when the numbers
    // start anew.
    int getCurrentPriority() const { return mCurrentPriority; }

  private:
    std::vector<Ref<PopViewBase>> mShown;  // the oldest first
    int mNextPriority = kFirstPriority;
    int mCurrentPriority = kNoPriority;
};

}  // namespace game
