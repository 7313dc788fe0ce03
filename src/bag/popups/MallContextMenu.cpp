/*
 * Keeps one reusable panel that describes a shop item. setView() rebuilds its content and shows
 * it, then placeAt() fits it into the window. placeAt() has to come second, because it works with
 * the size that setView() sets.
 */
#include "bag/popups/MallContextMenu.h"

#include <algorithm>

#include "bag/details/PropInfoView.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/Stage.h"
#include "ui/Layout.h"
#include "ui/buttons/TextRow.h"

namespace game {

MallContextMenu::MallContextMenu(int touchNumber) {
    // placeAt() counts on this anchor: the panel's position is its top left corner.
    setAnchor({0, 1});
    takeTouches(touchNumber);
    hide();
}

void MallContextMenu::setView(const Prop& item, Button button, Callback<> onButton) {
    constexpr float kMargin = 5;
    const float buttonRoom = button == Button::none ? 0 : 50;
    const ResPath images("UI/Common", "UI/Mall");
    // Only an item that can be taken off may belong to the player. All others are shown as a preview.
    const auto info =
        make<PropInfoView>(item, PropInfoOptions{.preview = button != Button::takeOff, .showTime = false});
    removeChildren();
    // A description 300 high with a button makes 300 + 10 + 50 = 360.
    setSize({PropInfoView::kWidth + 2 * kMargin, info->size().height + 2 * kMargin + buttonRoom});
    addPanel(*this, "pop_stretch_bg_1.png", {{}, size()});
    add(info, {.at = {kMargin, kMargin + buttonRoom}});

    auto& menu = add(make<Menu>());
    menu.addItem("btn_back_normal_nor.png", {.at = {size().width - kMargin, size().height - kMargin}, .anchor = {1, 1}},
                 slot<&MallContextMenu::hide>(this));
    if (button != Button::none) {
        const char* title = button == Button::tryOn ? "TXT_MALL_FITON" : "TXT_PACKAGE_WIN";
        menu.addItem(textButton("btn_mall_nor.png", title, "ui_bmfont_24_nor.fnt"), {.at = {size().width / 2, 32}},
                     slot(this, [this, onButton = std::move(onButton)] {
                         // Hidden before the callback runs, so a callback may show the panel
                         // again.
                         hide();
                         onButton();
                     }));
    }
    setVisible(true);
}

void MallContextMenu::placeAt(Point corner, float roomBelow) {
    const Size window = Stage::size();
    // A panel with a long description gets smaller, so that its close button stays within reach.
    const float scale = std::min(1.0f, (window.height - roomBelow) / size().height);
    setScale(scale);
    // The corner moves left until the right edge fits, and up until the lower edge clears
    // roomBelow. In a window 960 wide, a panel of 300 starts at x = 660 at most.
    setPosition(parent()->fromWindow({std::min(corner.x, window.width - size().width * scale),
                                      std::max(corner.y, roomBelow + size().height * scale)}));
}

bool MallContextMenu::touchBegan(const Touch& touch) {
    // True claims the touch for the panel, false lets it go on to what lies below.
    if (isSeenAt(touch.now)) return true;
    hide();
    return false;
}

}  // namespace game
