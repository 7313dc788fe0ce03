/*
 * Runs the scene of a room between its view and the server. The view posts what was tapped, the
 * handlers here check it against the shared GameRoom and PlayerManage and send a request, mostly
 * under the number 3004. A start passes through clickStart, perhaps an alert, then
 * sendStartOrReady and requestStart; the button stays marked as waiting until onRequestEnded finds
 * the request no longer awaited. Leaving is asked of the server as well, and switchScene does the
 * clearing up when the scene changes.
 */
#include "hall/room/GameRoomControl.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "actors/tables/PVEConfigManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "engine/system/Sound.h"
#include "guild/war/UnionWarRoom.h"
#include "hall/room/GameRoomSettingView.h"
#include "hall/room/GameRoomView.h"
#include "hall/room/InviteListView.h"
#include "hall/room/RoomKind.h"
#include "hall/room/panels/RoomFolders.h"
#include "session/CommonManage.h"
#include "session/guide/GuideManage.h"
#include "social/chat/ChattingManager.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/HelpInfoPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

SendablePack roomRequest(int command) {
    return SendablePack(3004, command);
}

void sendCloseOrOpenSite(bool open, int seat) {
    roomRequest(open ? 130 : 119).writeByte(seat).send();
}

bool isWearWeapon() {
    return ownPlayer().getEquipment(WearType::weapon) != nullptr;
}

// Whether the start button may be used: the owner has to wait until the war has begun, the others may get ready before.
bool isWarOpen() {
    const WarState state = UnionWarRoom::shared().warState;
    return state == WarState::fighting || (state == WarState::ready && !GameRoom::shared().isOwner);
}

void changeTeam() {
    if (ownPlayer().isReadyFight()) return PopHintBaseView::showMessage(text("TXT_PVE_WARN_PREPARE_CHANGE_TEAM"));
    roomRequest(177).send();
}

void showWarRules() {
    const ResPath images(kRoomFolders);
    HelpInfoPopView::showRules("TXT_UNION_GUILD_BATTLE_RULE_TXT", "title_union_war_rules.png");
}

}  // namespace

GameRoomControl::GameRoomControl(const SceneOrder& order) {
    // An order with room data describes the room to enter. Without it the shared objects still
    // hold the room from before the fight and are only put right. Either way this comes before the
    // view is made, so that the view starts from current data.
    order.roomInfo ? GameRoom::shared().readGameRoomInfo(*order.roomInfo) : reloadRoomData();
    mView = &add(make<GameRoomView>());
    listMessages();
    // Only rooms with a clock need the regular refresh.
    if (roomKind().hasClock) schedule<&GameRoomControl::refresh>(0.2f);

    observe<&GameRoomControl::clickBtnEvent>(GameRoomView::kButtonTapped);
    observe<&GameRoomControl::clickRoomSiteEvent>(GameRoomView::kSeatSwitched);
    observe<&GameRoomControl::sendOutTeam>(GameRoomView::kKickChosen);
    observe<&GameRoomControl::clickSettingBtnEvent>(GameRoomSettingView::kConfirmed);
    observe<&GameRoomControl::handleUpdatePlayerUI>(PlayerManage::kWearsChanged);
    observe<&GameRoomControl::showDialogChatMessage>(ChattingManager::kFightChat);
    observe<&GameRoomControl::sendCurrentExitScene>(kGoBack);
    observe<&GameRoomControl::commonResponds>(CommonManage::kQueue);
    observe<&GameRoomControl::onRequestEnded>(PendingRequest::kEnded);
}

// The room may have got another owner during the fight.
void GameRoomControl::reloadRoomData() {
    auto& room = GameRoom::shared();
    auto& players = PlayerManage::shared();
    // Must be settled anew, because the start button, the cancelling and the alerts all depend on
    // isOwner.
    room.isOwner = room.ownerUid == players.getSelfUid();
    for (int seat = 0; seat < room.seatCount(); ++seat) {
        Player* player = players.getPlayerInRoom(seat);
        if (!player) continue;
        // Nobody counts as ready for the next fight until he says so again.
        player->readyState = 0;
        // The fight has sorted the players into teams of its own.
        players.setPlayerUIRoomPos(player->uid, seat);
    }
}

