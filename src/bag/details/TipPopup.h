#pragma once

#include "ui/popups/PopViewBase.h"

namespace game {

// A popup that only tells something, and doesn't darken the window. A touch beside its content closes it, and still
// reaches what lies there.
class TipPopup : public PopViewBase {
  public:
    bool touchBegan(const Touch& touch) override;

  protected:
    TipPopup() : PopViewBase({.dimmed = false}) {}
};

// The background for the description of an item or a skill, placed by its lower left corner.
Ref<Node> makeTipBackground(Size size);

inline constexpr Color kTipTitleColor{240, 154, 95};

}  // namespace game
