#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "engine/scene/Layer.h"
#include "hall/arena/RoomListItem.h"

namespace game {

class Label;
class Menu;
class OnlinePlayers;
class ScrollTextView;
class Sprite;

enum class LobbyButton { back, previousPage, nextPage, quickJoin, create, search, guildBattle };
// Which war the guild war's lobby shows, as the server numbers it; guildBattleChosen after a tap on its button.
enum class LobbyMode { guildBattle = 14, guildBattleChosen, personalWar };
enum class PersonalWarState { notOpen = 100, ready, fighting };

// The screen of both lobbies: a page of rooms, and beside it who is online (arena) or the rules (guild war).
class GameArenaView : public Layer {
  public:
    explicit GameArenaView(LobbyKind kind);

    // Shows this page of `rooms` and returns its number; past the last page it is the first one. In the arena `rooms`
    // holds only one page at a time.
    int updateRoomList(int page);

    // ---- only in the arena
    OnlinePlayers& onlinePlayers() const { return *mOnlinePlayers; }

    // ---- only in the guild war
    // `code` is a WarState or a PersonalWarState, `time` the time that its text names, in seconds since 1970.
    void updateTipsWith(int code, std::int64_t time = 0);
    LobbyMode lobbyMode() const { return mLobbyMode; }
    void updateRules(LobbyMode mode);
    void updateModeButtons();

    std::vector<ListedRoom> rooms;
    Callback<LobbyButton> onButton;
    // Called when the player has chosen another of the arena's modes.
    Callback<RoomType> onMode;
    Callback<const ListedRoom&> onRoom;

  protected:
    void onEntered() override;

  private:
    MenuItem& addButton(LobbyButton button, const Looks& looks, const Place& place);
    void addRoomArea();
    void addArenaParts(Node& panel);
    void addGuildWarParts(Node& panel, Node& title);

    void chooseMode(RoomType mode);
    void showMode(RoomType mode);
    void menuCallback(LobbyButton button);
    void setArenaBtnEnabled(bool enabled);
    void changeCountryTime();
    void initGuide();
    void onGuideStateUpdate(Object* state);

    const LobbyKind mKind;
    Menu* mMenu;
    Node* mRoomContainer = nullptr;
    MenuItem *mQuickJoin = nullptr, *mSearch = nullptr, *mCreate = nullptr;

    std::map<RoomType, MenuItem*> mModeTabs;
    RoomType mMode = RoomType::none;  // none while no tab is selected
    OnlinePlayers* mOnlinePlayers = nullptr;

    LobbyMode mLobbyMode = LobbyMode::guildBattle;
    MenuItem* mGuildBattleTab = nullptr;
    Label *mTips = nullptr, *mClock = nullptr;
    Sprite* mRulesTitle = nullptr;
    ScrollTextView* mRules = nullptr;
};

}  // namespace game
