/*
 * Plays one opening as a chain of phases: spin() starts the spinning, update() moves on to the
 * burst and the prize, then stops and calls onEnd. The phase changes only in enter(), which also
 * resets the timers and shows the nodes that belong to the new phase. The prize can be set from
 * outside while the wheel moves and is read when its phase begins.
 */
#include "bag/boxes/PrizeWheel.h"

#include <algorithm>

#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "engine/base/Clock.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "items/views/GoodsView.h"
#include "ui/animation/Actor.h"

namespace game {

namespace {

constexpr Point kWheelCentre{230, 385};
constexpr float kSpinSeconds = 3.75f, kPrizeSeconds = 1, kWheelStepSeconds = 0.1f;
constexpr int kSpinAnimation = 0, kBurstAnimation = 1;

}  // namespace

PrizeWheel::PrizeWheel(std::string_view picture, std::string_view sheet, std::vector<Ref<const Prop>> candidates)
    : mCandidates(std::move(candidates)) {
    const ResPath images("UI/Pack", "UI/Role");
    mPicture = &add(make<Sprite>(picture), {.at = kWheelCentre});
    mAnimation = &add(make<Actor>(loadSheet("gfx/Ui", sheet)), {.at = kWheelCentre});
    mPrizePlace = &add(make<Node>(), {.at = kWheelCentre});
    mProgress = &add(make<NineSlice>("bg_experience_item.png"), {.at = {27, 176}, .anchor = {0, 0.5f}});
    mName = &add(make<Label>(), {.at = {230, 240}});
    enter(Phase::idle);
}

void PrizeWheel::spin() {
    mPrize = nullptr;
    enter(Phase::spinning);
    // enter() has made the bar visible with its last width; at time 0 this hides it again.
    showProgress();
    schedule<&PrizeWheel::update>();
}

void PrizeWheel::stop() {
    enter(Phase::idle);
    unschedule<&PrizeWheel::update>();
}

void PrizeWheel::enter(Phase phase) {
    mPhase = phase;
    mPhaseTime = mStepTime = 0;
    const bool spins = phase == Phase::spinning, moves = spins || phase == Phase::bursting;
    mPicture->setVisible(phase == Phase::idle);
    mProgress->setVisible(moves);
    mAnimation->setVisible(moves);
    mAnimation->setPlay(spins ? Play::looping : Play::once);
    mAnimation->setAnimation(spins ? kSpinAnimation : kBurstAnimation);

    const Prop* prize = phase == Phase::showingPrize ? mPrize.get() : nullptr;
    showName(prize);
    mPrizePlace->removeChildren();
    if (prize) mPrizePlace->add(make<GoodsView>(prize)).setShowBackground(true);
}

void PrizeWheel::update(float seconds) {
    mPhaseTime += seconds;
    mStepTime += seconds;
    // One step per update at most: after a pause of 0.25 seconds, 0.15 stay in mStepTime and the
    // next update steps again.
    if (mStepTime >= kWheelStepSeconds) step();
    if (mPhase == Phase::spinning) {
        showProgress();
        if (mPhaseTime >= kSpinSeconds) enter(Phase::bursting);
    } else if (mPhase == Phase::bursting) {
        if (mAnimation->isAnimOver()) enter(Phase::showingPrize);
    } else if (mPhaseTime >= kPrizeSeconds) {
        // stop() comes first because onEnd may call spin() again, which a later stop() would
        // cancel.
        stop();
        onEnd();
    }
}

void PrizeWheel::step() {
    mStepTime -= kWheelStepSeconds;
    mAnimation->updateAnimationByFrame();
    if (mPhase != Phase::spinning || mCandidates.empty()) return;
    showName(mCandidates[static_cast<std::size_t>(randomBetween(0, static_cast<int>(mCandidates.size()) - 1))].get());
}

void PrizeWheel::showProgress() {
    constexpr float kWidest = 405, kNarrowest = 16;  // a narrower bar would squeeze its round ends
    // Half of the time, 1.875 seconds, gives 202.5. After 0.1 seconds the width is 10.8, so the
    // bar keeps its size of 16 and is scaled by 0.675 instead.
    const float width = std::min(mPhaseTime, kSpinSeconds) * kWidest / kSpinSeconds;
    mProgress->setVisible(width > 0);
    mProgress->setSize({std::max(width, kNarrowest), 13});
    mProgress->setScale(std::min(width / kNarrowest, 1.0f), 1.92f);
}

void PrizeWheel::showName(const Prop* item) {
    mName->setText(item ? item->name() : "");
    if (item) mName->setColor(Utils::goodsLevelToColor(item->getColor()));
}

}  // namespace game
