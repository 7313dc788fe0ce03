#pragma once

#include "engine/scene/Node.h"

namespace game {

struct Goods;

// An item at its best: worn by a figure, as the pet that hatches from it, or as a large icon. It moves by itself.
class HotSaleView : public Node {
  public:
    HotSaleView() { setSize({110, 110}); }

    void updateViewWithGoods(const Goods& goods);
};

}  // namespace game
