#pragma once

#include <optional>

#include "battle/controls/ReliveView.h"

namespace game {

class FightButton;
class FightHud;

// Keeps the server's offer to revive the own player until he is dead. Has the button by which he asks for an offer.
class ReliveOffers : public Node {
  public:
    explicit ReliveOffers(FightHud& hud);

    // The new offer replaces the one that is kept or shown.
    void showReliveAlertView(const Relive& offer);
    void setReliveBtnStatus(bool on);

  private:
    bool isOwnPlayerDead() const;
    void receiveDeadNotice();
    void sendWaitRelive();

    FightHud& mHud;
    FightButton* mButton;
    std::optional<Relive> mPending;
    Weak<ReliveView> mShown;
    const Ref<PendingRequest> mWish = make<PendingRequest>(3731), mRevival = make<PendingRequest>();
};

}  // namespace game
