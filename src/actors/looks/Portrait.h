#pragma once

#include "actors/looks/PaperDoll.h"

namespace game {

// A fighter's head, where it is when he stands at the node's position; in a suit all of him, to be cut off by whoever
// shows it.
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
