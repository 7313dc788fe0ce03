#pragma once

#include <optional>

#include "battle/records/Hit.h"
#include "battle/records/Stopwatch.h"

namespace game {

class PlayerFighter;

// Moves a player over the ground: the own player by his buttons, for which he pays SP, all others by gliding to where
// the server says. It also tells when a killed player has come to the place where he dies.
class PlayerWalk {
  public:
    // Walking costs nothing with this much SP.
    static constexpr int kUnlimitedSp = -100;

    explicit PlayerWalk(PlayerFighter& fighter);

    // The own player may always turn round, unless he falls. For a step in the direction that he faces he needs SP.
    bool isSelfPlayerCanMove(Face direction) const;
    // A walk button goes down, or up. A move that has begun is finished.
    void startWalking(Face direction);
    void stopWalking();
    // The direction of the walk button that is held; none without one.
    std::optional<Face> direction() const { return mDirection; }
    // The SP for a move of two steps. A single step costs half of it.
    int moveOneStepSp() const;
    // Whether the player could take a step from there in the direction that he faces; false before a wall.
    bool findNextPoint(Point from) const;

    // One tick: the first is for the own player in his turn, the second for everybody else.
    void updateSelfLocation();
    void updateOtherLocation();
    // A killed player who is still on his way dies when he arrives, at the latest half a second from now.
    void startDeadFallDown() { mDeadFall.start(); }
    // The player is at his target, or will never get there since he is dead or off the map.
    bool hasSettled() const;

    // Once the own player has moved, each tick of his turn checks whether he still has ground under him.
    void setIsMoved(bool moved) { mHasMoved = moved; }
    // For a new player, whose fight begins with the lesson of walking, steps are free.
    void setIsNewPlayer(bool isNew) { mIsNewPlayer = isNew; }

  private:
    bool hasSpForStep() const;
    bool walksOffEdge() const;
    // The y at which the player would stand at this x; none in a wall.
    std::optional<float> groundNear(Point place) const;
    bool calculateNextPoint();
    void move();
    void breakOffMove();
    // Tells the server where the own player is, and takes the SP for his steps.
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