void GameRoomControl::onEnter() {
    auto& room = GameRoom::shared();
    room.isRoomSceneOpen = room.roomType != RoomType::guildWar;
}

void GameRoomControl::onLeave() {
    // Comes first, so that no notification reaches this scene while it is being left.
    stopObserving();
    // The shared room may be gone by now; existing() is asked so that leaving doesn't need one.
    if (GameRoom* room = GameRoom::existing()) room->isRoomSceneOpen = false;
}

// A new player is alone in the room to which the guide leads him: the other seats are closed.
void GameRoomControl::initGuide() {
    mIsGuide = GuideManage::shared().isGUide();
    if (!mIsGuide) return;
    // Each seat is closed in the view and at the server, as the request alone would leave the view
    // unchanged until an answer.
    for (const int seat : {1, 2, 3}) {
        mView->seat(seat)->setSiteStatu(false);
        sendCloseOrOpenSite(false, seat);
    }
    roomRequest(250).send();
    GuideManage::shared().getNextGuideLayer();
}

// The scenes for which the room may be left. switchScene ignores every other number and changes
// nothing.
bool GameRoomControl::leadsOutOfRoom(int scene) {
    constexpr int kTargets[] = {kLoginScene,    kHallScene, kArenaScene, kStageLobbyScene, kMallScene, kFightScene,
                                kGuildWarScene, 15,         16,          kTeamCupScene};
    return std::ranges::count(kTargets, scene) > 0;
}

void GameRoomControl::switchScene(int target) {
    if (!leadsOutOfRoom(target)) return;
    Sound::shared().stopMusic();
    // The players are kept for a fight, because reloadRoomData looks them up again by seat
    // afterwards. On the way to any other scene they are cleared.
    if (target == kFightScene) {
        CommonManage::shared().popupsAllowed = false;
    } else {
        PlayerManage::shared().clearAllPlayersInroom();
    }
    auto& switcher = SceneSwitchSetManage::shared();
    // A target that the switcher doesn't have leads to the hall instead.
    switcher.switchScene(switcher.hasScene(target) ? target : kHallScene);
}

// ---- buttons

void GameRoomControl::clickBtnEvent(Object* button) {
    const auto* tapped = unbox<RoomButton>(button);
    // Once opponents are found, no button works any more, not even the one that leads back.
    if (!tapped || mView->matching().state() == MatchState::found) return;
    switch (*tapped) {
        case RoomButton::back:
            Sound::shared().playEffect("sfx_mail_operate.ogg");
            return sendCurrentExitScene();
        case RoomButton::matchedMode:
            return roomRequest(171).writeByte(static_cast<int>(RoomType::matchedArena)).send();
        case RoomButton::freeMode:
            return roomRequest(171).writeByte(static_cast<int>(RoomType::freeArena)).send();
        case RoomButton::bots:
            return switchBots();
        case RoomButton::changeTeam:
            return changeTeam();
        case RoomButton::invite:
            return invite();
        case RoomButton::start:
            return clickStart();
        case RoomButton::settings:
            return make<GameRoomSettingView>()->show();
        case RoomButton::resetTower:
            mTowerReset->send(SendablePack(3017, 194));
            return;
        case RoomButton::towerRules:
            return make<HelpInfoPopView>("help_towerrule.png")->show();
        case RoomButton::warRules:
            return showWarRules();
        case RoomButton::match:
            return switchMatching();
    }
}

