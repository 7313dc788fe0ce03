/*
 * Counts ticks to step through an animation and paints the pieces of the present step. Whatever
 * changes the picture clears mIsComposed; the next paint composes mPieces anew, and later paints
 * reuse them. A picture set by showFrame() is painted in place of the steps, which go on counting
 * behind it.
 */
#include "ui/animation/Actor.h"

#include <algorithm>

#include "engine/base/Clock.h"

namespace game {

namespace {

constexpr std::int64_t kTick = 50'000;  // microseconds

}  // namespace

Actor::Actor(Ref<Asprite> sheet, int animation, Play play) : mPlay(play) {
    show(std::move(sheet), animation);
}

void Actor::show(Ref<Asprite> sheet, int animation) {
    mSheet = std::move(sheet);
    mIsComposed = false;
    setAnimation(animation);
}

void Actor::setAnimation(int animation) {
    if (animation < 0) return;
    mAnimation = animation;
    mFrame = -1;
    mTicks = 0;
    mStepBegan = Clock::microseconds();
    resetAnimation();
}

void Actor::resetAnimation() {
    mStep = 0;
    mIsComposed = false;
}

void Actor::showFrame(int frame) {
    mFrame = frame;
    mIsComposed = false;
}

void Actor::updateAnimation() {
    const std::int64_t now = Clock::microseconds();
    // mStepBegan moves on only when a step ends, so once a step is 50 ms old each further call is
    // a tick, however soon it comes.
    if (now - mStepBegan >= kTick && updateAnimationByFrame()) mStepBegan = now;
}

bool Actor::updateAnimationByFrame() {
    const int duration = mSheet->duration(mAnimation, mStep);
    // The sheet also gives 0 past the last step, so an animation that plays once stops with mStep
    // at the step count.
    if (duration == 0 || ++mTicks < duration) return false;
    mTicks = 0;
    ++mStep;
    if (mPlay == Play::looping && isAnimEnd()) mStep = 0;
    mIsComposed = false;
    return true;
}

bool Actor::canNeverEnd() const {
    return !isAnimEnd() && (mPlay == Play::looping || mSheet->duration(mAnimation, mStep) == 0);
}

int Actor::shownStep() const {
    // After the end of 4 steps mStep is 4 and this gives 3. Without steps it gives -1, for which
    // the sheet composes nothing.
    return std::min(mStep, mSheet->stepCount(mAnimation) - 1);
}

void Actor::setPose(const ActorPose& pose) {
    if (pose == mPose) return;
    mPose = pose;
    mIsComposed = false;
}

void Actor::paintSelf(Canvas& canvas, const DrawState& at) {
    if (!mIsComposed) {
        mIsComposed = true;
        if (mFrame >= 0) {
            mSheet->composeFrame(mFrame, mPose, mPieces);
        } else {
            mSheet->composeStep(mAnimation, shownStep(), mPose, mPieces);
        }
    }
    for (const auto& piece : mPieces) {
        canvas.drawTexture(mSheet->texture(), piece.part, piece.part.size(), {at.transform * piece.place, at.tint});
    }
}

}  // namespace game
