/*
 * Runs a fight that consists of lessons, as a chain of stages. The server's start command puts the
 * player into the fight, the ticks load it step by step, and beginLesson() then opens the
 * controls. From there the server's commands, taken one at a time from the queue, and the watchers
 * called by tick() move mStage on, until gotoNextArchieve() picks the next lesson or shows the
 * goal. GuideManage advances alongside, so a step forward or back here must match the guide's.
 */
#include "battle/scenes/PreludeFight.h"

#include <fmt/core.h>

#include "battle/fight/Fight.h"
#include "battle/fight/FightCommands.h"
#include "battle/records/FightNews.h"
#include "battle/records/WayBack.h"
#include "battle/scenes/LeadActorManage.h"
#include "core/SearchPaths.h"
#include "core/network/NetWork.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/system/Sound.h"
#include "session/CommonManage.h"
#include "session/guide/GuideManage.h"
#include "social/chat/bubbles/ChatDialog.h"
#include "social/chat/bubbles/ChatDialogManager.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

constexpr int kLessonModule = 3013, kLessonMap = 100;
constexpr int kBegin = 156, kGlassLanded = 158;        // requests
constexpr float kLongestWait = 15, kWaitAfterTip = 1;  // for the server's answer
constexpr int kSpForSkill = 150, kSpForAnySkill = 200, kSpForWalk = 152;
constexpr int kMonsterReels = 10, kMonsterFalls = 11;  // animations

// How one lesson is set up and what follows it. Without a next lesson the fight ends with the
// goal.
struct LessonPlan {
    std::optional<Lesson> next;
    float scaleAt = 0;         // the mark on the power bar, at which to let go
    std::optional<int> angle;  // above the weapon's lowest; none: the aim stays
    bool returnsToStart = false;
    int skills = 0;  // that the guide asks for before the shot
};

const LessonPlan& planOf(Lesson lesson) {
    static constexpr LessonPlan kPlans[] = {
        {.next = Lesson::distance, .scaleAt = 370, .angle = 17, .returnsToStart = true},
        {.next = Lesson::angle, .scaleAt = 420, .angle = 17, .returnsToStart = true},
        {.scaleAt = 525},
        {.next = Lesson::rage, .scaleAt = 525, .angle = 35, .skills = 1},
        {.next = Lesson::rage, .scaleAt = 525, .skills = 1},
        {.next = Lesson::walking, .scaleAt = 525, .skills = 2},
        {.scaleAt = 525, .angle = 35, .skills = 1}};  // shoots only in a fight that begins with this lesson
    // The lesson's value is the index, so the rows must stand in the order of Lesson, and a new
    // lesson needs its row at the same place.
    return kPlans[static_cast<int>(lesson)];
}

}  // namespace

PreludeFight::PreludeFight(Lesson first)
    : mFight(std::make_unique<Fight>(*this)),
      mCommands(std::make_unique<FightCommands>(*mFight)),
      mLesson(first),
      mWorldMap(&add(makeFrom<Sprite>(kLeadFolder, "GameWorldMap.png"), {.anchor = {0, 0}})),
      mScale(&add(make<Actor>(loadSheet(kLeadFolder, "Scale"), 0, Play::looping), {.order = 1000})) {
    mScale->setVisible(false);
    schedule<&PreludeFight::tick>(kFightTick);
    // One call takes at most one command, so this interval sets how fast a backlog is worked off.
    schedule<&PreludeFight::netWorkCommunication>(0.01f);
    observe<&PreludeFight::handleAttackFailed>(OwnTurn::kChargeSpent);
    observe<&PreludeFight::hearRefusal>(CommonManage::kQueue);
    observe<&PreludeFight::keyBackClickedNotification>(kGoBack);
}

PreludeFight::~PreludeFight() = default;

void PreludeFight::onEntered() {
    const bool isFirstFight = mLesson == Lesson::power;
    GuideManage::shared().setTaskStatus(isFirstFight ? GuideManage::kFirstFight : GuideManage::kSecondFight);
    // A fight that begins with any lesson but the power one sends nothing here and waits for its
    // start command.
    if (!isFirstFight) return;
    NetWork::shared().startHeart();  // a role that has just been made has none yet
    SendablePack(kLessonModule, 3000).send();
    ask(kBegin);
}

