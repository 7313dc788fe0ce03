/*
 * Builds the buttons of a fight group by group and passes their touches on to the turn, the aim,
 * the walk, the camera and the dialogs. A pointer to a built button also marks its group as built,
 * and the switching and gauge methods skip what is still null, so they may be called before or
 * without the building. Presses on the walk and angle buttons start something that lasts until a
 * release, a slide or a switch ends it. Whether the player's states forbid walking or aiming is
 * noted beforehand and checked when a press begins.
 */
#include "battle/controls/FightButtons.h"

#include "actors/tables/PVPConfigManage.h"
#include "battle/controls/ExpressionPanel.h"
#include "battle/controls/FightControls.h"
#include "battle/controls/Gauges.h"
#include "battle/controls/PowerHelpView.h"
#include "battle/hud/FightButton.h"
#include "battle/hud/FightHud.h"
#include "battle/roles/Fighters.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "session/GameRoom.h"
#include "session/guide/GuideManage.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChatView.h"
#include "social/friends/OptionDialogView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kButtonOrder = 501;
constexpr int kLevelForHelp = 10;

// What a held button does when it is let go, wherever that is.
void onRelease(CCButtonEx& button, const Callback<CCButtonEx&>& call) {
    button.addTarget(ButtonEvent::touchUpInside, call);
    button.addTarget(ButtonEvent::touchUpOutside, call);
}

// A press on a button that is hidden is forgotten, also when the finger is still there when the button comes back.
void showButtons(std::span<FightButton* const> buttons, bool visible) {
    for (FightButton* button : buttons) {
        // The group may not have been built, or the map may have no such buttons.
        if (!button) continue;
        button->setVisible(visible);
        button->setTouchEnable(visible);
    }
}

}  // namespace

FightButtons::~FightButtons() {
    // The panel hangs on the field's layer, not on the dashboard, so it is taken away here.
    if (mExpressions) mExpressions->remove();
}

// ---- building

bool FightButtons::isMapDisable() const {
    return PVPConfigManage::shared().maps[mControls.state().mapSid].isMapDisable;
}

// The tap is wired before the button is handed over to the layer. The reference returned lets the
// caller add what happens on a press or on a release elsewhere.
FightButton& FightButtons::addButton(Ref<FightButton> button, const Place& place, Callback<CCButtonEx&> onTap) {
    button->addTarget(ButtonEvent::touchUpInside, std::move(onTap));
    button->setOrder(kButtonOrder);
    return mControls.hud().operatorLayer().add(std::move(button), place);
}

void FightButtons::loadMapMoveArea() {
    if (mMapArea) return;
    mMapArea = &mControls.layer().add(make<FightButton>(Rect{140, 150, 1000, 480}));
    mMapArea->setTouchNumber(100);  // after all that lies on the map
    mMapArea->addTarget(ButtonEvent::touchDown, slot<&FightButtons::startDrag>(this));
    mMapArea->addTarget(ButtonEvent::dragInside, slot<&FightButtons::dragMap>(this));
    // Leaving the area ends the drag like letting go does, so the camera follows again even while
    // the finger is down.
    mMapArea->addTarget(ButtonEvent::dragOutside, slot<&FightButtons::endDrag>(this));
    onRelease(*mMapArea, slot<&FightButtons::endDrag>(this));
}

void FightButtons::loadMoveButtons() {
    // Both buttons are set together, so the first stands for the pair.
    if (mMoves[0] || isMapDisable()) return;
    const auto addMove = [this](const char* normal, const char* pressed, float x, Face direction) {
        // No tap callback is needed: walking begins with the press and ends with the release,
        // inside or outside.
        auto& button = addButton(make<FightButton>(normal, pressed), {.at = {x, 353}}, {});
        button.addTarget(ButtonEvent::touchDown, slot(this, [this, direction] { startWalk(direction); }));
        onRelease(button, slot<&FightButtons::stopWalk>(this));
        return &button;
    };
    mMoves = {addMove("btn_move_left_nor.png", "btn_move_left_sel.png", 60, Face::left),
              addMove("btn_move_right_nor.png", "btn_move_right_sel.png", 1220, Face::right)};
}

