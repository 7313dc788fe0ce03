/*
 * Counts up or down while a button is held. Touching a button makes one step immediately and
 * schedules further ones, and letting go or dragging off ends them. Range, programmatic changes
 * and steps all go through setCurrentNum(), which keeps the number within bounds and the label in
 * line with it. Only a step calls the receiver from here.
 */
#include "ui/widgets/ChangeBuyNumber.h"

#include <algorithm>
#include <string>

#include "core/SearchPaths.h"

namespace game {

namespace {

constexpr float kWidth = 200;
constexpr const char* kFolder = "UI/Mall";

}  // namespace

ChangeBuyNumber::ChangeBuyNumber(const CountRange& range)
    : mBackground(add(makeFrom<NineSlice>(kFolder, "bg_ellipse_4.png"), {.at = {0, 0}, .anchor = {0, 0}})),
      mMinus(add(makeFrom<CCButtonEx>(kFolder, "btn_decrease_small_nor.png"), {.anchor = {0, 0.5f}})),
      mPlus(add(makeFrom<CCButtonEx>(kFolder, "btn_add_small_nor.png"), {.anchor = {1, 0.5f}})),
      mLabel(add(make<Label>("", TextStyle{.font = "Helvetica-Bold", .size = 25}))) {
    prepare(mMinus, -1);
    prepare(mPlus, 1);
    setSize({kWidth, mPlus.size().height});
    setRange(range);
}

// The direction is bound to the button's touch, so both buttons share the same counting methods.
void ChangeBuyNumber::prepare(CCButtonEx& button, int direction) {
    button.addTarget(ButtonEvent::touchDown, slot(this, [this, direction] { startCounting(direction); }));
    for (const auto event : {ButtonEvent::touchUpInside, ButtonEvent::touchUpOutside, ButtonEvent::dragOutside}) {
        button.addTarget(event, slot<&ChangeBuyNumber::stopCounting>(this));
    }
}

void ChangeBuyNumber::setRange(const CountRange& range) {
    mRange = range;
    setCurrentNum(mCount);
}

void ChangeBuyNumber::setCurrentNum(int count) {
    // The lower bound is applied last and wins if the bounds cross: a range from 1 to 0 gives 1.
    mCount = std::max(mRange.smallest, std::min(count, mRange.largest));
    mLabel.setText(std::to_string(mCount));
}

void ChangeBuyNumber::startCounting(int direction) {
    mDirection = direction;
    countOn();
    schedule<&ChangeBuyNumber::countOn>(mRange.seconds);
}

void ChangeBuyNumber::countOn() {
    int next = mCount + mDirection * mRange.step;
    if (next < mRange.smallest || next > mRange.largest) {
        // Without wrapping the number stays and nothing is reported, though the timer runs on
        // until the button is released.
        if (!mRange.wraps) return;
        // A wrap starts at the very end of the range and carries no remainder: with 1 to 999 and a
        // step of 5, 998 is followed by 1, not by 4.
        next = mDirection > 0 ? mRange.smallest : mRange.largest;
    }
    setCurrentNum(next);
    report();
}

void ChangeBuyNumber::onResized() {
    const auto [width, height] = size();
    mBackground.setSize(size());
    mMinus.setPosition({2, height / 2});
    mPlus.setPosition({width - 2, height / 2});
    mLabel.setPosition({width / 2, height / 2});
}

}  // namespace game
