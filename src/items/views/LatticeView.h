#pragma once

#include <string_view>

#include "engine/scene/Node.h"

namespace game {

// A cell of a bag's grid, beneath its icon. A lock or highlight that is given is shown at first; one that is not can't
// be shown.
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