void FightButtons::loadAngleButtons() {
    if (mAngles[0] || isMapDisable()) return;
    const auto addAngle = [this](const char* normal, const char* pressed, float y, Aim::Direction direction) {
        auto& button = addButton(make<FightButton>(normal, pressed), {.at = {50, y}},
                                 slot(this, [this, direction] { mControls.aim().release(direction); }));
        button.addTarget(ButtonEvent::touchDown, slot(this, [this, direction] { startAiming(direction); }));
        // Sliding off or letting go outside only stops the turning. The one degree of a short
        // press comes from a release on the button itself.
        for (const auto event : {ButtonEvent::dragOutside, ButtonEvent::touchUpOutside}) {
            button.addTarget(event, slot(this, [this] { mControls.aim().stopTurning(); }));
        }
        return &button;
    };
    mAngles = {addAngle("ic_angle_up_nor.png", "ic_angle_up_sel.png", 128, Aim::raise),
               addAngle("ic_angle_down_nor.png", "ic_angle_down_sel.png", 52, Aim::lower)};
}

void FightButtons::loadStrengthUI() {
    if (mFire) return;
    mPowerBar = &mControls.hud().operatorLayer().add(make<PowerBar>(), {.at = {605, 42}});
    OwnTurn* turn = &mControls.turn();
    mFire = &addButton(make<FightButton>("btn_strength_nor.png", "btn_strength_sel.png"), {.at = {1198, 84}},
                       slot(turn, [turn] { turn->shoot(OwnTurn::Release::inside); }));
    mFire->addTarget(ButtonEvent::touchDown, slot<&OwnTurn::startCharging>(turn));
    mFire->addTarget(ButtonEvent::touchUpOutside, slot(turn, [turn] { turn->shoot(OwnTurn::Release::outside); }));
    mFire->setTouchOffsetArea({-10, -10, -20, -20});
    setStrengthUsable(false);
}

void FightButtons::loadPowerUI() {
    if (mRage || isMapDisable()) return;
    const Point place{1102, 178};
    mRage = &addButton(make<FightButton>("btn_power.png"), {.at = place}, slot<&FightButtons::useRage>(this));
    mRageGauge = &mControls.hud().operatorLayer().add(make<RageGauge>(), {.at = place, .order = kButtonOrder});
    setRageUsable(false);
    // Needs the gauge made above. It shows the rage that the fighter already has, instead of
    // waiting for the next change.
    setSelfPowerUI();
}

void FightButtons::loadExpressUI() {
    if (mExpress) return;
    Node& layer = mControls.fighters().field().layer();
    mExpressions = &layer.add(make<ExpressionPanel>(), {.at = {108, 240}, .anchor = {0, 0}, .order = 1002});
    // A second tap closes the panel again; choosing a face closes it too.
    mExpress = &addButton(make<FightButton>("ic_avatar_nor.png"), {.at = {44, 272}},
                          slot(this, [this] { mExpressions->setVisible(!mExpressions->isVisible()); }));
}

void FightButtons::loadSideButtons() {
    // The pass button stands for the whole group, as the other two aren't kept.
    if (mPass) return;
    mPass = &addButton(make<FightButton>("btn_pass_nor.png", "btn_pass_sel.png"), {.at = {640, 520}},
                       slot<&OwnTurn::pass>(&mControls.turn()));
    setPassVisible(false);
    addButton(make<FightButton>(AngleDial::kArea), {}, slot<&FightButtons::toggleOpacity>(this));
    // The guide offers no way out of the fight. The check comes last so that the pass button and
    // the dimming area are still built.
    if (GuideManage::shared().isGUide()) return;
    addButton(make<FightButton>("btn_close_nor.png", "btn_close_sel.png"), {.at = {1180, 532}},
              slot(this, [this] { mControls.sendCurrentExitScene(); }));
}

void FightButtons::loadHelpButton() {
    // Level 9 gets no button, level 10 does. As nothing is noted on refusal, a later call tries
    // again.
    if (mHelp || ownPlayer().level < kLevelForHelp) return;
    mHelp = &mControls.layer().add(make<FightButton>(HelpSigns::kHelpArea));
    mHelp->addTarget(ButtonEvent::touchUpInside, slot<&FightButtons::showHelpUI>(this));
}

