#pragma once

#include "engine/scene/Sprite.h"

namespace game {

// Turns while something is awaited; else it is hidden.
class CCActivityIndicatorEx : public Node {
  public:
    CCActivityIndicatorEx();

    void startAnimating();
    void stopAnimating();

  private:
    Sprite& mWheel;
};

}  // namespace game
