/*
 * Stacks image buttons in one column on a box that grows with them: each registration adds a
 * button to the inner menu and lays out the whole column again. The buttons report their tags
 * through onItemClick, while the node itself takes the touches beside them.
 */
#include "ui/buttons/ImageItemsMenu.h"

#include <algorithm>

#include "core/SearchPaths.h"

namespace game {

namespace {

Ref<NineSlice> imageMenuBackground() {
    ResPath images("UI/Common");
    return make<NineSlice>("bg_ellipse_9.png");
}

}  // namespace

ImageItemsMenu::ImageItemsMenu(int touchNumber)
    : mBackground(add(imageMenuBackground(), {.anchor = {0, 0}})), mMenu(add(make<Menu>(touchNumber - 1))) {
    takeTouches(touchNumber);
    layOut();
}

void ImageItemsMenu::registerMenuItem(int tag, const Looks& looks) {
    mMenu.addItem(looks, {.anchor = {0, 0}, .tag = tag}, slot<&ImageItemsMenu::choose>(this));
    layOut();
}

void ImageItemsMenu::layOut() {
    constexpr float kGap = 5;
    float width = 0, y = 2 * kGap;
    const auto& items = mMenu.children();
    // Goes from the last button to the first, since y grows upwards. Two buttons 40 high stand at
    // 55 and 10, the first one higher, and the box becomes 105 high.
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        (*item)->setPosition({kGap, y});
        y += (*item)->size().height + kGap;
        width = std::max(width, (*item)->size().width);
    }
    setSize({width + 2 * kGap, y + kGap});
    mBackground.setSize(size());
}

bool ImageItemsMenu::touchBegan(const Touch& touch) {
    if (!isShown()) return false;
    if (!covers(touch.now)) onClickOutsideView();
    return true;
}

}  // namespace game
