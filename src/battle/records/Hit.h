#pragma once

#include <string>
#include <vector>

#include "core/network/PackageUnit.h"
#include "engine/base/Geometry.h"

namespace game {

// Places in a fight are points of the map, whose y grows downward from its top.
Point readMapPoint(PackageUnit& in);

// Players and monsters share one range of uids; monsters have the numbers up to 500.
constexpr bool isPlayerUid(int uid) {
    return uid > 500;
}

enum class Face { right, left };
// In place of a facing: the fighter keeps the one that he has.
inline constexpr Face kKeepFace{2};

inline Face readFace(PackageUnit& in) {
    return static_cast<Face>(in.readByte());
}

// What an attack does to one fighter, as the server has worked it out.
struct Hit {
    static constexpr int kKilled = 0, kHurt = 1;

    int uid = 0;
    Point place;  // where the fighter ends up
    int hurtState = kHurt;
    int critical = 0;
    int value = 0;  // of the harm; below 0 it heals
    int activeState = 0, passiveState = 0;
    int power = 0;       // a player's rage afterwards
    std::string speech;  // key of the text that a monster says when it is hit
    std::vector<int> removedStates;
};

// The hits of bullets have their fields in one order, those of pets and monsters in another.
Hit readBulletHit(PackageUnit& in);
Hit readHit(PackageUnit& in);

}  // namespace game
