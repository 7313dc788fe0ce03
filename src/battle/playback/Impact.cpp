/*
 * Shows what a bullet causes where its track ends, and keeps the resulting animations running
 * until they are over. The loading pass and the playback pass find sheets, sounds and craters
 * through the same helpers, so a change in one of these serves both. Playback fills two lists:
 * blasts, which are only seen, and arrivals, which also move a player once their flash has ended.
 * The update drops finished entries from both lists. At most one entry holds the camera, and the
 * hold ends when that entry is dropped or released.
 */
#include "battle/playback/Impact.h"

#include <algorithm>

#include "actors/tables/BulletBombConfig.h"
#include "battle/effects/FightEffects.h"
#include "battle/effects/FightSounds.h"
#include "battle/effects/Hits.h"
#include "items/cards/CardSkillControl.h"

namespace game {

namespace {

constexpr int kExplosionOrder = 250, kCardBlastOrder = 350;

// The explosion is never silent: a bullet whose table row names no sound gets the common one.
std::string bombSoundOf(const AttackRound& round) {
    const std::string& own = BulletBombConfig::shared().bullets[round.bulletSid].bombSound;
    return own.empty() ? "sfx_cannonexplosion" : own;
}

// Null for an explosion that is not seen.
Ref<Asprite> explosionSheet(Battlefield& field, const AttackRound& round) {
    // The explosion's look depends on the bomb, while its sound and crater depend on the bullet,
    // so two rounds may share one and differ in the other.
    const std::string& name = BulletBombConfig::shared().getBombEftName(round.bombId);
    return name.empty() ? nullptr : field.sheet("gfx/BombEffect", name);
}

// The round's skill card, if its effect is shown where the bullets burst.
const CardSkill* blastCardOf(const AttackRound& round) {
    constexpr int kAtImpact = 2;
    // Either field is enough: a card with type 1 and target 2 is shown here, and so is one with
    // type 2 and target 1.
    const CardSkill* card =
        round.cardSkill > 0 ? CardSkillControl::shared().getCardSkillBySid(round.cardSkill) : nullptr;
    return card && (card->skillEffectType == kAtImpact || card->skillEffectTarget == kAtImpact) ? card : nullptr;
}

const Ref<Asprite>& cardBlastSheet(Battlefield& field, const CardSkill& card) {
    return field.sheet("gfx/CardSkill", card.skillEffectFile);
}

const Ref<Asprite>& arrivalSheet(Battlefield& field) {
    return field.sheet("gfx/Effect", "explosion_fly");
}

// The crater that the round's bullets leave; empty when they leave none.
std::string_view craterOf(const Battlefield& field, const AttackRound& round) {
    const BulletBombConfig& tables = BulletBombConfig::shared();
    // The state can switch craters off altogether, and a bullet whose holeSid is 0 leaves none in
    // any case.
    if (!field.state().isUpdatePhysics() || tables.bullets[round.bulletSid].holeSid == 0) return {};
    return tables.getBombDataName(round.bulletSid);
}

}  // namespace

Battlefield& Impact::field() const {
    return mEffects.fighters().field();
}

// The sheets returned here are dropped, as the calls are made for the loading alone. What is
// loaded has to match what handleBtlResult will show, so an effect added there needs its
// counterpart here.
void Impact::load(const AttackRound& round) {
    field().loadCrater(craterOf(field(), round));
    explosionSheet(field(), round);
    loadFightSound(bombSoundOf(round));
    if (const CardSkill* card = blastCardOf(round)) {
        cardBlastSheet(field(), *card);
    } else if (round.cardSkill > 0 && !CardSkillControl::shared().getCardSkillBySid(round.cardSkill)) {
        // Logged only for a number without a card. A card whose effect belongs elsewhere is passed
        // over silently.
        gameLog.debug("******loadBtlBombCardSkillActor*****have no cardskill for :{}", round.cardSkill);
    }
    for (const BulletRecord& bullet : round.bullets) {
        if (bullet.carriesAttacker()) arrivalSheet(field());
        if (bullet.extraType != 0) {
            const ExtraEffect& extra = BulletBombConfig::shared().extraEffects[bullet.extraType];
            if (extra.isProcess) field().sheet("gfx/StateEffect", extra.proName);
            if (extra.isKeep) field().sheet("gfx/StateEffect", extra.keepName);
        }
        for (const Hit& hit : bullet.hits) loadHit(mEffects, hit);
    }
}

// Each part that takes the camera takes it from the one before, so the last one added keeps it. If
// a followed bullet explodes and also has an extra with a process effect, the camera waits for the
// extra and not for the explosion.
void Impact::handleBtlResult(int attacker, const AttackRound& round, const BulletRecord& bullet, int order,
                             bool isFollowed) {
    // A vanished bullet ends here, so none of the hits recorded for it are applied.
    if (bullet.vanishes()) {
        hint = ShotHint::vanished;
        return;
    }
    // A bullet without a track has no place to burst at, but what it does to fighters holds.
    const bool hasPlace = !bullet.track.empty();
    const Point at = hasPlace ? bullet.track.back().place : bullet.landing;
    if (bullet.explodes() && hasPlace) explode(round, at, isFollowed);
    if (bullet.carriesAttacker()) {
        hint = ShotHint::none;
        addArrival(attacker, at, bullet.landing, bullet.landsAlive);
        if (isFollowed) holdCamera(mArrivals.back());
    }
    if (bullet.extraType != 0 && hasPlace) addExtra(bullet, at, isFollowed);
    // Judged before the hits are applied, so the distance is taken to the monster as it stood
    // before this bullet's hits.
    if (PlayerManage::shared().isBasicSkillLeader()) judge(bullet);
    for (const Hit& hit : bullet.hits) applyBulletHit(mEffects, hit, order);
}

// An explosion without a sheet still sounds, cuts its crater and shakes the camera.
void Impact::explode(const AttackRound& round, Point at, bool isFollowed) {
    if (const Ref<Asprite> sheet = explosionSheet(field(), round)) {
        addBlast(sheet, at, {.order = kExplosionOrder}, isFollowed);
    }
    if (const CardSkill* card = blastCardOf(round)) {
        // The card's effect never holds the camera; that is left to the explosion.
        addBlast(cardBlastSheet(field(), *card), at,
                 {.animation = card->skillEffectFileIndex, .order = kCardBlastOrder}, false);
    }
    playFightSound(bombSoundOf(round));
    field().cutCrater(craterOf(field(), round), at);
    field().camera().shakeCamera(4, 4, ShakeAxes::both);
}

// The two parts are independent: the process effect plays once among the blasts, while the kept
// one is handed to the map's effects under its keepId.
void Impact::addExtra(const BulletRecord& bullet, Point at, bool isFollowed) {
    const ExtraEffect& extra = BulletBombConfig::shared().extraEffects[bullet.extraType];
    if (extra.isProcess) {
        addBlast(field().sheet("gfx/StateEffect", extra.proName), at, {.animation = extra.proAnimID}, isFollowed);
    }
    if (extra.isKeep) mEffects.onMap().addKeepEftArray(bullet.extraType, bullet.keepId, at);
}

void Impact::addBlast(const Ref<Asprite>& sheet, Point at, const EffectStyle& style, bool isFollowed) {
    mBlasts.push_back({{field(), sheet, at, style}});
    // The reference is taken after push_back, which may move the whole list. The hold is a flag
    // inside the entry, so it survives later moves.
    if (isFollowed) holdCamera(mBlasts.back());
}

// Once the hint is a hit, later misses don't replace it. Otherwise the end of the track is
// compared with the first monster's x: with the monster at 500, an end at 470 is too short and one
// at 530 too far, while 510 lies within 25 and leaves the hint as it was.
void Impact::judge(const BulletRecord& bullet) {
    constexpr float kNear = 25;
    if (!bullet.hits.empty()) hint = ShotHint::hit;
    const Monster* monster = mEffects.fighters().monsters().getFirstMonster();
    if (hint == ShotHint::hit || !monster || bullet.track.empty()) return;
    const float beyond = bullet.track.back().place.x - monster->position().x;
    if (beyond < -kNear) hint = ShotHint::tooShort;
    if (beyond > kNear) hint = ShotHint::tooFar;
}

// ---- a player who flies or teleports

void Impact::teleport(int uid, Point to) {
    addArrival(uid, to, to, true);
}

void Impact::addArrival(int uid, Point at, Point landing, bool isAlive) {
    MapEffect flash(field(), arrivalSheet(field()), at, {.order = kExplosionOrder});
    const Role* role = mEffects.fighters().getRole(uid);
    // A hidden player must not be given away by the flash. For a uid without a role the flash is
    // shown.
    flash.actor().setVisible(!role || !role->isHidden());
    mArrivals.push_back({{std::move(flash)}, uid, landing, isAlive});
}

// Called when the flash is over. The player is first put where the flash was and only then given
// the landing as his target. If he has left the fight, the listener is still told, provided that
// this arrival held the camera.
void Impact::arrive(const Arrival& arrival) {
    if (PlayerFighter* player = mEffects.fighters().getPlayer(arrival.uid)) {
        // A hit may have sent him on his way. He and his pet would then walk on the spot, and his shot would never end.
        if (player->fightAnim() == FightAnim::walk) player->setFightAnim(FightAnim::stand);
        player->setFightPos(arrival.effect.place());
        player->setTargetPos(arrival.landing);
        player->autoOptimizeCoor();
        if (!arrival.isAlive) player->setFightPlayerDead(true);
    }
    if (arrival.holdsCamera) field().state().listener.attackerFlew();
}

// ---- the camera waits for the last thing that the bullet it followed has set off

void Impact::holdCamera(Blast& blast) {
    // Clearing all other holds first keeps the holder unique.
    releaseCamera();
    blast.holdsCamera = true;
}

void Impact::releaseCamera() {
    for (Blast& blast : mBlasts) blast.holdsCamera = false;
    for (Blast& arrival : mArrivals) arrival.holdsCamera = false;
}

bool Impact::holdsCamera() const {
    return std::ranges::any_of(mBlasts, &Blast::holdsCamera) || std::ranges::any_of(mArrivals, &Blast::holdsCamera);
}

void Impact::update() {
    for (Blast& blast : mBlasts) blast.effect.update();
    std::erase_if(mBlasts, [](const Blast& blast) { return blast.effect.isOver(); });
    for (Arrival& arrival : mArrivals) {
        arrival.effect.update();
        // An arrival that is over is erased further down in the same update, so each one arrives
        // once. Nothing called from arrive may add an arrival, since that could move the list
        // during this loop.
        if (arrival.effect.isOver()) arrive(arrival);
    }
    std::erase_if(mArrivals, [](const Arrival& arrival) { return arrival.effect.isOver(); });
}

void Impact::paint() {
    for (Blast& blast : mBlasts) blast.effect.paint();
    for (Arrival& arrival : mArrivals) arrival.effect.paint();
}

}  // namespace game
