#pragma once

#include "ui/popups/PopViewBase.h"

namespace game {

// The table of powers and distances, with the advice that a player of this level still needs.
class PowerHelpView : public PopViewBase {
  public:
    explicit PowerHelpView(int level);
};

}  // namespace game
