#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/input/TextField.h"
#include "engine/input/TouchDispatcher.h"
#include "sandbox/server/GameServers.h"

namespace game {

// A button that spends, orders or claims something. SpendingTest takes each through a double tap, a window that is
// closed and opened again, and a refusal. A file for each folder of the game lists its own:
//   const SpendingButtons smithy({{.name = "Quench",
//                                  .open = [] { make<QuenchingView>(wornWeapon())->show(); },
//                                  .taps = {"quench_btn_nor.png"},
//                                  .request = 8560}});
struct SpendingButton {
    using Spot = std::variant<const char*, Point>;  // what shows this picture or text, or a place of the window

    std::string name;  // letters only
    // Makes the server's player somebody who can, before he is in the game.
    std::function<void(GameServer&)> prepare = [](GameServer&) {};
    // What it tells him then.
    std::function<Replies(GameServer&)> greet = [](GameServer&) { return Replies{}; };
    // Opens the window, for the sample player.
    std::function<void()> open;
    // From there to the request: first what has to be chosen, then the button, and last the OK of its question.
    std::vector<Spot> taps;
    int request = 0;
    // Tapped once each after opening: what a double tap would not choose.
    std::vector<Spot> choice = {};
    // The taps for the next time when the window is still open, where they are others.
    std::vector<Spot> tapsAgain = {};
    // Into each field that one of the taps has opened.
    std::string typed = {};
};

// Into the field at this point of the window.
inline void typeAt(Point at, std::string_view words) {
    TouchDispatcher::shared().begin(0, at);
    TouchDispatcher::shared().end(0, at);
    TextField::withKeyboard()->type(words);
}

class SpendingButtons {
  public:
    SpendingButtons(std::vector<SpendingButton> buttons) { all().insert(all().end(), buttons.begin(), buttons.end()); }

    static std::vector<SpendingButton>& all() {
        static std::vector<SpendingButton> buttons;
        return buttons;
    }
};

// For windows in which something is chosen that way.
inline void tapAt(Point at) {
    TouchDispatcher::shared().begin(0, at);
    TouchDispatcher::shared().end(0, at);
}
inline void doubleTapAt(Point at) {
    for (int i = 0; i < 2; ++i) tapAt(at);
}

}  // namespace game
