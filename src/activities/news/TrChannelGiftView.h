#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Lets the player choose by which of three channels he gets a gift.
class TrChannelGiftView : public FramedPopup {
  public:
    TrChannelGiftView();

  private:
    void choose(int channel);
    void listen();
};

}  // namespace game
