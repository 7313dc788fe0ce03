#pragma once

#include <optional>
#include <span>
#include <vector>

#include "actors/looks/ActorCallBackProtocol.h"
#include "items/pets/Pet.h"
#include "ui/animation/Actor.h"

namespace game {

enum class PetAniIdentity { standby, move, preAttack, addBuff, missAttack };

// A pet that stands on the node's position. An advanced pet has the five animations of a fight. Any other pet has only
// idle animations, of which it picks one by chance. The sprite does not move by itself:
//   add(make<PetSprite>(pet), {.at = {70, 10}}).schedule<&PetSprite::update>(0.1f);
class PetSprite : public Node, public ActorCallBackProtocol {
  public:
    // The names that the actions of a fight use for the animations.
    static constexpr std::string_view kStandby = "ANI_IDENTITY_PET_STANDBY", kMove = "ANI_IDENTITY_PET_MOVE",
                                      kAttack = "ANI_IDENTITY_PET_ATK", kAddBuff = "ANI_IDENTITY_PET_ADDBUFF",
                                      kMissAttack = "ANI_IDENTITY_PET_MISS_ATK";
    // Posted with the sprite when it leaves the stage: nobody must wait for it any longer.
    static constexpr const char* kDismissed = "NOTI_ROLEACTION_DISMISS";

    static std::string_view identityOf(PetAniIdentity kind);

    explicit PetSprite(const Pet& pet);

    // A pet that is not advanced ignores all but `standby`.
    void setPetAnimation(PetAniIdentity kind);
    // Empty for a pet that is not advanced.
    std::optional<PetAniIdentity> currentAnimation() const { return mCurrent; }
    // For a pet outside a fight: moves the animation on, and starts `standby` again when an animation has ended.
    void update();
    void updateFrame() { mActor->updateAnimation(); }
    // In a fight a pet faces where its owner faces; 0 mirrors the pet.
    void setFacing(int facing);

    // For a pet that is not advanced, both tell whether its idle animation has ended.
    bool isCurrentAnimationEnd(std::string_view identity) const override;
    bool isCurrentAnimationSpecialFrame(int frame, std::string_view identity) const override;

    const Actor& actor() const { return *mActor; }

  protected:
    void onLeave() override;

  private:
    void play(int animation);
    void playIdle(int index);
    bool isCurrent(std::string_view identity) const;

    Actor* mActor;
    std::optional<PetAniIdentity> mCurrent;
    std::optional<PetAniResGroup> mGroup;
    std::vector<float> mIdleRates;
};

// The first index up to which the rates add up to at least `roll` per cent; the number of rates when they never do.
int pickIdleAnimation(std::span<const float> rates, int roll);

}  // namespace game
