// The part of GameRoomControl that reads what the server tells the members of a room. A message that is cut short
// changes nothing.

#include <fmt/core.h>

#include <utility>

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "core/Times.h"
#include "engine/system/Sound.h"
#include "guild/war/UnionWarRoom.h"
#include "hall/room/GameRoomControl.h"
#include "hall/room/GameRoomView.h"
#include "hall/room/RoomKind.h"
#include "hall/room/panels/UnionWarPanel.h"
#include "session/CommonManage.h"
#include "social/ShownName.h"
#include "social/chat/ChattingManager.h"
#include "social/chat/bubbles/ChatDialogManager.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// The player whom the message names; null when he is not in the room.
Player* readRoomMember(PackageUnit& in) {
    // A cut packet and an unknown player both give null, so callers drop the message in either
    // case. The uid is consumed first, and the fields after it are left to the caller.
    const int uid = in.readInt();
    return in.isCut() ? nullptr : PlayerManage::shared().getPlayer(uid);
}

}  // namespace

// Ties each command number to its handler. Where a reader is named as well, it takes the value out
// of the packet and the handler gets just that value; otherwise the handler gets the packet
// itself, or nothing if it takes no parameter. Some numbers appear again in the requests of the
// header, such as 41 and 133 in mStartRequest, so a change here has to be matched there.
void GameRoomControl::listMessages() {
    on<&GameRoomControl::readEntry>(36);
    on<&GameRoomControl::setReady<true>, &PackageUnit::readInt>(38);
    on<&GameRoomControl::readStart>(41);
    on<&GameRoomControl::readFightReady>(49);
    on<&GameRoomControl::setReady<false>, &PackageUnit::readInt>(67);
    on<&GameRoomControl::readExit>(87);
    on<&GameRoomControl::readSeatState<false>>(120);
    on<&GameRoomControl::beThrownOut>(128);
    on<&GameRoomControl::playerQuit, readDeparture>(129);
    on<&GameRoomControl::readSeatState<true>>(131);
    on<&GameRoomControl::cancelStart>(133);
    on<&GameRoomControl::changeMap, &PackageUnit::readSignedShort>(134);
    on<&GameRoomControl::rename, &PackageUnit::readString>(167);
    on<&GameRoomControl::setPassword, &PackageUnit::readString>(168);
    on<&GameRoomControl::clearPassword>(169);
    on<&GameRoomControl::readRoomType>(172);
    on<&GameRoomControl::changeBattleMap, &PackageUnit::readSignedShort>(174);
    on<&GameRoomControl::readTeamChange>(178);
    on<&GameRoomControl::readLevel>(179);
    on<&GameRoomControl::readEquipChange>(185);
    on<&GameRoomControl::switchBotMatch, &PackageUnit::readByte>(206);
    on<&GameRoomControl::startCountdown, &PackageUnit::readSignedShort>(215);
    on<&GameRoomControl::readWarScores>(8706);
    on<&GameRoomControl::startWar>(8707);
    on<&GameRoomControl::readWarEnd>(8708);
    on<&GameRoomControl::readHostileGuild>(8709);
    on<&GameRoomControl::readMatchingStart>(13001);
    on<&GameRoomControl::cancelMatching>(13003);
    on<&GameRoomControl::readMatchFound>(13004);
    on<&GameRoomControl::readMatchedTeam>(13005);
}

void GameRoomControl::commonResponds() {
    const auto& common = CommonManage::shared();
    // The common messages are read by CommonManage; here only the part of the screen that depends
    // on the latest one is renewed.
    switch (common.lastCommand()) {
        case CommonManage::kPurses:
            return mView->updateDiamonds();
        case CommonManage::kLevelUp:
            return handleUpdatePlayerUI();
        default:
            return;
    }
}

// ---- leaving

void GameRoomControl::goOn(int scene, PackageUnit&) {
    gameLog.debug("enter to game scene...........");
    switchScene(scene);
}

// The lobby opens with the mode of the room that was left.
void GameRoomControl::readExit(PackageUnit& in) {
    const auto scene = readAgreedScene(in);
    // No scene means that the server didn't agree to the exit: the player gets a hint, and the
    // room stays as it is.
    if (!scene) return PopHintBaseView::showMessage(text("TXT_PVE_WARN_EXIT_ROOM_FAILED"));
    // For a scene that doesn't lead out, the room's record must survive, so nothing is released.
    if (!leadsOutOfRoom(*scene)) return;
    // The type has to be copied before release() drops the record; the line after the release
    // writes it into the new one.
    const RoomType type = GameRoom::shared().roomType;
    GameRoom::release();
    GameRoom::shared().roomType = type;
    switchScene(*scene);
}

