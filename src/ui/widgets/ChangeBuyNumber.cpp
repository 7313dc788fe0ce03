#include "ui/widgets/ChangeBuyNumber.h"

#include <string>

#include "core/SearchPaths.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

constexpr float kWidth = 200;
constexpr float kSecondsPerStep = 0.2f;

template <class T>
Ref<T> madeOfMallPicture(const char* file) {
    ResPath images("UI/Common");
    images.pushResourcePath("UI/Mall");
    return make<T>(file);
}

}  // namespace

ChangeBuyNumber::ChangeBuyNumber(int maximum)
    : mBackground(add(madeOfMallPicture<NineSlice>("bg_ellipse_4.png"), {.at = {0, 0}, .anchor = {0, 0}})),
      mMinus(add(madeOfMallPicture<CCButtonEx>("btn_decrease_small_nor.png"), {.anchor = {0.5f, 0.5f}})),
      mPlus(add(madeOfMallPicture<CCButtonEx>("btn_add_small_nor.png"), {.anchor = {0.5f, 0.5f}})),
      mLabel(add(make<Label>("0", TextStyle{.font = "Helvetica-Bold", .size = 25}))),
      mMaximum(maximum) {
    prepare(mMinus, -1);
    prepare(mPlus, 1);
    setSize({kWidth, mPlus.size().height});
}

void ChangeBuyNumber::prepare(CCButtonEx& button, int step) {
    button.setTouchNumber(PopViewManager::shared().getCurrentPriority() - 1);
    button.addTarget(ButtonEvent::touchDown, slot(this, [this, step] { startCounting(step); }));
    for (const auto event : {ButtonEvent::touchUpInside, ButtonEvent::touchUpOutside, ButtonEvent::dragOutside}) {
        button.addTarget(event, slot<&ChangeBuyNumber::stopCounting>(this));
    }
}

void ChangeBuyNumber::startCounting(int step) {
    mStep = step;
    countOn();
    schedule<&ChangeBuyNumber::countOn>(kSecondsPerStep);
}

void ChangeBuyNumber::countOn() {
    const int next = mCount + mStep;
    if (next < 0 || next > mMaximum) return;
    mCount = next;
    mLabel.setText(std::to_string(mCount));
    mOnChange(mCount);
}

void ChangeBuyNumber::onResized() {
    const auto [width, height] = size();
    mBackground.setSize(size());
    mMinus.setPosition({mMinus.size().width / 2 + 2, height / 2});
    mPlus.setPosition({width - mPlus.size().width / 2 - 2, height / 2});
    mLabel.setPosition({width / 2, height / 2});
}

}  // namespace game
