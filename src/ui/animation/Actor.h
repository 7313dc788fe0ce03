#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Node.h"
#include "ui/animation/Asprite.h"

namespace game {

enum class Play { once, looping };

// Shows one animation of a sheet; its position is the point that the animation is drawn about. It has no time of its
// own: its owner calls updateAnimation(), or lets the scheduler do it.
//   mForge = &add(make<Actor>(loadSheet("gfx/Actor", "hall_forge"), 0, Play::looping), {.at = {1282, 563}});
//   mForge->schedule<&Actor::updateAnimation>();
class Actor : public Node {
  public:
    explicit Actor(Ref<Asprite> sheet, int animation = 0, Play play = Play::once);

    // Another sheet, from the start of one of its animations.
    void show(Ref<Asprite> sheet, int animation);
    // From its start; -1 changes nothing.
    void setAnimation(int animation);
    int animation() const { return mAnimation; }
    const Asprite& sheet() const { return *mSheet; }
    void setPlay(Play play) { mPlay = play; }
    // Back to its first step.
    void resetAnimation();
    // One picture of the sheet, outside any animation.
    void showFrame(int frame);

    // A tick is a call made 50 ms or more after the present step began; each step lasts the ticks that the sheet says.
    void updateAnimation();
    // One tick, whatever the time. Returns whether a step has ended.
    bool updateAnimationByFrame();
    // Also when there is no such animation, so that nobody waits for a missing one.
    bool isAnimEnd() const { return mStep >= mSheet->stepCount(mAnimation); }
    // It loops, or has come to a step that lasts for ever.
    bool canNeverEnd() const;
    // There is nothing to wait for.
    bool isAnimOver() const { return isAnimEnd() || canNeverEnd(); }
    // The number of steps once the animation has ended; its last picture stays.
    int step() const { return mStep; }
    int frameWidth() const { return mSheet->frameWidth(mAnimation, shownStep()); }

    const ActorPose& pose() const { return mPose; }
    void setPose(const ActorPose& pose);
    void setPoseAngle(float degrees) { changePose(&ActorPose::angle, degrees); }
    void setPoseScale(float scale) { changePose(&ActorPose::scale, scale); }
    void setMirrored(bool mirrored) { changePose(&ActorPose::mirrored, mirrored); }
    // The pose's are usually meant. To stretch or turn the node as a whole, say so: actor.Node::setScale(2).
    void setAnchor(Point) = delete;
    void setRotation(float) = delete;
    void setScale(float) = delete;

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    template <class T>
    void changePose(T ActorPose::*value, T to) {
        ActorPose changed = mPose;
        changed.*value = to;
        setPose(changed);
    }
    int shownStep() const;

    Ref<Asprite> mSheet;
    int mAnimation = -1, mFrame = -1;
    Play mPlay;
    int mStep = 0, mTicks = 0;
    std::int64_t mStepBegan = 0;  // in microseconds
    ActorPose mPose;
    std::vector<PlacedPiece> mPieces;
    bool mIsComposed = false;
};

}  // namespace game
