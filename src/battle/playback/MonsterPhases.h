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

// Monsters appear, a boss summons them, states wear off or hurt before a turn. Each sets its process, and ends by
// telling the server; so does the monsters' turn, here.
//   monsterPhases.parseMonsterAppear(readAppearances(in));
class MonsterPhases {
  public:
    explicit MonsterPhases(MonsterTurns& turns);

    void parseMonsterAppear(const std::vector<MonsterAppearance>& appearances);
    void addBossCallUp(Summons summons);
    // Without an event to show there is no playback, and the server is told nothing.
    void startRolePreEvent(const std::vector<PreEvent>& events);

    // One of these, or a monster's turn, has yet to finish.
    bool isBusy() const;
    // It has yet to bring or hit somebody.
    bool hasMoreToShow() const;

    // Each tick, before the effects.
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
    bool mIsBirth = false;  // else they are simply there
    Stopwatch mAppearanceTime;

    std::deque<Summons> mSummons;
    Stopwatch mSummonsTime;

    std::vector<PreEvent> mPreEvents;
    Stopwatch mPreEventTime;
};

}  // namespace game