void FightButtons::loadFightChatButton() {
    if (mChat || isBeginner()) return;
    const ResPath images("UI/chat");
    mChat = &addButton(make<FightButton>("btn_chat_fight_nor.png", "btn_chat_fight_sel.png"),
                       {.at = {44, 204}, .order = 500}, slot(this, [] { ChatChannelView::shared().show(); }));
}

void FightButtons::removeFightChatButton() {
    // The pointer is cleared as well, so that setChatVisible() skips the button and
    // loadFightChatButton() can build a new one.
    if (mChat) std::exchange(mChat, nullptr)->remove();
}

void FightButtons::listenToPortraits() {
    PortraitStrip* portraits = mControls.hud().portraits();
    if (portraits) portraits->onPortraitTapped = slot<&FightButtons::playerBtnTouchUpInside>(this);
}

// ---- switching

void FightButtons::setMoveBtnUsable(bool usable) {
    showButtons(mMoves, usable);
    // A hidden button forgets its press and so brings no release; without this the fighter would
    // walk on and the sound would go on.
    if (!usable) stopWalk();
}

void FightButtons::setAngleUsable(bool usable) {
    showButtons(mAngles, usable);
    if (!usable) mControls.aim().stopTurning();
}

void FightButtons::setPassVisible(bool visible) {
    showButtons({&mPass, 1}, visible);
}

void FightButtons::setChatVisible(bool visible) {
    // Showing is refused to beginners and while the dashboard is hidden. Hiding always goes
    // through.
    if (visible && (isBeginner() || !mControls.hud().operatorLayer().isVisible())) return;
    showButtons({&mChat, 1}, visible);
    // The panel is switched only if there is one already; this doesn't create it.
    if (ChatView* panel = ChatView::existing()) visible ? panel->showChatViewPannel() : panel->hideChatViewPannel();
}

void FightButtons::setStrengthUsable(bool usable) {
    if (mFire) mFire->setTouchEnable(usable);
}

void FightButtons::setRageUsable(bool usable) {
    if (mRage) mRage->setTouchEnable(usable);
}

void FightButtons::setAngleTouchable(bool touchable) {
    for (FightButton* button : mAngles) {
        if (button) button->setTouchEnable(touchable);
    }
    // A button that takes no more touches can't report the release, so a turn in progress is ended
    // here.
    if (!touchable) mControls.aim().stopTurning();
}

void FightButtons::hideExpressUI() {
    if (!mExpress) return;
    mExpress->setTouchEnable(false);
    mExpress->setAvaliable(false);
}

void FightButtons::updateSelfStateForAct() {
    const PlayerFighter* self = mControls.fighters().self();
    if (!self) return;
    // The flags count at the next press. A walk or a turn already under way isn't interrupted by
    // them.
    mIsAngleBlocked = !self->states().canAct(StateEffect::kChangeAngle);
    mIsMoveBlocked = !self->states().canAct(StateEffect::kRun);
}

// ---- the gauges

void FightButtons::showPower(float power) {
    if (mPowerBar) mPowerBar->showPower(power);
}

void FightButtons::showPreviousPower(float power) {
    if (mPowerBar) mPowerBar->showPreviousPower(power);
}

void FightButtons::setSelfPowerUI() {
    const PlayerFighter* self = mControls.fighters().self();
    if (self && mRageGauge) mRageGauge->showRage(self->power());
}

void FightButtons::hidePowerFull() {
    if (mRageGauge) mRageGauge->putOut();
}

void FightButtons::updatePowerFullButtonEft() {
    if (mRageGauge) mRageGauge->update();
}

// ---- touches

void FightButtons::startDrag(CCButtonEx& area) {
    // Remembers where the finger is; the next step of the drag is measured from here.
    mLastDrag = area.lastLocation();
}

void FightButtons::dragMap(CCButtonEx& area) {
    CameraControl& camera = mControls.fighters().field().camera();
    // At the end of the fight the camera no longer obeys the finger.
    if (camera.mode() == CameraMode::fightOver) return;
    // Following is switched off first, since the camera is now moved by hand.
    camera.setCameraMoveMode(CameraMode::follow, false);
    // The offset grows by the finger's step: from x 480 to x 500 it gains 20.
    camera.setCameraPosition(camera.offset() + area.lastLocation() - mLastDrag, true);
    // Without a new starting point the next step would add the whole way again.
    startDrag(area);
}

