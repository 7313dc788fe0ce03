/*
 * Connects the map, the open hall and the server. A stage picked on the map opens a hall, whose
 * buttons come back through clickBtnEvent and become requests; the replies look up the hall by its
 * type and fill it. mHall does not own the hall, so forgetHall must clear it when the hall is
 * dismissed. The stage stored in the PVEConfigManage outlives this scene and decides whether a
 * hall opens on return.
 */
#include "hall/stages/GameTaskLobbyControll.h"

#include "actors/tables/PVEConfigManage.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/system/Sound.h"
#include "hall/arena/JoinDialogs.h"
#include "hall/arena/LobbyRoomEntry.h"
#include "hall/room/RoomRequest.h"
#include "hall/stages/GameTaskLobbyView.h"
#include "hall/stages/StageHall.h"
#include "hall/stages/TowerHall.h"
#include "hall/town/Houses.h"
#include "session/guide/GuideManage.h"

namespace game {

namespace {

// Page size asked for in the lists of both rooms and tower ranks.
constexpr int kRowsOfPage = 20;

// The hall of this stage opens again when the player comes back from a room or a fight; with 0 none does.
void rememberStage(int stage) {
    PVEConfigManage::shared().stageToOpen = stage;
}

void advanceGuide() {
    if (auto& guide = GuideManage::shared(); guide.isGUide()) guide.getNextGuideLayer();
}

ListedRoom readStageRoom(PackageUnit& in) {
    ListedRoom room{.id = in.readSignedShort()};
    room.readState(in);
    return room;
}

// The fields that are read but not kept are of no use here.
TowerRank readTowerRank(PackageUnit& in) {
    // Braces evaluate their values from left to right, so the number is read before the string.
    TowerRank rank{in.readInt(), in.readString()};
    // Even unused fields must be read, as each read moves the position on; without them bestFloor
    // would come from the wrong bytes.
    in.readShort();
    in.readByte();
    in.readInt();
    rank.bestFloor = in.readSignedShort();
    rank.progress = in.readInt();
    in.readShort();
    return rank;
}

// The values of one mode, in the order of the packet.
StageEntries readStageEntries(PackageUnit& in) {
    // The braces fix the order of the three reads; as arguments in parentheses they could run in
    // any order.
    return {in.readSignedShort(), in.readSignedShort(), in.readSignedShort()};
}

}  // namespace

GameTaskLobbyControll::GameTaskLobbyControll()
    : SceneController({.posts = false}), mView(&add(make<GameTaskLobbyView>())) {
    mView->onStage = slot<&GameTaskLobbyControll::openTaskRoomHallView>(this);
    mView->onBack = slot<&GameTaskLobbyControll::goBack>(this);

    on<&GameTaskLobbyControll::readCreatedRoom>(RoomRequest::kMade);
    handOver(RoomRequest::kJoined, slot(this, readJoinResult));
    on<&GameTaskLobbyControll::readRooms>(TaskLobbyRoomHallView::kRooms);
    on<&GameTaskLobbyControll::readRanks>(TaskLobbyRoomHallView::kTowerRanks);
    on<&GameTaskLobbyControll::readTowerRecord>(192);
    on<&GameTaskLobbyControll::readTowerReset>(195);
    on<&GameTaskLobbyControll::readEntries>(13007);
    observe<&GameTaskLobbyControll::exitScene>(kGoBack);
    schedule<&GameTaskLobbyControll::refresh>(0.2f);
}

void GameTaskLobbyControll::onEntered() {
    keepTownMusicPlaying();
    advanceGuide();
}

// ---- requests

void GameTaskLobbyControll::refresh() {
    // At one poll every 0.2 seconds, 100 polls make 20 seconds between two refreshes.
    constexpr int kPollsOfRefresh = 100;
    if (hall<StageHall>() && ++mPollsSinceRefresh >= kPollsOfRefresh) {
        mPollsSinceRefresh = 0;
        requestRoomList();
    }
    // Runs at every poll, not just at a refresh, because the guide's arrow has to follow the map.
    mView->updateUI();
}

// Needs an open hall, as mHall is used unchecked; callers test or set it first. The same holds for
// sendTowerList.
void GameTaskLobbyControll::requestRoomList() {
    SendablePack(3004, 88).writeByte(mHall->stage()).writeShort(mHall->rowCount()).writeByte(kRowsOfPage).send();
}

void GameTaskLobbyControll::sendTowerList() {
    SendablePack(3017, 189).writeShort(mHall->rowCount()).writeByte(kRowsOfPage).send();
}

void GameTaskLobbyControll::exitScene() {
    requestScene(kHallScene);
}

// ---- the player

void GameTaskLobbyControll::openTaskRoomHallView(int stage) {
    // The old hall must go before mHall is set below, or its forgetHall would clear the pointer to
    // the new one.
    if (mHall) mHall->dismiss();
    rememberStage(stage);
    const bool isTower = stage == TowerHall::kStage;
    // The two kinds of hall have no common Ref type of their own, so the first branch names that
    // of the base.
    const auto opened = isTower ? Ref<TaskLobbyRoomHallView>(make<TowerHall>()) : make<StageHall>(stage);
    opened->onButton = slot<&GameTaskLobbyControll::clickBtnEvent>(this);
    opened->onWillDismiss = slot<&GameTaskLobbyControll::forgetHall>(this);
    opened->show();
    // Must precede the requests, which read the stage and the row count through mHall.
    mHall = opened.get();
    if (isTower) {
        sendTowerList();
        SendablePack(3017, 191).send();
    } else {
        requestRoomList();
        advanceGuide();
    }
}

void GameTaskLobbyControll::goBack() {
    exitScene();
    Sound::shared().playEffect("sfx_mail_operate.ogg");
    // With 0 stored, the lobby shows just the map when it is next entered.
    rememberStage(0);
}

void GameTaskLobbyControll::clickBtnEvent(HallButton button) {
    if (!mHall) return;
    switch (button) {
        case HallButton::back:
            rememberStage(0);
            return mHall->dismiss();
        case HallButton::quickJoin:
            if (verifyLevel()) RoomRequest::shared().send(SendablePack(3004, 155));
            return;
        case HallButton::search:
            if (verifyLevel()) make<SearchRoomView>()->show();
            return;
        case HallButton::create:
            // verifyLevel also passes when no difficulty is chosen, so the choice is tested again
            // before its sId is read.
            if (verifyLevel() && mHall->chosenLevel())
                RoomRequest::shared().send(SendablePack(3004, 32).writeShort(mHall->chosenLevel()->sId));
            return;
        case HallButton::nextPage:
            // Both kinds of hall share this button; the type of the open one picks the request.
            return hall<TowerHall>() ? sendTowerList() : requestRoomList();
        case HallButton::resetTower:
            mTowerReset->send(SendablePack(3017, 194));
            return;
        case HallButton::enterTower:
            if (verifyLevel()) RoomRequest::shared().send(SendablePack(3017, 193));
            return;
    }
}

// Without a chosen difficulty there is nothing to compare, and the answer is true. Quick join and
// search therefore work without a choice.
bool GameTaskLobbyControll::verifyLevel() const {
    const PVEConfig* level = mHall->chosenLevel();
    return !level || reachesLevel(level->require, "TXT_CHAT_LEVEL_NOT_ENOUGH");
}

// ---- replies

void GameTaskLobbyControll::goOn(int scene, PackageUnit& in) {
    // A room keeps the remembered stage, so its hall opens again afterwards, and is the one scene
    // that gets the packet. The other listed scenes forget the stage first; the login also stops
    // the music. A scene not listed here is ignored.
    auto& switcher = SceneSwitchSetManage::shared();
    switch (scene) {
        case kRoomScene:
            return switcher.switchScene(scene, in);
        case kLoginScene:
            Sound::shared().stopMusic();
            [[fallthrough]];
        case kHallScene:
        case kMallScene:
        case kMarriageScene:
            rememberStage(0);
            return switcher.switchScene(scene);
    }
}

void GameTaskLobbyControll::readCreatedRoom(PackageUnit& in) {
    if (mHall) enterListedRoom(in);
}

void GameTaskLobbyControll::readRooms(PackageUnit& in) {
    auto* stage = hall<StageHall>();
    if (!stage) return;
    // Read in a statement of its own because the order in which arguments are evaluated is not
    // fixed, and the start comes before the list in the packet.
    const int start = in.readSignedShort();
    stage->takePage(start, readList(in, in.readSignedByte(), readStageRoom));
}

void GameTaskLobbyControll::readRanks(PackageUnit& in) {
    auto* tower = hall<TowerHall>();
    if (!tower) return;
    const int start = in.readShort();
    tower->takePage(start, readList(in, in.readSignedByte(), readTowerRank));
}

void GameTaskLobbyControll::readTowerRecord(PackageUnit& in) {
    TowerRecord record{.bestFloor = in.readSignedShort()};
    in.readInt();
    record.rank = in.readSignedShort();
    record.floor = in.readSignedShort();
    record.progress = in.readInt();
    // isCut is asked after the last read, so that it covers the whole packet; a cut one changes
    // nothing.
    if (auto* tower = hall<TowerHall>(); tower && !in.isCut()) tower->updateTowerInfomation(record);
}

void GameTaskLobbyControll::readTowerReset() {
    if (auto* tower = hall<TowerHall>()) tower->resetTowerCurrentProgress();
}

void GameTaskLobbyControll::readEntries(PackageUnit& in) {
    const int stage = in.readInt();
    const PVEMapLaveInfo entries{readStageEntries(in), readStageEntries(in), readStageEntries(in)};
    // The player may have opened another stage since the request, so the stage in the reply has to
    // match the open hall.
    if (auto* open = hall<StageHall>(); open && open->stage() == stage && !in.isCut()) open->updatePveMapLave(entries);
}

}  // namespace game
