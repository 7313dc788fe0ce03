#pragma once

#include "core/network/PendingRequest.h"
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

    const Ref<PendingRequest> mChoice;
};

}  // namespace game