// Called at a logout, too.
void PreludeFight::onLeave() {
    // switchScene() calls this as well, so a later call finds no fight and has nothing to do.
    if (!mFight) return;
    // Timers and observers have to end before the fight goes, since tick() and
    // keyBackClickedNotification() use mFight without a test.
    unscheduleAll();
    stopObserving();
    stopActions();
    // The commands were built on the fight, so they go first.
    mCommands.reset();
    mFight.reset();
    forgetLastFight();
}

// Must not be called before readStart() has added the player, nor after onLeave().
PlayerFighter& PreludeFight::own() const {
    return *mFight->fighters.self();
}

void PreludeFight::tick() {
    if (mStage == Stage::awaitingStart) return;
    // One step for each tick. The last one calls beginLesson(), which ends this stage.
    if (mStage == Stage::loading) return takeLoadingStep(mLoadingStep++);
    watchShot();
    if (mStage == Stage::aiming) watchAngle();
    if (mStage == Stage::monsterMoves) watchMonsterMove();
    // The camera follows the player on his walk, but a shot in progress keeps it.
    if (mStage == Stage::walking && mFight->state.process() != FightProcess::shot) {
        mFight->field.camera().moveCameraToPlayer(own().position());
    }
    if (mGoal) watchGoal();
    mScale->updateAnimation();
    mFight->tick();
}

void PreludeFight::takeLoadingStep(int step) {
    // The steps below kLoadingSteps load; the call that reaches this number shows the field and
    // begins the lesson instead.
    if (step < Battlefield::kLoadingSteps) return mFight->manage->loadFightResource(step);
    showField();
    beginLesson();
    mFight->tick();  // so that the displays are never seen without their values
}

// Lessons have no displays of turns, wind and opponents.
void PreludeFight::showField() {
    constexpr int kSoundsStep = 6, kMarksStep = 7;
    FightHud& hud = mFight->hud;
    FightButtons& buttons = mFight->controls.buttons();
    std::exchange(mWorldMap, nullptr)->remove();
    mFight->field.scene().showMap();
    mFight->field.camera().changeCameraCenterTo(own().position());
    mFight->fighters.loadAllPlayerFightToLayer();
    mFight->effects.numbers().loadBloodActor();
    mFight->manage->letFightersSpeak();
    for (const int step : {kSoundsStep, kMarksStep}) mFight->manage->loadFightResource(step);
    mFight->state.round = 1;
    // Set just once, by the lesson the fight begins with. When walking comes after another lesson
    // this is false, and showSpentSp() has a cost to show.
    own().walk().setIsNewPlayer(mLesson == Lesson::walking);  // his steps cost nothing
    hud.loadFightPlayerUI();
    hud.setCurrentActivePlayer(own().uid());
    hud.loadAngleUI();
    buttons.loadMapMoveArea();
    buttons.loadMoveButtons();
    buttons.loadAngleButtons();
    buttons.loadStrengthUI();
    // This too is decided by the first lesson alone. A fight that begins without skills must not
    // lead to a lesson that needs them, as nothing loads these displays later.
    if (planOf(mLesson).skills > 0) {
        hud.loadSpUI();
        hud.loadHpUI();
        mFight->controls.slots().initSkillButton();
    }
    Sound::shared().playMusic(fmt::format("bg_fightMap_{}.mp3", kLessonMap));
}

// ---- what the server owes: the lessons have no turns, in which it would go on by itself

void PreludeFight::ask(int request) {
    // Remembered so that askAgain() can repeat the request. It is sent anew after each wait, until
    // handle() gets the answer and ends the timer.
    mAsked = request;
    SendablePack(kLessonModule, request).send();
    scheduleOnce<&PreludeFight::askAgain>(kLongestWait);
}

// Not while the player still has a tip to read: more tips would pile up.
void PreludeFight::askAgain() {
    // While a tip is open this looks again each second instead of sending.
    if (PopViewManager::shared().shownPopups().empty()) return ask(mAsked);
    scheduleOnce<&PreludeFight::askAgain>(kWaitAfterTip);
}

