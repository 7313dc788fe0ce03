#pragma once

#include <string_view>

#include "ui/popups/PopViewBase.h"

namespace game {

// A line of text that rises to the middle of the screen and closes by itself.
class PopHintBaseView : public PopViewBase {
  public:
    explicit PopHintBaseView(std::string_view text);

    // Shows a hint after `delay` seconds. There is one at a time: while it lasts, further texts are dropped. The text
    // may hold colour marks.
    static void showMessage(std::string_view text, float delay = 0);
};

}  // namespace game
