/*
 * Opens the menu bar and taps two places on it one after the other, at fixed window points that
 * have to follow the layout of the bar.
 */
#include "engine/input/TouchDispatcher.h"
#include "hall/MenuView.h"
#include "sandbox/gallery/GamePage.h"

namespace game {

namespace {

const GamePage menuBarPage("menu bar", [](Scene&, GameServer&) {
    MenuView::shared().showMenuPanel();
    for (const Point item : {Point{1150, 48}, Point{1234, 48}}) {
        TouchDispatcher::shared().begin(0, item);
        TouchDispatcher::shared().end(0, item);
    }
});

}  // namespace

}  // namespace game
