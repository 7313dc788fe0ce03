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

// A button that spends, orders or claims something. SpendingTest tries each one with a double tap, a window that is
// closed and opened again, and a refusal. A file for each folder of the game lists its buttons:
//   const SpendingButtons smithy({{.name = "Quench",
//                                  .open = [] { make<QuenchingView>(wornWeapon())->show(); },
//                                  .taps = {"quench_btn_nor.png"},
//                                  .request = 8560}});
struct SpendingButton {
    using Spot = std::variant<const char*, Point>;  // what shows this picture or text, or a point of the window

    std::string name;  // letters only
    // Gives the server's player what he needs for the button, before he logs in.
    std::function<void(GameServer&)> prepare = [](GameServer&) {};
    // What the server sends after the login.
    std::function<Replies(GameServer&)> greet = [](GameServer&) { return Replies{}; };
    // Opens the window, for the sample player.
    std::function<void()> open;
    // The taps that lead to the request: on what has to be chosen, on the button, and on the OK of its question.
    std::vector<Spot> taps;
    int request = 0;
    // Taps after opening that are never doubled, since a double tap would not choose these.
    std::vector<Spot> choice = {};
    // The taps for the second request when the window is still open. Empty: the same as `taps`.
    std::vector<Spot> tapsAgain = {};
    // Typed into each field that one of the taps has opened.
    std::string typed = {};
};

// Types into the field at this point of the window.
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

// For `open`, when something has to be chosen in the window by a tap or a double tap.
inline void tapAt(Point at) {
    TouchDispatcher::shared().begin(0, at);
    TouchDispatcher::shared().end(0, at);
}
inline void doubleTapAt(Point at) {
    for (int i = 0; i < 2; ++i) tapAt(at);
}

}  // namespace game
