/*
 * Makes ready-made plans for fights in a stage, and puts the game into the state that the room
 * before a match leaves behind. enterRoomOf() empties the room first, then seats the own player
 * and the bots, and last fills in the room's record.
 */
#include "sandbox/server/battle/MatchPlan.h"

#include "actors/players/PlayerManage.h"

namespace game {

namespace {

void seatBots(const std::vector<int>& uids, PlayerType type, int seat) {
    auto& players = PlayerManage::shared();
    for (const int uid : uids) {
        // The bot's record goes through the game's own reader, as if it had come from the server.
        PackageUnit record(0, ServerPlayer::other(uid).otherRecord().bytes);
        players.readOtherPlayerBasicInfo(type, uid, record);
        players.setPlayerUIRoomPos(uid, seat++);
    }
}

}  // namespace

MatchPlan MatchPlan::ofMonsters(std::uint32_t seed) {
    return {.seed = seed,
            .map = 1,
            .roomType = RoomType::stage,
            .friends = {2002},
            .foes = {},
            .stage = 2,
            .monsters = {{sample::kSlime, 600}, {sample::kGhost, 900}, {sample::kMushroomKing, 9000, true}}};
}

MatchPlan MatchPlan::ofBossAlone(std::uint32_t seed, int stage) {
    MatchPlan plan = ofMonsters(seed);
    plan.friends.clear();
    plan.stage = stage;
    plan.monsters = {{sample::kMushroomKing, 800, true}};
    plan.bossFromRight = 700;  // within his reach from where he starts
    return plan;
}

void enterRoomOf(const MatchPlan& plan) {
    auto& players = PlayerManage::shared();
    players.clearAllPlayersInroom();
    players.removeOtherRoomPlayers();
    players.setPlayerUIRoomPos(players.getSelfUid(), 0);
    // Seats count up from the given one: two friends get 1 and 2, next to the own player on 0.
    seatBots(plan.friends, PlayerType::teammate, 1);
    if (plan.foesWereInRoom) seatBots(plan.foes, PlayerType::opponent, PlayerManage::kFirstRedSeat);

    auto& room = GameRoom::shared();
    room.roomType = plan.roomType;
    // In a stage its number takes the place of the map: ofMonsters() has map 1 and stage 2, which
    // gives 2.
    room.mapId = plan.stage > 0 ? plan.stage : plan.map;
    room.ownerUid = players.getSelfUid();
    room.isOwner = true;
}

}  // namespace game
