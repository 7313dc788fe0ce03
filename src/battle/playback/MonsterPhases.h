#pragma once

#include <deque>
#include <vector>

#include "battle/records/AttackInfo.h"
#include "battle/records/PreEvent.h"
#include "battle/records/Stopwatch.h"

namespace game {

class FightEffects;
class Fighters;
class FightState;
class MonsterTurns;

// Plays back how monsters appear, how a boss summons them, and how states wear off or hurt before a turn. Each of these
// sets its process, and ends by telling the server. The end of the monsters' turn is told here, too.
//   monsterPhases.parseMonsterAppear(readAppearances(in));
class MonsterPhases {
  public:
    explicit MonsterPhases(MonsterTurns& turns);

    void parseMonsterAppear(const std::vector<MonsterAppearance>& appearances);
    void addBossCallUp(Summons summons);
    // Without an event to show there is no playback, and the server is told nothing.
    void startRolePreEvent(const std::vector<PreEvent>& events);

    // Whether one of these playbacks, or a monster's turn, has yet to finish.
    bool isBusy() const;
    // Whether one of them has yet to bring or to hit a fighter.
    bool hasMoreToShow() const;

    // Called each tick, before the effects' update.
    void update();

  private:
    void setFocusAppear();
    void updateMonsterAppear();
    void endAppearance();

    void updateBossCallUp();
    void updateMonsterTurn();
    void endWhenNothingMoves();

    bool freesOwnButton(const PreEvent& event) const;
    void updateRolePreEvent();

    MonsterTurns& mTurns;
    FightEffects& mEffects;
    Fighters& mFighters;
    FightState& mState;

    std::vector<int> mAppeared;
    int mFocus = -1;
    bool mIsBirth = false;  // by an animation; else the monsters simply stand there
    Stopwatch mAppearanceTime;

    std::deque<Summons> mSummons;
    Stopwatch mSummonsTime;

    std::vector<PreEvent> mPreEvents;
    Stopwatch mPreEventTime;
};

}  // namespace game
