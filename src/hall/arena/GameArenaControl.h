#pragma once

#include "core/scenes/SceneController.h"
#include "hall/arena/GameArenaView.h"

namespace game {

// The lobby of the arena or of the guild war: keeps its lists fresh, sends what its buttons ask for, and leaves for a
// room or for the hall when the server agrees.
class GameArenaControl : public SceneController {
  public:
    explicit GameArenaControl(LobbyKind kind = LobbyKind::arena);

  protected:
    void onEntered() override;

  private:
    bool isArena() const { return mKind == LobbyKind::arena; }

    // ---- requests
    void refresh();
    void onUpdateRoom();
    void requestUnionwarOpenDate();
    void sendCreateRoom();
    void sendExitRoom();

    // ---- the player
    void clickBtnEvent(LobbyButton button);
    void chooseMode(RoomType mode);
    void turnToPage(int page);
    // Whether the player may use the button now. If not, he gets a hint that says why.
    bool allows(LobbyButton button) const;
    void bettingInputFinishNotification(Object* stake);

    // ---- replies
    void goOn(int scene, PackageUnit& in) override;
    void readCreatedRoom(PackageUnit& in);
    void readArenaRooms(PackageUnit& in);
    void readLobbyMode(PackageUnit& in);
    void readPersonalWar(PackageUnit& in);
    void readGuildWar(PackageUnit& in);
    void readOpenDate(PackageUnit& in);
    void applyLobbyMode();

    const LobbyKind mKind;
    GameArenaView* mView;
    int mPage = 1;               // the server divides the arena's rooms into pages, the view those of the guild war
    bool mWasPageEmpty = false;  // the arena's latest page was empty: the list has ended
    int mBet = 0;
};

// The lobby of the guild war as a class of its own, which the scene switcher needs for each scene.
class GuildWarLobby : public GameArenaControl {
  public:
    GuildWarLobby() : GameArenaControl(LobbyKind::guildWar) {}
};

}  // namespace game