void GameRoomControl::beThrownOut() {
    // The message names no scene, so the lobby of the present kind of room is the target.
    switchScene(roomKind().lobby);
    ChattingManager::shared().recvSystemChatMsg(text("TXT_MENU_MOVED_OUT_ROOM"));
}

// ---- members

void GameRoomControl::updateMembers() {
    mView->updateSeats();
    mView->updateButtons();
}

void GameRoomControl::updateCopyPlayer(int uid) {
    // Setting the same player again makes the item show a record that was changed in place. A uid
    // without a seat is ignored.
    if (RoomPlayerItem* item = mView->seatOf(uid)) item->setPlayer(item->player());
}

void GameRoomControl::handleUpdatePlayerUI() {
    updateCopyPlayer(ownPlayer().uid);
}

void GameRoomControl::readEntry(PackageUnit& in) {
    gameLog.debug("other player enter to room.......");
    // This message carries no ready byte, so the state is set to 0 by hand below. The call yields
    // only the seat, through which the player is then looked up.
    const auto seat = GameRoom::readRoleInfo(in, GameRoom::ReadyByte::absent);
    // A seat that the view doesn't have ends the handling before anything is drawn or played.
    RoomPlayerItem* item = seat ? mView->seat(*seat) : nullptr;
    Player* player = item ? PlayerManage::shared().getPlayerInRoom(*seat) : nullptr;
    if (!player) return;
    player->readyState = 0;
    item->setPlayer(player);
    updateMembers();
    Sound::shared().playEffect("sfx_enterroom.ogg");
}

template <bool IsReady>
void GameRoomControl::setReady(int uid) {
    gameLog.debug("player {}...", IsReady ? "ready" : "cancel ready...");
    CommonManage::shared().popupsAllowed = !IsReady;
    Player* player = PlayerManage::shared().getPlayer(uid);
    if (!player) return;
    if (player == &ownPlayer()) {
        // Messages 38 and 67 are not among the numbers mStartRequest was made with, so the
        // player's own change of readiness has to close the request here.
        mStartRequest->answer();
        // Above 0 this would still demand a revival, which is settled once the server reports the
        // player as ready.
        if (IsReady) mReliveWait = 0;
    }
    player->readyState = IsReady ? 1 : 0;
    updateMembers();
}

template <bool IsOpen>
void GameRoomControl::readSeatState(PackageUnit& in) {
    // The seat is looked up in the view, and a number without an item there is ignored.
    if (RoomPlayerItem* item = mView->seat(in.readByte())) item->setSiteStatu(IsOpen);
}

void GameRoomControl::readTeamChange(PackageUnit& in) {
    gameLog.debug("player change room team.......");
    const Player* player = readRoomMember(in);
    if (!player) return;
    const int seat = in.readByte();
    // Checked before PlayerManage is changed, so that no player is moved to a seat that the screen
    // can't show.
    if (!mView->seat(seat)) return;
    PlayerManage::shared().changePlayerTeam(player->uid, seat);
    updateMembers();
}

void GameRoomControl::readLevel(PackageUnit& in) {
    gameLog.debug("player level change.......");
    Player* player = readRoomMember(in);
    const int level = in.readSignedShort();
    // Both fields are read before anything is written, so a packet that ends after the uid leaves
    // the old level in place.
    if (!player || in.isCut()) return;
    player->level = level;
    updateCopyPlayer(player->uid);
}

void GameRoomControl::readEquipChange(PackageUnit& in) {
    gameLog.debug("player equip change...........");
    Player* player = readRoomMember(in);
    if (!player) return gameLog.debug("player is nil when CMD_REC_PLAYER_EQUIP_CHANGE");
    const int part = in.readSignedShort();
    // The width of the id depends on the part: a pet's is a short, any other an int. Reading the
    // wrong width would shift every field after it.
    const int sid = part == static_cast<int>(WearType::pet) ? in.readSignedShort() : in.readInt();
    // An id of 0 or below means that the part is now bare, and no item follows in the packet.
    const Ref<Prop> item = sid > 0 && !in.isCut() ? readHeldProp(in, sid) : nullptr;
    // Tested again because the packet may also have ended within the item's fields. Up to here the
    // player's record is untouched.
    if (in.isCut()) return;
    // The old piece goes first, so a part never holds two. Without a new item this alone takes the
    // piece off.
    std::erase_if(player->wears, [part](const Ref<PackageProp>& worn) { return worn->position == part; });
    if (item) player->wears.push_back(make<PackageProp>(PackType::worn, part, item));
    updateCopyPlayer(player->uid);
}

