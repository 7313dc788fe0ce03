/*
 * Plays one guide step as a chain of stages. With a figure it runs from spriteFly() through
 * spriteTalk() to spriteWait(), and a tap starts fadeFigure(), which ends in showArrow(); other
 * steps begin at showArrow(). mSpeech tells the stages apart: while it is set every touch on the
 * visible layer is kept, and once it is null touchBegan() decides by the highlight.
 */
#include "session/guide/GuideLayer.h"

#include <utility>

#include "core/Log.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "ui/animation/AnimationView.h"

namespace game {

namespace {

constexpr const char *kGuideFolder = "UI/NewPlayerLead", *kGuideSheet = "GuideSpriteActor";
enum FigureAnimation { kFigureFlies, kFigureTalks, kFigureWaits };
// One value is used per call of fadeFigure(), and the call after the last one shows the arrow.
constexpr int kFadeOpacities[] = {255, 170, 85};
constexpr float kGuidePatience = 4;

Ref<AnimationView> guideAnimation(std::string_view sheet, int animation) {
    return make<AnimationView>(loadSheet(kGuideFolder, sheet), animation, Play::looping);
}

}  // namespace

GuideLayer::GuideLayer(const GuideStep& step) : mStep(step) {
    takeTouches(kTouchNumber);
    step.fliesIn ? spriteFly() : showArrow();
}

void GuideLayer::spriteFly() {
    const GuidePosition& position = mStep.position;
    mSpeech = &add(make<ColorLayer>(kBlack, 76));
    mFigure = &mSpeech->add(guideAnimation(kGuideSheet, kFigureFlies), {.at = position.figureFrom});
    if (position.isFlipX()) mFigure->Node::setScale(-1, 1);
    mFigure->run(sequence({moveTo(position.figureTo, 0.5f), call(slot<&GuideLayer::spriteTalk>(this)), wait(1),
                           call(slot<&GuideLayer::spriteWait>(this))}));
}

void GuideLayer::spriteTalk() {
    mFigure->setAnimation(kFigureTalks);
    const auto line = make<Label>(text(mStep.textKey), TextStyle{.size = 22, .color = kBlack, .box = {370, 0}});
    auto& frame = mSpeech->add(makeFrom<Sprite>(kGuideFolder, "guide_tips_kuang.png"), {.at = mStep.textAt});
    frame.setFlipped(mStep.position.isFlipX(), false);
    // The frame grows with the text: a text 60 high gets a frame 210 high.
    frame.scaleTo({frame.size().width, line->size().height + 150});
    mSpeech->add(line, {.at = mStep.textAt});
}

void GuideLayer::spriteWait() {
    // After a tap the figure is already fading and keeps the animation it has.
    if (!isScheduled<&GuideLayer::fadeFigure>()) mFigure->setAnimation(kFigureWaits);
}

// True keeps the touch from the scene; false lets it through.
bool GuideLayer::touchBegan(const Touch& touch) {
    if (!isVisible()) return false;
    if (mSpeech) return true;
    if (mStep.position.highlight.contains(touch.now)) {
        // The exchange starts the wait at the first touch inside the highlight only, so tapping
        // again doesn't prolong it.
        if (mStep.mayBeLeft && !std::exchange(mIsFollowed, true))
            scheduleOnce<&GuideLayer::becomeOverdue>(kGuidePatience);
        return false;
    }
    if (!mIsOverdue) return true;
    // GuideManage answers by removing this layer, so no member may be used after the call.
    onLeft();
    return false;
}

void GuideLayer::touchEnded(const Touch&) {
    gameLog.debug("maskClicked");
    // Further taps during the fade don't start it again, and without a speech there is nothing to
    // fade.
    if (mSpeech && !isScheduled<&GuideLayer::fadeFigure>()) schedule<&GuideLayer::fadeFigure>(0.1f);
}

void GuideLayer::fadeFigure() {
    if (mFadeSteps < std::ssize(kFadeOpacities)) return mFigure->setOpacity(kFadeOpacities[mFadeSteps++]);
    unschedule<&GuideLayer::fadeFigure>();
    showArrow();
}

void GuideLayer::showArrow() {
    const GuidePosition& position = mStep.position;
    // The arrow is made before the figure goes: both use the same sheet, which would otherwise be loaded again.
    add(guideAnimation(kGuideSheet, position.arrowAnimation), {.at = position.arrowAt})
        .setRotation(static_cast<float>(position.arrowRotation));
    if (!mStep.extraAnimation.empty()) add(guideAnimation(mStep.extraAnimation, 0), {.at = {440, 570}});
    // The figure is a child of the speech and goes with it, so both pointers are cleared. A null
    // mSpeech also switches touchBegan() to the highlight.
    mFigure = nullptr;
    if (Node* speech = std::exchange(mSpeech, nullptr)) speech->remove();
}

}  // namespace game
