#pragma once

#include "hall/room/invitations/Invitations.h"
#include "ui/popups/PopViewBase.h"

namespace game {

class Label;

// Tells who invites the player into what, and waits a while for the answer. Like every popup it goes with its scene.
class InvitePopView : public PopViewBase {
  public:
    explicit InvitePopView(Invitation invitation);

    // Nothing is shown to a beginner.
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
