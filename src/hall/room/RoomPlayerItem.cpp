/*
 * Draws a seat from three sources: the player given to setPlayer, the room's record of closed
 * seats and owner, and the favors that CommonManage receives. Whatever shows the player himself
 * hangs under one node that is emptied at each change, while marks and icons are made once and
 * then only shown, hidden or given another picture. Changes in the room don't arrive here by
 * themselves: the room's code has to call updateMarks, whereas news about favors comes through an
 * observed queue. Gains of the guild war wait in a queue of labels that a timer empties.
 */
#include "hall/room/RoomPlayerItem.h"

#include <fmt/core.h>

#include "actors/looks/Decorations.h"
#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "hall/room/RoomKind.h"
#include "hall/room/panels/RoomFolders.h"
#include "session/CommonManage.h"
#include "social/ShownName.h"
#include "ui/Layout.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

constexpr Size kSeatSize{212, 258};
constexpr float kSecondsBetweenGains = 2.4f;

// Leaves a margin of 10 on both sides: 212 - 20 gives a name at most 192 of width.
Ref<Label> makeSeatName(std::string_view name, Color color) {
    auto label = make<Label>(shownName(name), TextStyle{.color = color});
    shrinkToWidth(*label, kSeatSize.width - 20);
    return label;
}

}  // namespace

RoomPlayerItem::RoomPlayerItem(int seat) : mSeat(seat) {
    const ResPath images(kRoomFolders);
    setLooks("bg_room_player.png");
    setPressEffect(PressEffect::none);
    setSize(kSeatSize);

    const Place middle{.at = {kSeatSize.width / 2, kSeatSize.height / 2}};
    mSwitch = &add(make<Node>());
    mOpenMark = &mSwitch->add(make<Sprite>("ic_room_player_open.png"), middle);
    // The picture depends on the type of the current room, so that type must be set before the
    // seats are made.
    mClosedMark = &mSwitch->add(
        make<Sprite>(roomKind().hasFixedSeats ? "ic_room_player_aion_close.png" : "ic_room_player_close.png"), middle);
    mOccupant = &add(make<Node>());
    mFavorIcon = &add(make<Sprite>(), {.at = {57, 173}, .anchor = {1, 1}});
    mTitleIcon = &add(make<Sprite>(), {.at = {202, 168}, .anchor = {1, 1}});
    mOwnerMark = &add(make<Sprite>("ic_creater.png"), {.at = {10, 8}, .anchor = {0, 0}});
    mOwnerMark->setScale(0.5f);
    mReadyMark = &add(make<Sprite>("ic_ready.png"), {.at = {kSeatSize.width - 8, 8}, .anchor = {1, 0}});
    updateMarks();
    observe<&RoomPlayerItem::commonResponds>(CommonManage::kQueue);
}

bool RoomPlayerItem::isOpen() const {
    return !GameRoom::shared().isSeatClosed(mSeat);
}

// The order matters: mPlayer is set first because addIdentity reads it, and an emptied seat is
// reopened in the record before updateMarks asks isOpen. A call with the same player rebuilds the
// figure and the names from his present data.
void RoomPlayerItem::setPlayer(Player* player) {
    mPlayer = player;
    mOccupant->removeChildren();
    if (player) {
        if (const Ref<Node> frame = makeAvatarFrame(*player, {233, 283})) {
            mOccupant->add(frame, {.at = {-13, -10}, .anchor = {0, 0}});
        }
        mOccupant->add(make<PlayerFigure>(*player), {.at = {19, 208}});
        addIdentity();
        const auto& favors = CommonManage::shared().favors;
        // Favors told before the player sat down reached no seat of his, so they are fetched here;
        // commonResponds deals only with later ones.
        if (const auto told = favors.find(player->uid); told != favors.end()) player->favor = told->second;
    } else {
        GameRoom::shared().setSeatClosed(mSeat, false);
    }
    updateFavorIcon();
    updateMarks();
}

// Needs a player in mPlayer, which it reads without a check.
void RoomPlayerItem::addIdentity() {
    const Player& player = *mPlayer;
    mOccupant->add(makeSeatName(player.name, {253, 227, 226}), {.at = {kSeatSize.width / 2, 238}});
    // Without a guild this line stays empty. The name ends at 202 and is shrunk to 146, so it
    // begins no further left than 56.
    if (player.guildId != 0 && !player.guildName.empty()) {
        auto& guild =
            mOccupant->add(makeSeatName(player.guildName, {255, 240, 240}), {.at = {202, 222}, .anchor = {1, 1}});
        // The player's level stands to the left of the guild's name.
        shrinkToWidth(guild, 146);
    }
    mOccupant->add(levelText(player.level), {.at = {10, 188}, .anchor = {0, 0}});
    // The own player gets the icon even when he is no VIP.
    if (player.getIsVip() || &player == &ownPlayer()) {
        mOccupant->add(makeFrom<Sprite>("UI/Icon", player.getVipSmallIcon()), {.at = {202, 198}, .anchor = {1, 1}});
    }
}

