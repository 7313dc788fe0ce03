#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class PackageUnit;

// Lets the player choose by which of three channels he gets a gift.
class TrChannelGiftView : public FramedPopup {
  public:
    TrChannelGiftView();

    void show() override;

  private:
    void choose(int channel);
    void listen();
    void readAnswer(PackageUnit& in);
};

}  // namespace game
