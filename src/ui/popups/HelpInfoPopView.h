#pragma once

#include <string_view>

#include "ui/popups/FramedPopup.h"

namespace game {

// What a help button opens: a picture, or a framed text.
class HelpInfoPopView : public FramedPopup {
  public:
    explicit HelpInfoPopView(std::string_view image);
    HelpInfoPopView(std::string_view text, std::string_view titleImage, Color color, float fontSize);
};

}  // namespace game