// ---- marks

void RoomPlayerItem::updateMarks() {
    // A taken seat shows neither of these two marks, an empty one exactly one of them, unless
    // hideSwitch has hidden their parent.
    mOpenMark->setVisible(!mPlayer && isOpen());
    mClosedMark->setVisible(!mPlayer && !isOpen());
    mOwnerMark->setVisible(mPlayer && mPlayer->uid == GameRoom::shared().ownerUid);
    mReadyMark->setVisible(mPlayer && mPlayer->isReadyFight());
    updateMarryIcon();
}

void RoomPlayerItem::setSiteStatu(bool open, ClosedBy reason) {
    auto& room = GameRoom::shared();
    // Only this type changes the picture; the others keep the one chosen in the constructor. It is
    // set at each call, so a seat closed by matching gets the usual mark back when the owner
    // closes it later.
    if (room.roomType == RoomType::stage) {
        const ResPath images(kRoomFolders);
        mClosedMark->show(reason == ClosedBy::matching ? "ic_room_player_pve_match.png" : "ic_room_player_close.png");
    }
    // The record has to change before updateMarks, which reads it through isOpen.
    room.setSeatClosed(mSeat, !open);
    updateMarks();
}

void RoomPlayerItem::hideSwitch() {
    mSwitch->setVisible(false);
}

// A marriage title depends on who sits on the other seats, so it is out of date after a change
// there until updateMarks runs on this seat, too. Whether it is active is settled before its icon
// is asked for.
void RoomPlayerItem::updateMarryIcon() {
    TitleConfig* title = mPlayer ? mPlayer->getTitleByID(mPlayer->wornTitle) : nullptr;
    if (title && title->kind == TitleConfig::Kind::marriage) title->isActive = isSpouseInRoom();
    const ResPath images(kRoomFolders);
    mTitleIcon->show(title ? title->getIcon() : "");
}

// Looks for another player whose spouseId is this one's uid. With coupleSeats at 4 a spouse on
// seat 3 counts and one on seat 4 doesn't. The caller must have made sure that the seat is taken.
bool RoomPlayerItem::isSpouseInRoom() const {
    for (int seat = 0; seat < roomKind().coupleSeats; ++seat) {
        const Player* other = PlayerManage::shared().getPlayerInRoom(seat);
        if (other && mPlayer != other && other->spouseId == mPlayer->uid) return true;
    }
    return false;
}

void RoomPlayerItem::updateFavorIcon() {
    const ResPath images("UI/Icon");
    mFavorIcon->show(mPlayer && mPlayer->favor > 0 ? mPlayer->getFavorIcon() : "");
}

// Only kFavors brings a new value into the player's record; after the other two commands the icon
// is drawn again from what the record holds.
void RoomPlayerItem::commonResponds() {
    if (!mPlayer) return;
    const auto& common = CommonManage::shared();
    const int command = common.lastCommand();
    if (const auto told = common.favors.find(mPlayer->uid);
        command == CommonManage::kFavors && told != common.favors.end()) {
        mPlayer->favor = told->second;
    }
    if (command == CommonManage::kFavorInfo || command == CommonManage::kHeroInfo || command == CommonManage::kFavors)
        updateFavorIcon();
}

// ---- gains of the guild war

void RoomPlayerItem::addAnimationWithFeat(int feat, int contribution) {
    // A gain of 0 gets no label. The sign is written in any case: 5 becomes "+5" and -5 stays
    // "-5".
    const auto queue = [this](std::string_view key, int gain, Color color, float shift) {
        if (gain == 0) return;
        mWaitingGains.push_back(make<Label>(fmt::format("{} {:+}", text(key), gain), TextStyle{.color = color}));
        mWaitingGains.back()->setPosition({kSeatSize.width / 2 + shift, 65});
    };
    queue("TXT_UNION_PLAYERCONTRIBUTION", contribution, {38, 234, 30}, -13);
    queue("TXT_MENU_XUN", feat, {255, 215, 74}, 13);
    // While the timer runs, new gains just wait for their turn; starting at once would lay them
    // over the one that is floating.
    if (!isScheduled<&RoomPlayerItem::runAnimation>()) runAnimation();
}

// Shows one gain and sets the timer for the next. With two gains queued, the first appears at
// once, the second after 2.4 seconds, and at 4.8 seconds the empty queue stops the timer, so that
// a later gain starts without delay again.
void RoomPlayerItem::runAnimation() {
    if (mWaitingGains.empty()) return unschedule<&RoomPlayerItem::runAnimation>();
    // The label is added before it leaves the queue, because until then the queue's reference
    // keeps it alive.
    Node& gain = add(mWaitingGains.front());
    mWaitingGains.pop_front();
    gain.run(sequence({moveBy({0, 20}, 0.5f), call(slot<&Node::remove>(&gain))}));
    schedule<&RoomPlayerItem::runAnimation>(kSecondsBetweenGains);
}

}  // namespace game
