#pragma once

#include <string_view>

#include "core/network/PendingRequest.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class SpriteText;

// The offer to fight a stage again. All players of the room see it, and the room's owner decides. Without an answer the
// popup declines by itself. Once the owner pays, it stays until the outcome leads away, or until the server has refused
// him and he can choose again.
class PayPveView : public FramedPopup {
  public:
    PayPveView(bool isOwner, int price, std::string_view ownerName);

  private:
    void tick();
    void pay();
    void decline();

    const Ref<PendingRequest> mPayment = make<PendingRequest>(118);
    int mSecondsLeft = 15;
    SpriteText* mCountdown;
};

}  // namespace game
