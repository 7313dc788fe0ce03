#pragma once

#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

struct Bullet {
    int sid = 0;
    int holeSid = 0;  // the crater that the explosion cuts; 0 for none
    int resID = 0, animID = 0;
    float anchorX = 0, anchorY = 0;
    int shootAnimType = 0;  // the shooter's animation
    std::string angryEffect;
    bool isHaveAngryEffect = false, isShake = false;
    std::string shootSound, bombSound;
    bool isChangeAnim = false;  // the shooter throws instead of firing
    std::string throwAnimRes;
};

struct Explosion {
    int sid = 0;    // of the bullet
    int resID = 0;  // 0 for an explosion that is not seen
};

struct ExplosionResource {
    int sid = 0;
    std::string eftName;
};

struct Crater {
    std::string resName;
};

// An effect that an attack adds to its hit: one animation while the hit takes effect, and one that stays on the target.
struct ExtraEffect {
    int eftType = 0;
    bool isProcess = false;
    std::string proName;
    int proAnimID = 0;
    bool isKeep = false;
    std::string keepName;
    int keepAnimID = 0;
};

// How shots and their explosions look and sound.
class BulletBombConfig : public Keeper<BulletBombConfig> {
  public:
    BulletBombConfig();

    // These return an empty name when there is nothing to show.
    const std::string& getBombEftName(int bullet) const;
    const std::string& getBombDataName(int bullet) const { return getBombDataNameByHole(bullets[bullet].holeSid); }
    const std::string& getBombDataNameByHole(int hole) const;

    const Table<Bullet> bullets;
    const Table<Explosion> explosions;
    const Table<ExplosionResource> explosionResources;
    const std::vector<Crater> craters;  // the first has the number 1
    const Table<ExtraEffect> extraEffects;
};

}  // namespace game
