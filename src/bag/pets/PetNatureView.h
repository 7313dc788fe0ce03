#pragma once

#include <array>

#include "engine/scene/Node.h"

namespace game {

class Label;

// The page on which the fighting pet's nature points are assigned. The server decides what they go to.
class PetNatureView : public Node {
  public:
    PetNatureView();

  private:
    void refresh();

    // Both arrays are in the order of the kinds: down the left column, then down the right one.
    std::array<Label*, 6> mValues{}, mGains{};
    std::array<Label*, 3> mLines{};
};

}  // namespace game
