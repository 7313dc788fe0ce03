#pragma once

#include <string_view>

#include "ui/popups/FramedPopup.h"

namespace game {

// The rules of an event.
class RuleView : public FramedPopup {
  public:
    explicit RuleView(std::string_view rules);
};

// The rules of an event, with a description below them.
class RuleDescriptionView : public FramedPopup {
  public:
    RuleDescriptionView(std::string_view rules, std::string_view description);
};

}  // namespace game
