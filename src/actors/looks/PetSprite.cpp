/*
 * Plays a pet's animations in one of two modes, which the constructor chooses for good. With
 * mCurrent set, the pet is advanced and each kind is looked up in its group of animation numbers.
 * With mCurrent empty, only standby has an effect and picks an idle animation by the pet's rates.
 * Both ways end in play(), and update() asks for standby whenever an animation has ended.
 */
#include "actors/looks/PetSprite.h"

#include <cstdlib>

#include "engine/base/Clock.h"
#include "engine/base/Notifications.h"

namespace game {

namespace {

// No sheet has an animation with this number: nothing is drawn, and the animation counts as ended at once.
constexpr int kNoPetAnimation = 0x10000;

struct PetAnimation {
    std::string_view identity;
    int PetAniResGroup::*number;
};
// In the order of PetAniIdentity.
constexpr PetAnimation kPetAnimations[] = {{PetSprite::kStandby, &PetAniResGroup::standby},
                                           {PetSprite::kMove, &PetAniResGroup::move},
                                           {PetSprite::kAttack, &PetAniResGroup::preAttack},
                                           {PetSprite::kAddBuff, &PetAniResGroup::addBuff},
                                           {PetSprite::kMissAttack, &PetAniResGroup::missAttack}};

// A number from 0 to 100 by chance. It stays the same for a whole second.
int rollOfThisSecond() {
    const std::int64_t seconds = Clock::timeOfDay().seconds;
    // The time is the seed, so pets with equal rates that pick in the same second pick the same
    // animation.
    unsigned short state[] = {0x330E, static_cast<unsigned short>(seconds), static_cast<unsigned short>(seconds >> 16)};
    return static_cast<int>(nrand48(state) % 101);
}

// An empty sheet when the tables have no picture for the pet's stage and level.
Ref<Asprite> sheetOfPet(const Pet& pet) {
    const std::string name = pet.getUISpriteFile();
    return name.empty() ? make<Asprite>(make<Texture>(Pixels{}), "") : loadSheet("gfx/pet", name);
}

}  // namespace

int pickIdleAnimation(std::span<const float> rates, int roll) {
    float sum = 0;
    int index = 0;
    for (const float rate : rates) {
        sum += rate;
        // With rates 0.7, 0.2 and 0.1, a roll of 75 passes 0.7 and stops at the sum 0.9, which
        // gives index 1.
        if (sum >= static_cast<float>(roll) / 100) break;
        ++index;
    }
    return index;
}

std::string_view PetSprite::identityOf(PetAniIdentity kind) {
    return kPetAnimations[static_cast<int>(kind)].identity;
}

PetSprite::PetSprite(const Pet& pet) : mActor(&add(make<Actor>(sheetOfPet(pet)))) {
    setTintsChildren(true);
    setFacing(1);
    if (pet.isPetAdvanced()) {
        // Without a group the pet still counts as advanced, but nothing is drawn for it.
        if (const auto* group = pet.getAdvancedPetAniRes()) mGroup = *group;
        // Must be set before the next call, which tells the two modes apart by it.
        mCurrent = PetAniIdentity::standby;
        setPetAnimation(*mCurrent);
    } else {
        if (const PetData* data = pet.getPetData()) mIdleRates = data->uiActionRate;
        // The first idle animation is fixed; chance decides only from the next one on.
        playIdle(0);
    }
}

void PetSprite::setPetAnimation(PetAniIdentity kind) {
    if (mCurrent) {
        mCurrent = kind;
        play(mGroup ? (*mGroup).*kPetAnimations[static_cast<int>(kind)].number : kNoPetAnimation);
    } else if (kind == PetAniIdentity::standby) {
        playIdle(pickIdleAnimation(mIdleRates, rollOfThisSecond()));
    }
}

void PetSprite::play(int animation) {
    // A negative number in the tables means that there is no such animation.
    mActor->setAnimation(animation < 0 ? kNoPetAnimation : animation);
}

void PetSprite::playIdle(int index) {
    // An index equal to the number of rates, as pickIdleAnimation() returns when the sum falls
    // short, draws nothing. The same holds for a pet without rates.
    play(index < std::ssize(mIdleRates) ? index : kNoPetAnimation);
}

void PetSprite::update() {
    if (mActor->isAnimEnd()) setPetAnimation(PetAniIdentity::standby);
    updateFrame();
}

void PetSprite::setFacing(int facing) {
    mActor->setPose({.anchor = {0.5f, 0}, .mirrored = facing == 0});
}

bool PetSprite::isCurrent(std::string_view identity) const {
    // Callers must have checked that mCurrent is set.
    return identity == identityOf(*mCurrent);
}

bool PetSprite::isCurrentAnimationEnd(std::string_view identity) const {
    // An advanced pet answers false for an animation that is not the current one, even if its own
    // has ended.
    return (!mCurrent || isCurrent(identity)) && mActor->isAnimOver();
}

bool PetSprite::isCurrentAnimationSpecialFrame(int frame, std::string_view identity) const {
    // Without fight animations the frame number is ignored, and the end of the idle animation
    // stands for it.
    return mCurrent ? isCurrent(identity) && mActor->step() == frame : mActor->isAnimEnd();
}

void PetSprite::onLeave() {
    post(kDismissed, this);
}

}  // namespace game
