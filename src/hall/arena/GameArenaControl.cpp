/*
 * Runs the lobby where players find, create and join rooms, in two kinds: the arena, and the lobby
 * of the guild and personal wars. Taps come in from GameArenaView through slots, become requests
 * to the server, and the replies are read here and passed back to the view. The kind decides which
 * replies are listened for and how pages work: the arena fetches one page at a time, while the
 * other lobby turns pages within a list it already has. Timers repeat the requests to keep the
 * view current. The room type lives in the shared GameRoom and the guild war's state in
 * UnionWarRoom.
 */
#include "hall/arena/GameArenaControl.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "battle/scenes/LeadActorManage.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/system/Sound.h"
#include "guild/war/UnionWarRoom.h"
#include "hall/arena/JoinDialogs.h"
#include "hall/arena/LobbyRoomEntry.h"
#include "hall/arena/OnlinePlayers.h"
#include "hall/room/GameRoomBettingInput.h"
#include "hall/room/RoomRequest.h"
#include "hall/room/panels/OperatorHint.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// updateTipsWith takes the states of both wars as plain numbers, hence the casts.
constexpr int kWarWithoutGuild = static_cast<int>(WarState::noGuild);
constexpr int kPersonalWarNotOpen = static_cast<int>(PersonalWarState::notOpen);

// The states in which the server's reply carries rooms, and in which a guild member may create or
// join one.
bool hasWarRooms(WarState state) {
    return state == WarState::fighting || state == WarState::ready;
}

bool isInGuild() {
    return ownPlayer().guildId > 0;
}

int chosenRoomType() {
    return static_cast<int>(GameRoom::shared().roomType);
}

// Does nothing above level 3. Up to that level the arrow always goes, but the dialog only if the
// guide is showing in this part of the game.
void removeGuideHints() {
    constexpr int kLastHintedLevel = 3;
    if (ownPlayer().level > kLastHintedLevel) return;
    auto& hints = LeadActorManage::shared();
    hints.removeOperatorArrowFromLayer();
    if (!isShowOperatorInPK()) return;
    hints.removeOperatorDialogFromLayer(kOperatorDialog);
    hints.setOperatorArrowAnim(0);
}

}  // namespace

GameArenaControl::GameArenaControl(LobbyKind kind) : SceneController({.posts = false}), mKind(kind) {
    // The requests below send the room type, so it must be set before refresh() runs; a type
    // chosen earlier is kept.
    if (auto& room = GameRoom::shared(); room.roomType == RoomType::none) room.roomType = RoomType::matchedArena;
    mView = &add(make<GameArenaView>(kind));
    mView->onButton = slot<&GameArenaControl::clickBtnEvent>(this);
    mView->onMode = slot<&GameArenaControl::chooseMode>(this);
    mView->onRoom = slot(this, askToJoin);

    on<&GameArenaControl::readCreatedRoom>(RoomRequest::kMade);
    handOver(RoomRequest::kJoined, slot(this, readJoinResult));
    // Each kind of lobby listens only for its own replies. The player list goes straight to the
    // view's widget.
    if (isArena()) {
        on<&GameArenaControl::readArenaRooms>(64);
        handOver(OnlinePlayers::kPlayerList, slot<&OnlinePlayers::readPage>(&mView->onlinePlayers()));
    } else {
        on<&GameArenaControl::readLobbyMode>(214);
        on<&GameArenaControl::readPersonalWar>(220);
        on<&GameArenaControl::readGuildWar>(8703);
        on<&GameArenaControl::readOpenDate>(8713);
    }
    observe<&GameArenaControl::bettingInputFinishNotification>(GameRoomBettingInput::kFinished);
    observe<&GameArenaControl::sendExitRoom>(kGoBack);
    schedule<&GameArenaControl::onUpdateRoom>(10);
    schedule<&GameArenaControl::refresh>(20);
    // Asks at once, as the timer would leave the lobby empty until its first turn.
    refresh();
}

void GameArenaControl::onEntered() {
    if (!isArena()) applyLobbyMode();
}

// ---- requests

