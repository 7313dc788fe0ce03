#pragma once

#include "engine/scene/Node.h"

namespace game {

// The menu that opens above the management button of the own guild. A choice closes the menu. So does a touch beside
// it, which still reaches what lies there.
class UnionManageView : public Node {
  public:
    explicit UnionManageView(Size button);

    bool touchBegan(const Touch& touch) override;
};

}  // namespace game
