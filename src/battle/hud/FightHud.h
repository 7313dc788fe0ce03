#pragma once

#include <functional>
#include <span>
#include <vector>

#include "battle/hud/AngleDial.h"
#include "battle/hud/HelpSigns.h"
#include "battle/hud/Prompts.h"
#include "battle/hud/panels/PortraitStrip.h"

namespace game {

class BossPanel;
class Fighters;
class OwnBars;
class PvePanel;
class RageShow;
class TurnPlayerPanel;
class WindView;

// All that a fight shows besides the map, the fighters and the buttons. Each display is built by a call of its own,
// since the first fight brings them in lesson by lesson. Nothing happens on a second such call,
// or on a call for a display that isn't built.
//
// The displays take the upper edge, the dial's corner and the own bars (x 950 to 1118, y 14 to 76). Left free for the
// controls, by their centres (the guide points at raise, walk right, fire, rage and the first slot):
//   left thumb:   raise (50, 128), lower (50, 52), walk left (60, 353), chat (44, 204), expressions (44, 272);
//                 AngleDial::kArea for the tap that dims the operator layer
//   right thumb:  fire (1198, 84), rage (1102, 178), walk right (1220, 353); HelpSigns::kReliveArea
//   between them: the power bar in x 270 to 940, y 8 to 80, and the skill slots above it
//   at the top:   pass (640, 520) under the time, exit (1180, 532); HelpSigns::kHelpArea
class FightHud {
  public:
    explicit FightHud(Fighters& fighters);
    ~FightHud();
    FightHud(const FightHud&) = delete;
    FightHud& operator=(const FightHud&) = delete;

    Fighters& fighters() const { return mFighters; }
    // The layer for the controls' buttons; hidden until setFightUIVisible(). Displays in it hand an opacity on to their
    // parts.
    Node& operatorLayer() const { return *mOperatorLayer; }
    Prompts& prompts() const { return *mPrompts; }
    HelpSigns& helpSigns() const { return *mHelpSigns; }
    // Null until the display is built.
    AngleDial* dial() const { return mDial; }
    PortraitStrip* portraits() const { return mPortraits; }

    // ---- building

    // Loading step 4 builds the dial and the own bars, 5 the other displays and 7 the marks; the rest do nothing.
    void loadFightResource(int step);
    void loadAngleUI();
    void loadSpUI();
    void loadHpUI();
    void loadPveInfomation();
    void initFightUniqueUI();
    // The portraits and large figures of all players whom the PlayerManage knows by now.
    void loadFightPlayerUI();
    void loadWindUI();
    void loadFightPlayerIndicator();
    void loadWeaponAngle();
    // The fight begins: shows what has been built.
    void setFightUIVisible();

    // ---- what the server says

    void setCurrentRound(int round);
    void setWindValue(int wind, int uid);
    void setCurrentActivePlayer(int uid);
    void removeFightPlayerIndicator();
    void updateAllFightOrderWithOrders(std::span<const int> uids);
    void updateFightOrderWithPlayerUID(int uid, bool active);
    void updateActiveBossPortrait(int uid);
    void updateCurrentIntegral(int score);
    // Removes the player's portrait and large figure, and if the turn is his, the arrow above him.
    void removePlayer(int uid);

    // ---- the own turn

    // The scale and the pointer at the own player's feet, which follow the dial.
    void showWeaponAngle() { setWeaponAngleVisible(true); }
    void hideWeaponAngle() { setWeaponAngleVisible(false); }
    // Shows how many seconds are left of the own turn. OwnTurn counts them.
    void setTime(int seconds);
    void setTimeVisible(bool visible);

    // ---- the rage show

    // Starts the show for the player whose turn it is. False when there is no show; else `ended` is called once, by a
    // later update() or by removeUIWidget().
    bool startRageShow(int bulletSid, std::function<void()> ended);
    bool isRageShowRunning() const;

    // ---- the tick

    // Health, energy and deaths are read from the fighters.
    void update();
    void paint();

    // ---- leaving

    void removeUIWidget();
    // Removes the players' displays. Unless the room is kept, all other players are forgotten.
    void removeAllPlayerUI(bool keepsRoom);

  private:
    // A node that is added by this leaves the fight's layer with the displays.
    template <class T>
    T* addToLayer(Ref<T> node, const Place& place);
    bool whetherDeadWithPlayerUID(int uid) const;
    void setWeaponAngleVisible(bool visible);
    void updatePortraits();
    void paintRageShow();
    void paintIndicator();
    void paintPlayerFightInfo();

    Fighters& mFighters;
    std::vector<Ref<Node>> mNodes;
    Node *mPlayerLayer, *mOperatorLayer;
    SpriteText* mTime;
    Prompts* mPrompts;
    HelpSigns* mHelpSigns;
    OwnBars* mBars;
    AngleDial* mDial = nullptr;
    WeaponAngleMarks* mMarks = nullptr;
    PortraitStrip* mPortraits = nullptr;
    TurnPlayerPanel* mTurnPanel = nullptr;
    BossPanel* mBossPanel = nullptr;
    PvePanel* mPvePanel = nullptr;
    WindView* mWind = nullptr;
    RageShow* mRageShow = nullptr;
    Actor* mIndicator = nullptr;
    SpriteText* mScore = nullptr;
    int mTurnPlayer = 0, mBoss = -1;  // uids
};

}  // namespace game
