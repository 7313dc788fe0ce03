#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

struct UnionGoods;

// An item or a buff in a row of the guild's shop: picture, name, price and the button to buy it.
class UnionGoodsCellView : public Node {
  public:
    UnionGoodsCellView(const UnionGoods& goods, bool isAvailable, Size size);

    Callback<> onExchange, onPicture;
};

}  // namespace game
