#pragma once

#include <string_view>

#include "ui/popups/PopViewBase.h"

namespace game {

// A line that rises to the middle of the screen and goes by itself. One at a time: what comes meanwhile is dropped.
class PopHintBaseView : public PopViewBase {
  public:
    // The text may hold colour marks.
    static void showMessage(std::string_view text, float delay = 0);

  private:
    template <class T, class... Args>
    friend Ref<T> make(Args&&... args);

    explicit PopHintBaseView(std::string_view text);
    static void showNow(std::string_view text);
};

}  // namespace game
