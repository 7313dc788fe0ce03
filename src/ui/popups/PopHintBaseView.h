#pragma once

#include <string_view>

#include "ui/popups/PopViewBase.h"

namespace game {

// A line that rises to the middle of the screen and goes by itself.
class PopHintBaseView : public PopViewBase {
  public:
    explicit PopHintBaseView(std::string_view text);

    // One at a time: what comes meanwhile is dropped. The text may hold colour marks.
    static void showMessage(std::string_view text, float delay = 0);
};

}  // namespace game
