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
    // A popup that was not top gives back a step that it never took, one that was shown again took two. The numbers
    // start anew when they would go above the first, and when no popup is left.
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
    // The answer of one may have led to another scene, whose popups stay.
    while (!mShown.empty() && Stage::shared().scene() == scene.get()) {
        const Ref<PopViewBase> oldest = mShown.front();
        oldest->dismiss();
        // One that is being dismissed further up takes itself off when its turn comes again.
        std::erase(mShown, oldest);
    }
}

int PopViewManager::getHighestPriority() {
    mCurrentPriority = mNextPriority;
    mNextPriority -= kPriorityStep;
    if (mCurrentPriority < kFirstPriority) {
        // When earlier popups have closed before later ones, the number alone would leave the new one behind these.
        for (const auto& open : mShown) {
            mCurrentPriority = std::min(mCurrentPriority, open->touchNumber() - kPriorityStep);
        }
    }
    return mCurrentPriority;
}

}  // namespace game
