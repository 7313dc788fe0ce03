#pragma once

#include <string_view>

#include "engine/scene/Node.h"

namespace game {

// A cell of a bag's grid, which lies below the item's icon. Lock and highlight are shown at first. A cell without a
// picture for one of them can never show it.
//   make<LatticeView>("lattice.png", "lock.png")->setLock(index >= size);
class LatticeView : public Node {
  public:
    explicit LatticeView(std::string_view background, std::string_view lock = {}, std::string_view highlight = {});

    bool isLocked() const { return mLock && mLock->isVisible(); }
    void setLock(bool locked);
    void setHighlight(bool highlighted);

  private:
    Node* addInMiddle(std::string_view picture);

    Node *mLock, *mHighlight;
};

}  // namespace game
