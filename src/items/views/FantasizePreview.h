#pragma once

#include <string_view>

#include "ui/popups/PopViewBase.h"

namespace game {

// Shows what a weapon throws in the shape that an illusion gives it.
class FantasizePreview : public PopViewBase {
  public:
    // The bullet and its animation: "12;3".
    explicit FantasizePreview(std::string_view previewText);
};

}  // namespace game
