#include "ui/popups/PopViewManager.h"

#include <algorithm>

#include "core/Log.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Stage.h"

namespace game {

namespace {

constexpr int kPriorityStep = 10;

}  // namespace

bool PopViewManager::addPopView(const Ref<PopViewBase>& popup) {
    Scene* scene = Stage::shared().scene();
    if (!scene) return false;
    TouchDispatcher::shared().screenChanged();
    mShown.push_back(popup);
    scene->add(popup, {.at = Point{}});
    return true;
}

void PopViewManager::dismissPopView(const Ref<PopViewBase>& popup) {
    TouchDispatcher::shared().screenChanged();
    popup->remove();
    std::erase(mShown, popup);
    // Each dismissal gives back one step, although a popup that is not top took none and one that was shown again took
    // two. So the numbers start anew when they would go above the first one, and when no popup is left.
    mNextPriority += kPriorityStep;
    mCurrentPriority += kPriorityStep;
    if (mNextPriority >= kFirstPriority || mShown.empty()) {
        mNextPriority = kFirstPriority;
        mCurrentPriority = kNoPriority;
    }
    gameLog.debug("Dismiss pop view. ({}, {})", mCurrentPriority, mNextPriority);
}

void PopViewManager::dismissAllPopView() {
    const Ref<Scene> scene = Stage::shared().scene();
    // A popup's answer may change the scene: the popups of the new scene stay.
    while (!mShown.empty() && Stage::shared().scene() == scene.get()) {
        const Ref<PopViewBase> oldest = mShown.front();
        oldest->dismiss();
        // A popup that is just being dismissed, and whose callback has led here, ignores a second dismiss(). Without
        // this line the loop would never end.
        std::erase(mShown, oldest);
    }
}

int PopViewManager::getHighestPriority() {
    mCurrentPriority = mNextPriority;
    mNextPriority -= kPriorityStep;
    if (mCurrentPriority < kFirstPriority) {
        // When an earlier popup has closed before a later one, the next number may not be low enough: the new popup has
        // to come before all open ones.
        for (const auto& open : mShown) {
            mCurrentPriority = std::min(mCurrentPriority, open->touchNumber() - kPriorityStep);
        }
    }
    return mCurrentPriority;
}

}  // namespace game
