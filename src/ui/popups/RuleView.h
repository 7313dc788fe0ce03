#pragma once

#include <string_view>

#include "engine/input/MenuItem.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// The rules of an event, with or without a description below them.
class RuleView : public PopViewBase {
  public:
    explicit RuleView(std::string_view rules);
    RuleView(std::string_view rules, std::string_view description);

  private:
    void setBackground(std::string_view image);
    void addText(std::string_view text, Point at, float height);
    MenuItem& addCloseItem(const Place& place);
};

}  // namespace game
