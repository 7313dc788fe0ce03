#pragma once

#include "engine/scene/Sprite.h"

namespace game {

// A wheel that turns while something is awaited. A wheel that does not turn is hidden, unless setAutoShowAndHide(false)
// has been called.
class CCActivityIndicatorEx : public Sprite {
  public:
    CCActivityIndicatorEx();

    void startAnimating();
    void stopAnimating();
    bool isAnimating() const;
    void setAutoShowAndHide(bool hides);

  private:
    bool mHides = true;
};

}  // namespace game
