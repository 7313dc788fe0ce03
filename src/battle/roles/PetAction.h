#pragma once

#include "actors/looks/PetSprite.h"
#include "battle/roles/RoleAction.h"

namespace game {

class PlayerFighter;

// An action of a player's pet, which faces like him and moves a frame at each step. Without a pet it ends at once.
class PetAction : public RoleAction {
  protected:
    // Its first step.
    virtual void startPetAction() = 0;
    void updateAction(Role&) override;

    // Both are there from startPetAction() on.
    PlayerFighter& master() const { return *mMaster; }
    PetSprite& pet() const;

    // Again and again.
    void loopPetAnimation(PetAniIdentity kind);
    // Once; the pet then stands by, and `ended` is called. A pet that lacks the animation doesn't hold anybody up.
    void playPetAnimation(PetAniIdentity kind, Callback<> ended);

  private:
    void startAction(Role& role) final;
    void play(PetAniIdentity kind, PetAniIdentity next, Callback<> ended);
    void animationEnded();

    PlayerFighter* mMaster = nullptr;  // he owns the action
    PetAniIdentity mPlaying = PetAniIdentity::standby, mNext = PetAniIdentity::standby;
    Callback<> mEnded;
};

// What a pet does when it has nothing to do.
class PetActionNormal : public PetAction {
  public:
    bool holdsPlayback() const override { return false; }

  private:
    void startPetAction() override { loopPetAnimation(PetAniIdentity::standby); }
};

// It walks for as long as its master does.
class PetActionMove : public PetAction {
  public:
    bool holdsPlayback() const override { return false; }

  private:
    void startPetAction() override { loopPetAnimation(PetAniIdentity::move); }
    void updateAction(Role& role) override;
};

}  // namespace game
