/*
 * Keeps one list of known players, each with his relation to the own player, and answers questions
 * about uid, type and seat from it. The own player is in the list from the start and stays there
 * when others are removed. Records are read into the listed Player objects, and a change to what
 * the own player wears leads to new totals and then to a notification. A player's type and seat
 * are stored apart, so a change of team has to update both.
 */
#include "actors/players/PlayerManage.h"

#include <algorithm>

#include "actors/players/PlayerRecords.h"
#include "actors/tables/PlayerBasicInfoConfig.h"
#include "core/Log.h"
#include "engine/base/Notifications.h"

namespace game {

namespace {

// A player without a seat counts as blue.
int teamOfSeat(int seat) {
    return seat < PlayerManage::kFirstRedSeat ? Player::kBlueTeam : Player::kRedTeam;
}

bool isInRoomWithSelf(PlayerType type) {
    return type == PlayerType::teammate || type == PlayerType::opponent;
}

}  // namespace

// The result points into mKnown, so it must not be used after an insertion or removal. The player
// that it refers to doesn't move.
const PlayerManage::Known* PlayerManage::findKnown(int uid) const {
    const auto found = std::ranges::find_if(mKnown, [uid](const Known& known) { return known.player->uid == uid; });
    return found == mKnown.end() ? nullptr : &*found;
}

Player* PlayerManage::getPlayer(int uid) const {
    if (const Known* known = findKnown(uid)) return known->player.get();
    gameLog.debug("there is no player:{} when getPlayer", uid);
    return nullptr;
}

PlayerType PlayerManage::getPlayerType(int uid) const {
    const Known* known = findKnown(uid);
    return known ? known->type : PlayerType::other;
}

PlayerManage::Players PlayerManage::getPlayers(PlayerType type) const {
    Players players;
    for (const Known& known : mKnown) {
        if (known.type == type) players.push_back(known.player);
    }
    return players;
}

bool PlayerManage::readSelfPlayerInfo(PackageUnit& in) {
    const bool isWhole = readOwnRecord(*mSelf, in);
    // These values hold until the own player's worn items and his profile have arrived.
    if (const PlayerBasicInfo* base = PlayerBasicInfoConfig::shared().levels.find(mSelf->level)) {
        mSelf->totals.life = base->life;
        mSelf->totals.sp = base->sp;
        // A 0 in the table becomes 1, so that the cap can serve as a divisor.
        mSelf->experienceCap = std::max(base->ulnExp, 1);
    } else {
        gameLog.error("the level:{} has no relevant config", mSelf->level);
    }
    return isWhole;
}

bool PlayerManage::readOtherPlayerBasicInfo(PlayerType type, int uid, PackageUnit& in) {
    if (const Known* known = findKnown(uid)) return readDressed(*known->player, in, readOtherRecord);
    const auto player = make<Player>();
    // readOtherRecord doesn't set the uid, and without it findKnown would not find this player
    // again.
    player->uid = uid;
    // `self` means that the new player has the seat which the own player is about to leave.
    mKnown.push_back({player, type == PlayerType::self ? PlayerType::teammate : type});
    // There is no need for readDressed, as a player made here is never the own one. He is already
    // listed, so he stays known even when his record breaks off.
    return readOtherRecord(*player, in);
}

bool PlayerManage::getWears(PackageUnit& in) {
    const int uid = in.readInt();
    Player* wearer = getPlayer(uid);
    if (!wearer) {
        gameLog.error("player:{} is null when getWears", uid);
        return false;
    }
    return readDressed(*wearer, in, readWornItems);
}

bool PlayerManage::readDressed(Player& wearer, PackageUnit& in, bool (*read)(Player&, PackageUnit&)) {
    const bool isWhole = read(wearer, in);
    // Done even after a failed read, because the old items may already be gone by then. The totals
    // come before the post, so that listeners see the new ones.
    if (mSelf == &wearer) {
        updateSelfPlayerInfo();
        post(kWearsChanged);
    }
    return isWhole;
}

void PlayerManage::updateSelfPlayerInfo() {
    mSelf->totals = getHeroInfoFromEquipments(mSelf->wears);
}

// With the own player on seat 2, seat 2 gives self, seats 0, 1 and 3 give teammate, and 4 to 7
// give opponent.
PlayerType PlayerManage::getPlayerTypeInRoom(int seat) const {
    if (seat == mSelf->seat) return PlayerType::self;
    return teamOfSeat(seat) == teamOfSeat(mSelf->seat) ? PlayerType::teammate : PlayerType::opponent;
}

Player* PlayerManage::findSeated(int seat) const {
    // The order of the types matters when two players have the same seat for a while: the own
    // player is found first, then a teammate. Players of the type other are not searched.
    for (const PlayerType type : {PlayerType::self, PlayerType::teammate, PlayerType::opponent}) {
        for (const Known& known : mKnown) {
            if (known.type == type && known.player->seat == seat) return known.player.get();
        }
    }
    return nullptr;
}

Player* PlayerManage::getPlayerInRoom(int seat) const {
    Player* player = findSeated(seat);
    if (!player) gameLog.debug("there is no Player at Room Position:{} when getPlayerInRoom", seat);
    return player;
}

PlayerManage::Players PlayerManage::seatedFrom(int firstSeat) const {
    Players team;
    // From seat 4 this visits 4 to 7. Empty seats are skipped, so an index in the result is not a
    // seat number.
    for (int seat = firstSeat; seat < firstSeat + kSeats / 2; ++seat) {
        if (Player* player = findSeated(seat)) team.push_back(player);
    }
    return team;
}

bool PlayerManage::isReadyFight(int uid) const {
    const Player* player = getPlayer(uid);
    return !player || player->isReadyFight();
}

bool PlayerManage::isAllReady() const {
    // True as well when nobody else is in the room.
    return std::ranges::all_of(
        mKnown, [](const Known& known) { return !isInRoomWithSelf(known.type) || known.player->isReadyFight(); });
}

void PlayerManage::setPlayerUIRoomPos(int uid, int seat) {
    Player* player = getPlayer(uid);
    if (!player) return;
    player->seat = seat;
    player->teamFlag = teamOfSeat(seat);
}

void PlayerManage::setPlayerUIRoomReady(int uid, int state) {
    if (Player* player = getPlayer(uid)) player->readyState = state;
}

void PlayerManage::changePlayerTeam(int uid, int seat) {
    // A Ref, not a plain pointer: removePlayerInRoom drops the list's hold on the player before he
    // is added again.
    const Ref<Player> player = getPlayer(uid);
    if (!player) return;
    const auto otherSide = [](PlayerType type) {
        return type == PlayerType::opponent ? PlayerType::teammate : PlayerType::opponent;
    };
    if (player == mSelf) {
        // When the own player changes sides, the others keep their seats, but teammates become
        // opponents and the reverse.
        for (Known& known : mKnown) {
            if (isInRoomWithSelf(known.type)) known.type = otherSide(known.type);
        }
    } else {
        removePlayerInRoom(uid);
        // Reads the old seat, so it must run before setPlayerUIRoomPos. With the own player on
        // seat 1, a player who moves from 2 to 5 was a teammate and becomes an opponent.
        mKnown.push_back({player, otherSide(getPlayerTypeInRoom(player->seat))});
    }
    setPlayerUIRoomPos(uid, seat);
}

void PlayerManage::removePlayerInRoom(int uid) {
    std::erase_if(mKnown, [&](const Known& known) { return known.player != mSelf && known.player->uid == uid; });
}

void PlayerManage::removeTeamPlayerEccept(std::span<const int> uids) {
    if (uids.empty()) return;
    std::erase_if(mKnown, [uids](const Known& known) {
        // The own player has the type self, so he stays even when the list doesn't name him.
        return known.type == PlayerType::teammate && std::ranges::count(uids, known.player->uid) == 0;
    });
}

void PlayerManage::removeAll(PlayerType type) {
    std::erase_if(mKnown, [type](const Known& known) { return known.type == type; });
}

void PlayerManage::clearAllPlayersInroom() {
    removeAll(PlayerType::teammate);
    removeAll(PlayerType::opponent);
    mSelf->seat = -1;
}

}  // namespace game
