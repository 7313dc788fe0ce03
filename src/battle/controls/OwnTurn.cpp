/*
 * Takes the own turn from its opening to the request that ends it. start() opens it and runs the
 * timer, startCharging() stops the countdown and begins a charge, and updatePower() moves that
 * charge by one per call. A shot, a pass, a spent charge or the end of the time sets the phase to
 * othersAct and comes back through FightControls to close(). Since close() clears mIsOpen and the
 * charge, a late release or tick finds nothing left to send.
 */
#include "battle/controls/OwnTurn.h"

#include "battle/controls/FightControls.h"
#include "battle/hud/FightHud.h"
#include "battle/roles/Fighters.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/base/Clock.h"
#include "engine/base/Notifications.h"
#include "session/GameRoom.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kFullCharge = 100;
constexpr int kCannotShoot = 11;  // a state that only cards bring

bool isCardFight() {
    return GameRoom::shared().roomType == RoomType::skillCards;
}

}  // namespace

bool isBeginner() {
    return ownPlayer().level < 3;
}

void OwnTurn::start() {
    // Attacks stay forbidden until FightControls::setAllBtnUsable calls open() again with what the
    // fighter's states allow.
    open(false);
    mTimerStart = Clock::milliseconds();
    runTimer();
}

void OwnTurn::open(bool canAttack) {
    mIsOpen = true;
    mCanAttack = canAttack;
}

void OwnTurn::close() {
    mIsOpen = false;
    mCharge = Charge::none;
    mChargingSound.stop();
    endCtlTimer();
}

bool OwnTurn::isOpen() const {
    // Once the phase is leaving, the turn counts as closed even if close() hasn't been called.
    return mIsOpen && mControls.state().phase != FightPhase::leaving;
}

void OwnTurn::tellWhyNoAttack() const {
    const PlayerFighter* player = mControls.fighters().getPlayer(mControls.state().turnUid);
    const bool isForbidden = player && !player->states().canAct(StateEffect::kAttack);
    PopHintBaseView::showMessage(text(isForbidden ? "TXT_PVE_BUKEGONGJI" : "TXT_PVE_CANNOT_ATTACK"));
}

// ---- the timer

void OwnTurn::runTimer() {
    mIsTimerRunning = true;
    // Differs from the first elapsed second, so the paint below shows the digits and isn't taken
    // for a repeat.
    mShownSecond = -1;
    mControls.hud().setTimeVisible(true);
    mControls.buttons().setPassVisible(true);
    paintCtlTime();
}

void OwnTurn::endCtlTimer() {
    mIsTimerRunning = false;
    mControls.hud().setTimeVisible(false);
    mControls.buttons().setPassVisible(false);
}

void OwnTurn::paintCtlTime() {
    if (!mIsTimerRunning || !isOpen()) return;
    const std::int64_t second = (Clock::milliseconds() - mTimerStart) / 1000;
    // Painting the same second again would repeat its sound.
    if (std::exchange(mShownSecond, second) == second) return;
    // Zero is still shown, and the pass follows one second later. With 15 seconds, second 12
    // leaves 3 and brings the urgent sound, second 15 shows 0, and second 16 gives -1 and passes.
    const std::int64_t remaining = (isCardFight() ? 20 : 15) - second;
    if (remaining >= 0) {
        mControls.hud().setTime(static_cast<int>(remaining));
        Sound::shared().playEffect(remaining > 3 ? "sfx_time.ogg" : "sfx_timeup.ogg");
        return;
    }
    // This closes the turn and ends the timer, so the next paint can't pass a second time.
    sendPassCmd();
    PlayerFighter* self = mControls.fighters().self();
    if (self && self->fightAnim() != FightAnim::dead) self->setFightAnim(FightAnim::stand);
}

// ---- the power

