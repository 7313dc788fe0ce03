#pragma once

#include "engine/scene/Node.h"

namespace game {

struct Goods;

// Shows an item at its best: worn by a moving figure, as the pet that hatches from it, or as a large icon.
class HotSaleView : public Node {
  public:
    HotSaleView() { setSize({110, 110}); }

    void updateViewWithGoods(const Goods& goods);
};

}  // namespace game
