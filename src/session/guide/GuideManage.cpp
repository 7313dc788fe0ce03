#include "session/guide/GuideManage.h"

#include <algorithm>
#include <string>
#include <utility>

#include "actors/players/PlayerManage.h"
#include "core/Log.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Notifications.h"
#include "engine/scene/Stage.h"
#include "session/CommonManage.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewBase.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

constexpr int kLastGuidedLevel = 10;

bool canBeTouched(const Rect& area) {
    const Rect seen = area.intersection({{}, Stage::size()});
    return seen.width > 0 && seen.height > 0;
}

// Hints and loading popups don't count, since they go by themselves, nor do alerts, to which the guide gives way.
bool isMenuBarCovered() {
    return std::ranges::any_of(PopViewManager::shared().shownPopups(), [](const auto& shown) {
        const PopViewBase* popup = shown.get();
        return !dynamic_cast<const AlertView*>(popup) && !dynamic_cast<const PopHintBaseView*>(popup) &&
               !dynamic_cast<const LoadingPopView*>(popup);
    });
}

}  // namespace

GuideManage::GuideManage() {
    observe<&GuideManage::giveWayToAlerts>(PopViewEvent::kPosted);
    observe<&GuideManage::endWhenOutgrown>(CommonManage::kQueue);
}

bool GuideManage::isGUide() const {
    return !mFinished && ownPlayer().level <= kLastGuidedLevel;
}

bool GuideManage::needShowTaskArrow() const {
    return !isGUide() && ownPlayer().level < toInt(ServerSwitches::getValueByKey("showTaskLeadMaxLevel"));
}

// ---- the sequences

void GuideManage::setTaskStatus(int sequence) {
    mSequence = sequence;
    mStep = 0;
    mInterruption.reset();
    hideArrow();
}

void GuideManage::getNextGuideLayer() {
    resumeInLateScene();
    if (const GuideStep* step = findGuideStep(mSequence, mStep)) {
        setGuideLayer(*step);
        sendTaskStatus();
    } else if (mSequence == kNoSequence && isGUide() && !isMenuBarCovered()) {
        showSingle(SingleStep::hallRestart);
        gameLog.debug("*******restart gamehall opentask********");
    }
    ++mStep;
}

void GuideManage::sendTaskStatus() const {
    SendablePack(3013, 3001).writeShort(mSequence).writeShort(mStep).send();
    gameLog.debug("********task index is {},step is {}***********", mSequence, mStep);
}

void GuideManage::backToGuideLayerByStep(int steps) {
    mStep = std::max(0, mStep - steps);
    getNextGuideLayer();
}

void GuideManage::setGuideLayerByPosition(const Rect& highlight) {
    if (const GuideStep* step = findGuideStep(mSequence, mStep)) setGuideLayer(step->pointingAt(highlight));
    ++mStep;
}

// The player has followed a step in vain: the server has refused, or the item isn't there. The later steps would point
// into a window that he is about to close. The guide leads him on when he opens his tasks.
void GuideManage::giveUpSequence() {
    const bool awaitsScene = mOverlay && mOverlay->getGuideLayerData().asksForScene;
    const Interruption here{mSequence, mStep, SceneSwitchSetManage::shared().currentScene()};
    setTaskStatus(kNoSequence);
    if (awaitsScene) mInterruption = here;
}

// The scene that the player no longer waited for has come after all, so the sequence goes on in it. In the hall it
// doesn't: there the player begins it anew from his tasks, which he can't do anywhere else.
void GuideManage::resumeInLateScene() {
    const auto left = std::exchange(mInterruption, std::nullopt);
    const int scene = SceneSwitchSetManage::shared().currentScene();
    if (!left || scene == left->scene || scene == kHallScene) return;
    mSequence = left->sequence;
    mStep = left->step;
}

// ---- steps in between

void GuideManage::showSingle(SingleStep which) {
    setGuideLayer(singleGuideStep(which, ownPlayer().level));
}

void GuideManage::setLevelUpGuideLayer() {
    // A step that has gone with its scene would point at nothing in this one.
    if (!mOverlay || !mOverlay->isOnStage()) {
        mBeforeLevelUp.reset();
    } else if (mOverlay != mLevelUpOverlay.get()) {  // two levels in a row lead back to the same step
        mBeforeLevelUp = mOverlay->getGuideLayerData();
    }
    showSingle(SingleStep::levelUp);
    mLevelUpOverlay = mOverlay;
}

void GuideManage::setLastLevelUpGuideLayer() {
    // The guide may have ended meanwhile, and then no screen would go on from that step.
    const auto before = std::exchange(mBeforeLevelUp, std::nullopt);
    if (before && isGUide()) return setGuideLayer(*before);
    if (mOverlay == mLevelUpOverlay.get()) hideArrow();
}

// ---- the overlay

void GuideManage::setGuideLayer(const GuideStep& step) {
    Scene* scene = Stage::shared().scene();
    if (!scene || !canBeTouched(step.position.highlight)) return hideArrow();
    const auto overlay = make<GuideLayer>(step);  // while the old layer keeps the shared sheet loaded
    hideArrow();
    mOverlay = overlay;
    overlay->onLeft = slot<&GuideManage::giveUpSequence>(this);
    scene->add(overlay, {.order = GuideLayer::kOrder});
    giveWayToAlerts(nullptr);
}

void GuideManage::hideArrow() {
    if (const auto overlay = std::exchange(mOverlay, nullptr)) overlay->remove();
}

// Hides the step while an alert is open, whichever came first: the player must be able to answer the alert.
void GuideManage::giveWayToAlerts(Object* popupEvent) {
    if (!mOverlay) return;
    const auto* event = unbox<PopViewEvent>(popupEvent);
    const PopViewBase* leaving = event && !event->shown ? event->popup.get() : nullptr;
    mOverlay->setVisible(std::ranges::none_of(PopViewManager::shared().shownPopups(), [&](const auto& popup) {
        return popup != leaving && dynamic_cast<AlertView*>(popup.get());
    }));
}

// ---- the end

void GuideManage::setFinishGuideLayer() {
    if (ownPlayer().level == kLastGuidedLevel) end();
}

// Beyond the last level no screen goes on to the next step, so the one on show would stay for ever.
void GuideManage::endWhenOutgrown() {
    if (mOverlay && !isGUide()) end();
}

void GuideManage::end() {
    mFinished = true;
    hideArrow();
    post(kStateUpdated, box(std::string(kGuideEnd)));
}

}  // namespace game