// The server has to answer a shot, and then to judge it. If that takes too long, the player tries again.
void PreludeFight::watchShot() {
    const bool isAwaited =
        isTrying() && !mFight->controls.turn().isOpen() && mFight->state.process() == FightProcess::idle;
    if (!isAwaited) return unschedule<&PreludeFight::handleAttackFailed>();
    // This runs in every tick, so without the test the wait would start over each time and never
    // end.
    if (!isScheduled<&PreludeFight::handleAttackFailed>()) {
        scheduleOnce<&PreludeFight::handleAttackFailed>(kLongestWait);
    }
}

// The server refuses by an error or a tip. Such a message may also be about something else, with the answer just behind
// it: so the next try waits for a moment.
void PreludeFight::hearRefusal() {
    const int command = CommonManage::shared().lastCommand();
    if (command != CommonManage::kError && command != CommonManage::kTip) return;
    // Only shortens a wait that is already running, from up to 15 seconds to one. Without the test
    // an unrelated tip would repeat a request that has been answered.
    if (isScheduled<&PreludeFight::askAgain>()) scheduleOnce<&PreludeFight::askAgain>(kWaitAfterTip);
    if (isScheduled<&PreludeFight::handleAttackFailed>()) {
        scheduleOnce<&PreludeFight::handleAttackFailed>(kWaitAfterTip);
    }
}

// ---- the server's commands

void PreludeFight::netWorkCommunication() {
    // In these stages, and during a shot, the commands stay in the queue in their order.
    if (mStage == Stage::loading || mStage == Stage::monsterReels) return;
    if (mFight->state.process() == FightProcess::shot) return;
    auto unit = NetWork::shared().getUnitForBuf(FightCommands::kQueue);
    // A command that handle() returns false for stays at the head and is tried again at the next
    // call, holding up those behind it.
    if (unit && handle(*unit)) NetWork::shared().deleteUnitForBuf(FightCommands::kQueue);
}

// A command that can be used neither now nor later is dropped, since it would hold up all behind it.
bool PreludeFight::handle(PackageUnit& in) {
    // The lessons are over, so whatever still comes is taken from the queue and ignored.
    if (mStage == Stage::goal) return true;
    if (mStage == Stage::awaitingStart) {
        if (in.command != 157) return true;
        // The answer has come, so the asking ends even if the command itself still has to wait for
        // the weapon below.
        unschedule<&PreludeFight::askAgain>();
        // The start stays in the queue until the player's record names a weapon.
        if (ownPlayer().getWearSid(WearType::weapon) == 0) return false;
        readStart(in);
        return true;
    }
    switch (in.command) {
        case 55:
            return playShot(in);
        case 159:
            return endWalk();
        case 52:
        case 89:
            return mCommands->apply(in);
        case 97:
            // Makes tick() watch the monster, whose finished movement leads to the next lesson.
            mStage = Stage::monsterMoves;
            return mCommands->apply(in);
        case 70:
            readSkillUse(in);
            break;
        case 160:
            handleLessonPassed();
            break;
        case 161:
            unschedule<&PreludeFight::askAgain>();
            if (mStage != Stage::walking) beginWalking();  // else it was asked for twice
            break;
        case 170:
            handleAttackFailed();
            break;
        case 200:
            readPlace(in);
            break;
        case 201:
            readMonsterLine(in);
            break;
    }
    return true;
}

void PreludeFight::readStart(PackageUnit& in) {
    mStart = readMapPoint(in);
    const auto face = static_cast<Face>(in.readByte());
    // own() can be used only from here on, since addPlayer() puts the player into the fight.
    if (in.isCut() || !mFight->fighters.addPlayer(ownPlayer().uid)) return;
    ownPlayer().teamFlag = Player::kBlueTeam;
    own().setFightPos(mStart, face);
    mFight->state.turnUid = own().uid();
    mFight->state.mapSid = kLessonMap;
    mStage = Stage::loading;
}

bool PreludeFight::playShot(PackageUnit& in) {
    // A shot that can't be played yet stays in the queue, and the controls stay as they are until
    // it can.
    if (!mCommands->apply(in)) return false;
    closeControls();
    return true;
}

