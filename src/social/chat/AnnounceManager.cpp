/*
 * Runs chat records one after another from right to left through a clipped band. showMessage
 * queues a record, and showNextLine takes it out as soon as no other line is running. A timer then
 * calls scrollMessage, which at the end of a pass either starts the same line again or goes on to
 * the next record. mLine and mPassesLeft carry the state between those calls. The timer is started
 * both by a new record and by entering a scene, whichever completes what startSchedule asks for.
 */
#include "social/chat/AnnounceManager.h"

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "social/chat/SentenceContainer.h"
#include "ui/text/CCLabelShadowEx.h"

namespace game {

AnnounceManager::AnnounceManager() {
    constexpr Size kWindow = Stage::size(), kBand{kWindow.width - 180, 38};
    mBand = &add(make<ColorLayer>(kBlack, 102, kBand), {.at = {180, kWindow.height - 120}});
    mBand->setClip(Rect({}, kBand));
    mIcon = &add(make<Sprite>(), {.at = {180, kWindow.height - 99}});
    setVisible(false);
}

void AnnounceManager::releaseAnnounceManager() {
    if (AnnounceManager* banner = existing()) banner->remove();
    release();
}

void AnnounceManager::display() {
    Scene* scene = Stage::shared().scene();
    if (scene && parent() != scene) scene->add(Ref(this), {.order = 100});
}

void AnnounceManager::showMessage(const Ref<ChatRecordItem>& record) {
    if (mWaiting.size() == kMostWaiting) mWaiting.pop_front();
    mWaiting.push_back(record);
    if (!mLine) showNextLine();
    startSchedule();
}

// The lines stand still while the banner is on no scene, as during the login.
void AnnounceManager::startSchedule() {
    if (!mLine || !isOnStage() || isScheduled<&AnnounceManager::scrollMessage>()) return;
    schedule<&AnnounceManager::scrollMessage>(0.08f);
}

void AnnounceManager::showNextLine() {
    mBand->removeChildren();
    mLine = nullptr;
    setVisible(!mWaiting.empty());
    if (mWaiting.empty()) return unschedule<&AnnounceManager::scrollMessage>();

    const ChatRecordItem& record = *mWaiting.front();
    const bool isWorld = record.type == EChatRecordType::world, isHorn = record.type == EChatRecordType::horn;
    // A switch of 0 or less still gives a horn or world line one pass.
    mPassesLeft = isWorld || isHorn ? std::max(1, toInt(ServerSwitches::getValueByKey("BIG_HORN_ROLL_COUNT"))) : 1;
    const ResPath images("UI/Icon");
    mIcon->show(isWorld ? "laba_2.png" : isHorn ? "laba_4.png" : "laba_3.png");
    mLine = &mBand->add(imagesCharactersArrange(record), {.anchor = {0, 0.5f}});
    outlineTexts(*mLine, kBlack);
    // The record is a reference to what the front of the queue holds, so it leaves the queue only
    // after its last use.
    mWaiting.pop_front();
    beginPass();
}

void AnnounceManager::beginPass() {
    // A pass is counted when it begins: with three passes the count goes 2, 1, 0, and at 0 the
    // next line follows.
    --mPassesLeft;
    mLine->setPosition({mBand->size().width - 5, mBand->size().height / 2});
}

void AnnounceManager::scrollMessage() {
    constexpr float kStep = 7, kBehindIcon = 20;
    mLine->setPosition(mLine->position() - Point{kStep, 0});
    if (mLine->boundingBox().right() >= kBehindIcon) return;
    mPassesLeft > 0 ? beginPass() : showNextLine();
}

}  // namespace game
