#pragma once

#include "battle/records/FightListener.h"
#include "engine/base/Geometry.h"

namespace game {

// All of a fight moves in ticks of this length, in seconds.
inline constexpr float kFightTick = 0.04f;

enum class FightPhase { created = -1, loadingPage, loadingSteps, ownTurn, othersAct, leaving };

// What is being played back. The server's next commands wait until it is over.
enum class FightProcess {
    idle,
    shot,
    opening = 3,
    appearance,
    monsterTurn,
    monsterSkill,
    farStrike,
    venom,
    fallingProjectile,
    areaStrike,
    thrownProjectile,
    shockWave,
    preEvents,
    speech
};

// True for a monster's skills and projectiles. Such a process ends when the effects of its hits have been shown, or
// with a transformation that has begun meanwhile.
constexpr bool endsWithItsHits(FightProcess process) {
    return process == FightProcess::monsterSkill ||
           (process >= FightProcess::fallingProjectile && process <= FightProcess::shockWave);
}

// The phase and the process of a fight, and how many ends of playbacks (56) the server has yet to be told of.
class FightState {
  public:
    explicit FightState(FightListener& toTell) : listener(toTell) {}

    FightProcess process() const { return mProcess; }
    // Goes on to another step of the present playback, to `idle` or to `opening`. Without a playback no step is taken:
    // what one has left behind, such as an animation that ends late, must not begin another.
    void setProcess(FightProcess process);

    // Begins a playback. The server waits for its end and counts what it is told, so each end is told exactly once.
    void beginPlayback(FightProcess process);
    // Makes the fight idle and tells the server. Does nothing while bullets, monsters or a transformation have more to
    // show: the last of them calls this again.
    void endPlayback();
    // The server will be told of one end more than the playback's own.
    void oweCompletion() { ++mOwedCompletions; }
    bool owesCompletion() const { return mOwedCompletions > 0; }
    // Sends one 56, if one is owed.
    void sendAttackOnceComplete();

    bool isCanParseFightCommand() const { return mProcess == FightProcess::idle && phase == FightPhase::othersAct; }
    bool isCanParseFightSpecialCmd() const { return mProcess == FightProcess::idle && phase == FightPhase::ownTurn; }
    // Whether shots dig craters into this map.
    bool isUpdatePhysics() const;

    // Tells the server of a step of the own player, or of the place where his fall will end.
    void sendFightMove(Point to) const;

    FightListener& listener;
    FightPhase phase = FightPhase::created;
    int mapSid = -1, round = -1;
    int turnUid = 0;
    int nextCamera = 0;  // uid of the fighter that the camera shows after a shot
    // What skill cards give the own player for his turn, in SP: off the price of the next card, and to walk with.
    int skillCostReduction = 0, movementAllowance = 0;
    bool isTransforming = false;  // a monster is changing its shape

  private:
    void enter(FightProcess process);

    FightProcess mProcess = FightProcess::idle;
    int mOwedCompletions = 0;
};

}  // namespace game
