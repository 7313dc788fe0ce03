#pragma once

#include "battle/records/FightListener.h"
#include "engine/base/Geometry.h"

namespace game {

// All of a fight moves in ticks of this length.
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

// A monster's skills and projectiles: they end when what their hits bring has been shown, or with a transformation that
// has begun meanwhile.
constexpr bool endsWithItsHits(FightProcess process) {
    return process == FightProcess::monsterSkill ||
           (process >= FightProcess::fallingProjectile && process <= FightProcess::shockWave);
}

// Where a fight stands, and what it owes the server.
class FightState {
  public:
    explicit FightState(FightListener& toTell) : listener(toTell) {}

    FightProcess process() const { return mProcess; }
    // The next step of a playback. What one leaves behind, such as the end of an animation, doesn't begin another.
    void setProcess(FightProcess process);

    // The server counts the ends of playbacks that it hears of, and goes on by them: each has to be told once.
    void beginPlayback(FightProcess process);
    // The fight is idle, and the server is told; but while something has more to show, that will end it.
    void endPlayback();
    // One more will be told before the end.
    void oweCompletion() { ++mOwedCompletions; }
    bool owesCompletion() const { return mOwedCompletions > 0; }
    // Tells one, if it is owed.
    void sendAttackOnceComplete();

    bool isCanParseFightCommand() const { return mProcess == FightProcess::idle && phase == FightPhase::othersAct; }
    bool isCanParseFightSpecialCmd() const { return mProcess == FightProcess::idle && phase == FightPhase::ownTurn; }
    // Whether shots cut this map.
    bool isUpdatePhysics() const;

    // A step of the own player, or where his fall will end.
    void sendFightMove(Point to) const;

    FightListener& listener;
    FightPhase phase = FightPhase::created;
    int mapSid = -1, round = -1;
    int turnUid = 0;
    int nextCamera = 0;  // the fighter that is looked at after a shot
    // What skill cards give for the own turn: SP off the next card, and free steps.
    int skillCostReduction = 0, movementAllowance = 0;
    bool isTransforming = false;  // a monster is

  private:
    void enter(FightProcess process);

    FightProcess mProcess = FightProcess::idle;
    int mOwedCompletions = 0;
};

}  // namespace game
