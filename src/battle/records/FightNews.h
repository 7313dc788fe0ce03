#pragma once

#include <optional>
#include <vector>

#include "battle/records/Hit.h"

namespace game {

// The small things that the server tells in a fight.

// A list that ends the packet is cut, too, when only whole entries are missing.
template <class Reader>
auto readWholeList(PackageUnit& in, int count, Reader reader) {
    auto entries = readList(in, count, reader);
    if (std::ssize(entries) < count) in.readInt();
    return entries;
}

// Of fighters, and of things on the map.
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
    std::optional<int> scene = {};  // none for the reward screen
    bool leavesRoom = false;
    bool isAtOnce = false;  // without "Victory" or "Defeat"
};
// None for any other command, and when he may not leave. A cut one ends the fight all the same, since the server has:
// as lost, and for a scene that doesn't exist.
std::optional<FightEnding> readFightEnding(PackageUnit& in);

}  // namespace game
