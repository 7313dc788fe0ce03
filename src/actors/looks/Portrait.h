#pragma once

#include "actors/looks/PaperDoll.h"

namespace game {

// A fighter's head, at the place where it is when the fighter stands at the node's position. A fighter in a suit is
// drawn whole: whoever shows the portrait cuts off the rest.
//   strip.add(make<Portrait>(player, 0.9f), {.at = {218, 640}});
class Portrait : public Node {
  public:
    explicit Portrait(const Player& player, float scale = 1);

    void setPortraitAnim(int animation) { mHead->setAnimation(animation, Play::once); }
    const PaperDoll& head() const { return *mHead; }

  private:
    PaperDoll* mHead;
};

}  // namespace game