void PreludeFight::readSkillUse(PackageUnit& in) {
    mCommands->apply(in);
    // One skill too many would lead the guide past the shot.
    if (in.isCut() || mSkillsUsed >= planOf(mLesson).skills) return;
    // Must grow together with the guide's steps: handleAttackFailed() goes back by this count, and
    // handleLessonPassed() fills up what is missing.
    ++mSkillsUsed;
    GuideManage::shared().getNextGuideLayer();
}

bool PreludeFight::endWalk() {
    if (mStage != Stage::walking) return true;
    // As long as the player still stands where he began, the end of the walk waits in the queue.
    if (own().position() == mWalkStart) return false;
    mFight->controls.buttons().setMoveBtnUsable(false);
    return true;
}

void PreludeFight::readPlace(PackageUnit& in) {
    const Point place = readMapPoint(in);
    if (in.isCut()) return;
    own().setFightPos(place);
    own().autoOptimizeCoor();
}

void PreludeFight::readMonsterLine(PackageUnit& in) {
    Monster* monster = mFight->fighters.getMonster(in.readInt());
    // Read even if there is no such monster; the line is then dropped.
    const std::string line = in.readString();
    if (monster && !in.isCut()) monster->say(line, ChatDialogType::plain);
}

// ---- a lesson

void PreludeFight::beginLesson() {
    const LessonPlan& plan = planOf(mLesson);
    if (plan.angle) {
        // Both sides get the angle, so that it also holds when the player turns round.
        for (const Face face : {Face::left, Face::right}) mFight->controls.aim().setRelativeAngle(face, *plan.angle);
    }
    if (plan.returnsToStart) {
        own().setFightPos(mStart);
        own().autoOptimizeCoor();
    }
    if (mLesson == Lesson::distance) mFight->hud.setFightUIVisible();
    if (mLesson == Lesson::rage) {
        mFight->controls.buttons().loadPowerUI();
        mFight->hud.initFightUniqueUI();
    }
    // The angle lesson has an additional step: watchAngle() waits for a steep aim before the
    // practising starts.
    mStage = mLesson == Lesson::angle ? Stage::aiming : Stage::practising;
    mSkillsUsed = 0;
    openControls();
    // Has to follow openControls(), which sets 150 SP and shows the mark. A retry calls only
    // openControls(), so it gets the 150 SP and the mark.
    if (mLesson == Lesson::anySkill) {  // the first attempt has more SP, and no mark
        own().updateRoleSp(kSpForAnySkill);
        mScale->setVisible(false);
    }
    GuideManage::shared().getNextGuideLayer();
}

// Opens the lesson's controls anew for each attempt.
void PreludeFight::openControls() {
    FightControls& controls = mFight->controls;
    own().walk().stopWalking();
    mFight->state.phase = FightPhase::ownTurn;
    controls.turn().open(true);
    controls.buttons().setStrengthUsable(true);
    controls.buttons().setAngleUsable(true);
    mFight->hud.operatorLayer().setVisible(true);
    mFight->hud.showWeaponAngle();
    mFight->field.camera().moveCameraToPlayer(own().position());
    // The plan gives x directly as a position in this layer; only the height is converted from the
    // view.
    mScale->setPosition({planOf(mLesson).scaleAt, viewToWindow({0, 60}).y});
    mScale->setVisible(true);
    if (planOf(mLesson).skills > 0) offerSkills();
    if (mLesson != Lesson::rage) return;
    // Filled for each attempt, so that a retry can use the rage again.
    own().setPowerValue(PlayerFighter::kFullPower);
    controls.buttons().setRageUsable(true);
}

// Closes the lesson's controls, since the guide lets all touches pass until its next step.
void PreludeFight::closeControls() {
    OwnTurn& turn = mFight->controls.turn();
    if (turn.isOpen()) turn.sendAttackThenUpdate();  // the answer is late: the player has begun to try again
    mScale->setVisible(false);
    GuideManage::shared().hideArrow();
    mFight->controls.buttons().setStrengthUsable(false);
    mFight->controls.buttons().setAngleTouchable(false);
}