void GameRoomControl::clickSettingBtnEvent(Object* settings) {
    const auto* wanted = unbox<RoomSettings>(settings);
    if (!wanted) return;
    roomRequest(163).writeString(wanted->name).send();
    // 164 sets a password, and 165, which carries nothing, stands for a room without one. The name
    // is sent each time, whether or not it has changed.
    wanted->hasPassword ? roomRequest(164).writeString(wanted->password).send() : roomRequest(165).send();
    // The map is optional and is sent only in the free arena; elsewhere a chosen map is passed
    // over.
    if (wanted->mapId && GameRoom::shared().roomType == RoomType::freeArena)
        roomRequest(173).writeShort(*wanted->mapId).send();
}

void GameRoomControl::clickRoomSiteEvent(Object* seat) {
    // The request names the state that the seat's item has now: 130 if it is open, 119 if it is
    // closed.
    if (const auto* item = dynamic_cast<const RoomPlayerItem*>(seat)) sendCloseOrOpenSite(item->isOpen(), item->seat());
}

void GameRoomControl::sendOutTeam(Object* uid) {
    if (const int* unwanted = unbox<int>(uid)) roomRequest(121).writeInt(*unwanted).send();
}

void GameRoomControl::sendCurrentExitScene() {
    // This only asks to leave; the scene itself isn't changed here.
    mExitRequest->send(roomRequest(68));
}

void GameRoomControl::switchBots() {
    // The switch in the view leads: its state is copied to the shared room at once, without
    // waiting for an answer.
    const bool isOn = GameRoom::shared().isBotMatch = mView->isBotSwitchOn();
    roomRequest(isOn ? 205 : 204).send();
}

void GameRoomControl::invite() {
    // While opponents are being sought, the tap has no effect.
    if (mView->matching().state() == MatchState::opponents) return;
    // A seat is free if it is open and empty. With one seat taken and the others closed, nobody
    // can be invited, and the message appears at once.
    const auto isFree = [](const RoomPlayerItem* item) { return item->isOpen() && !item->player(); };
    if (std::ranges::none_of(mView->seats(), isFree)) return PopHintBaseView::showMessage(text("TXT_CHAT_ROOM_ENOUGH"));
    const auto list = make<InviteListView>();
    // The reader is set before the list is requested, so that the reply finds it.
    handOver(InviteListView::kPlayerList, slot<&InviteListView::readPlayerList>(list.get()));
    list->requestPlayerList();
    list->show();
}

void GameRoomControl::switchMatching() {
    // The state is read once for both tests, so that one tap can't send both requests even if
    // sending changes the state. In states other than these two the tap does nothing.
    const MatchState state = mView->matching().state();
    if (state == MatchState::idle) mMatchRequest->send(roomRequest(13000));
    if (state == MatchState::stageTeam) mMatchRequest->send(roomRequest(13002));
}

// ---- the start; the button changes its look only with the server's answer

void GameRoomControl::clickStart() {
    // One start or cancel at a time: further taps are ignored while a request is pending.
    if (mStartRequest->isPending()) return;
    const auto& room = GameRoom::shared();
    if (room.roomType == RoomType::guildWar && !isWarOpen()) {
        return PopHintBaseView::showMessage(text("TXT_UNION_GUILD_FIGHT_START_NOT"));
    }
    Sound::shared().playEffect("sfx_menu_choose.ogg");
    // What the button shows decides what a tap means. If it shows the cancel look, the owner calls
    // off the fight with 132 and another player his readiness with 66; neither the weapon nor the
    // alerts matter then.
    if (mView->startLook() == GameRoomView::StartLook::cancel) {
        gameLog.debug("send cancel {}......", room.isOwner ? "fight" : "prepare");
        requestStart(roomRequest(room.isOwner ? 132 : 66));
    } else {
        if (!isWearWeapon()) return PopHintBaseView::showMessage(text("TXT_PVE_WARN_HAVE_NOT_ARMS_STAR"));
        // Each of these returns true when it has opened an alert. The tap ends here then, and the
        // alert's answer carries the start on.
        if (warnOfSinglePlayer() || offerRelive()) return;
        sendStartOrReady();
    }
    if (mIsGuide) GuideManage::shared().hideArrow();
}

