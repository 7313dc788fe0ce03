#pragma once

#include "engine/scene/Node.h"

namespace game {

// The menu above the own guild's management button. A choice closes it; so does any other touch, which goes on to what
// lies there.
class UnionManageView : public Node {
  public:
    explicit UnionManageView(Size button);

    bool touchBegan(const Touch& touch) override;
};

}  // namespace game
