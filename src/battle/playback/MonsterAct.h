#pragma once

#include <array>
#include <memory>

#include "battle/records/AttackInfo.h"
#include "battle/roles/Monster.h"

namespace game {

class Fighters;
class MonsterTurns;

// The animations of moves and attacks, besides those of MonsterAnim.
namespace TurnAnim {
inline constexpr int kHowl = 6, kWindUp = 7, kThrow = 8, kSummon = 9, kRun = 10;
inline constexpr int kTakeOff = 11, kLand = 12, kFly = 13, kVanish = 15, kAppear = 16, kTransform = 17;
inline constexpr int kSoar = 28, kDive = 29, kLeap = 30, kClimbStraight = 31, kClimbAside = 32;
inline constexpr int kFirstStance = 37, kSecondStance = 38, kTakeFirstStance = 39, kTakeSecondStance = 40;
inline constexpr int kDropStance = 41, kAreaStrike = 42, kAfterBirth = 54, kSpit = 55, kLeave = 58, kTransformBack = 59;
}  // namespace TurnAnim

// How long the camera takes to glide to a monster or its target, in milliseconds.
inline constexpr int kMonsterGlide = 600;

// The monsters 1114 and 1120 come and go by different animations at x 1610, at x 1611 and elsewhere. All other monsters
// use the first of the three.
int animationAtPost(int sid, float x, const std::array<int, 3>& byPost);

// A monster with its orders: what its moves and attacks work with.
class MonsterAct {
  public:
    MonsterAct(MonsterTurns& all, Monster& actor, MonsterOrders given);

    Fighters& fighters() const;
    Battlefield& field() const { return monster.field(); }
    void lookAtOwnPlayer() const;

    // ---- its hits

    std::size_t hitsLeft() const { return orders.hits.size() - mNextHit; }
    // The fighter whom the next hit is for; null when no hit is left, or when he has left.
    const Role* target() const;
    void addOnePlayerHurt();
    void addAllPlayerHurt();
    void dropHits() { mNextHit = orders.hits.size(); }

    // ---- its body

    void play(int animation);
    void playUnlessPlaying(int animation);
    // Lets the monster stand, unless a hit has killed it or is changing its shape.
    void stand();
    bool isAnimOver() const { return monster.isAnimOver(); }
    // True once for each play(): at the step at which that animation strikes, at the latest when it is over.
    bool strikesNow(int animation);
    bool strikesNow() { return strikesNow(monster.animation()); }

    void setMonsterFaceToPlayer();
    // Turns the monster towards that x. When it stands there already, its face stays.
    void faceTowards(float x);
    void takeNewFace();
    // Moves the monster towards that x, by a step of this length along the ground. True when it is there.
    bool stepAlongGround(float x, float step);

    // ---- how it ends

    // The monsters' turn waits for this monster no longer. Its attack goes on as the given process.
    void handOver(FightProcess process);
    // The monster stays active until the camera has rested on it.
    void keepCamera();
    bool keepsCamera() const { return mKeepsCamera; }
    void leaveBattle();

    MonsterTurns& turns;
    Monster& monster;
    const MonsterOrders orders;

  private:
    const Ref<Monster> mHeld;  // the fight may remove the monster at any time
    std::size_t mNextHit = 0;
    bool mHasStruck = false, mKeepsCamera = false;
};

// A move or an attack of a monster. It starts with the constructor.
class MonsterStep {
  public:
    explicit MonsterStep(MonsterAct& act) : mAct(act), mMonster(act.monster) {}
    virtual ~MonsterStep() = default;

    // Called each tick; false when the move or the attack is over.
    virtual bool update() = 0;
    virtual void paint() {}

  protected:
    MonsterAct& mAct;
    Monster& mMonster;
};
// Null for a move or an attack that is over at once.
using MonsterStepPtr = std::unique_ptr<MonsterStep>;

// A straight way at a steady speed, in points a tick.
class StraightWay {
  public:
    StraightWay() = default;
    StraightWay(Point from, Point to, float speed);

    // The place a tick later.
    Point updateMoveByLine(Point from) const;
    bool endsAt(Point place) const { return place == mGoal; }

  private:
    Point mGoal, mSpeed;  // the speed's parts are never negative
};

// A step of that length towards the goal, and not beyond it.
float stepTowards(float from, float goal, float step);

}  // namespace game
