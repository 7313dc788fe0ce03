#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"
#include "social/friends/UnionHero.h"

namespace game {

// The menu of what the player can do with another member, as far as their positions allow. It acts on the member for
// whom it was opened, even when the list changes meanwhile. A touch beside the entries closes the menu, and still
// reaches what lies there.
class UnionContextMenu : public Node {
  public:
    explicit UnionContextMenu(const UnionHero& member);

    bool touchBegan(const Touch& touch) override;
};

}  // namespace game
