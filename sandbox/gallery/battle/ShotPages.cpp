/*
 * Fires one shot at each of four opponents, every one with another weapon and another kind of hit.
 * The page places the fighters, computes a curved track for each bullet and gathers the shots as
 * rounds of a single attack. ShootingRange then moves and paints bullets and effects in each tick.
 */
#include <cmath>

#include "battle/effects/FightEffects.h"
#include "battle/playback/BulletManage.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/gallery/battle/Parade.h"

namespace game {
namespace {

class ShootingRange : public Parade {
  public:
    // The order of these two fields matters: bullets is built with a reference to effects, and
    // effects with the fighters of the base class.
    FightEffects effects{fighters};
    BulletManage bullets{effects};

  private:
    void tick() override {
        // Everything moves before anything is painted, so bullets and effects appear where this
        // tick has put them.
        bullets.updateBullet();
        effects.update();
        fighters.field().camera().updateCamera();
        Parade::tick();
        bullets.paintBullet();
        effects.paint();
    }
};

// From the own player to a fighter's feet, in an arc.
BulletRecord lob(const Fighters& fighters, const Hit& hit) {
    constexpr int kTicks = 30;
    const Point from = fighters.self()->getShootPoint(), to = fighters.getRole(hit.uid)->position();
    const auto at = [&](int tick) {
        const float way = static_cast<float>(tick) / kTicks;
        // The lift is zero at both ends and greatest halfway: at tick 15 way is 0.5, so y is 1000
        // * 0.5 * 0.5 = 250 less than on the straight line.
        return from + (to - from) * way - Point{0, 1000 * way * (1 - way)};
    };
    BulletRecord bullet{.kind = 1, .hits = {hit}};
    for (int tick = 0; tick <= kTicks; ++tick) {
        // The angle points to the next position, in whole degrees. For the last of the 31 points
        // this takes at(31), a little beyond the target.
        const Point step = at(tick + 1) - at(tick);
        bullet.track.push_back({at(tick), static_cast<int>(std::atan2(step.y, step.x) / kRadiansPerDegree)});
    }
    return bullet;
}

const GamePage shotsOnMap("fighters, a shot of each weapon", [](Scene& scene, GameServer&) {
    ShootingRange& range = scene.add(make<ShootingRange>());
    const Hit hits[] = {{.uid = 2004, .value = 86},
                        {.uid = 2005, .critical = 1, .value = 412, .activeState = 5},
                        {.uid = 2006, .value = 135, .activeState = 2},
                        {.uid = 2007, .value = -120, .passiveState = 4}};
    AttackInfo attack{.attacker = ownPlayer().uid};
    int weapon = 0;
    for (Hit hit : hits) {
        // The weapon is counted up first, so weapons 1 to 4 stand at x = 670, 860, 1050 and 1240.
        const auto x = static_cast<float>(480 + 190 * ++weapon);
        const Point feet = range.addPlayer(meetPlayer(hit.uid, PlayerType::opponent), x, Face::left).position();
        hit.place = feet + Point{0, weapon % 2 == 0 ? 58.0f : 38.0f};
        // lob looks the target up by its uid, so the fighter has to be added before this.
        attack.rounds.push_back({weapon, weapon, 0, {lob(range.fighters, hit)}});
        range.effects.onMap().addFightAccessory(weapon, weapon, feet + Point{-60, -260});
    }
    // Must happen before the attack is moved away.
    attack.rounds[0].bullets[0].boxes = {{.pointIndex = 22, .box = 1}};
    range.bullets.playAttack(std::move(attack));
});

}  // namespace
}  // namespace game
