#pragma once

#include <vector>

#include "activities/boss/WorldBossPopup.h"

namespace game {

class Label;
struct WorldBossRealiveStyleConfig;

// Lets a fallen player back into the fight: at once for diamonds, or for nothing when his waiting time is over.
class WorldBossRealiveView : public WorldBossPopup {
  public:
    explicit WorldBossRealiveView(const WorldBossConfig& boss);

  private:
    void initMoneyBar();
    void initFuncBtnArea();
    void updateCountDown();
    void onLogicBtnClick(const WorldBossRealiveStyleConfig& style);
    void enterFight(int styleSid);
    void updateButtons();

    int mBossSid;
    Label* mCountdown = nullptr;
    std::vector<MenuItem*> mStyleButtons;  // in the order of getRealiveConfigs()
    bool mIsTimeOver = false;
};

}  // namespace game
