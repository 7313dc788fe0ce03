/*
 * Keeps a room's screen in step with the room's record, the players in PlayerManage and the state
 * of the matching. Taps on buttons and seats go out as posted events, while the update methods
 * read the shared data again and redraw. The traits of the room's type, from roomKind(), decide
 * which seats count and which can be tapped. Phase, matching state and the awaited start are kept
 * by the view, and their setters end in updateButtons, which derives the buttons' states from
 * everything together. Seats and record must therefore be up to date before it runs.
 */
#include "hall/room/GameRoomView.h"

#include <fmt/core.h>

#include <algorithm>
#include <utility>

#include "actors/players/PlayerManage.h"
#include "actors/tables/PVEConfigManage.h"
#include "actors/tables/PVPConfigManage.h"
#include "core/Log.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/scene/Sprite.h"
#include "engine/system/Sound.h"
#include "hall/MenuView.h"
#include "hall/room/RoomKind.h"
#include "hall/room/panels/RoomFolders.h"
#include "hall/room/panels/UnionWarPanel.h"
#include "session/CommonManage.h"
#include "social/ShownName.h"
#include "social/chat/ChatView.h"
#include "social/friends/OptionDialogView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "ui/text/ScrollTextView.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

bool isSeatTaken(const RoomPlayerItem* item) {
    return item->player() != nullptr;
}

// Rooms without a stake always pass. In a betting room the exact amount is enough: 50 diamonds
// cover a bet of 50.
bool canPayStake() {
    const auto& room = GameRoom::shared();
    return room.roomType != RoomType::betting || ownPlayer().diamonds.amount >= room.bet;
}

}  // namespace

void GameRoomView::onEnter() {
    Sound::shared().playMusic("room.mp3");
    CommonManage::shared().popupsAllowed = true;
}

void GameRoomView::onEntered() {
    MenuView::shared().showMenuPanel();
    ChatView::shared().displayChatViewPannel();
}

// ---- taps

void GameRoomView::menuCallback(RoomButton button) {
    MenuView::shared().dissmissGameHallSysItem();
    post(kButtonTapped, box(button));
}

// The two buttons change their look only when the server agrees.
void GameRoomView::chooseMode(RoomButton button) {
    // Sets both toggles back to the mode in the record, whatever the tap did to them.
    showMode();
    const bool isFree = GameRoom::shared().roomType == RoomType::freeArena;
    // A tap on the mode that the room already has changes nothing: in a free arena, freeMode gives
    // true on both sides and ends here.
    if (isFree == (button == RoomButton::freeMode)) return;
    // Whoever receives the tap finds map 0 in the record already, while the room's type is still
    // the old one.
    changePVPMapWithMapSID(0);
    menuCallback(button);
}

// The order of the checks matters. The player's own seat opens his profile even where the kind of
// room bars taps on that seat. Another player's seat brings up the options, and only an empty one
// gets as far as being opened or closed, which is left to the owner while no matching runs.
void GameRoomView::menuTeamLayerCallback(RoomPlayerItem& item) {
    gameLog.debug("click player.....");
    if (item.player() == &ownPlayer()) return make<RoleOtherInfoView>(ownPlayer().uid)->show();
    const RoomKind& kind = roomKind();
    if (!kind.tappableSeats[static_cast<std::size_t>(item.seat())]) return;
    if (item.player()) return showOptions(item);
    if (!kind.canCloseSeats || !GameRoom::shared().isOwner || mMatching->state() != MatchState::idle) return;
    // Switched before the post, so that the receiver can read the new state from the seat itself.
    item.setSiteStatu(!item.isOpen());
    post(kSeatSwitched, &item);
}

// The player on the seat may have left before an option is chosen, so the choice remembers his uid.
void GameRoomView::showOptions(const RoomPlayerItem& item) {
    Hero hero;
    hero.initWithPlayer(*item.player());
    PlayerOptions options{PlayerOption::profile, PlayerOption::addFriend};
    if (GameRoom::shared().isOwner) options.push_back(PlayerOption::kickOut);
    const auto menu = make<OptionDialogView>(hero, options, item.windowBox().centre() + Point{120, -40});
    menu->optionTouchUpInside = slot(this, [uid = hero.playerId](PlayerOption option) {
        if (option == PlayerOption::kickOut) post(kKickChosen, box(uid));
    });
    menu->show();
}

