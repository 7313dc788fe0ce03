#pragma once

#include <string_view>

#include "ui/popups/PopViewBase.h"

namespace game {

// Shows what a weapon would throw if an illusion item changed its shape.
class FantasizePreview : public PopViewBase {
  public:
    // The bullet and its animation: "12;3".
    explicit FantasizePreview(std::string_view previewText);
};

}  // namespace game
