#pragma once

#include "engine/scene/Node.h"

namespace game {

struct Buff;

// A bubble that tells what a buff does. A touch beside the bubble closes it, and still reaches what lies there.
class BuffContextView : public Node {
  public:
    explicit BuffContextView(const Buff& buff);

    bool touchBegan(const Touch& touch) override;
};

}  // namespace game
