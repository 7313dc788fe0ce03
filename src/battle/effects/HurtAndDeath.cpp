/*
 * Turns the outcome of a hit into a flinch or a death and later ends both. setRoleHurtState()
 * chooses between them and starts the animation, and the fighter waits in mHurt or mDying. The two
 * update methods then look at these lists and drop an entry once its animation is over: a flinch
 * ends in the standing pose, a death ends with the states removed. The animation serial stored
 * with a flinch shows whether something else has taken over the fighter's animation since.
 */
#include "battle/effects/HurtAndDeath.h"

#include "battle/roles/Fighters.h"
#include "engine/system/Sound.h"

namespace game {

namespace {

// Empty for a fighter who dies silently.
std::string_view deathSoundOf(const Fighters& fighters, int uid) {
    // Players are looked up first, and a uid that is neither player nor monster gets the empty
    // result.
    if (const PlayerFighter* player = fighters.getPlayer(uid)) {
        return player->isSelf() ? "sfx_playerdie.ogg" : "sfx_other_player_die.ogg";
    }
    const Monster* monster = fighters.getMonster(uid);
    return monster && monster->look().isHaveDieSound ? monster->look().dieSound : std::string_view();
}

}  // namespace

void HurtAndDeath::setRoleHurtState(int uid, int state, int hurtValue) {
    if (state == Hit::kHurt) setRoleHurt(uid, hurtValue);
    if (state != Hit::kKilled) return;

    PlayerFighter* player = mFighters.getPlayer(uid);
    // With 300 health, a hit of 120 on a player under way gives a flinch and the later fall, but a
    // hit of 300 fails the first test and kills at once.
    if (player && hurtValue < player->hp() && !player->checkArriveTarget()) {
        setRoleHurt(uid, hurtValue);
        player->walk().startDeadFallDown();
    } else {
        setRoleDead(uid);
    }
    if (player) player->setFightPlayerDead(true);
}

void HurtAndDeath::setRoleHurt(int uid, int hurtValue) {
    Role* role = mFighters.getRole(uid);
    if (!role || hurtValue == 0) return;
    // The old entry goes first, so that a fighter has at most one in mHurt. A player already
    // marked dead may flinch only if this finds a flinch still running.
    const bool wasFlinching = forgetFlinch(uid);
    const int before = role->animationSerial();
    if (PlayerFighter* player = mFighters.getPlayer(uid)) {
        if (!player->isAttacking() && (wasFlinching || !player->isDead())) player->setFightAnim(FightAnim::hurt);
    } else if (!role->isShownDead()) {
        // A dead monster doesn't flinch: the bullet that kills may land before another of its round.
        mFighters.getMonster(uid)->setMonsterAnimType(MonsterAnim::kHurt);
    }
    // If no new animation has begun, there is nothing to wait for, and an entry would put the
    // fighter back on his feet too early.
    if (role->animationSerial() != before) mHurt.push_back({uid, role->animationSerial()});
}

bool HurtAndDeath::forgetFlinch(int uid) {
    return std::erase_if(mHurt, [uid](const Flinch& flinch) { return flinch.uid == uid; }) != 0;
}

void HurtAndDeath::setRoleDead(int uid) {
    Role* role = mFighters.getRole(uid);
    // A second killing hit ends here, so that the sound, the listener's call and the entry in
    // mDying come only once.
    if (!role || role->isShownDead()) return;
    forgetFlinch(uid);
    role->removeRoleIndicator();
    role->updateRoleBlood(0);  // the killing hit may be smaller than the health that was left
    mDying.push_back(uid);

    if (PlayerFighter* player = mFighters.getPlayer(uid)) {
        player->removePlayerAngryEft();
        player->setFightAnim(FightAnim::dead);
        mFighters.field().state().listener.playerDied(uid);
    } else {
        mFighters.getMonster(uid)->setMonsterAnimType(MonsterAnim::kDie);
    }
    if (const auto sound = deathSoundOf(mFighters, uid); !sound.empty()) Sound::shared().playEffect(sound);
}

void HurtAndDeath::loadDeathSound(int uid) const {
    if (const auto sound = deathSoundOf(mFighters, uid); !sound.empty()) Sound::shared().loadEffect(sound);
}

void HurtAndDeath::updateRoleHurt() {
    std::erase_if(mHurt, [this](const Flinch& flinch) { return hasRecovered(flinch); });
}

bool HurtAndDeath::hasRecovered(const Flinch& flinch) {
    const Role* role = mFighters.getRole(flinch.uid);
    // Whoever has started another animation of the fighter also ends it.
    if (!role || role->animationSerial() != flinch.animationSerial) return true;
    if (!role->isAnimOver()) return false;
    if (PlayerFighter* player = mFighters.getPlayer(flinch.uid)) {
        player->setFightAnim(FightAnim::stand);
    } else {
        mFighters.getMonster(flinch.uid)->setMonsterAnimType(MonsterAnim::kStand);
    }
    return true;
}

void HurtAndDeath::updateRoleDead() {
    std::erase_if(mDying, [this](int uid) { return hasDied(uid); });
}

bool HurtAndDeath::hasDied(int uid) {
    Role* role = mFighters.getRole(uid);
    if (!role) return true;
    if (!role->isAnimOver()) return false;
    // States stay visible until the fall is over. They go before removeMonster(), after which the
    // role is not used again.
    role->removeAllEftState();
    const Monster* monster = mFighters.getMonster(uid);
    if (monster && monster->look().isDisappear) mFighters.monsters().removeMonster(uid);
    return true;
}

}  // namespace game
