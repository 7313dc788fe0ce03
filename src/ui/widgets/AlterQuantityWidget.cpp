/*
 * Gives the base counter its own bounds, size and label, and reports far more often than the base
 * does. Where the base calls the receiver only for steps, this one also does so at the end of the
 * constructor and after new bounds, so the receiver needs no separate first value.
 */
#include "ui/widgets/AlterQuantityWidget.h"

#include "engine/scene/Label.h"
#include "ui/buttons/CCButtonEx.h"

namespace game {

AlterQuantityWidget::AlterQuantityWidget(Callback<int> onQuantityChanged)
    : ChangeBuyNumber(CountRange{.smallest = 1, .largest = 999, .wraps = true, .seconds = 0.1f}) {
    setSize({242, 50});
    for (const auto& [button, x] : {std::pair{&mMinus, 0.0f}, std::pair{&mPlus, 192.0f}}) {
        button->setAnchor({0, 0});
        button->setPosition({x, 0});
        button->addTarget(ButtonEvent::dragOutside, nullptr);  // counts on until the finger is lifted
    }
    mLabel.setFont("Arial", 22);
    mLabel.setPosition({120, 25});

    // The receiver has to be stored before report(), which hands it the 999 set in between.
    onNumberChanged(std::move(onQuantityChanged));
    setCurrentNum(range().largest);
    report();
}

void AlterQuantityWidget::setMax(int max) {
    setBounds(range().smallest, max);
}

void AlterQuantityWidget::setMin(int min) {
    setBounds(min, range().largest);
}

void AlterQuantityWidget::setBounds(int min, int max) {
    CountRange bounded = range();
    bounded.smallest = min;
    bounded.largest = max;
    // setRange() first brings the number into the new bounds, so report() passes on the corrected
    // one: with 999 shown, setMax(20) reports 20.
    setRange(bounded);
    report();
}

}  // namespace game
