/*
 * Plays back one attack whose outcome is already recorded. playAttack takes over the record and
 * loads what it needs; each updateBullet then drives the attacker's animation, the bullets in
 * flight, their impacts and the camera, while paintBullet moves each bullet along its track.
 * Rounds are launched one after another, and bullets of earlier rounds may still be flying. When
 * the last round is launched and nothing moves any more, kBulletEnd is posted.
 */
#include "battle/playback/BulletManage.h"

#include <algorithm>

#include "actors/looks/PaperDoll.h"
#include "actors/players/SkillManage.h"
#include "actors/tables/BulletBombConfig.h"
#include "battle/effects/FightEffects.h"
#include "battle/effects/FightSounds.h"
#include "engine/base/Notifications.h"
#include "items/model/PropRecords.h"
#include "session/GameRoom.h"
#include "session/GameSettingManager.h"

namespace game {

namespace {

constexpr int kBulletOrder = 250, kPlayerAtRestOrder = 50, kMonsterAtRestOrder = 20;
constexpr int kRageAttack = 1;
constexpr int kMillisecondsBetweenRounds = 2000;
constexpr int kMonsterShoots = 8;  // a monster's animation
constexpr int kHealingState = 9;
constexpr const char* kBoxSound = "sfx_boxshoot.ogg";

const Bullet& bulletRow(const AttackRound& round) {
    return BulletBombConfig::shared().bullets[round.bulletSid];
}

const Ref<Asprite>& bulletSheet(Battlefield& field, const AttackRound& round) {
    return field.sheet("gfx/Bullet", fmt::format("bullet_{}", bulletRow(round).resID));
}

const Ref<Asprite>& thrownWeaponSheet(Battlefield& field, const Bullet& row) {
    return field.sheet("Player/Move_UI/Weapon", row.throwAnimRes);
}

}  // namespace

Fighters& BulletManage::fighters() const {
    return mEffects.fighters();
}

Battlefield& BulletManage::field() const {
    return fighters().field();
}

void BulletManage::playAttack(AttackInfo attack) {
    // An attack that is still launching must be finished while mAttack names its attacker, who
    // gets his weapon and his stance back. The flights go before mAttack is replaced too, since
    // they point into its rounds.
    if (mLaunch != Launch::done) finishLaunch();
    mFlights.clear();
    mFollowed.clear();
    mImpact.releaseCamera();
    mImpact.hint = ShotHint::none;
    mAttack = std::move(attack);
    mRoundsLaunched = mShootInfosApplied = 0;
    mNextOrder = 0;
    mLaunch = Launch::first;
    mIsPlaying = true;

    // A player whose other shape has no weapon shoots like all who have that shape.
    PlayerFighter* player = fighters().getPlayer(mAttack.attacker);
    mIsShapeshifted = player && player->getShapeshiftBuff() && player->getShapeshiftBuff()->isHide;
    // The rounds are changed before load(), which chooses sheets and sounds by bulletSid.
    if (mIsShapeshifted) {
        for (AttackRound& round : mAttack.rounds) {
            round.bulletSid = 133;
            round.bombId = 1;
        }
    }
    turnAttacker();
    load();

    FightState& state = field().state();
    state.beginPlayback(FightProcess::shot);
    state.nextCamera = mAttack.nextCamera;
    if (player) player->setPowerValue(mAttack.power);
    mIsUniqueSkillShown = false;
    // The listener is asked last, so a show starts only for a rage attack that has rounds and
    // while the settings allow it. Its answer decides whether the launch is held.
    mHasRageShow = mAttack.attackType == kRageAttack && !mAttack.rounds.empty() &&
                   GameSettingManager::shared().settings().showsUltimateSkills &&
                   state.listener.startRageShow(mAttack.attacker, mAttack.rounds.front().bulletSid);
}

void BulletManage::turnAttacker() {
    if (Monster* monster = fighters().getMonster(mAttack.attacker)) monster->orderFace(mAttack.face);
    if (PlayerFighter* player = fighters().getPlayer(mAttack.attacker); player && player->face() != mAttack.face) {
        player->setFace(mAttack.face);
        player->autoOptimizeCoor();
    }
}

void BulletManage::load() {
    // The returned sheets aren't used here. They are requested now so that launching a round
    // doesn't have to wait for them.
    for (const AttackRound& round : mAttack.rounds) {
        const Bullet& row = bulletRow(round);
        bulletSheet(field(), round);
        loadFightSound(row.shootSound);
        if (row.isChangeAnim) thrownWeaponSheet(field(), row);
        mImpact.load(round);
    }
    for (const ShootInfo& info : mAttack.shootInfos) {
        mEffects.states().load(info.effectType);
        if (needReadOtherInfoWithEffectType(info.effectType)) mEffects.states().load(kHealingState);
    }
    Sound::shared().loadEffect(kBoxSound);
}

// ---- the attacker's animation

void BulletManage::updateRolePreAtk() {
    // An attack without rounds ends here on its first update. The check also keeps mRoundsLaunched
    // a valid index for the steps below.
    if (mRoundsLaunched == mAttack.rounds.size()) return finishLaunch();
    // The launch goes from first, with rageHold in between if there is a show, to attackAnimation,
    // where the round is fired when the animation ends. Then pause and attackAnimation alternate
    // until no round is left.
    switch (mLaunch) {
        case Launch::first:
            playAttackAnimation();
            if (!mHasRageShow) return awaitAttackAnimation();
            mLaunch = Launch::rageHold;
            mHoldTicks = 0;
            return;
        case Launch::rageHold:
            return updateRageHold();
        case Launch::attackAnimation:
            if (!isAttackAnimationOver()) return;
            launchRound();
            mLaunch = Launch::pause;
            if (mRoundsLaunched == mAttack.rounds.size()) finishLaunch();
            return;
        case Launch::pause:
            // The time runs from the start of the last animation, not from the shot. After an
            // animation of 700 ms the pause lasts another 1300 ms; after one longer than 2000 ms
            // the next round follows at the next update.
            if (!mSinceAttackAnimation.hasReached(kMillisecondsBetweenRounds)) return;
            playAttackAnimation();
            return awaitAttackAnimation();
        case Launch::done:
            return;
    }
}

// The attacker begins his move, and freezes in it for as long as the rage show lasts.
void BulletManage::updateRageHold() {
    ++mHoldTicks;
    // The hold also ends if the attacker has left, as there is nobody to wait for.
    // awaitAttackAnimation starts the clock anew, so the time of the show doesn't count towards
    // the gap between rounds.
    if (mIsUniqueSkillShown || !fighters().getRole(mAttack.attacker)) awaitAttackAnimation();
    if (PlayerFighter* player = fighters().getPlayer(mAttack.attacker)) player->setIsUpdateFightAnim(!isFrozen());
}

void BulletManage::playAttackAnimation() {
    Role* attacker = livingAttacker();
    if (!attacker) return;
    if (PlayerFighter* player = fighters().getPlayer(mAttack.attacker)) {
        const Bullet& row = bulletRow(mAttack.rounds[mRoundsLaunched]);
        player->setFightPartZOrder(Part::weapon, true);
        player->setFightAnim(row.shootAnimType != 0 ? FightAnim::fire : FightAnim::throwing);
        if (row.shootAnimType == 0 && row.isChangeAnim && !player->isHidden()) takeThrownWeapon(*player, row);
    } else {
        // A role that isn't a player is a monster, and livingAttacker has just found it, so the
        // result needs no check.
        fighters().getMonster(mAttack.attacker)->setMonsterAnimType(kMonsterShoots);
    }
    // Read after the animation was set, so that a different serial later means that something else
    // has replaced it.
    mAnimationSerial = attacker->animationSerial();
}

// Null for an attacker whom an earlier round has killed: he stays down, while his other rounds fly all the same.
Role* BulletManage::livingAttacker() const {
    Role* attacker = fighters().getRole(mAttack.attacker);
    return attacker && !attacker->isShownDead() ? attacker : nullptr;
}

void BulletManage::awaitAttackAnimation() {
    mSinceAttackAnimation.start();
    mLaunch = Launch::attackAnimation;
}

bool BulletManage::isAttackAnimationOver() const {
    const Role* attacker = livingAttacker();
    // A missing or dead attacker and an interrupted animation all count as over. Otherwise the
    // launch would wait for an end that never comes.
    return !attacker || attacker->animationSerial() != mAnimationSerial || attacker->isAnimOver();
}

void BulletManage::finishLaunch() {
    mLaunch = Launch::done;
    mThrownWeapon.reset();
    // Undoes what the launch may have changed on a player: the frozen animation, the hidden weapon
    // and its raised order. This holds for a dead one too, but only a living one is put back into
    // his stance.
    if (PlayerFighter* player = fighters().getPlayer(mAttack.attacker)) {
        player->setIsUpdateFightAnim(true);
        player->setWeaponShown(true);
        player->setFightPartZOrder(Part::weapon, false);
        if (livingAttacker()) player->setFightAnim(FightAnim::stand);
    } else if (livingAttacker()) {
        fighters().getMonster(mAttack.attacker)->setMonsterAnimType(MonsterAnim::kStand);
    }
}

void BulletManage::takeThrownWeapon(PlayerFighter& player, const Bullet& row) {
    // The weapon in the hand is hidden, and an effect on the map plays the throw in its place, a
    // little above the figure. finishLaunch reverses both.
    player.setWeaponShown(false);
    const EffectStyle style{.animation = static_cast<int>(FightAnim::throwing), .order = player.figure().order() + 10};
    mThrownWeapon.emplace(field(), thrownWeaponSheet(field(), row), player.position(), style);
}

void BulletManage::paintThrownWeapon() {
    const PlayerFighter* player = fighters().getPlayer(mAttack.attacker);
    if (!player) return mThrownWeapon.reset();
    // Pose and place are taken from the player at each painting, so the weapon stays with him if
    // he moves. If he has left, the effect is dropped.
    mThrownWeapon->actor().setPose(player->figure().pose());
    mThrownWeapon->moveTo(player->position());
    mThrownWeapon->paint();
}

// ---- the bullets

void BulletManage::launchRound() {
    const AttackRound& round = mAttack.rounds[mRoundsLaunched];
    playFightSound(bulletRow(round).shootSound);
    // The camera goes with the only bullet, or the middle one of three.
    if (round.bullets.size() == 1) mFollowed.push_back(mNextOrder);
    // This must happen before addFlight, which counts mNextOrder up. If it stands at 4, the three
    // bullets get 4, 5 and 6, and the camera follows 5. With any other number of bullets the
    // camera follows none.
    if (round.bullets.size() == 3) mFollowed.push_back(mNextOrder + 1);
    for (const BulletRecord& bullet : round.bullets) addFlight(round, bullet);
    applyShootInfo();
    // The count rises only after applyShootInfo, which compares it with the round's index from 0.
    // The first round also sets the camera to following.
    if (mRoundsLaunched++ == 0) field().camera().setCameraMoveMode(CameraMode::follow, true);
}

void BulletManage::addFlight(const AttackRound& round, const BulletRecord& bullet) {
    const Bullet& row = bulletRow(round);
    // For a mirrored bullet the anchor is mirrored as well, so 0.3 becomes 0.7.
    const ActorPose pose{.anchor = {mAttack.mirrorsBullets ? 1 - row.anchorX : row.anchorX, row.anchorY},
                         .assembly = Assembly::turned};
    MapEffect effect(field(), bulletSheet(field(), round), {}, {row.animID, Play::looping, kBulletOrder, pose});
    // This bullet would give away where a hidden player stands.
    const PlayerFighter* player = fighters().getPlayer(mAttack.attacker);
    effect.actor().setVisible(!(player && player->isHidden() && round.bulletSid == 1));
    // The flight keeps pointers into mAttack, whose rounds and bullets must therefore stay in
    // place while anything flies. The order is unique across all rounds and identifies the bullet
    // for the camera.
    mFlights.push_back({mNextOrder++, &round, &bullet, std::move(effect)});
}

void BulletManage::applyShootInfo() {
    if (mShootInfosApplied == mAttack.shootInfos.size()) return;
    const ShootInfo& info = mAttack.shootInfos[mShootInfosApplied];
    // The entries are taken in sequence, at most one per round. With entries for rounds 0 and 2,
    // round 1 finds the second entry waiting and leaves it.
    if (info.round != static_cast<int>(mRoundsLaunched)) return;
    ++mShootInfosApplied;

    StateEffects& states = mEffects.states();
    const StateEffect& row = StateEffectConfig::shared().states[info.effectType];
    if (row.isHaveShootEft) states.addPlayerShootEft(info.effectType);
    if (needReadOtherInfoWithEffectType(info.effectType)) {
        states.addAppearProEft(kHealingState, info.uid);
        mEffects.numbers().addBloodAdd(info.uid, info.heal);
    } else if (row.isTriggerShooting) {
        states.bringState(info.effectType, mAttack.attacker);
    }
}

// True once the bullet has landed.
bool BulletManage::updateBulletTrack(Flight& flight) {
    const BulletRecord& bullet = *flight.bullet;
    // Adding 1 instead of subtracting it from the unsigned size makes an empty track land at once.
    // Of five points, 0 to 3 are painted, and the bullet lands when the index reaches 4.
    if (flight.point + 1 >= bullet.track.size()) {
        mImpact.handleBtlResult(mAttack.attacker, *flight.round, bullet, flight.order, isFollowed(flight.order));
        return true;
    }
    if (isFollowed(flight.order)) field().camera().updateTrackCamera(bullet.track[flight.point].place);
    // Two boxes may be struck at one point.
    const int point = static_cast<int>(flight.point);
    // nextBox moves on with each hit, so no box is struck twice even if several updates see the
    // same point.
    while (flight.nextBox < bullet.boxes.size() && bullet.boxes[flight.nextBox].pointIndex <= point) {
        strikeBox(bullet.boxes[flight.nextBox++]);
    }
    flight.effect.update();
    return false;
}

void BulletManage::strikeBox(const BulletRecord::BoxHit& box) {
    constexpr int kSkillReward = 3;
    mEffects.onMap().strikeAccessory(box.box, GameRoom::shared().roomType == RoomType::heaven ? 3 : 1);
    Sound::shared().playEffect(kBoxSound);
    // Everyone sees and hears the box break, but a skill is handed over only for the own player's
    // shot, and only if it has a slot.
    if (box.rewardKind != kSkillReward || box.slot == -1 || mAttack.attacker != ownPlayer().uid) return;
    SkillManage::shared().addFightSkillByID(box.skill, box.slot);
    field().state().listener.ownSkillWon(box.slot, box.skill);
}

// The camera leaves a bullet when it has landed and its impact has been seen.
void BulletManage::changeCameraFollow() {
    if (mFollowed.empty() || mImpact.holdsCamera()) return;
    // The bullet is sought by its order, because erasing from mFlights shifts the other flights.
    if (std::ranges::find(mFlights, mFollowed.front(), &Flight::order) != mFlights.end()) return;
    mFollowed.erase(mFollowed.begin());
    CameraControl& camera = field().camera();
    camera.setCameraMoveMode(CameraMode::follow, true);
    // The view passes on to the next player only after the last followed bullet, and only once no
    // further round is to come. Until then the camera keeps its follow mode.
    if (!mFollowed.empty() || mLaunch != Launch::done) return;

    FightState& state = field().state();
    if (const PlayerFighter* next = fighters().getPlayer(state.nextCamera)) camera.moveCameraToPlayer(next->position());
    state.listener.turnWasTaken();
}

void BulletManage::endWhenAllIsStill() {
    if (mLaunch != Launch::done || !mFlights.empty() || mImpact.isAnimating()) return;
    // Cleared before the message goes out, so the end is posted once per attack and an attack
    // started in answer keeps its own flag.
    mIsPlaying = false;
    if (PlayerFighter* player = fighters().getPlayer(mAttack.attacker)) player->setFightZOrder(kPlayerAtRestOrder);
    if (Monster* monster = fighters().getMonster(mAttack.attacker)) monster->setMonsterZOrder(kMonsterAtRestOrder);
    post(RoleAction::kBulletEnd);
}

void BulletManage::updateBullet() {
    // The order matters. A round launched now is already tracked in this update, landed bullets
    // leave before the camera looks for them, and the check for the end comes last, when all else
    // has moved.
    if (mLaunch != Launch::done) updateRolePreAtk();
    std::erase_if(mFlights, [this](Flight& flight) { return updateBulletTrack(flight); });
    mImpact.update();
    changeCameraFollow();
    if (mThrownWeapon && !isFrozen()) mThrownWeapon->update();
    if (mIsPlaying) endWhenAllIsStill();
}

void BulletManage::paintBullet() {
    const Point shift = mIsShapeshifted ? Point{50, -70} : Point{};
    for (Flight& flight : mFlights) {
        // A bullet at its last point is waiting for the next update to land it, and isn't painted
        // again.
        if (flight.point + 1 >= flight.bullet->track.size()) continue;
        // Painting is what moves a bullet on: each call uses up one track point, while
        // updateBulletTrack only reads the index. The two have to be called in step.
        const BulletRecord::TrackPoint& point = flight.bullet->track[flight.point++];
        flight.effect.actor().setPoseAngle(static_cast<float>(point.angle));
        flight.effect.moveTo(point.place + shift);
        flight.effect.paint();
    }
    mImpact.paint();
    if (mThrownWeapon) paintThrownWeapon();
}

}  // namespace game
