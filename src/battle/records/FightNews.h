#pragma once

#include <optional>
#include <vector>

#include "battle/records/Hit.h"

namespace game {

// The smaller commands of a fight, read into plain records.

// For a list that ends the packet. Where entries are missing, the packet counts as cut, which readList() doesn't notice
// when it ends between two entries.
template <class Reader>
auto readWholeList(PackageUnit& in, int count, Reader reader) {
    auto entries = readList(in, count, reader);
    if (std::ssize(entries) < count) in.readInt();
    return entries;
}

// The uids of fighters; the ids of boxes and lasting effects on the map.
std::vector<int> readUids(PackageUnit& in);
std::vector<int> readThingIds(PackageUnit& in);

// Where another player walks to.
struct PlayerStep {
    int uid = 0;
    Point place;
    Face face = Face::right;
};
PlayerStep readPlayerStep(PackageUnit& in);

// Where the own player really is, after a step that the server has refused.
struct OwnPosition {
    Point place;
    int sp = 0;
};
OwnPosition readOwnPosition(PackageUnit& in);

struct TurnStart {
    int uid = 0, sp = 0, power = 0, wind = 0;
};
TurnStart readTurnStart(PackageUnit& in);

struct StateChange {
    int uid = 0, state = 0;
};
StateChange readStateChange(PackageUnit& in);

struct PlayerBuffs {
    int uid = 0;
    std::vector<int> sids;
};
std::vector<PlayerBuffs> readPlayersBuffs(PackageUnit& in);

// A box in the air.
struct Accessory {
    int kind = 0, id = 0;
    Point place;
};
std::vector<Accessory> readAccessories(PackageUnit& in);

struct MonsterHealth {
    int uid = 0, hp = 0, maxHp = 0;
};
MonsterHealth readMonsterHealth(PackageUnit& in);

struct Revival {
    int uid = 0;
    Point place;
    Face face = Face::right;
    int hp = 0, sp = 0;
};
Revival readRevival(PackageUnit& in);

// How a fight ends for the own player.
struct FightEnding {
    bool isWon = false;
    std::optional<int> scene = {};  // the next one; none is the reward screen
    bool leavesRoom = false;
    bool isAtOnce = false;  // without the picture "win" or "lose"
};
// Reads a command that ends the fight. None for any other command, and when the server doesn't let the player leave. A
// result that is cut counts as lost and still ends the fight, which is over for the server.
std::optional<FightEnding> readFightEnding(PackageUnit& in);

}  // namespace game
