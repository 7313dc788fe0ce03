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
    // An action that came in between has left another animation, whose end nobody waits for.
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

// Not only a master who stands: one who dies on his way would keep all actions below this one waiting.
void PetActionMove::updateAction(Role& role) {
    if (master().fightAnim() == FightAnim::walk && master().hp() > 0) return PetAction::updateAction(role);
    pet().setPetAnimation(PetAniIdentity::standby);
    end();
}

}  // namespace game
