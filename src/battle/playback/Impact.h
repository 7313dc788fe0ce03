#pragma once

#include <vector>

#include "battle/field/MapEffect.h"
#include "battle/records/AttackInfo.h"

namespace game {

class FightEffects;

// What a beginner is told about his shot.
enum class ShotHint { none = -1, tooShort, tooFar, vanished, hit };

// What happens where bullets land, and the animations that remain of it for a moment.
class Impact {
  public:
    explicit Impact(FightEffects& effects) : mEffects(effects) {}

    // Loads all that the impacts of the round will show and sound.
    void load(const AttackRound& round);
    // Plays a bullet's impact. The order tells the bullets of an attack apart. `isFollowed`: the camera goes with this
    // one.
    void handleBtlResult(int attacker, const AttackRound& round, const BulletRecord& bullet, int order,
                         bool isFollowed);
    void teleport(int uid, Point to);

    // Whether an impact still shows. The flash of a player who appears doesn't count.
    bool isAnimating() const { return !mBlasts.empty(); }
    // While this is true, the camera stays where the bullet that it followed has landed.
    bool holdsCamera() const;
    void releaseCamera();

    void update();
    void paint();

    ShotHint hint = ShotHint::none;

  private:
    struct Blast {
        MapEffect effect;
        bool holdsCamera = false;
    };
    struct Arrival : Blast {
        int uid;
        Point landing;
        bool isAlive;
    };

    void explode(const AttackRound& round, Point at, bool isFollowed);
    void addExtra(const BulletRecord& bullet, Point at, bool isFollowed);
    void addBlast(const Ref<Asprite>& sheet, Point at, const EffectStyle& style, bool isFollowed);
    void addArrival(int uid, Point at, Point landing, bool isAlive);
    void arrive(const Arrival& arrival);
    void holdCamera(Blast& blast);
    void judge(const BulletRecord& bullet);
    Battlefield& field() const;

    FightEffects& mEffects;
    std::vector<Blast> mBlasts;  // explosions, and the effects of cards and extras
    std::vector<Arrival> mArrivals;
};

}  // namespace game