void GameRoomControl::playerQuit(const Departure& departure) {
    auto& room = GameRoom::shared();
    auto& players = PlayerManage::shared();
    // The name has to be fetched before the player is removed below.
    if (const Player* leaver = players.getPlayer(departure.uid)) {
        ChattingManager::shared().recvSystemChatMsg(
            fill(text("TXT_MENU_EXIT_ROOM"), {{"/s", shownName(leaver->name)}}));
    }
    players.removePlayerInRoom(departure.uid);
    // Stores the new owner and compares him with the former one in a single step. If the owner was
    // 7 and the message names 9, this is true; if it names 7 again, false.
    const bool hasNewOwner = std::exchange(room.ownerUid, departure.ownerUid) != departure.ownerUid;
    if (hasNewOwner) {
        // An owner starts the fight instead of getting ready, so a readiness from before is
        // cleared.
        players.setPlayerUIRoomReady(room.ownerUid, 0);
        // Has to be set before setGameStartOrReadyBtn, which chooses between the start and the
        // ready captions by it.
        room.isOwner = room.ownerUid == players.getSelfUid();
        mStartRequest->answer();  // the server doesn't answer an owner who wants to get ready
        mView->setGameStartOrReadyBtn();
    }
    updateMembers();
    if (hasNewOwner) mView->updateRoomInfo();
}

void GameRoomControl::showDialogChatMessage(Object* record) {
    // The cast gives null for any other kind of record, and a sender without a seat here has no
    // place for a bubble; both are passed over.
    const auto* line = dynamic_cast<const ChatRecordItem*>(record);
    const RoomPlayerItem* item = line ? mView->seatOf(line->senderUid) : nullptr;
    if (!item) return;
    auto& bubbles = ChatDialogManager::shared();
    bubbles.setChatMessageFont("Helvetica", 21);
    // A voice message has no text to show, so a fixed phrase stands in for its content.
    bubbles.showRoomPlayerChatOnLayer(line->isAudioRecord() ? text("TXT_VOICE_YUYIN_01") : line->content,
                                      *item->player(), bubbleImageOf(*item->player()), mView->teamLayer(),
                                      item->boundingBox().centre() + Point{10, 0}, 3);
}

// ---- the start

// In a guild war the message has no fields, and in a winner room only the first one.
void GameRoomControl::readStart(PackageUnit& in) {
    gameLog.debug("start game......");
    const RoomType ownType = GameRoom::shared().roomType;
    if (ownType == RoomType::guildWar) {
        mReliveWait = 0;
        // Returns before the first read, since there is nothing in the packet to read.
        return mView->setPhase(GameRoomView::Phase::starting);
    }
    // Only 1 announces a start; with any other value the room goes on as before.
    if (in.readByte() != 1) return;
    if (ownType == RoomType::winner) return switchScene(kFightScene);

    // The type in the message, not the room's own, decides how the fight starts.
    const auto type = static_cast<RoomType>(in.readByte());
    if (in.isCut()) return;
    // Outside wars, readFightReady accepts message 49 only after this has been set.
    mIsFightAnnounced = true;
    mView->setPhase(GameRoomView::Phase::starting);
    const RoomKind::Start start = roomKind(type).start;
    if (start == RoomKind::Start::matching) {
        // The owner's clock has been running since his request.
        if (!GameRoom::shared().isOwner) mView->matching().restartClock();
        mView->setMatchState(MatchState::opponents);
    }
    // Kinds that start in another way stay in the room until message 49 leads them into the fight.
    // The room's own type can't be winner here, but the one in the message can, and then nothing
    // is switched.
    if (start == RoomKind::Start::fight && type != RoomType::winner) switchScene(kFightScene);
}

