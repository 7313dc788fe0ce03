#pragma once

#include <string_view>

#include "engine/base/Geometry.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// What a help button opens: a picture, or a framed text.
class HelpInfoPopView : public PopViewBase {
  public:
    explicit HelpInfoPopView(std::string_view image);
    HelpInfoPopView(std::string_view text, std::string_view titleImage, Color color, float fontSize);

  private:
    void addCloseItem();
};

}  // namespace game