void OwnTurn::startCharging() {
    const PlayerFighter* self = mControls.fighters().self();
    if (!self || !canAttack()) return tellWhyNoAttack();
    if (isCardFight() && self->states().isHaveState(kCannotShoot)) {
        return PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_TIP_16"));
    }
    mCharge = Charge::rising;
    // The power reached by the last charge becomes the mark for the previous shot, and the new
    // charge starts from 1.
    mControls.buttons().showPreviousPower(static_cast<float>(std::exchange(mPower, 1)));
    // From here the charge limits the turn instead of the clock, so the time can't run out while
    // the player holds the button.
    mIsTimerRunning = false;  // the digits stay in sight
    mChargingSound.play("sfx_charging.ogg");
}

void OwnTurn::updatePower() {
    if (!isCharging() || !isOpen()) return;
    // The power climbs from 1 to 100 in 99 steps and falls back to 0 in 100 more, so a charge that
    // is never released is spent after 199 calls.
    mPower += mCharge == Charge::rising ? 1 : -1;
    mControls.buttons().showPower(static_cast<float>(mPower));
    if (mPower == kFullCharge) mCharge = Charge::falling;
    if (mPower == 0) spendCharge();
}

void OwnTurn::spendCharge() {
    // For a beginner no pass is sent: the turn is only closed here, and the first fight is told
    // half a second later.
    if (!isBeginner()) return sendPassCmd();
    scheduleOnce<&OwnTurn::postNewPlayerNoAttack>(0.5f);
    mControls.buttons().setStrengthUsable(false);
    endWithoutShot();
}

void OwnTurn::postNewPlayerNoAttack() {
    post(kChargeSpent);
}

// ---- the endings

void OwnTurn::shoot(Release release) {
    if (!isCharging() || !canAttack()) return;
    Sound::shared().playEffect("sfx_chargend.ogg");
    mControls.buttons().showPower(static_cast<float>(mPower) * (release == Release::outside ? 0.5f : 1));
    // The request reads the round, the fighter's place, the angle and the power as they stand, so
    // it goes out before the turn is closed.
    sendAttack();
    sendAttackThenUpdate();
    mControls.buttons().setRageUsable(false);
    post(kShot);
}

void OwnTurn::sendAttack() const {
    const PlayerFighter* self = mControls.fighters().self();
    if (!self) return;
    const Point from = self->getShootPoint();
    SendablePack(3005, 54)
        .writeByte(mControls.state().round)
        .writeShort(static_cast<int>(from.x))
        .writeShort(static_cast<int>(from.y))
        .writeByte(mControls.aim().angle(self->face()))
        .writeByte(mPower)
        .writeByte(static_cast<int>(self->face()))
        .send();
}

void OwnTurn::sendAttackThenUpdate() {
    mControls.state().phase = FightPhase::othersAct;
    mControls.setAllBtnUnUsable();
    mControls.aim().updateCurPlayerAngle();
    if (AngleDial* dial = mControls.hud().dial()) dial->markLastShot();
}

void OwnTurn::resume() {
    FightState& state = mControls.state();
    const PlayerFighter* self = mControls.fighters().self();
    const bool isOver = mControls.fighters().field().camera().mode() == CameraMode::fightOver;
    // An answer can come late: the player may have died, the fight may be over, or the turn may
    // have gone to someone else. Then the turn stays closed.
    if (!self || self->isDead() || isOver || state.turnUid != self->uid() || !state.isCanParseFightCommand()) return;
    state.phase = FightPhase::ownTurn;
    // setAllBtnUsable needs an open turn. mTimerStart is kept, so the time spent waiting counts: 6
    // seconds into a card fight, runTimer() shows 14.
    open(false);
    mControls.setAllBtnUsable();
    runTimer();
}

void OwnTurn::pass() {
    if (isOpen() && !isCharging()) sendPassCmd();
}

void OwnTurn::sendPassCmd() {
    SendablePack(3005, 71).send();
    endWithoutShot();
}

void OwnTurn::endWithoutShot() {
    // breakOffTurn() leaves the phase alone, so it is set here.
    mControls.state().phase = FightPhase::othersAct;
    mControls.breakOffTurn();
}

}  // namespace game
