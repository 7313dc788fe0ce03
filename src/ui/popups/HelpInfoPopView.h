#pragma once

#include <string_view>

#include "ui/popups/FramedPopup.h"

namespace game {

// What a help button opens: a picture as it is, or a text or picture in a frame, which scrolls when it is too high.
class HelpInfoPopView : public FramedPopup {
  public:
    explicit HelpInfoPopView(std::string_view image);
    HelpInfoPopView(std::string_view image, std::string_view titleImage);
    HelpInfoPopView(std::string_view text, std::string_view titleImage, Color color, float fontSize);

    // Shows the rules that are stored under a text key. The two characters "\n" in them end a line.
    static void showRules(std::string_view key, std::string_view titleImage = "txt_help.png");

  private:
    HelpInfoPopView(const Ref<Node>& help, float highest, std::string_view titleImage);
};

}  // namespace game
