/*
 * Takes a fight from the versus page through loading and the turns to the reward screen or another
 * scene. Two timers drive it: tick() acts by the phase in the fight's state, while
 * netWorkCommunication() takes the server's commands from the queue and may change that phase. The
 * roster leads from created to loadingPage, then come loadingSteps and the turns, and a result
 * leads to leaving, where tick() releases the fight and switches the scene. A command that can't
 * be taken yet stays at the head of the queue and holds up those behind it.
 */
#include "battle/scenes/GameFight.h"

#include <algorithm>

#include "actors/players/SkillManage.h"
#include "actors/tables/PVPConfigManage.h"
#include "battle/fight/Fight.h"
#include "battle/fight/FightCommands.h"
#include "battle/records/WayBack.h"
#include "battle/reward/FightReward.h"
#include "battle/scenes/VersusPage.h"
#include "core/Texts.h"
#include "core/network/NetWork.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"
#include "engine/system/Sound.h"
#include "session/CommonManage.h"
#include "session/GameRoom.h"
#include "session/QeliReviewVersionManager.h"
#include "social/chat/AnnounceManager.h"
#include "social/chat/ChatView.h"
#include "social/chat/ChattingManager.h"

namespace game {

namespace {

constexpr float kFightPoll = 0.2f;
constexpr int kShortestLoadingPage = 5000;  // in milliseconds
constexpr int kRosterCommand = 48;

// The endings, the cards and the order of turns are also taken in the own turn. All others wait until it is over.
constexpr int kCommandsOfOwnTurn[] = {57, 108, 216, 217, 2009, 8740, 9906, 11010, 11033};

std::optional<PackageUnit> oldestFightCommand() {
    return NetWork::shared().getUnitForBuf(FightCommands::kQueue);
}

}  // namespace

GameFight::GameFight()
    : mFight(std::make_unique<Fight>(*this)),
      mCommands(std::make_unique<FightCommands>(*mFight)),
      mVersusPage(&add(make<VersusPage>(PlayerManage::shared(), GameRoom::shared()))) {
    mAge.start();
    forgetLastFight();
    schedule<&GameFight::tick>(kFightTick);
    schedule<&GameFight::netWorkCommunication>(kFightPoll);
    observe<&GameFight::playerQuitNotification>(CommonManage::kQueue);
    observe<&GameFight::keyBackClickedNotification>(kGoBack);
}

// The unique_ptr members need the full types of Fight and FightCommands to delete them, and these
// are included here.
GameFight::~GameFight() = default;

void GameFight::onEntered() {
    CommonManage::shared().popupsAllowed = false;
    AnnounceManager::shared().display();
    QeliReviewVersionManager::shared().showButton();
}

// At a logout, or when anybody else changes the scene.
void GameFight::onLeave() {
    // Must be set before the release, which passes the opposite of it to removeAllPlayerUI().
    mEnding.leavesRoom = false;
    releaseFight();
}

// ---- the tick

void GameFight::tick() {
    switch (mFight->state.phase) {
        case FightPhase::created:
            // The fight stands still until handleRoster() sets the next phase.
            return;
        case FightPhase::loadingPage:
            return updateLoadingPage();
        case FightPhase::loadingSteps:
            return takeLoadingStep(mLoadingStep++);
        case FightPhase::ownTurn:
        case FightPhase::othersAct:
            mFight->tick();
            if (mEndPrompt) updateEndPrompt();
            return;
        case FightPhase::leaving:
            return switchScene();
    }
}

void GameFight::updateLoadingPage() {
    mFight->manage->loadFightResource(mLoadingStep++);
    // The counter is compared after it was raised, so the steps from 0 up to and including
    // kLoadingSteps are run before the page can go. If they are done before the shortest time is
    // over, the calls go on with higher numbers.
    if (mLoadingStep <= FightManage::kLoadingSteps || !mAge.hasReached(kShortestLoadingPage)) {
        return mVersusPage->update();
    }
    std::exchange(mVersusPage, nullptr)->remove();
    mFight->state.phase = FightPhase::loadingSteps;
    // The counter is used again, now for takeLoadingStep().
    mLoadingStep = 0;
    mFight->field.scene().showMap();
    mFight->field.lookAtMiddle();
    ChatView::shared().displayChatViewPannel();
}

// One step per tick, beginning with 0; a number without a branch is an idle tick. Step 7 changes
// the phase, which ends the series.
void GameFight::takeLoadingStep(int step) {
    if (step == 3) {
        const PVPConfig* map = PVPConfigManage::shared().maps.find(mFight->state.mapSid);
        if (map && !map->music.empty()) Sound::shared().playMusic(map->music);
    } else if (step == 5) {
        mFight->fighters.monsters().addAllMonsterToLayer();
        mFight->hud.updateActiveBossPortrait(mCommands->bossUid());
    } else if (step == 6) {
        mFight->controls.initButtons();
    } else if (step == 7) {
        beginFight();
    }
}

void GameFight::beginFight() {
    mFight->fighters.loadAllPlayerFightToLayer();
    mFight->effects.numbers().loadBloodActor();
    mFight->state.phase = FightPhase::othersAct;
    mFight->state.setProcess(FightProcess::opening);
    mFight->hud.setFightUIVisible();
    mFight->controls.setFightUIVisible();
    // Heard only from here on, when the players who speak have been loaded to the layer.
    observe<&GameFight::showDialogChatMessage>(ChattingManager::kFightChat);
    mFight->tick();  // so that the displays are never seen without their values
}

// ---- the server's commands

void GameFight::netWorkCommunication() {
    // A reference, so that each check below sees the phase that the handler before it has set.
    const FightState& state = mFight->state;
    if (state.phase == FightPhase::leaving) return;
    if (NetWork::shared().isFightImmediateHandle()) handleFightCommandImmediate();
    if (state.isCanParseFightCommand()) handleFightCommandWait();
    if (state.isCanParseFightSpecialCmd()) handleFightCommandSpecial();
    // Once the roster is accepted the phase is no longer created, so the commands that follow it
    // are not thrown away.
    if (state.phase != FightPhase::created) return;
    // What comes before the roster is left over from the last fight.
    const auto stale = oldestFightCommand();
    if (stale && !NetWork::isImmediateFightCommand(stale->command)) {
        NetWork::shared().deleteUnitForBuf(FightCommands::kQueue);
    }
}

// Whether `news` revives another player before his death has been shown. Revivals come on a queue of their own, but
// must not overtake the shot that kills.
bool GameFight::isDeathStillToCome(PackageUnit news) const {
    constexpr int kRevival = 3734;
    // `news` is a copy, so reading the uid here leaves the caller's unit unread for apply(). The
    // own player's revival is not held back.
    if (news.command != kRevival || news.readInt() == ownPlayer().uid) return false;
    const FightState& state = mFight->state;
    const auto next = oldestFightCommand();
    // A revival that arrived at 12 waits while the next fight command is from 10, and may go once
    // that one is from 15.
    return state.owesCompletion() || (state.isCanParseFightCommand() && next && next->arrival < news.arrival);
}

void GameFight::handleFightCommandImmediate() {
    // A revival that is held back stays in its queue, and is asked about again at the next poll.
    if (auto unit = NetWork::shared().getUnitForBuf(FightCommands::kReliveQueue); unit && !isDeathStillToCome(*unit)) {
        NetWork::shared().deleteUnitForBuf(FightCommands::kReliveQueue);
        mCommands->apply(*unit);
    }
    if (auto unit = oldestFightCommand(); unit && NetWork::isImmediateFightCommand(unit->command)) handle(*unit);
}

// An immediate command that follows another one is left to the next poll.
void GameFight::handleFightCommandWait() {
    mCommands->removePendingPlayers();
    if (auto unit = oldestFightCommand(); unit && !NetWork::isImmediateFightCommand(unit->command)) handle(*unit);
}

void GameFight::handleFightCommandSpecial() {
    // Only the head of the queue is looked at: a listed command behind one that isn't listed has
    // to wait too.
    if (auto unit = oldestFightCommand(); unit && std::ranges::count(kCommandsOfOwnTurn, unit->command) > 0) {
        handle(*unit);
    }
}

// A return before the last line leaves the command in the queue for a later poll. A roster that
// handleRoster() refuses still reaches that line, so it is logged once and not read again and
// again.
void GameFight::handle(PackageUnit& in) {
    if (in.command == kRosterCommand) {
        if (mEndPrompt) return;  // the next fight has begun already, and takes its roster itself
        handleRoster(in);
    } else if (const auto ending = readFightEnding(in)) {
        mFight->watch.commandHandled(in.command);
        handleFightResult(*ending);
    } else if (!mCommands->apply(in)) {
        return;
    }
    NetWork::shared().deleteUnitForBuf(FightCommands::kQueue);
}

void GameFight::handleRoster(PackageUnit& in) {
    if (mFight->state.phase != FightPhase::created) return gameLog.error("the fight has its roster already");
    if (!mCommands->applyRoster(in)) {
        // The player can't leave the versus page by himself.
        gameLog.error("the roster cannot be read: the fight is left");
        return SendablePack(3006, 151).send();
    }
    forgetLastFight();  // its results may have come too late for its reward screen
    mFight->state.phase = FightPhase::loadingPage;
    mVersusPage->showRoster(PlayerManage::shared());
    SkillManage::shared().sendChooseFightSkill();
}

// ---- the end

void GameFight::handleFightResult(const FightEnding& ending) {
    // A result without a scene doesn't take back the scene that another result has named.
    if (ending.scene) mEnding = ending;
    // The latest result decides this, even when it names no scene. After a win with a scene and
    // then a defeat without one, the scene stays and isWon is false.
    mEnding.isWon = ending.isWon;
    if (mFight->state.phase == FightPhase::ownTurn) mFight->controls.breakOffTurn();
    if (ending.isAtOnce) {
        // No prompt is shown; the next tick switches the scene.
        mFight->state.phase = FightPhase::leaving;
        return;
    }
    mFight->controls.relive().setReliveBtnStatus(false);
    // A further result replaces the prompt, and its animation begins anew.
    if (mEndPrompt) mEndPrompt->remove();
    mEndPrompt = &add(make<Actor>(loadSheet("gfx/Ui", ending.isWon ? "win" : "lose")),
                      {.at = viewToWindow({512, 384}) + Point{-30, 30}, .order = 300});
    Sound::shared().playEffect(ending.isWon ? "sfx_succes.ogg" : "sfx_failed.ogg");
    mFight->field.camera().setCameraMoveMode(CameraMode::fightOver, true);
}

void GameFight::updateEndPrompt() {
    mEndPrompt->updateAnimation();
    // Until then the phase is unchanged, and the fight ticks on behind the prompt.
    if (mEndPrompt->isAnimOver()) mFight->state.phase = FightPhase::leaving;
}

void GameFight::releaseFight() {
    // A second call does nothing, as when onLeave() follows switchScene().
    if (!mFight) return;
    // Timers and observers go first, because their handlers use mFight, which is null after the
    // reset below.
    unscheduleAll();
    stopObserving();
    mFight->hud.removeAllPlayerUI(!mEnding.leavesRoom);
    // Made from the fight, so they go before it.
    mCommands.reset();
    mFight.reset();
    if (ChatView* panel = ChatView::existing()) panel->hideChatViewPannel();
}

void GameFight::switchScene() {
    releaseFight();
    Sound::shared().stopMusic();
    // Comes after the release, so that textures which only the fight was using can be dropped as
    // well.
    TextureCache::shared().dropUnused();
    // Without a scene from any result, the fight leads to the reward screen.
    const int scene = mEnding.scene.value_or(kRewardScene);
    scene == kRewardScene ? FightReward::open(mEnding.isWon) : goBackTo(scene);
}

// ---- what else is heard

void GameFight::showDialogChatMessage(Object* record) {
    const auto* line = dynamic_cast<const ChatRecordItem*>(record);
    // Null for another kind of object or a sender who isn't in this fight; no bubble is shown
    // then.
    PlayerFighter* speaker = line ? mFight->fighters.getPlayer(line->senderUid) : nullptr;
    if (speaker) speaker->paintChatMessageDialog(line->isAudioRecord() ? text("TXT_VOICE_YUYIN_01") : line->content);
}

void GameFight::playerQuitNotification() {
    const CommonManage& common = CommonManage::shared();
    // Just the room's owner is updated here; the fighter of the player who left is not touched.
    if (common.lastCommand() == CommonManage::kRoomLeft) GameRoom::shared().ownerUid = common.departure.ownerUid;
}

void GameFight::keyBackClickedNotification() {
    mFight->controls.sendCurrentExitScene();
}

}  // namespace game
