/*
 * Ties together the parts of the fight's controls and keeps their calls in order. A turn opens in
 * startAtkRemind and is closed by setAllBtnUnUsable, which breakOffTurn and OwnTurn's own endings
 * also go through. What may be touched in between depends on the open turn and on the states of
 * the own fighter. On the tick, update moves the charge and the angle, while paint shows the time
 * and the used skills.
 */
#include "battle/controls/FightControls.h"

#include "battle/controls/skills/CardSlots.h"
#include "battle/controls/skills/SkillSlots.h"
#include "battle/hud/FightHud.h"
#include "battle/roles/Fighters.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/system/Sound.h"
#include "session/GameRoom.h"
#include "ui/popups/AlertView.h"

namespace game {

namespace {

// Asked once, by the constructor, so a room type that changes later doesn't swap the slots.
Ref<SkillRow> slotsOfRoom(FightControls& controls) {
    if (GameRoom::shared().roomType == RoomType::skillCards) return make<CardSlots>(controls);
    return make<SkillSlots>(controls);
}

void sendLeaveFight() {
    SendablePack(3006, 151).send();
}

}  // namespace

// The order of the members matters: fighters() reads mHud, and mUsedSkills, mSlots and mRelive
// need mLayer. Several parts receive *this while it is still being built, so their constructors
// can rely only on members that come before them.
FightControls::FightControls(FightHud& hud)
    : mHud(hud),
      mLayer(&fighters().field().layer().add(make<Node>(), {.order = 501})),
      mAim(hud),
      mUsedSkills(fighters(), *mLayer),
      mTurn(make<OwnTurn>(*this)),
      mButtons(make<FightButtons>(*this)),
      mSlots(&mLayer->add(slotsOfRoom(*this))),
      mRelive(&mLayer->add(make<ReliveOffers>(hud))) {}

FightControls::~FightControls() {
    // The slots and the offers to revive hang on this layer, and the plain pointers to them don't
    // keep them alive.
    mLayer->remove();
}

Fighters& FightControls::fighters() const {
    return mHud.fighters();
}

FightState& FightControls::state() const {
    return fighters().field().state();
}

// ---- building

void FightControls::loadFightOperatorUI() {
    mButtons->loadAngleButtons();
    mButtons->loadStrengthUI();
    mButtons->loadPowerUI();
    mButtons->loadExpressUI();
    mButtons->loadSideButtons();
}

void FightControls::initButtons() {
    mButtons->loadMapMoveArea();
    mButtons->loadMoveButtons();
    mSlots->initSkillButton();
    setAllBtnUnUsable();
}

void FightControls::setFightUIVisible() {
    mButtons->setStrengthUsable(true);
    mButtons->loadHelpButton();
    mButtons->loadFightChatButton();
    mButtons->listenToPortraits();
}

// ---- the own turn

void FightControls::startAtkRemind() {
    mHud.prompts().startAtkRemind();
    mUsedSkills.beginTurn();
    state().movementAllowance = 0;
    // This has to come before setAllBtnUsable, which returns early while the turn is closed.
    // start() opens the turn with attacks still forbidden.
    mTurn->start();
    setAllBtnUsable();
    mButtons->setStrengthUsable(true);  // a beginner's spent charge has disabled it
    mButtons->setRageUsable(true);
    Sound::shared().playEffect("sfx_turnme.ogg");
    setFlyAngleVisible(false);
}

void FightControls::setAllBtnUsable() {
    const PlayerFighter* self = fighters().self();
    if (!self || !mTurn->isOpen()) return;
    const RoleStates& states = self->states();
    if (states.canAct(StateEffect::kRun)) mButtons->setMoveBtnUsable(true);
    mSlots->setSkillBtnUsable(states);
    mButtons->setAngleUsable(true);
    if (!self->isShapeshiftHiding()) mHud.showWeaponAngle();
    // The turn is already open here, so this only renews the permission to attack. The timer isn't
    // touched.
    mTurn->open(states.canAct(StateEffect::kAttack));
    updateSelfStateForAct();
}

void FightControls::setAllBtnUnUsable() {
    // Closing also drops a charge and stops its sound, so a finger still on the fire button can no
    // longer shoot.
    mTurn->close();
    mHud.hideWeaponAngle();
    mButtons->setMoveBtnUsable(false);
    mSlots->setSkillBtnUnUsable();
}

void FightControls::breakOffTurn() {
    mHud.prompts().endAtkRemind();
    setAllBtnUnUsable();
    setUsedSkillDisappear();
}

void FightControls::setFlyAngleVisible(bool show, int maximum) {
    if (AngleDial* dial = mHud.dial()) dial->setFlyAngleVisible(show, maximum);
    mAim.updateCurPlayerAngle();
}

// ---- skills and cards

void FightControls::skillUsed(int uid, int skill, int slotCode) {
    if (uid == ownPlayer().uid) {
        mSlots->handleSkillUsedButton(slotCode, skill);
        updateSkillButton();
    }
    mUsedSkills.addUsedSkill(skill, uid);
}

void FightControls::cardSkillUsed(int uid, int sid, int kind) {
    // The use is recorded before the slots are updated, because CardSlots::updateSkillButton asks
    // mUsedSkills which cards have been used.
    mUsedSkills.addUsedCardSkill(sid, uid, kind);
    if (uid == ownPlayer().uid) {
        mSlots->handleCardSkillUseButton(sid);
        updateSkillButton();
    }
    mUsedSkills.playCardSkillEffet(sid, uid);
}

// ---- the tick

void FightControls::update() {
    mButtons->updatePowerFullButtonEft();
    mUsedSkills.update();
    mAim.updateAngleUI();
    mTurn->updatePower();
    mAim.updateCurPlayerAngle();
}

void FightControls::paint() {
    mTurn->paintCtlTime();
    mUsedSkills.paint();
}

// ---- leaving

void FightControls::sendCurrentExitScene() {
    if (isBeginner()) return sendLeaveFight();
    const bool isStage = GameRoom::shared().isMonsterFight();
    const auto& question = text(isStage ? "TXT_MENU_DUPLICATION_POINT_EXIT" : "TXT_MENU_ATHLETICS_POINT_EXIT");
    // The text holds a backslash and an n as two characters, which fill() turns into a real line
    // break.
    AlertView::ask(Alert{.message = fill(question, {{"\\n", "\n"}})}, slot(mLayer.get(), [] { sendLeaveFight(); }));
}

void FightControls::removeUIWidget() {
    mButtons->removeFightChatButton();
    mAim.stopTurning();
    breakOffTurn();
}

}  // namespace game