void GameRoomControl::readFightReady(PackageUnit& in) {
    const RoomType type = GameRoom::shared().roomType;
    const bool isWar = type == RoomType::guildWar || type == RoomType::personalWar;
    // Wars need no announcement: a guild war leaves readStart before the flag is set, so waiting
    // for it would keep the players in the room.
    if (in.readByte() == 1 && (isWar || mIsFightAnnounced)) switchScene(kFightScene);
}

void GameRoomControl::cancelStart() {
    // Takes back both things that readStart may have begun, the search for opponents and the
    // starting phase.
    mView->matching().setState(MatchState::idle);
    mView->setPhase(GameRoomView::Phase::gathering);
}

// ---- the owner's settings

void GameRoomControl::changeMap(int map) {
    gameLog.debug("room info");
    GameRoom::shared().mapId = map;
    mView->updateRoomInfo();
}

void GameRoomControl::changeBattleMap(int map) {
    // Only the view gets this number; the mapId that changeMap stores is not touched.
    mView->changePVPMapWithMapSID(map);
}

void GameRoomControl::rename(const std::string& name) {
    gameLog.debug("change room name.......");
    GameRoom::shared().roomName = name;
    mView->updateCaption();
}

void GameRoomControl::setPassword(const std::string& password) {
    gameLog.debug("set password........");
    GameRoom::shared().roomPassword = password;
}

void GameRoomControl::clearPassword() {
    gameLog.debug("clear password.............");
    GameRoom::shared().roomPassword.clear();
}

// A room can only change between the two modes of the arena, since these share a layout.
void GameRoomControl::readRoomType(PackageUnit& in) {
    gameLog.debug("switch room type.......");
    const auto type = static_cast<RoomType>(in.readSignedByte());
    // Both the present and the new type must have modes. Otherwise the seats and buttons built for
    // this room wouldn't fit, and the message is ignored.
    if (!roomKind().hasModes || !roomKind(type).hasModes) return;
    GameRoom::shared().roomType = type;
    if (type == RoomType::matchedArena) {
        auto& players = PlayerManage::shared();
        // The red team's players change to the blue team, or they would go into the fight as opponents.
        for (const auto& red : players.getRedTeamPlayers()) {
            // The seat straight across is tried first, then the others from 0 up. A player on
            // kFirstRedSeat + 2 goes to seat 2 if it is free; if it isn't, he gets the first free
            // one of 0, 1 and 3.
            const int opposite = red->seat - PlayerManage::kFirstRedSeat;
            for (const int seat : {opposite, 0, 1, 2, 3}) {
                if (players.getPlayerInRoom(seat)) continue;
                players.changePlayerTeam(red->uid, seat);
                break;
            }
        }
    }
    // Seats closed under the former mode are opened again, on both sides.
    for (RoomPlayerItem* item : mView->seats()) item->setSiteStatu(true);
    mView->updateSeats();
    mView->updateRoomInfo();
}

void GameRoomControl::switchBotMatch(int isOn) {
    gameLog.debug("match bots......");
    // Only 1 switches the bots on; any other value counts as off.
    GameRoom::shared().isBotMatch = isOn == 1;
    mView->showBotMatch();
}

// ---- wars

void GameRoomControl::startCountdown(int seconds) {
    // Keeps the moment of the end rather than a counter, so the time left is right however often
    // refresh runs. The seconds come from a signed short, so the product is at most 32,767,000 and
    // fits an int.
    mCountdownEnd = Clock::milliseconds() + seconds * 1000;
}

