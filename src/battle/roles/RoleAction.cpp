/*
 * Runs a fighter's actions one step per tick. The controller's run() takes the foremost action
 * that isn't waiting and calls perform(), which starts it once and on later ticks serves its
 * pauses and updates it. An action that has called end() is removed by a later run(), which then
 * tells it so.
 */
#include "battle/roles/RoleAction.h"

#include <algorithm>

#include "actors/looks/PetSprite.h"

namespace game {

RoleAction::RoleAction() {
    // mActor is a bare pointer and must not outlive the pet.
    observe<&RoleAction::forgetActor>(PetSprite::kDismissed);
}

void RoleAction::waitForBulletEnd() {
    mIsWaiting = true;
    observe<&RoleAction::stopWaiting>(kBulletEnd);
}

void RoleAction::perform(Role& role) {
    if (std::exchange(mHasStarted, true)) {
        handlePauseEvent();
        // The callback of a pause may have ended the action.
        if (!mHasEnded) updateAction(role);
    } else {
        startAction(role);
    }
    if (!mHasEnded && mActor && mActor->isCurrentAnimationEnd(mIdentity)) mAnimationEnded();
}

void RoleAction::registerActorCallBack(const ActorCallBackProtocol& actor, std::string_view identity,
                                       Callback<> ended) {
    mActor = &actor;
    mIdentity = identity;
    mAnimationEnded = std::move(ended);
}

void RoleAction::forgetActor(Object* actor) {
    if (dynamic_cast<const ActorCallBackProtocol*>(actor) == mActor) mActor = nullptr;
}

void RoleAction::appendPauseEvent(int milliseconds, Callback<> over) {
    mPauses.push_back({milliseconds, std::move(over)});
    mPauses.back().time.start();
}

void RoleAction::handlePauseEvent() {
    // Only the front pause is looked at: one of 100 ms behind one of 500 ms ends a step after it.
    if (mPauses.empty() || !mPauses.front().time.hasReached(mPauses.front().milliseconds)) return;
    // Taken out first, since the callback may append a pause and so move the vector's elements.
    const Callback<> over = std::move(mPauses.front().over);
    mPauses.erase(mPauses.begin());
    over();
}

void RoleActionController::appendAction(Ref<RoleAction> action) {
    if (action) mActions.insert(mActions.begin(), std::move(action));
}

RoleAction* RoleActionController::getFirstRunningAction() const {
    const auto found = std::ranges::find_if(mActions, [](const auto& action) { return !action->isWaiting(); });
    return found == mActions.end() ? nullptr : found->get();
}

bool RoleActionController::holdsPlayback() const {
    return std::ranges::any_of(mActions, [](const auto& action) { return action->holdsPlayback(); });
}

void RoleActionController::run() {
    // This reference keeps the action alive after it is erased below.
    const Ref<RoleAction> action = getFirstRunningAction();
    if (!action) return;
    if (!action->hasEnded()) return action->perform(mRole);
    std::erase(mActions, action);
    action->onActionEndCallback(mRole);
}

}  // namespace game
