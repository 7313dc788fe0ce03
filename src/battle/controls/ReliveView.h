#pragma once

#include "core/network/PendingRequest.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;

// The server's offer to bring the own player back on the spot.
struct Relive {
    int price = 0, priceKind = 0;
    int seconds = 0;
    bool hasCountdown = false;  // with a countdown the server also waits for a refusal
};

// Shows the offer until the player answers or its time is over.
class ReliveView : public FramedPopup {
  public:
    // `revival` is the request that pays. While it is pending the player is already being brought back, and pays no
    // more.
    explicit ReliveView(const Relive& offer, Ref<PendingRequest> revival = make<PendingRequest>());

  private:
    void close() override { sendNotRelive(); }
    void showSeconds();
    void tick();
    void sendRelive();
    void sendNotRelive();

    Relive mOffer;
    const Ref<PendingRequest> mRevival;
    Label* mCountdown = nullptr;
};

}  // namespace game
