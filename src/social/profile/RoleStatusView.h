#pragma once

#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class RoleStatusItem;
class ScrollView;
struct ActiveBuff;

// The effects that are active on the player, a box for each. Whoever opens this view has to ask the server for them;
// until they come, the boxes are empty.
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

// Tells what one effect does, and for how long.
class StatusPopView : public FramedPopup {
  public:
    explicit StatusPopView(const ActiveBuff& buff);
};

}  // namespace game