// In the lesson of any skill, the buttons follow the player's states and just the flight slot is
// closed. In the others all are closed first and then slot 0 is opened; the other way round it
// would be shut again.
void PreludeFight::offerSkills() {
    constexpr int kFlightSlot = 3;
    SkillRow& slots = mFight->controls.slots();
    own().updateRoleSp(kSpForSkill);
    slots.setSkillBtnUsable(own().states());
    if (mLesson == Lesson::anySkill) return slots.setSlotEnabled(kFlightSlot, false);
    slots.setSkillBtnDisEnable();
    slots.setSlotEnabled(0, true);
}

void PreludeFight::watchAngle() {
    constexpr int kSteepEnough = 55;
    // Not every weapon can aim that high, and on falling ground perhaps none can.
    const Aim& aim = mFight->controls.aim();
    // If the weapon reaches 70, an angle of 55 is enough; if it reaches only 40, the player has to
    // get to 40.
    if (aim.angle(own().face()) < std::min(kSteepEnough, aim.range(own().face()).maximum)) return;
    mStage = Stage::practising;
    GuideManage::shared().getNextGuideLayer();
}

void PreludeFight::handleAttackFailed() {
    // A late refusal or timer finds the lesson passed and changes nothing.
    if (!isTrying()) return;
    openControls();
    // mSkillsUsed is kept here, so a skill that was already counted doesn't move the guide on
    // again.
    if (mLesson == Lesson::anySkill) return;  // the player tries again without the guide
    // One step back for the shot and one for each skill used: after two skills the guide goes back
    // three steps. The count starts again from zero, as the retry uses the skills anew.
    GuideManage::shared().backToGuideLayerByStep(1 + std::exchange(mSkillsUsed, 0));
}

void PreludeFight::handleLessonPassed() {
    if (isTrying()) {
        // The guide has gone back if the player was to try again.
        for (; mSkillsUsed < planOf(mLesson).skills; ++mSkillsUsed) GuideManage::shared().getNextGuideLayer();
        closeControls();
    }
    mStage = Stage::between;
    if (mLesson == Lesson::walking) return showSpentSp();
    if (mLesson == Lesson::distance || mLesson == Lesson::anySkill || mLesson == Lesson::rage)
        return gotoNextArchieve();

    if (mLesson != Lesson::skill) mFight->hud.operatorLayer().setVisible(false);
    Monster* monster = mFight->fighters.monsters().getFirstMonster();
    if (mLesson == Lesson::skill && !monster) return gotoNextArchieve();
    // The stage stays between the lessons until command 97 starts the monster's move, which leads
    // on to the next one.
    if (mLesson == Lesson::power || !monster) return;  // the server lets the monster move
    // Only the angle and skill lessons get here, and only with a monster. The stage holds back all
    // commands for the two seconds of reeling.
    mStage = Stage::monsterReels;
    monster->setMonsterAnimType(kMonsterReels);
    scheduleOnce<&PreludeFight::endReeling>(2);
}

void PreludeFight::gotoNextArchieve() {
    // Timers, the monster's move and a passed lesson all lead here; a call after the end would
    // otherwise show a second goal.
    if (mStage == Stage::goal) return;
    const auto next = planOf(mLesson).next;
    if (!next) return showGoal();
    mLesson = *next;
    // Walking doesn't begin at once: the glass has to land first, and the server's command 161
    // then calls beginWalking().
    mLesson == Lesson::walking ? throwGlass() : beginLesson();
}

// ---- what comes between the lessons

void PreludeFight::watchMonsterMove() {
    // Waits until the first monster has no movement left, which is a kind of -1. If there is no
    // monster, the lesson goes on at once instead of waiting for a move that can't end.
    MonsterManage& monsters = mFight->fighters.monsters();
    if (Monster* monster = monsters.getFirstMonster()) {
        if (monster->turn.movementKind != -1) return;
        monster->setMonsterFace(Face::left);
        // The monster of the angle lesson is gone after its move, so the fight goes on without it.
        if (mLesson == Lesson::angle) monsters.removeMonster(monster->uid());
    }
    gotoNextArchieve();
}

