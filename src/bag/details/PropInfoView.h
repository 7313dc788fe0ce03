#pragma once

#include "engine/scene/Node.h"

namespace game {

class Prop;

struct PropInfoOptions {
    // Of a template that the player doesn't own yet: nothing is red, hidden values are "?", and there are no badges.
    bool preview = false;
    // The time that is left and what it sells for; never in a preview.
    bool showTime = true;
    // Without the name, lines are indented further and stand between two rules.
    bool showName = true;
};

// All that there is to read about an item, as it is now. As high as its lines, and placed by its lower left corner.
class PropInfoView : public Node {
  public:
    static constexpr float kWidth = 300;

    explicit PropInfoView(const Prop& item, PropInfoOptions options = {});
};

}  // namespace game