void GameArenaControl::refresh() {
    // The arena needs both its rooms and the list of players. In the other lobby the request
    // depends on which war is on display.
    if (isArena()) {
        onUpdateRoom();
        OnlinePlayers::requestPlayerList();
    } else if (mView->lobbyMode() == LobbyMode::personalWar) {
        SendablePack(3023, 219).send();
    } else {
        SendablePack(8700, 8705).writeByte(mPage).send();
    }
}

void GameArenaControl::onUpdateRoom() {
    SendablePack(3004, 65).writeByte(chosenRoomType()).writeByte(mPage).send();
}

// Without a guild there is nothing to ask the server, so the tip is shown directly.
void GameArenaControl::requestUnionwarOpenDate() {
    if (!isInGuild()) return mView->updateTipsWith(kWarWithoutGuild);
    SendablePack(8700, 8714).send();
}

void GameArenaControl::sendCreateRoom() {
    SendablePack request(3004, 32);
    request.writeShort(chosenRoomType());
    // The stake belongs to the request only for a betting room. It comes from the input window,
    // through bettingInputFinishNotification.
    if (GameRoom::shared().roomType == RoomType::betting) request.writeInt(mBet);
    RoomRequest::shared().send(request);
}

void GameArenaControl::sendExitRoom() {
    requestScene(kHallScene);
}

// ---- the player

void GameArenaControl::clickBtnEvent(LobbyButton button) {
    switch (button) {
        case LobbyButton::back:
            Sound::shared().playEffect("sfx_mail_operate.ogg");
            return sendExitRoom();
        case LobbyButton::previousPage:
            if (mPage > 1) turnToPage(mPage - 1);
            return;
        case LobbyButton::nextPage:
            // Wraps around after the last page. With three pages, a step to page 4 brings an empty
            // reply, the rooms of page 3 stay in view, and the next tap leads to page 1.
            return turnToPage(mWasPageEmpty ? 1 : mPage + 1);
        case LobbyButton::quickJoin:
            if (!allows(button)) return;
            if (!isArena()) Sound::shared().playEffect("sfx_menu_choose.ogg");
            RoomRequest::shared().send(SendablePack(3004, 155).writeShort(chosenRoomType()));
            return;
        case LobbyButton::create:
            if (!allows(button)) return;
            Sound::shared().playEffect("sfx_menu_choose.ogg");
            return sendCreateRoom();
        case LobbyButton::search:
            if (allows(button)) make<SearchRoomView>()->show();
            return;
        case LobbyButton::guildBattle:
            if (mView->lobbyMode() == LobbyMode::guildBattleChosen) return;
            mView->updateRules(LobbyMode::guildBattleChosen);
            return requestUnionwarOpenDate();
    }
}

// Shows the reason itself when it refuses, so call it once per tap. In the arena everything is
// allowed. Elsewhere a guild is required; searching then works in any state, but creating and
// quick joining only while the war has rooms. A bye has its own message, and only for creating.
bool GameArenaControl::allows(LobbyButton button) const {
    if (isArena()) return true;
    const WarState state = UnionWarRoom::shared().warState;
    if (isInGuild() && (button == LobbyButton::search || hasWarRooms(state))) return true;
    const bool isBye = button == LobbyButton::create && state == WarState::bye;
    const char* whyNot = isBye ? "TXT_UNION_GUILD_FIGHT_LUNKONG" : "TXT_UNION_GUILD_FIGHT_START_NOT";
    PopHintBaseView::showMessage(text(isInGuild() ? whyNot : "TXT_UNION_NOT_EXIST_UNION"));
    return false;
}

void GameArenaControl::chooseMode(RoomType mode) {
    GameRoom::shared().roomType = mode;
    // The old page number means nothing in another mode's list.
    mPage = 1;
    onUpdateRoom();
}

void GameArenaControl::turnToPage(int page) {
    // In the arena the page is merely noted and then requested. In the other lobby the view turns
    // the page and returns the number to keep.
    mPage = isArena() ? page : mView->updateRoomList(page);
    if (isArena()) onUpdateRoom();
}

void GameArenaControl::bettingInputFinishNotification(Object* stake) {
    const int* diamonds = unbox<int>(stake);
    // Without a number no room is created. A negative stake counts as 0, and mBet must be set
    // before sendCreateRoom reads it.
    if (!diamonds) return;
    mBet = std::max(0, *diamonds);
    sendCreateRoom();
}

