#pragma once

#include "actors/looks/PetSprite.h"
#include "battle/roles/RoleAction.h"

namespace game {

class PlayerFighter;

// An action of a player's pet. The pet faces like its master and moves a frame at each step. Without a pet the action
// ends at once.
class PetAction : public RoleAction {
  protected:
    // The action's first step.
    virtual void startPetAction() = 0;
    void updateAction(Role&) override;

    // The player and his pet. Both may be called from startPetAction() on.
    PlayerFighter& master() const { return *mMaster; }
    PetSprite& pet() const;

    // Plays the animation again and again.
    void loopPetAnimation(PetAniIdentity kind);
    // Plays the animation once; then the pet stands by, and `ended` is called, also when the pet lacks the animation.
    void playPetAnimation(PetAniIdentity kind, Callback<> ended);

  private:
    void startAction(Role& role) final;
    void play(PetAniIdentity kind, PetAniIdentity next, Callback<> ended);
    void animationEnded();

    PlayerFighter* mMaster = nullptr;  // who owns this action
    PetAniIdentity mPlaying = PetAniIdentity::standby, mNext = PetAniIdentity::standby;
    Callback<> mEnded;
};

// The pet stands by: that is what it does when it has no other action.
class PetActionNormal : public PetAction {
  public:
    bool holdsPlayback() const override { return false; }

  private:
    void startPetAction() override { loopPetAnimation(PetAniIdentity::standby); }
};

// The pet walks for as long as its master does.
class PetActionMove : public PetAction {
  public:
    bool holdsPlayback() const override { return false; }

  private:
    void startPetAction() override { loopPetAnimation(PetAniIdentity::move); }
    void updateAction(Role& role) override;
};

}  // namespace game
