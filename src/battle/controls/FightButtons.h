#pragma once

#include <array>

#include "battle/controls/Aim.h"
#include "engine/base/Callback.h"

namespace game {

class CCButtonEx;
class FightButton;
class FightControls;
class Player;
class PowerBar;
class RageGauge;

// The buttons of a fight except its skill slots, and what a touch on each does. A group is built once, however often it
// is asked for. Some maps have no buttons for the angle, the moves and the rage.
class FightButtons : public Object {
  public:
    explicit FightButtons(FightControls& controls) : mControls(controls) {}
    ~FightButtons() override;

    // ---- building

    void loadMapMoveArea();
    void loadMoveButtons();
    void loadAngleButtons();
    // The fire and rage buttons take no touches at first.
    void loadStrengthUI();
    void loadPowerUI();
    void loadExpressUI();
    // The pass and exit buttons, and the area that dims the dashboard.
    void loadSideButtons();
    // These two do nothing for players whose level is too low for the button.
    void loadHelpButton();
    void loadFightChatButton();
    void removeFightChatButton();
    void listenToPortraits();

    // ---- switching

    // These three show or hide their buttons.
    void setMoveBtnUsable(bool usable);
    void setAngleUsable(bool usable);
    void setPassVisible(bool visible);
    // Shows or hides the chat's button together with the chat panel.
    void setChatVisible(bool visible);
    // These let their buttons take touches or not. The buttons stay in sight.
    void setStrengthUsable(bool usable);
    void setRageUsable(bool usable);
    void setAngleTouchable(bool touchable);
    void hideExpressUI();
    // Notes whether the own player's present states forbid him to walk and to aim.
    void updateSelfStateForAct();

    // ---- the gauges

    void showPower(float power);
    void showPreviousPower(float power);
    void setSelfPowerUI();
    void hidePowerFull();
    void updatePowerFullButtonEft();

  private:
    bool isMapDisable() const;
    FightButton& addButton(Ref<FightButton> button, const Place& place, Callback<CCButtonEx&> onTap);

    void startDrag(CCButtonEx& area);
    void dragMap(CCButtonEx& area);
    void endDrag(CCButtonEx& area);
    void startWalk(Face direction);
    void stopWalk();
    void resetPlayerAnim();
    void startAiming(Aim::Direction direction);
    void useRage();
    void toggleOpacity();
    void showHelpUI();
    void playerBtnTouchUpInside(const Player& player, Point portrait);

    FightControls& mControls;
    std::array<FightButton*, 2> mMoves{}, mAngles{};
    FightButton *mMapArea = nullptr, *mFire = nullptr, *mRage = nullptr, *mPass = nullptr, *mExpress = nullptr,
                *mHelp = nullptr, *mChat = nullptr;
    PowerBar* mPowerBar = nullptr;
    RageGauge* mRageGauge = nullptr;
    Ref<Node> mExpressions;
    Point mLastDrag;
    bool mIsAngleBlocked = false, mIsMoveBlocked = false, mIsDimmed = false;
    HeldSound mMoveSound;
};

}  // namespace game
