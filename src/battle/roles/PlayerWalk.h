#pragma once

#include <optional>

#include "battle/records/Hit.h"
#include "battle/records/Stopwatch.h"

namespace game {

class PlayerFighter;

// How a player gets over the ground: the own one by his buttons, paying for each step, all others by gliding to where
// the server says. It also knows when one who was killed has come to the place where he dies.
class PlayerWalk {
  public:
    // Walking costs nothing with this much SP.
    static constexpr int kUnlimitedSp = -100;

    explicit PlayerWalk(PlayerFighter& fighter);

    // He may always turn round, unless he falls.
    bool isSelfPlayerCanMove(Face direction) const;
    // A walk button goes down, or up. A move that has begun is finished.
    void startWalking(Face direction);
    void stopWalking();
    // None while no button is held.
    std::optional<Face> direction() const { return mDirection; }
    int moveOneStepSp() const;
    // Whether he could take a step from there in the direction that he faces, or meets a wall.
    bool findNextPoint(Point from) const;

    // A tick of the own player in his turn, and of anybody else.
    void updateSelfLocation();
    void updateOtherLocation();
    // He dies half a second from now, if he hasn't arrived before.
    void startDeadFallDown() { mDeadFall.start(); }
    // He is at his target, or will never get there.
    bool hasSettled() const;

    // Once he has moved, his ground is looked at in each tick of his turn.
    void setIsMoved(bool moved) { mHasMoved = moved; }
    // In the first fight steps are free.
    void setIsNewPlayer(bool isNew) { mIsNewPlayer = isNew; }

  private:
    bool hasSpForStep() const;
    bool walksOffEdge() const;
    // The height at which he stands in the column; none in a wall.
    std::optional<float> groundNear(Point place) const;
    bool calculateNextPoint();
    void move();
    void breakOffMove();
    // Tells the server where he is, and takes the SP for it.
    void reportMove(int steps);
    void fall();
    void calculateFallDownPos();
    void glide();
    void comeToRest();
    void standIfWalking();
    void updateDeath();
    void die();

    PlayerFighter& mFighter;
    const int mEquipmentStepCost;
    std::optional<Face> mDirection;
    int mStepsPerMove = 1, mPendingSteps = 0;
    Point mMoveStart, mHalfway;  // of a move of two steps
    bool mHasMoved = false, mIsFallReported = false, mIsNewPlayer = false;
    Stopwatch mHeld, mTurned, mStopped, mDeadFall;
};

}  // namespace game