// ---- seats

RoomPlayerItem* GameRoomView::seat(int number) const {
    // Covers the hidden seats too, unlike seats(). The signed size keeps the comparison right for
    // a negative number.
    return number >= 0 && number < std::ssize(mSeats) ? mSeats[static_cast<std::size_t>(number)] : nullptr;
}

RoomPlayerItem* GameRoomView::seatOf(int uid) const {
    const auto found = std::ranges::find_if(
        mSeats, [uid](const RoomPlayerItem* item) { return item->player() && item->player()->uid == uid; });
    return found == mSeats.end() ? nullptr : *found;
}

std::span<RoomPlayerItem* const> GameRoomView::seats() const {
    // The smaller of the two sizes is taken because a span can't be cut longer than it is: with 8
    // items and a room of 4 seats, the first 4 are left.
    return std::span(mSeats).first(std::min(mSeats.size(), static_cast<std::size_t>(GameRoom::shared().seatCount())));
}

std::span<RoomPlayerItem* const> GameRoomView::countedSeats() const {
    // The kind's number must not exceed the seats that the room shows, as first() demands.
    return seats().first(static_cast<std::size_t>(roomKind().countedSeats));
}

int GameRoomView::seatedCount() const {
    return static_cast<int>(std::ranges::count_if(countedSeats(), isSeatTaken));
}

// Goes through the hidden seats as well, so that one shown later holds the right player. Players
// are compared by address: the same one only gets his marks renewed. The buttons aren't updated
// here, though they depend on who is seated and ready.
void GameRoomView::updateSeats() {
    for (RoomPlayerItem* item : mSeats) {
        item->setVisible(item->seat() < GameRoom::shared().seatCount());
        Player* player = PlayerManage::shared().getPlayerInRoom(item->seat());
        player == item->player() ? item->updateMarks() : item->setPlayer(player);
    }
}

void GameRoomView::fillPlayerItem(bool open) {
    // Only the seats before the first red one are touched, and those with a player keep their
    // state.
    for (RoomPlayerItem* item : seats().first(PlayerManage::kFirstRedSeat)) {
        if (!item->player()) item->setSiteStatu(open, RoomPlayerItem::ClosedBy::matching);
    }
}

// ---- the room

void GameRoomView::updateCaption() {
    constexpr float kWidest = 384;
    mCaption->setText(firstLine(GameRoom::shared().roomInfo(), LongestShown::line));
    // Shrinks a long caption but never enlarges a short one: a width of 512 gives 384 / 512 =
    // 0.75, and a width of 300 gives 384 / 384 = 1.
    mCaption->setScale(kWidest / std::max(kWidest, mCaption->size().width));
}

void GameRoomView::updateRoomInfo() {
    const auto& room = GameRoom::shared();
    const RoomKind& kind = roomKind();
    // The one check covers both nodes, so a layout that makes the poster must make mVersus too.
    if (mPoster) {
        mPoster->setVisible(room.seatCount() <= PlayerManage::kFirstRedSeat);
        mVersus->setVisible(kind.rightHalf == RoomKind::RightHalf::redTeam);
    }
    if (kind.hasModes) updateArenaButtons();
    if (mDescription && !kind.description.empty()) {
        // The text holds a backslash followed by an n as two characters, which become a real line
        // break here.
        mDescription->setContent(fill(text(kind.description), {{"\\n", "\n"}}));
    }
    changePVPMapWithMapSID(room.mapId);
    // Comes after the general description, which the stage's own text replaces. A layout with
    // mStageInfo must also have made the poster and the description, since showStage doesn't check
    // them.
    if (mStageInfo) showStage();
    if (room.roomType == RoomType::skillCards) {
        for (RoomPlayerItem* item : seats()) {
            // If the owner has no seat yet, seatOf gives null and every shown seat is closed.
            if (item != seatOf(room.ownerUid)) item->setSiteStatu(false);
        }
    }
    updateButtons();
}

