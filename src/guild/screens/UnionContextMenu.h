#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"
#include "social/friends/UnionHero.h"

namespace game {

// What the player can do with another member, as far as their positions allow. It acts on the member that it was made
// for, wherever his row goes meanwhile. Any touch beside its entries closes it, and goes on to what lies there.
class UnionContextMenu : public Node {
  public:
    explicit UnionContextMenu(const UnionHero& member);

    bool touchBegan(const Touch& touch) override;
};

}  // namespace game
