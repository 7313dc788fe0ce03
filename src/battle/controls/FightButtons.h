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

// The buttons of a fight but for its slots, and what a touch on each does. A group is built once, however often it is
// asked for. Some maps have no buttons for the angle, the moves and the rage.
class FightButtons : public Object {
  public:
    explicit FightButtons(FightControls& controls) : mControls(controls) {}
    ~FightButtons() override;

    // ---- building

    void loadMapMoveArea();
    void loadMoveButtons();
    void loadAngleButtons();
    // Fire and rage take no touches at first.
    void loadStrengthUI();
    void loadPowerUI();
    void loadExpressUI();
    // Pass, exit, and the area that dims the dashboard.
    void loadSideButtons();
    // These two only for players of the level to have them.
    void loadHelpButton();
    void loadFightChatButton();
    void removeFightChatButton();
    void listenToPortraits();

    // ---- switching

    // These are shown and hidden,
    void setMoveBtnUsable(bool usable);
    void setAngleUsable(bool usable);
    void setPassVisible(bool visible);
    // the chat's button with its panel;
    void setChatVisible(bool visible);
    // these take touches or don't.
    void setStrengthUsable(bool usable);
    void setRageUsable(bool usable);
    void setAngleTouchable(bool touchable);
    void hideExpressUI();
    // From now on the own player's present states block walking and aiming, or don't.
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
