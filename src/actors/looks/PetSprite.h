#pragma once

#include <optional>
#include <span>
#include <vector>

#include "actors/looks/ActorCallBackProtocol.h"
#include "items/pets/Pet.h"
#include "ui/animation/Actor.h"

namespace game {

enum class PetAniIdentity { standby, move, preAttack, addBuff, missAttack };

// A pet, standing on the node's position. An advanced one has the five animations of a fight, any other only idle ones,
// which it picks by chance. It has no time of its own:
//   add(make<PetSprite>(pet), {.at = {70, 10}}).schedule<&PetSprite::update>(0.1f);
class PetSprite : public Node, public ActorCallBackProtocol {
  public:
    // What the actions of a fight call the animations.
    static constexpr std::string_view kStandby = "ANI_IDENTITY_PET_STANDBY", kMove = "ANI_IDENTITY_PET_MOVE",
                                      kAttack = "ANI_IDENTITY_PET_ATK", kAddBuff = "ANI_IDENTITY_PET_ADDBUFF",
                                      kMissAttack = "ANI_IDENTITY_PET_MISS_ATK";
    // Posted with the sprite when it leaves the stage: nobody must wait for it any longer.
    static constexpr const char* kDismissed = "NOTI_ROLEACTION_DISMISS";

    static std::string_view identityOf(PetAniIdentity kind);

    explicit PetSprite(const Pet& pet);

    // A pet that is not advanced only heeds standby.
    void setPetAnimation(PetAniIdentity kind);
    // None while a pet that is not advanced idles.
    std::optional<PetAniIdentity> currentAnimation() const { return mCurrent; }
    // Outside a fight: a step, and standby again whenever an animation has ended.
    void update();
    void updateFrame() { mActor->updateAnimation(); }
    // That of its master in a fight; with 0 it is mirrored.
    void setFacing(int facing);

    // A pet that is not advanced answers both with whether its idle animation has ended.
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

// The first index at which the rates add up to the roll, which is in per cent; their number when they never do.
int pickIdleAnimation(std::span<const float> rates, int roll);

}  // namespace game
