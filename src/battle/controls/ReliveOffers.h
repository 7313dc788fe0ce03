#pragma once

#include <optional>

#include "battle/controls/ReliveView.h"

namespace game {

class FightButton;
class FightHud;

// Keeps the server's offer until the own player is dead, and has the button by which he asks for another.
class ReliveOffers : public Node {
  public:
    explicit ReliveOffers(FightHud& hud);

    // In place of the one that is kept or shown.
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