void GameRoomView::showMode() {
    const bool isFree = GameRoom::shared().roomType == RoomType::freeArena;
    mFreeMode->setIndex(isFree ? 1 : 0);
    mMatchedMode->setIndex(isFree ? 0 : 1);
}

void GameRoomView::updateArenaButtons() {
    const auto& room = GameRoom::shared();
    const bool isFree = room.roomType == RoomType::freeArena;
    showMode();
    mChangeTeam->setVisible(isFree);
    // Despite the key's name, a value other than 0 shows the toggle. A free arena hides it in any
    // case.
    mBots->setVisible(!isFree && toInt(ServerSwitches::getValueByKey("PVP_ROBOT_BUTTON_OFF")) != 0);
    showBotMatch();
}

void GameRoomView::showBotMatch() {
    mBots->setIndex(GameRoom::shared().isBotMatch ? 1 : 0);
}

void GameRoomView::showStage() {
    const PVEConfig* stage = PVEConfigManage::shared().getPveConfig(GameRoom::shared().mapId);
    if (!stage) return;
    const ResPath images(kRoomFolders), maps("map/fightMap/PVE_MapIcons");
    mDescription->setContent(text(stage->detail));
    mPoster->show(fmt::format("fightMapPoster_{}.jpg", stage->poster));
    mStageInfo->removeChildren();
    mStageInfo->add(make<SpriteText>("fontPveLevel", std::to_string(stage->level)),
                    {.at = {385, 484}, .anchor = {0, 0}});
    mStageInfo->add(make<Label>(stage->name), {.at = {227, 82}});
    mStageInfo->add(make<Sprite>(PVEConfigManage::diffcaultIconWithDiff(stage->difficulty())),
                    {.at = {255, 24}, .anchor = {0, 0}});
}

// A map that the tables don't have leaves the picture as it is.
void GameRoomView::changePVPMapWithMapSID(int map) {
    auto& room = GameRoom::shared();
    // Writes the record as well as the picture, and does so even in rooms whose type shows no map
    // here.
    room.mapId = map;
    if (roomKind().isStage()) {
        const ResPath images(kRoomFolders), maps("map/fightMap/PVE_MapIcons");
        if (const PVEConfig* stage = PVEConfigManage::shared().getPveConfig(map)) {
            mMinimap->show(fmt::format("fightMapIcon_{}.jpg", stage->poster));
        }
    } else if (room.roomType == RoomType::freeArena) {
        const ResPath images(kRoomFolders), maps("map/fightMap/PVP_MapIcons");
        if (const PVPConfig* row = PVPConfigManage::shared().maps.find(map)) mMinimap->show(row->pvpMapName);
    }
}

void GameRoomView::updateDiamonds() {
    if (mDiamonds) mDiamonds->setText(std::to_string(ownPlayer().diamonds.amount));
    // The amount decides whether the stake can be paid, and so whether the start button works in a
    // betting room.
    updateButtons();
}

// ---- buttons

void GameRoomView::setPhase(Phase phase) {
    mPhase = phase;
    if (mWarPanel) mWarPanel->setWarStarted(phase == Phase::starting);
    updateButtons();
}

void GameRoomView::setMatchState(MatchState state) {
    mMatching->setState(state);
    updateButtons();
}

void GameRoomView::setStartAwaited(bool isAwaited) {
    // Stores the new value and compares it with the old one, so the buttons are worked out again
    // only after a real change.
    if (std::exchange(mIsStartAwaited, isAwaited) != isAwaited) updateButtons();
}

