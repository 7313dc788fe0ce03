#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Layer.h"
#include "shop/gifts/FCManager.h"

namespace game {

class GameHallBtnManager;
class SpriteText;

// What lies above the town and doesn't move with it: the features' icons, the player's panel and the clock.
class GameHallUI : public Layer {
  public:
    GameHallUI();

    // Builds the icons that are open now, and asks the server for all that decides whether they show and flash.
    void refreshButton();
    // Null when the player has no such icon.
    const Node* findIcon(std::string_view name) const;
    void displayDateTime();
    void showGuildWarIcon(bool shown);

    bool touchBegan(const Touch& touch) override;

  private:
    // The function by which a feature's keeper shows and hides its icon.
    Callback<bool> iconSwitch(const char* name);
    void iconTouchUpInside(const std::string& name);
    void refreshActivity();
    void vipResponds();
    void refreshOnlineGift();
    void treasureResponds();
    void packResponds();
    void setConsumeBtnAnimationState();
    void onGetMonthCardRewardSucceed();

    GameHallBtnManager* mIcons = nullptr;
    SpriteText* mClock;
    Ref<FCManager> mFirstCharge;
    std::string mTime;
};

}  // namespace game
