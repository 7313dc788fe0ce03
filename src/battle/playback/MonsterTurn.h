#pragma once

#include "battle/playback/MonsterAct.h"
#include "battle/playback/MonsterTurns.h"
#include "battle/records/Stopwatch.h"

namespace game {

// One monster's turn: after a wait its line, its move, a transformation, and its attack.
class MonsterTurn : public Object {
  public:
    MonsterTurn(MonsterTurns& turns, Monster& monster, MonsterOrders orders, MonsterTurns::Command command);

    int uid() const { return mAct.orders.uid; }
    bool isDialogOnly() const { return mIsDialogOnly; }
    // It has yet to strike; later it only finishes its gesture.
    bool isActing() const { return !mIsDialogOnly && (mMonster.isActive || mAct.hitsLeft() > 0); }

    // False when it is over, or the monster has gone.
    bool update();
    void paint();
    // Once, also when it is broken off. No hit is lost: the server has counted them all.
    void finish();

  private:
    enum class Stage { waiting, speaking, moving, assisting, attacking, over };

    void takeOrders();
    void loadResources();
    bool isInBattle() const;
    bool isCmdImmediatelyExt() const;
    bool isFirstMove() const;

    void startExecuteCmd();
    void startMoving();
    void endMoving();
    void startAttacking();
    void startAssistAction();
    void updateAssistAction();

    MonsterAct mAct;
    Monster& mMonster;
    const bool mIsDialogOnly;
    int mAssistKind;  // none once it has been played
    Stage mStage = Stage::waiting;
    Stopwatch mWait;
    MonsterStepPtr mStep;
};

}  // namespace game
