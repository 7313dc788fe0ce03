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
    // Whether the monster has yet to strike. Later it only finishes its gesture.
    bool isActing() const { return !mIsDialogOnly && (mMonster.isActive || mAct.hitsLeft() > 0); }

    // Called each tick; false when the turn is over, or the monster has gone.
    bool update();
    void paint();
    // Called once, also when the turn is broken off. It applies the hits that are left, since the server has counted
    // them.
    void finish();

  private:
    enum class Stage { waiting, speaking, moving, assisting, attacking, over };

    void takeOrders();
    void loadResources();
    bool isInBattle() const;
    // Two kinds of monsters act without the first wait while they are hidden.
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
    int mAssistKind;  // 0 once the transformation has been played
    Stage mStage = Stage::waiting;
    Stopwatch mWait;
    MonsterStepPtr mStep;
};

}  // namespace game