void PreludeFight::endReeling() {
    // From here on commands are taken again, even while the monster is still falling.
    mStage = Stage::between;
    const bool falls = mLesson == Lesson::angle;
    if (Monster* monster = mFight->fighters.monsters().getFirstMonster()) {
        monster->setMonsterAnimType(falls ? kMonsterFalls : MonsterAnim::kStand);
        if (falls) monster->updateRoleBlood(0);
    }
    // Only the fall needs time to be seen; a monster that just stands up again lets the next
    // lesson begin at once.
    falls ? scheduleOnce<&PreludeFight::gotoNextArchieve>(1.48f) : gotoNextArchieve();
}

// The glass flies for a second, and its landing asks the server to go on. mGlass is kept so that
// showSpentSp() can hide it after the walk.
void PreludeFight::throwGlass() {
    mStage = Stage::between;
    mFight->hud.operatorLayer().setVisible(false);
    mGlass = &mFight->field.scene().foreground().add(makeFrom<Sprite>("UI/Icon", "glass_6.png"),
                                                     {.at = viewToWindow({1869, 425}), .order = 1000});
    const auto land = [this] {
        // 1080 degrees are three full turns, so setting 0 changes nothing that is seen.
        mGlass->setRotation(0);
        ask(kGlassLanded);
    };
    mGlass->run(
        sequence({together({jumpTo(viewToWindow({1300, 212}), 200, 1, 1), turnBy(1080, 1)}), call(slot(this, land))}));
}

void PreludeFight::beginWalking() {
    mStage = Stage::walking;
    // endWalk() compares with this place to tell whether the player has moved.
    mWalkStart = own().position();
    // A fixed amount, from which showSpentSp() can work out the cost.
    own().updateRoleSp(kSpForWalk);
    own().walk().stopWalking();
    own().walk().setIsMoved(false);
    mFight->state.phase = FightPhase::ownTurn;
    mFight->controls.buttons().setMoveBtnUsable(true);
    mFight->hud.operatorLayer().setVisible(true);
    GuideManage::shared().getNextGuideLayer();
}

void PreludeFight::showSpentSp() {
    GuideManage::shared().hideArrow();
    mFight->controls.buttons().setMoveBtnUsable(false);
    if (mGlass) mGlass->setVisible(false);
    // With 120 SP left of the 152, the label says -32.
    const std::string spent = fmt::format("-{}", kSpForWalk - own().sp());
    auto& label =
        add(make<Label>(spent, TextStyle{.size = 30, .color = {0, 255, 0}}), {.at = {1037, 20}, .order = 10000});
    // The label removes itself after its second of rising, and the timer below waits just as long
    // before the next step.
    label.run(sequence({moveBy({0, 100}, 1), call(slot<&Node::remove>(&label))}));
    scheduleOnce<&PreludeFight::gotoNextArchieve>(1);
}

void PreludeFight::showGoal() {
    // From now on handle() drops all commands and gotoNextArchieve() returns at once.
    mStage = Stage::goal;
    // Made without Play::looping, because watchGoal() waits for the animation's end.
    mGoal = &add(make<Actor>(loadSheet(kLeadFolder, "TargetAchieve")), {.at = viewToWindow({487, 454}), .order = 1000});
    Sound::shared().playEffect("sfx_succes.ogg");
}

void PreludeFight::watchGoal() {
    mGoal->updateAnimation();
    if (!mGoal->isAnimOver()) return;
    // Clearing the pointer keeps later ticks from watching a goal that has been removed.
    std::exchange(mGoal, nullptr)->remove();
    // The fight stands still for the half second before the scene changes.
    unschedule<&PreludeFight::tick>();
    scheduleOnce<&PreludeFight::switchScene>(0.5f);
}

void PreludeFight::switchScene() {
    // Releases the fight before the hall is asked for, so nothing may use mFight or own() after
    // this.
    onLeave();
    Sound::shared().stopMusic();
    SceneSwitchSetManage::shared().switchScene(kHallScene);
}

void PreludeFight::keyBackClickedNotification() {
    mFight->controls.sendCurrentExitScene();
}

}  // namespace game
