#include "battle/roles/PetAction.h"

#include "battle/roles/PlayerFighter.h"

namespace game {

PetSprite& PetAction::pet() const {
    return *mMaster->pet();
}

void PetAction::startAction(Role& role) {
    mMaster = dynamic_cast<PlayerFighter*>(&role);
    if (!mMaster || !mMaster->pet()) return end();
    startPetAction();
}

void PetAction::updateAction(Role&) {
    // An action that came in between may have left its animation, whose end nobody waits for.
    if (pet().currentAnimation().value_or(mPlaying) != mPlaying) pet().setPetAnimation(mPlaying);
    pet().setFacing(static_cast<int>(master().face()));
    pet().updateFrame();
}

void PetAction::loopPetAnimation(PetAniIdentity kind) {
    play(kind, kind, nullptr);
}

void PetAction::playPetAnimation(PetAniIdentity kind, Callback<> ended) {
    play(kind, PetAniIdentity::standby, std::move(ended));
}

void PetAction::play(PetAniIdentity kind, PetAniIdentity next, Callback<> ended) {
    mPlaying = kind;
    mNext = next;
    mEnded = std::move(ended);
    pet().setPetAnimation(kind);
    registerActorCallBack(pet(), PetSprite::identityOf(kind), slot<&PetAction::animationEnded>(this));
}

void PetAction::animationEnded() {
    const Callback<> ended = std::move(mEnded);
    loopPetAnimation(mNext);
    ended();
}

// The walk also ends when the master dies on his way. Otherwise all actions below it would wait for ever.
void PetActionMove::updateAction(Role& role) {
    if (master().fightAnim() == FightAnim::walk && master().hp() > 0) return PetAction::updateAction(role);
    pet().setPetAnimation(PetAniIdentity::standby);
    end();
}

}  // namespace game
