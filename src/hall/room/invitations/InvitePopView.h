#pragma once

#include "hall/room/invitations/Invitations.h"
#include "ui/popups/PopViewBase.h"

namespace game {

class Label;

// Tells the player who invites him into which room, and closes by itself when he doesn't answer in time.
class InvitePopView : public PopViewBase {
  public:
    explicit InvitePopView(Invitation invitation);

    // A beginner gets no invitations: for him nothing is shown.
    void show() override;

  private:
    void addInviter();
    void addStage();
    void addBet();
    void addMap();
    void tick();
    void showSecondsLeft();
    void accept();
    bool isToStage() const;

    Invitation mInvitation;
    int mSecondsLeft = 15;
    Label* mCountdown;
};

}  // namespace game
