#pragma once

#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class RoleStatusItem;
class ScrollView;
struct ActiveBuff;

// The effects that are on the player, a box for each. They are empty until the list comes for which its opener has
// asked.
class RoleStatusView : public FramedPopup {
  public:
    RoleStatusView();

  private:
    void commonResponds();
    void showBuffs(const std::vector<ActiveBuff>& buffs);
    void tapOnStatusItem(RoleStatusItem& item);

    ScrollView* mScroll;
    Weak<RoleStatusItem> mSelected;
};

// What one of them does, and for how long.
class StatusPopView : public FramedPopup {
  public:
    explicit StatusPopView(const ActiveBuff& buff);
};

}  // namespace game
