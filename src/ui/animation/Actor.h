#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Node.h"
#include "ui/animation/Asprite.h"

namespace game {

enum class Play { once, looping };

// Shows one animation of a sheet, drawn around the node's position. The animation does not run by itself: the actor's
// owner calls updateAnimation(), or lets the scheduler do it.
//   mForge = &add(make<Actor>(loadSheet("gfx/Actor", "hall_forge"), 0, Play::looping), {.at = {1282, 563}});
//   mForge->schedule<&Actor::updateAnimation>();
class Actor : public Node {
  public:
    explicit Actor(Ref<Asprite> sheet, int animation = 0, Play play = Play::once);

    // Changes to another sheet and starts one of its animations.
    void show(Ref<Asprite> sheet, int animation);
    // Starts the animation, even when it is the present one; -1 changes nothing.
    void setAnimation(int animation);
    int animation() const { return mAnimation; }
    const Asprite& sheet() const { return *mSheet; }
    void setPlay(Play play) { mPlay = play; }
    // Goes back to the first step of the animation.
    void resetAnimation();
    // Shows one picture of the sheet in place of the animation, until setAnimation() is called.
    void showFrame(int frame);

    // A call counts as a tick when the present step began at least 50 ms ago. The sheet says how many ticks a step
    // lasts.
    void updateAnimation();
    // Here every call counts as a tick. Returns whether a step has ended.
    bool updateAnimationByFrame();
    // Also true when the sheet has no such animation, so that nobody waits for a missing one.
    bool isAnimEnd() const { return mStep >= mSheet->stepCount(mAnimation); }
    // True when the animation loops, or has come to a step that lasts for ever.
    bool canNeverEnd() const;
    // True when nobody needs to wait: the animation has ended or never will.
    bool isAnimOver() const { return isAnimEnd() || canNeverEnd(); }
    // After the last step this is the number of steps, and the last picture stays.
    int step() const { return mStep; }
    int frameWidth() const { return mSheet->frameWidth(mAnimation, shownStep()); }

    const ActorPose& pose() const { return mPose; }
    void setPose(const ActorPose& pose);
    void setPoseAngle(float degrees) { changePose(&ActorPose::angle, degrees); }
    void setPoseScale(float scale) { changePose(&ActorPose::scale, scale); }
    void setMirrored(bool mirrored) { changePose(&ActorPose::mirrored, mirrored); }
    // Use the pose's anchor, angle and scale. To change the node as a whole, say so: actor.Node::setScale(2).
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