// ---- replies

void GameArenaControl::goOn(int scene, PackageUnit&) {
    // The scenes that a lobby leads to, by the server's numbers.
    static const std::map<int, int> kWaysOut{{kLoginScene, kLoginScene},
                                             {kHallScene, kHallScene},
                                             {kMallScene, kMallScene},
                                             {kMarriageScene, kMarriageScene},
                                             {113, kStageLobbyScene}};
    removeGuideHints();
    // Number 113 leads to the stage lobby, the others to the scene of the same number. An unlisted
    // number switches nothing, though the hints are gone by then.
    const auto way = kWaysOut.find(scene);
    if (way != kWaysOut.end()) SceneSwitchSetManage::shared().switchScene(way->second);
}

void GameArenaControl::readCreatedRoom(PackageUnit& in) {
    removeGuideHints();
    enterListedRoom(in);
}

void GameArenaControl::readArenaRooms(PackageUnit& in) {
    const int count = in.readByte();
    // Noted before the early return, because the next-page button relies on it. An empty first
    // page does clear the list.
    mWasPageEmpty = count == 0;
    if (mWasPageEmpty && mPage > 1) return;  // the page before the empty one stays in view
    auto& rooms = mView->rooms;
    rooms.clear();
    for (ListedRoom& room : readList(in, count, [this](PackageUnit& entry) { return readListedRoom(entry, mKind); })) {
        // A room listed twice in one reply is kept once, with the later data in the earlier place.
        const auto known = std::ranges::find(rooms, room.id, &ListedRoom::id);
        (known == rooms.end() ? rooms.emplace_back() : *known) = std::move(room);
    }
    // Always page 1 for the view, since the arena's list holds just the page that was requested.
    mView->updateRoomList(1);
}

void GameArenaControl::readLobbyMode(PackageUnit& in) {
    const auto mode = static_cast<LobbyMode>(in.readSignedShort());
    // A number outside this range leaves the current mode as it is.
    if (mode < LobbyMode::guildBattle || mode > LobbyMode::personalWar) return;
    mView->updateRules(mode);
    applyLobbyMode();
}

// Also runs when the scene is entered, not just on a reply. In guildBattle mode the request for
// the date handles a missing guild by itself; the chosen mode sends no request here, so it needs
// its own check.
void GameArenaControl::applyLobbyMode() {
    mView->updateModeButtons();
    const LobbyMode mode = mView->lobbyMode();
    if (mode == LobbyMode::guildBattle) requestUnionwarOpenDate();
    if (mode == LobbyMode::guildBattleChosen && !isInGuild()) mView->updateTipsWith(kWarWithoutGuild);
}

void GameArenaControl::readPersonalWar(PackageUnit& in) {
    const int state = in.readSignedByte();
    // The number follows only in the state notOpen; in the others it isn't read and 0 stands in
    // for it.
    mView->updateTipsWith(state, state == kPersonalWarNotOpen ? in.readInt() : 0);
}

void GameArenaControl::readGuildWar(PackageUnit& in) {
    const int sent = in.readByte();
    const int time = in.readInt();
    // A truncated packet changes neither the state nor the rooms.
    if (in.isCut()) return;
    // Whatever the server sent, a player without a guild gets noGuild, for which no rooms are
    // read.
    const WarState state = isInGuild() ? static_cast<WarState>(sent) : WarState::noGuild;
    UnionWarRoom::shared().warState = state;
    mView->updateTipsWith(static_cast<int>(state), time);
    if (hasWarRooms(state)) {
        mView->rooms =
            readList(in, in.readSignedShort(), [this](PackageUnit& entry) { return readListedRoom(entry, mKind); });
    }
    // Outside the arena this sends nothing: it makes the view draw the list from its first page.
    turnToPage(1);
}

void GameArenaControl::readOpenDate(PackageUnit& in) {
    const WarState state = UnionWarRoom::shared().warState;
    // The date matters only before a guild war has started; otherwise it stays unread, so it can't
    // overwrite the tip of a running war or of the personal war.
    if (mView->lobbyMode() != LobbyMode::personalWar && state == WarState::notStarted)
        mView->updateTipsWith(static_cast<int>(state), in.readInt());
}

}  // namespace game
