#pragma once

#include "engine/scene/Node.h"

namespace game {

class Prop;

struct PropInfoOptions {
    // For an item that the player doesn't own yet: nothing is red, hidden values are "?", and there are no badges.
    bool preview = false;
    // Shows the time that is left and the price for which the item can be sold; a preview never shows them.
    bool showTime = true;
    // Without the name, the texts are indented further and stand between two horizontal lines.
    bool showName = true;
};

// All texts about an item, as it is when this is made. As high as its lines, and placed by its lower left corner.
class PropInfoView : public Node {
  public:
    static constexpr float kWidth = 300;

    explicit PropInfoView(const Prop& item, PropInfoOptions options = {});
};

}  // namespace game
