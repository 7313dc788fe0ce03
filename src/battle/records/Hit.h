#pragma once

#include <string>
#include <vector>

#include "core/network/PackageUnit.h"
#include "engine/base/Geometry.h"

namespace game {

// Places in a fight are points of the map, whose y grows downward from its top.
Point readMapPoint(PackageUnit& in);

// All fighters have uids of one range, of which monsters have the low ones.
constexpr bool isPlayerUid(int uid) {
    return uid > 500;
}

enum class Face { right, left };
// Where a packet or a caller leaves the facing as it is.
inline constexpr Face kKeepFace{2};

inline Face readFace(PackageUnit& in) {
    return static_cast<Face>(in.readByte());
}

// What an attack does to one fighter, as the server has worked it out.
struct Hit {
    static constexpr int kKilled = 0, kHurt = 1;

    int uid = 0;
    Point place;  // where he ends up
    int hurtState = kHurt;
    int critical = 0;
    int value = 0;  // heals below 0
    int activeState = 0, passiveState = 0;
    int power = 0;       // a player's rage afterwards
    std::string speech;  // the key of what a monster says to it
    std::vector<int> removedStates;
};

// Bullets have its fields in one order, pets and monsters in another.
Hit readBulletHit(PackageUnit& in);
Hit readHit(PackageUnit& in);

}  // namespace game