// Asks only if one player stands alone in the blue team on a stage made for more. On a stage for
// 3, one player is asked and two start without a question. A stage without an entry in the table
// brings no warning either.
bool GameRoomControl::warnOfSinglePlayer() {
    if (!roomKind().isStage() || PlayerManage::shared().getBlueTeamPlayers().size() != 1) return false;
    const PVEConfig* stage = PVEConfigManage::shared().getPveConfig(GameRoom::shared().mapId);
    if (!stage || stage->players <= 1) return false;
    AlertView::ask({.message = fill(text("TXT_MENU_PVE_SINGLE_WARNING"), {{"/d", stage->players}})},
                   slot<&GameRoomControl::sendStartOrReady>(this));
    return true;
}

// When a change of scenes closes the alert, the alert gives no answer, so nothing is paid.
bool GameRoomControl::offerRelive() {
    // Applies in the guild war while there is still a wait for the revival. mHasChosenRelive lets
    // the second pass through clickStart go by, which would otherwise open the alert again.
    if (GameRoom::shared().roomType != RoomType::guildWar || mReliveWait <= 0 || mHasChosenRelive) return false;
    // With 2 revivals left to the guild, the message tells the 2 and both ways are offered. With 0
    // it tells the wait instead, and the alert can't be cancelled, which leaves diamonds as the
    // way to revive.
    const bool canGuildPay = mGuildRelive > 0;
    const ResPath images(kRoomFolders);
    const Alert offer{.message = canGuildPay ? fill(text("TXT_UNION_GONGHUIFUHUO"), {{"/s", mGuildRelive}})
                                             : fill(text("TXT_UNION_HUIZHANTISHI"), {{"/s", mReliveWait}}),
                      .cancellable = canGuildPay,
                      .title = "title_unionwar_relive.png",
                      .okButton = "btn_unionwar_diamondRelive.png",
                      .cancelButton = "btn_unionwar_unionRelive.png"};
    AlertView::show(offer, slot(this, [this](AlertView::Answer answer) {
                        // Closing the alert is no choice, so the mode stays as it was and nothing
                        // is sent.
                        if (answer == AlertView::closed) return;
                        mReliveMode = answer == AlertView::ok ? Relive::byDiamonds : Relive::byGuild;
                        // The choice is good for one request: after a refusal the player is asked again.
                        mHasChosenRelive = true;
                        // Starts over instead of sending at once, since the state of the war, the
                        // weapon or the button may have changed while the alert was open.
                        clickStart();
                        mHasChosenRelive = false;
                    }));
    return true;
}

void GameRoomControl::sendStartOrReady() {
    const auto& room = GameRoom::shared();
    gameLog.debug("send {}......", room.isOwner ? "start fight" : "Prepare ok");
    // The guild war has one command for the owner and the others alike, and it carries the way of
    // revival. In other rooms the owner starts the fight with 40, and the others report ready with
    // 37.
    if (room.roomType == RoomType::guildWar) {
        requestStart(SendablePack(8700, 8715).writeByte(static_cast<int>(mReliveMode)));
    } else {
        requestStart(roomRequest(room.isOwner ? 40 : 37));
    }
    if (room.isOwner) mView->matching().restartClock();
}

void GameRoomControl::requestStart(const SendablePack& request) {
    // The button is marked as waiting only if the request was really sent.
    if (mStartRequest->send(request)) mView->setStartAwaited(true);
}

void GameRoomControl::onRequestEnded() {
    // The end of another request, such as the one to leave, is announced the same way. So the
    // start request is asked for its state, and the mark stays if that one is still awaited.
    mView->setStartAwaited(mStartRequest->isAwaited());
}

}  // namespace game