void GameRoomControl::refresh() {
    const auto& serverTime = CommonManage::shared().serverTime;
    // Until the server's time is known, the clock keeps its former text.
    if (serverTime) mView->showClock(Utils::localTimeWithGMT_Time(serverTime->now()));
    // Without a countdown, -1 takes the same way as one that has run out: the text becomes empty.
    const std::int64_t left = mCountdownEnd ? *mCountdownEnd - Clock::milliseconds() : -1;
    // With 125,400 ms left, the minutes are 2 and the seconds 125 % 60 = 5, which gives "02:05".
    // During the last second it shows "00:00".
    mView->showCountdown(left < 0 ? "" : fmt::format("{:02}:{:02}", left / 60'000, left / 1000 % 60));
}

void GameRoomControl::readWarScores(PackageUnit& in) {
    constexpr int kHostileSide = 0, kOwnSide = 1;
    const int side = in.readByte();
    const int most = in.readInt();
    const int life = in.readInt();
    const int damage = in.readInt();
    const int contribution = in.readInt();
    const int feat = in.readInt();
    // Only the message about the own side ends with these two fields. For the other side the
    // present values are taken, so that the assignments below change nothing.
    const int reliveWait = side == kOwnSide ? in.readSignedShort() : mReliveWait;
    const int guildRelive = side == kOwnSide ? in.readInt() : mGuildRelive;
    UnionWarPanel* panel = mView->warPanel();
    // Every field is read before this test, so a cut packet alters neither the player's state nor
    // the screen. Rooms without a war panel drop the message.
    if (in.isCut() || !panel) return;

    mReliveWait = reliveWait;
    mGuildRelive = guildRelive;
    // Feat and contribution are shown on each occupied seat, whichever side the message is about.
    for (RoomPlayerItem* item : mView->seats()) {
        if (item->player()) item->addAnimationWithFeat(feat, contribution);
    }
    // The damage goes to the hostile side's display only. A side other than 0 and 1 changes
    // neither display.
    if (side == kHostileSide) panel->updateHostileUnionsWithTotal(most, life, damage);
    if (side == kOwnSide) panel->updateMyUnionsWithTotal(most, life);
}

void GameRoomControl::startWar() {
    UnionWarRoom::shared().warState = WarState::fighting;
    // The war's state and the phase of the screen are separate: the war is on, yet the room is
    // gathering until message 41 sets the starting phase.
    mView->setPhase(GameRoomView::Phase::gathering);
}

void GameRoomControl::readWarEnd(PackageUnit& in) {
    const int state = in.readByte();
    // The value has to be consumed all the same, or the seconds would be read from the wrong
    // place.
    in.readInt();  // not used
    const int seconds = in.readSignedShort();
    if (in.isCut()) return;
    UnionWarRoom::shared().warState = static_cast<WarState>(state);
    const std::string news = fill(text("TXT_UNION_GUILD_FIGHT_END_MESSAGE"), {{"/s", seconds}});
    PopHintBaseView::showMessage(news);
    ChattingManager::shared().recvSystemChatMsg(news);
    // The window with the war's result waits until the player has read the hint.
    CommonManage::shared().popupsAllowed = false;
    // After five seconds canShow lifts the ban set just above.
    scheduleOnce<&GameRoomControl::canShow>(5);
    mView->setPhase(GameRoomView::Phase::warOver);
}

void GameRoomControl::canShow() {
    CommonManage::shared().popupsAllowed = true;
}

void GameRoomControl::readHostileGuild(PackageUnit& in) {
    const std::string name = in.readString();
    const int state = in.readByte();
    if (in.isCut()) return;
    // The name and the state are kept in UnionWarRoom even if this room has no war panel to show
    // them.
    UnionWarRoom::shared().hostileUnionName = name;
    UnionWarRoom::shared().warState = static_cast<WarState>(state);
    if (UnionWarPanel* panel = mView->warPanel()) panel->setHostileName(name);
}

// ---- a team for a stage

void GameRoomControl::readMatchingStart(PackageUnit& in) {
    // A 0 means that no search has begun, so neither the clock nor the state is touched.
    if (in.readByte() == 0 || in.isCut()) return;
    mView->matching().restartClock();
    mView->setMatchState(MatchState::stageTeam);
}

void GameRoomControl::cancelMatching() {
    mView->setMatchState(MatchState::idle);
}

void GameRoomControl::readMatchFound(PackageUnit& in) {
    // Has to be consumed to reach the seconds behind it.
    in.readByte();  // not used
    const int seconds = in.readSignedShort();
    if (in.isCut()) return;
    // Here the clock gets the server's seconds, while the start of a search restarts it without a
    // value.
    mView->matching().restartClock(seconds);
    mView->setMatchState(MatchState::found);
    mView->fillPlayerItem(false);
}

// A list that is cut short removes nobody. It still ends the search, during which no button works.
void GameRoomControl::readMatchedTeam(PackageUnit& in) {
    const int count = in.readByte();
    const std::vector<int> uids = readList(in, count, &PackageUnit::readInt);
    // readList gives fewer entries than announced if the packet ends early. Going on with such a
    // list would remove players who are only missing from it: with 3 of 4 uids, the fourth member
    // would go.
    if (std::ssize(uids) == count) PlayerManage::shared().removeTeamPlayerEccept(uids);
    mView->updateSeats();
    mView->fillPlayerItem(true);
    mView->setMatchState(MatchState::idle);
}

}  // namespace game
