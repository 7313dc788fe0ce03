#pragma once

#include "ui/popups/PopViewBase.h"

namespace game {

// A popup that only tells something. It darkens nothing, and a touch beside its content closes it and goes on to what
// lies there.
class TipPopup : public PopViewBase {
  public:
    bool touchBegan(const Touch& touch) override;

  protected:
    TipPopup() : PopViewBase({.dimmed = false}) {}
};

// The ground of an item's or a skill's description, placed by its lower left corner.
Ref<Node> makeTipBackground(Size size);

inline constexpr Color kTipTitleColor{240, 154, 95};

}  // namespace game
