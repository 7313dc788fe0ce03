/*
 * Runs a fight tick by tick: first the parts are updated, then painted, and then a playback that
 * is over is ended if its completion is still owed. The remaining methods pass an event on to the
 * parts it concerns.
 */
#include "battle/fight/Fight.h"

namespace game {

Fight::Fight(Node& layer) : field(state, layer) {}

Fight::~Fight() {
    controls.removeUIWidget();
    hud.removeUIWidget();
}

void Fight::tick() {
    update();
    paint();
    // A playback may miss its own end, for instance because a fighter has left: the server must not wait for ever.
    if (state.owesCompletion() && !isPlayingBack()) state.endPlayback();
    watch.update();
}

void Fight::update() {
    fighters.update();
    bullets.updateBullet();
    petActions.update();
    fighters.monsters().update();
    monsterTurns.update();
    if (state.process() == FightProcess::opening) manage->updateInitSwitchPlayer();
    monsterPhases.update();
    effects.update();
    hud.update();
    controls.update();
    // Comes after the other updates and before paint(), so that this tick is painted with the
    // offset it sets.
    field.camera().updateCamera();
}

void Fight::paint() {
    fighters.paint();
    bullets.paintBullet();
    fighters.monsters().paint();
    monsterTurns.paint();
    effects.paint();
    hud.paint();
    controls.paint();
    fighters.paintMiniMap(controls.turn().canAttack());
}

// Null when nothing plays. The order matters only for the name given when several parts are busy
// at once.
const char* Fight::whatIsPlayed() const {
    if (bullets.isPlaying()) return "bullets";
    if (petActions.isBusy()) return "what follows a shot";
    if (monsterPhases.isBusy()) return "monsters";
    if (effects.isBusy()) return "effects";
    if (state.isTransforming) return "a transformation";
    return fighters.hasActionHoldingPlayback() ? "a fighter's action" : nullptr;
}

void Fight::removePlayer(int uid) {
    hud.removePlayer(uid);
    effects.removePlayer(uid);
}

void Fight::disableSkillsIfDead() {
    const PlayerFighter* own = fighters.self();
    if (own && own->isDead()) controls.slots().setSkillBtnDisEnable();
}

void Fight::playerDied(int uid) {
    if (PortraitStrip* portraits = hud.portraits()) portraits->hideOrder(uid);
}

// The first argument is unused; the bullets learn of the show through the callback given to the
// HUD.
bool Fight::startRageShow(int, int bulletSid) {
    return hud.startRageShow(bulletSid, [this] { bullets.setUniqueSkillShown(); });
}

void Fight::monstersTookTurn() {
    controls.setUsedSkillDisappear();
    disableSkillsIfDead();
}

}  // namespace game
