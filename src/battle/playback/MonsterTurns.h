#pragma once

#include <deque>
#include <vector>

#include "battle/playback/ActiveMonsters.h"
#include "battle/records/AttackInfo.h"
#include "engine/base/Object.h"

namespace game {

class BulletManage;
class FightEffects;
class MonsterTurn;
class PetActions;

// Plays back the monsters' turn. All who have orders act side by side; MonsterPhases sees to its end.
//   monsterTurns.play(readMonstersTurn(in));
class MonsterTurns {
  public:
    enum class Command { act, speak };

    MonsterTurns(BulletManage& shots, PetActions& afterShots);
    ~MonsterTurns();
    MonsterTurns(const MonsterTurns&) = delete;
    MonsterTurns& operator=(const MonsterTurns&) = delete;

    // Sets the process and the state's nextCamera, and reads all that it will show.
    void play(MonstersTurn turn);

    // One that speaks only says its line, and the commands behind it wait until that has been typed.
    void addMonsExeCmd(MonsterOrders orders, Command command);
    void startMonsExeCmd();
    bool isExeCmdFinish() const { return mCommands.empty(); }

    // A monster has yet to finish.
    bool isBusy() const { return !mTurns.empty() || !mShots.empty(); }
    // One has yet to strike.
    bool isActing() const;
    // Monsters that shoot do so one after the other.
    void shoot(int uid, AttackInfo shot) { mShots.emplace_back(uid, std::move(shot)); }

    // Each right after that of the MonsterManage.
    void update();
    void paint();

    BulletManage& bullets;
    PetActions& petActions;
    FightEffects& effects;
    ActiveMonsters active;

  private:
    void begin(MonsterOrders orders, Command command);
    void callbackTypingFinish();
    void shootNext();

    std::deque<std::pair<MonsterOrders, Command>> mCommands;
    std::vector<Ref<MonsterTurn>> mTurns;
    std::deque<std::pair<int, AttackInfo>> mShots;  // by the monsters' uids
};

}  // namespace game
