#pragma once

#include <string_view>

#include "ui/popups/FramedPopup.h"

namespace game {

class SpriteText;

// The offer to fight a stage again. All in the room see it, its owner decides; unanswered, it declines by itself.
class PayPveView : public FramedPopup {
  public:
    PayPveView(bool isOwner, int price, std::string_view ownerName);

  private:
    void tick();
    void pay();
    void decline();

    int mSecondsLeft = 15;
    SpriteText* mCountdown;
};

}  // namespace game
