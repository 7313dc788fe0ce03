#pragma once

#include <span>
#include <vector>

#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "hall/room/RoomPlayerItem.h"
#include "hall/room/panels/MatchingPanel.h"

namespace game {

class ScrollTextView;
class UnionWarPanel;

enum class RoomButton {
    back,
    matchedMode,
    freeMode,
    bots,
    changeTeam,
    invite,
    start,
    settings,
    resetTower,
    towerRules,
    warRules,
    match
};

// The screen of a room. It shows what the room's record and the PlayerManage hold. It sends nothing to the server, but
// posts what the player has tapped.
class GameRoomView : public Layer {
  public:
    static constexpr const char* kButtonTapped = "event_click_room_btn";   // carries a boxed RoomButton
    static constexpr const char* kSeatSwitched = "event_click_room_site";  // carries the seat
    static constexpr const char* kKickChosen = "event_click_out_team";     // carries a boxed uid

    GameRoomView();

    // ---- seats

    // Null when the room has no such seat, or nobody of this uid.
    RoomPlayerItem* seat(int number) const;
    RoomPlayerItem* seatOf(int uid) const;
    // The seats that players can take now.
    std::span<RoomPlayerItem* const> seats() const;
    Node& teamLayer() const { return *mTeamLayer; }
    // To be called after players have come, gone, changed their seat or got ready.
    void updateSeats();
    // Closes the empty seats when the server has found a team for the stage, and opens them when it has come.
    void fillPlayerItem(bool open);

    // ---- the room

    void updateCaption();
    void updateRoomInfo();
    void changePVPMapWithMapSID(int map);
    void updateDiamonds();
    void showBotMatch();
    bool isBotSwitchOn() const { return mBots->index() == 1; }
    void showClock(std::string_view time) { mClock->setText(time); }
    void showCountdown(std::string_view time) { mCountdown->setText(time); }
    MatchingPanel& matching() const { return *mMatching; }
    // Null except in a guild war.
    UnionWarPanel* warPanel() const { return mWarPanel; }

    // ---- buttons

    // `starting` lasts from the server's agreement until the fight begins or is called off.
    enum class Phase { gathering, starting, warOver };
    void setPhase(Phase phase);
    void setMatchState(MatchState state);
    // While the server's answer to the start button is awaited, the button can't be tapped again.
    void setStartAwaited(bool isAwaited);
    // To be called after the room has got another owner: his start button says something else than the others'.
    void setGameStartOrReadyBtn();
    // `go` is the owner's "start" and the others' "ready"; only the owner's can be `barred`.
    enum class StartLook { go, cancel, barred };
    StartLook startLook() const { return mStartLook; }
    // The only place that decides which buttons work. To be called after a change of anything that it looks at.
    void updateButtons();

  private:
    void onEnter() override;
    void onEntered() override;

    // ---- in GameRoomLayout.cpp
    void addTitleBar();
    void addTeamPanels();
    void addPoster();
    void initAllPlayer();
    void addModePanel();
    void addSkillPanel();
    void addSettingsPanel();
    void addButtonPanel();
    void addSideButtons(Menu& menu);
    Ref<MenuItem> addButton(Menu& menu, RoomButton button, const Looks& looks, const Place& place);
    Ref<ToggleItem> addModeButton(Menu& menu, RoomButton button, std::string_view name, Point at);

    void menuCallback(RoomButton button);
    void chooseMode(RoomButton button);
    void menuTeamLayerCallback(RoomPlayerItem& item);
    void showOptions(const RoomPlayerItem& item);

    void showStart(StartLook look);
    void showMode();
    void updateArenaButtons();
    void showStage();
    std::span<RoomPlayerItem* const> countedSeats() const;
    bool isEverybodyElseReady() const;
    int seatedCount() const;

    Node* mTeamLayer = nullptr;
    std::vector<RoomPlayerItem*> mSeats;
    MatchingPanel* mMatching = nullptr;
    UnionWarPanel* mWarPanel = nullptr;
    Label* mCaption = nullptr;
    Sprite *mPoster = nullptr, *mMinimap = nullptr;
    Node *mVersus = nullptr, *mStageInfo = nullptr;
    ScrollTextView* mDescription = nullptr;
    SpriteText* mDiamonds = nullptr;

    // What this room doesn't have is a blank object outside the screen, so that the code need not check for null.
    Ref<Label> mClock = make<Label>(), mCountdown = make<Label>();
    Ref<MenuItem> mBack, mStart = make<MenuItem>(), mInvite = make<MenuItem>(), mChangeTeam = make<MenuItem>(),
                         mSettings = make<MenuItem>(), mMatch = make<MenuItem>();
    Ref<ToggleItem> mMatchedMode = blankToggle(), mFreeMode = blankToggle(), mBots = blankToggle();
    static Ref<ToggleItem> blankToggle() { return make<ToggleItem>(std::vector<Looks>()); }

    std::vector<Looks> mStartLooks;
    StartLook mStartLook = StartLook::go;
    Phase mPhase = Phase::gathering;
    bool mIsStartAwaited = false;
};

}  // namespace game