bool GameRoomView::isEverybodyElseReady() const {
    // Both spans are cut for every kind of room, so the room must show at least kFirstRedSeat
    // seats.
    const auto blue = seats().first(PlayerManage::kFirstRedSeat), red = seats().subspan(PlayerManage::kFirstRedSeat);
    if (roomKind().needsBothTeams &&
        (std::ranges::none_of(blue, isSeatTaken) || std::ranges::none_of(red, isSeatTaken))) {
        return false;
    }
    // An empty seat counts as ready, as does the player himself. Whether enough players are seated
    // is a separate question, which updateButtons answers with seatedCount().
    return std::ranges::all_of(countedSeats(), [](const RoomPlayerItem* item) {
        const Player* player = item->player();
        return !player || player == &ownPlayer() || player->isReadyFight();
    });
}

void GameRoomView::updateButtons() {
    const auto& room = GameRoom::shared();
    const RoomKind& kind = roomKind();
    const bool isOwner = room.isOwner, isReady = !isOwner && ownPlayer().isReadyFight();
    const bool areOthersReady = isEverybodyElseReady(), hasAllPlayers = seatedCount() >= kind.playersNeeded;
    const bool isStarting = mPhase == Phase::starting, isWarOver = mPhase == Phase::warOver;
    const bool isMatching = mMatching->state() != MatchState::idle;
    const bool hasCards = room.roomType == RoomType::skillCards;

    const bool canStart = areOthersReady && hasAllPlayers && canPayStake() && !isWarOver;
    // In the winner room a player who is ready can't take that back.
    const bool canChangeReady = canPayStake() && !isWarOver && !(isReady && room.roomType == RoomType::winner);
    // The look and whether the button works are decided apart. An owner with 40 diamonds and a bet
    // of 50 sees `barred`; another player in the same position sees `go`, but his button is
    // disabled. During matching an owner who could start also keeps `go` on a disabled button.
    const StartLook usual = isOwner && !canStart ? StartLook::barred : StartLook::go;
    showStart((isOwner ? isStarting : isReady) ? StartLook::cancel : usual);
    // Once starting, the owner can still call it off, whatever canStart says by then. The others
    // can do nothing until that phase ends.
    mStart->setEnabled(!mIsStartAwaited && (isOwner ? isStarting || (canStart && !isMatching)
                                                    : canChangeReady && !isStarting && !isMatching));

    // Leaves out hasAllPlayers, so a search can begin with seats still empty. The button keeps
    // working during the search and stops only when a team is found.
    const bool canMatch = isOwner && room.roomType == RoomType::stage && areOthersReady;
    mMatch->setHighlighted(isMatching);
    mMatch->setEnabled(canMatch && mMatching->state() != MatchState::found &&
                       ServerSwitches::getValueByKey("isOnPvESpaceFight") == "1");

    const bool isTeamWhole = room.roomType == RoomType::corpsCup && hasAllPlayers;
    // Matching stops only the owner from inviting; the other players still can.
    mInvite->setEnabled(!isStarting && !isWarOver && !isTeamWhole && !hasCards && !(isOwner && isMatching));
    mSettings->setVisible(isOwner && !isStarting && room.roomType != RoomType::winner);
    mSettings->setEnabled(!isMatching && !hasCards);
    mBots->setEnabled(!isStarting && (isOwner || hasCards));
    for (const auto& toggle : {mMatchedMode, mFreeMode}) toggle->setEnabled(!isStarting && isOwner);
    mChangeTeam->setEnabled(!isStarting);
    mBack->setEnabled(!isStarting || room.roomType == RoomType::guildWar);
    for (RoomPlayerItem* item : mSeats) item->setEnabled(!isStarting);

    // A player who is about to fight can't change what he wears.
    for (const auto item : {EMenuType::mall, EMenuType::role, EMenuType::pack, EMenuType::task})
        MenuView::shared().setMenuItemEnabled(item, !isStarting && !isMatching && !isReady);
}

void GameRoomView::showStart(StartLook look) {
    mStartLook = look;
    const auto index = static_cast<std::size_t>(look);
    // The look is remembered above even if there is no picture for it. With two looks, `barred`,
    // which is number 2, leaves the button as it was.
    if (index < mStartLooks.size()) mStart->setLooks(mStartLooks[index]);
}

}  // namespace game
