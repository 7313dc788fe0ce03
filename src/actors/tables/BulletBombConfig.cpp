/*
 * Loads the tables of shots, explosions and craters in the constructor and follows the links
 * between them to resource names. A bullet's sid leads to its explosion, whose resID leads to the
 * effect's name; a bullet's holeSid leads to a crater. The tables are const, so the references
 * that the lookups return stay valid as long as the config lives.
 */
#include "actors/tables/BulletBombConfig.h"

namespace game {

namespace {

// The cell holds a whole number of thousandths: 500 becomes 0.5. The cast comes before the
// division, which would otherwise drop the fraction.
float thousandths(std::string_view cell) {
    return static_cast<float>(toInt(cell)) / 1000;
}

const Column<Bullet> kBulletColumns[] = {{"sid", &Bullet::sid},
                                         {"holeSid", &Bullet::holeSid},
                                         {"resID", &Bullet::resID},
                                         {"animID", &Bullet::animID},
                                         {"anchorX", &Bullet::anchorX, thousandths},
                                         {"anchorY", &Bullet::anchorY, thousandths},
                                         {"shootAnimType", &Bullet::shootAnimType},
                                         {"angryEffect", &Bullet::angryEffect},
                                         {"isHaveAngryEffect", &Bullet::isHaveAngryEffect, isNotZero},
                                         {"isShake", &Bullet::isShake, isNotZero},
                                         {"shootSound", &Bullet::shootSound},
                                         {"bombSound", &Bullet::bombSound},
                                         {"isChangeAnim", &Bullet::isChangeAnim, isNotZero},
                                         {"throwAnimRes", &Bullet::throwAnimRes}};

const Column<Explosion> kExplosionColumns[] = {{"sid", &Explosion::sid}, {"resID", &Explosion::resID}};

const Column<ExplosionResource> kExplosionResourceColumns[] = {{"sid", &ExplosionResource::sid},
                                                               {"eftName", &ExplosionResource::eftName}};

// Craters have no sid column. A crater's number is its place in the file, so moving rows in
// Hole.bin changes which crater a holeSid means.
const Column<Crater> kCraterColumns[] = {{"resName", &Crater::resName}};

const Column<ExtraEffect> kExtraEffectColumns[] = {
    {"eftType", &ExtraEffect::eftType},       {"isProcess", &ExtraEffect::isProcess, isNotZero},
    {"proName", &ExtraEffect::proName},       {"proAnimID", &ExtraEffect::proAnimID},
    {"isKeep", &ExtraEffect::isKeep, isOne},  {"keepName", &ExtraEffect::keepName},
    {"keepAnimID", &ExtraEffect::keepAnimID},
};

// The lookups return references, so the empty name must outlive the call.
const std::string kNothing;

}  // namespace

BulletBombConfig::BulletBombConfig()
    : bullets(loadTable("BombInfo.bin", kBulletColumns)),
      explosions(loadTable("ExplodeCartoon.bin", kExplosionColumns)),
      explosionResources(loadTable("BombEftShow.bin", kExplosionResourceColumns)),
      craters(loadRows("Hole.bin", kCraterColumns)),
      extraEffects(loadTable("BombExtraEffectConfig.bin", kExtraEffectColumns)) {}

const std::string& BulletBombConfig::getBombEftName(int bullet) const {
    // A missing explosion and a resID of 0 both end the search here, before any resource is looked
    // up.
    const Explosion* explosion = explosions.find(bullet);
    return explosion && explosion->resID != 0 ? explosionResources[explosion->resID].eftName : kNothing;
}

const std::string& BulletBombConfig::getBombDataNameByHole(int hole) const {
    // Crater numbers start at 1, so hole 3 reads craters[2]. A hole of 0, or one past the last
    // row, gives the empty name.
    return hole >= 1 && hole <= std::ssize(craters) ? craters[hole - 1].resName : kNothing;
}

}  // namespace game
