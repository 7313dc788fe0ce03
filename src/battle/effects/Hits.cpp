/*
 * Turns a hit reported for a bullet, a monster or a pet into what happens to its target: the way
 * he moves, his flinch, the number with the change of health, his power and his states. The sign
 * of the value divides the paths, as a negative one is a heal. The sources differ in what a zero
 * does, in who is spared and in the serial that keeps their numbers apart. States are brought last
 * in each of them.
 */
#include "battle/effects/Hits.h"

#include <limits>

#include "battle/effects/FightEffects.h"
#include "social/chat/bubbles/ChatDialog.h"

namespace game {

namespace {

// Pets and monsters make this monster flinch, but take none of its health.
constexpr int kMonsterSafeFromBeasts = 1178;
// Shared by all hits of pets, so a further one on the same fighter restarts a number that still
// shows.
constexpr int kPetSerial = 3;

bool isSafeFromBeasts(const FightEffects& effects, int uid) {
    const Monster* monster = effects.fighters().getMonster(uid);
    return monster && monster->sid() == kMonsterSafeFromBeasts;
}

void sendOnHisWay(Fighters& fighters, const Hit& hit) {
    if (PlayerFighter* player = fighters.getPlayer(hit.uid)) player->setTargetPos(hit.place);
    if (Monster* monster = fighters.getMonster(hit.uid)) monster->setMonsterTarget(hit.place);
}

int healOf(const Hit& hit) {
    // A value of -5 heals 5. The lowest int has no positive counterpart, so it is raised by one
    // before its sign is turned.
    return -std::max(hit.value, -std::numeric_limits<int>::max());
}

void showHeal(FightEffects& effects, const Hit& hit) {
    effects.numbers().addBloodAdd(hit.uid, healOf(hit));
}

// A number would give a hidden fighter's place away.
void healUnseenIfHidden(FightEffects& effects, const Hit& hit) {
    Role* role = effects.fighters().getRole(hit.uid);
    // An absent fighter also goes this way, and addBloodAdd passes him over.
    if (!role || !role->isHidden()) return showHeal(effects, hit);
    // Health must still be changed here, since it is otherwise addBloodAdd that does it.
    role->updateBlood(healOf(hit), Role::BloodChange::heal);
}

void showDamage(FightEffects& effects, const Hit& hit, bool isCritical, int serial) {
    if (isCritical) return effects.numbers().addBloodCritHurt(hit.uid, hit.value, serial);
    effects.numbers().setBloodHurt(hit.uid, hit.value, serial);
}

void bringStatesOf(FightEffects& effects, const Hit& hit, int skill) {
    effects.states().addAtkedRoleEft(hit.uid, hit.activeState, hit.passiveState, skill, hit.removedStates);
}

}  // namespace

void loadHit(FightEffects& effects, const Hit& hit) {
    for (const int state : {hit.activeState, hit.passiveState}) effects.states().load(state);
    for (const int state : hit.removedStates) effects.states().load(state);
    // Only a killing hit needs the death sound.
    if (hit.hurtState == Hit::kKilled) effects.hurt().loadDeathSound(hit.uid);
}

// A value of 0 counts as harm here: the fighter gets his hurt state and a number. A heal leaves
// the hurt state alone.
void showHarm(FightEffects& effects, const Hit& hit, int serial) {
    if (hit.value < 0) return showHeal(effects, hit);
    effects.hurt().setRoleHurtState(hit.uid, hit.hurtState, hit.value);
    showDamage(effects, hit, hit.critical == 1, serial);
}

void applyBulletHit(FightEffects& effects, const Hit& hit, int order) {
    Fighters& fighters = effects.fighters();
    if (!fighters.getRole(hit.uid)) return gameLog.debug("the bullet's target {} has left", hit.uid);
    sendOnHisWay(fighters, hit);
    if (Monster* monster = fighters.getMonster(hit.uid); monster && !hit.speech.empty()) {
        monster->paintChatMessageDialog(hit.speech, ChatDialogType::plain);
    }
    // The order serves as the serial, so bullets with different orders show separate numbers on
    // one fighter.
    showHarm(effects, hit, order);
    if (PlayerFighter* player = fighters.getPlayer(hit.uid)) player->setPowerValue(hit.power);
    bringStatesOf(effects, hit, 0);
}

void applyMonsterHit(FightEffects& effects, const Hit& hit, int monsterUid, int skill) {
    if (!effects.fighters().getRole(hit.uid)) {
        gameLog.debug("***************player is exit when monster is attack,so return");
        return effects.states().noteAbsentTarget(hit.uid);
    }
    // Done for every value. A hit of 0 then brings only place, power, line and states, without a
    // flinch or a number.
    placeTarget(effects, hit);
    if (hit.value > 0) {
        effects.hurt().setRoleHurtState(hit.uid, hit.hurtState, hit.value);
        // With the monster's uid as serial, two monsters that hit one fighter show two numbers,
        // while a repeated hit by the same one restarts its number.
        if (!isSafeFromBeasts(effects, hit.uid)) showDamage(effects, hit, hit.critical == 1, monsterUid);
    } else if (hit.value < 0) {
        healUnseenIfHidden(effects, hit);
    }
    bringStatesOf(effects, hit, skill);
}

void placeTarget(FightEffects& effects, const Hit& hit) {
    sendOnHisWay(effects.fighters(), hit);
    if (PlayerFighter* player = effects.fighters().getPlayer(hit.uid)) player->setPowerValue(hit.power);
    // The line is only stored here, whereas applyBulletHit shows a speech at once.
    if (Monster* monster = effects.fighters().getMonster(hit.uid)) monster->line = hit.speech;
}

void applyPetHit(FightEffects& effects, const Hit& hit, bool skillAttacks) {
    if (hit.value < 0) {
        healUnseenIfHidden(effects, hit);
    } else {
        // For a pet's hit the state is read as a flag: 0 means killed, anything else hurt.
        effects.hurt().setRoleHurtState(hit.uid, hit.hurtState != 0 ? Hit::kHurt : Hit::kKilled, hit.value);
        // A pet's skill that helps a player comes as a hit, too, and shows no number.
        const bool isCritical = hit.critical != 0;
        // On a player, a plain hit by a skill that doesn't attack shows nothing and takes no
        // health, since showDamage does both. A critical one always counts.
        const bool counts = isPlayerUid(hit.uid) ? isCritical || skillAttacks : !isSafeFromBeasts(effects, hit.uid);
        if (counts) showDamage(effects, hit, isCritical, kPetSerial);
    }
    bringStatesOf(effects, hit, -1);
}

}  // namespace game
