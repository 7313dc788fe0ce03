/*
 * Lines up toggle buttons and switches them together, with index 1 as the state that is on. Taps
 * and setSelect() use the same loop, but only a tap calls the receiver.
 */
#include "ui/buttons/MutexButtonGroup.h"

namespace game {

MutexButtonGroup::MutexButtonGroup(Callback<int> onClick, MutexButtonGroupTypeEnum type, int touchNumber)
    : Menu(touchNumber), mOnClick(std::move(onClick)), mType(type) {}

ToggleItem& MutexButtonGroup::appendButton(const Look& off, const Look& on, int tag, const Look& disabled) {
    const bool isRow = mType == MutexButtonGroupTypeEnum::row;
    Point at;
    if (!children().empty()) {
        const Node& last = *children().back();
        // Each button touches the one before: after two buttons 80 wide, the third in a row stands
        // at x = 160. A column goes down from y = 0, and its anchor lines up the right edges.
        at = isRow ? Point{last.position().x + last.size().width, 0} : Point{0, last.position().y - last.size().height};
    }
    const Point anchor = isRow ? Point{0, 0} : Point{1, 1};
    auto& button = addToggle({{off, {}, disabled}, {on, {}, disabled}}, {.at = at, .anchor = anchor, .tag = tag},
                             slot<&MutexButtonGroup::onButtonClick>(this));
    if (children().size() == 1) button.setIndex(1);
    return button;
}

void MutexButtonGroup::setSelect(int tag) {
    for (const auto& child : children()) {
        // Every button is set, so a tag that no button has turns all of them off.
        if (auto* button = dynamic_cast<ToggleItem*>(child.get())) button->setIndex(button->tag() == tag ? 1 : 0);
    }
}

void MutexButtonGroup::setButtonEnabled(int tag, bool enabled) {
    if (auto* button = childWithTag<ToggleItem>(tag)) button->setEnabled(enabled);
}

void MutexButtonGroup::onButtonClick(ToggleItem& button) {
    // Sets the states whatever the tap did to the button's own index, so the one that was on stays
    // on.
    setSelect(button.tag());
    mOnClick(button.tag());
}

}  // namespace game
