#pragma once

#include <optional>
#include <vector>

#include "battle/playback/Impact.h"
#include "battle/records/Stopwatch.h"

namespace game {

class Fighters;
class PlayerFighter;
class Role;
struct Bullet;

// Plays back one attack at a time: the attacker's animation for each round, its bullets along their tracks, and their
// impacts. At the end it posts RoleAction::kBulletEnd; the actions that wait for that (PetActions) end the turn.
//   bullets.playAttack(readAttackInfo(in));
//   petActions.appendAfterShot(state.turnUid, readPetAttacks(in));
class BulletManage {
  public:
    explicit BulletManage(FightEffects& effects) : mEffects(effects), mImpact(effects) {}
    BulletManage(const BulletManage&) = delete;
    BulletManage& operator=(const BulletManage&) = delete;

    FightEffects& effects() const { return mEffects; }

    // Loads all that the attack will show, and begins the playback.
    void playAttack(AttackInfo attack);
    // True until the end has been posted.
    bool isPlaying() const { return mIsPlaying; }
    // The show that FightListener::startRageShow began is over.
    void setUniqueSkillShown() { mIsUniqueSkillShown = true; }
    // A skill card takes a player there, after a flash.
    void teleport(int uid, Point to) { mImpact.teleport(uid, to); }
    // What a beginner is told about the latest attack.
    ShotHint shotHint() const { return mImpact.hint; }

    void updateBullet();
    void paintBullet();

  private:
    enum class Launch { first, rageHold, attackAnimation, pause, done };
    struct Flight {
        int order;  // counts the bullets of the attack
        const AttackRound* round;
        const BulletRecord* bullet;
        MapEffect effect;
        std::size_t point = 0, nextBox = 0;
    };

    void load();
    void turnAttacker();
    void updateRolePreAtk();
    void updateRageHold();
    bool isFrozen() const { return mLaunch == Launch::rageHold && mHoldTicks > 7; }
    Role* livingAttacker() const;
    void playAttackAnimation();
    void awaitAttackAnimation();
    bool isAttackAnimationOver() const;
    void finishLaunch();
    void takeThrownWeapon(PlayerFighter& player, const Bullet& row);
    void paintThrownWeapon();

    void launchRound();
    void addFlight(const AttackRound& round, const BulletRecord& bullet);
    void applyShootInfo();
    bool updateBulletTrack(Flight& flight);
    void strikeBox(const BulletRecord::BoxHit& box);
    bool isFollowed(int order) const { return !mFollowed.empty() && mFollowed.front() == order; }
    void changeCameraFollow();
    void endWhenAllIsStill();

    Fighters& fighters() const;
    Battlefield& field() const;

    FightEffects& mEffects;
    Impact mImpact;
    AttackInfo mAttack;
    bool mIsPlaying = false, mIsShapeshifted = false;

    Launch mLaunch = Launch::done;
    std::size_t mRoundsLaunched = 0, mShootInfosApplied = 0;
    Stopwatch mSinceAttackAnimation;
    int mAnimationSerial = 0;  // of the attacker in that animation
    bool mHasRageShow = false, mIsUniqueSkillShown = false;
    int mHoldTicks = 0;
    std::optional<MapEffect> mThrownWeapon;

    int mNextOrder = 0;
    std::vector<Flight> mFlights;
    std::vector<int> mFollowed;  // the orders of the bullets that the camera is to go with
};

}  // namespace game
