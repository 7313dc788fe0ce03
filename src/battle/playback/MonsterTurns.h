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

// Plays back the monsters' turn. All monsters that have orders act side by side; MonsterPhases ends the playback.
//   monsterTurns.play(readMonstersTurn(in));
class MonsterTurns {
  public:
    enum class Command { act, speak };

    MonsterTurns(BulletManage& shots, PetActions& afterShots);
    ~MonsterTurns();
    MonsterTurns(const MonsterTurns&) = delete;
    MonsterTurns& operator=(const MonsterTurns&) = delete;

    // Begins the playback, sets the state's nextCamera, and loads all that the monsters will show.
    void play(MonstersTurn turn);

    // A monster that is to `speak` only says its line, and the commands behind it wait until that has been typed out.
    void addMonsExeCmd(MonsterOrders orders, Command command);
    void startMonsExeCmd();
    bool isExeCmdFinish() const { return mCommands.empty(); }

    // Whether a monster has yet to finish.
    bool isBusy() const { return !mTurns.empty() || !mShots.empty(); }
    // Whether a monster has yet to strike.
    bool isActing() const;
    // The monster has come to the place from which it shoots. Several monsters shoot one after the other, in the order
    // of their orders.
    void letShoot(int uid);

    // Called each tick, each right after that of the MonsterManage.
    void update();
    void paint();

    BulletManage& bullets;
    PetActions& petActions;
    FightEffects& effects;
    ActiveMonsters active;

  private:
    struct Shot {
        int uid;
        AttackInfo attack;
        bool isReady = false;
    };

    void begin(MonsterOrders orders, Command command);
    void callbackTypingFinish();
    void shootNext();

    std::deque<std::pair<MonsterOrders, Command>> mCommands;
    std::vector<Ref<MonsterTurn>> mTurns;
    std::deque<Shot> mShots;
};

}  // namespace game