void FightButtons::endDrag(CCButtonEx& area) {
    mControls.fighters().field().camera().setCameraMoveMode(CameraMode::follow, true);
    startDrag(area);  // the finger may come back
}

void FightButtons::startWalk(Face direction) {
    if (mIsMoveBlocked) return PopHintBaseView::showMessage(text("TXT_SKILL_PKTIPS2"));
    PlayerFighter* self = mControls.fighters().self();
    if (!self) return;
    PlayerWalk& walk = self->walk();
    // Where the fighter can't go that way, the press stops him instead.
    walk.isSelfPlayerCanMove(direction) ? walk.startWalking(direction) : walk.stopWalking();
    mMoveSound.play("sfx_move.ogg");
}

void FightButtons::stopWalk() {
    if (PlayerFighter* self = mControls.fighters().self()) self->walk().stopWalking();
    // The walking pose is kept for a tenth of a second after the stop.
    scheduleOnce<&FightButtons::resetPlayerAnim>(0.1f);
    mMoveSound.stop();
}

void FightButtons::resetPlayerAnim() {
    PlayerFighter* self = mControls.fighters().self();
    // Only the walk is replaced by standing, so another animation that has begun in the meantime
    // isn't cut off.
    if (self && self->fightAnim() == FightAnim::walk) self->setFightAnim(FightAnim::stand);
}

void FightButtons::startAiming(Aim::Direction direction) {
    if (mIsAngleBlocked) return PopHintBaseView::showMessage(text("TXT_SKILL_PKTIPS1"));
    mControls.aim().startTurning(direction);
}

void FightButtons::useRage() {
    // The gauge needs no null check: this runs from the rage button, which is built together with
    // it. Until the gauge burns, a tap does nothing.
    if (!mRageGauge->isBurning()) return;
    // Outside the time for attacks the player is told the reason and nothing is sent. The sound is
    // played in both cases.
    mControls.turn().canAttack() ? mControls.slots().sendRage() : mControls.turn().tellWhyNoAttack();
    Sound::shared().playEffect("sfx_useskill.ogg");
}

// Only displays become dim: buttons don't hand an opacity on to their pictures.
void FightButtons::toggleOpacity() {
    mIsDimmed = !mIsDimmed;
    // Goes through the layer's children at the time of the tap; one added while it is dimmed isn't
    // covered until the next switch.
    for (const auto& node : mControls.hud().operatorLayer().children()) node->setOpacity(mIsDimmed ? 125 : 255);
}

void FightButtons::showHelpUI() {
    // The prompt goes away on the tap even if the rage show then keeps the help from opening.
    mControls.hud().helpSigns().removeHelpPrompt();
    if (mControls.hud().isRageShowRunning()) return;
    if (ChatView* panel = ChatView::existing()) panel->hideChatViewPannel();
    make<PowerHelpView>(ownPlayer().level)->show();
    mControls.hud().helpSigns().setHelpActive(false);
}

void FightButtons::playerBtnTouchUpInside(const Player& player, Point portrait) {
    const bool isBlue = player.teamFlag == Player::kBlueTeam;
    if (player.uid == ownPlayer().uid) {
        // In a skill card room the player's own portrait does nothing while he is on the blue
        // team.
        if (isBlue && GameRoom::shared().roomType == RoomType::skillCards) return;
        return make<RoleOtherInfoView>(player.uid)->show();
    }
    Hero hero;
    hero.initWithPlayer(player);
    PlayerOptions options{PlayerOption::profile, PlayerOption::addFriend};
    // Private chat is offered just for players who aren't on the blue team.
    if (!isBlue) options.push_back(PlayerOption::privateChat);
    // The dialog is placed below the portrait, 60 for the blue team and 90 otherwise, and its
    // anchor is chosen from that point.
    const Point at = portrait - Point{0, isBlue ? 60.0f : 90.0f};
    make<OptionDialogView>(hero, options, at, OptionDialogView::anchorAt(at))->show();
}

}  // namespace game
