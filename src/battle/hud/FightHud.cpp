/*
 * Builds a fight's displays one by one and hands on to them what the server reports and what the
 * fighters' state is. The constructor makes the two layers and the lasting displays; the load
 * calls add the others, whose pointers stay null until then. The active player and the boss are
 * kept as uids and looked up anew at each use, so that a fighter who is gone is simply not found.
 * update() moves animations and reads health, while paint() places what follows a fighter on the
 * screen. The PlayerManage must know the players before loadFightPlayerUI() is called.
 */
#include "battle/hud/FightHud.h"

#include <fmt/core.h>

#include "actors/tables/PVEConfigManage.h"
#include "actors/tables/PVPConfigManage.h"
#include "battle/hud/FightPictures.h"
#include "battle/hud/OwnBars.h"
#include "battle/hud/RageShow.h"
#include "battle/hud/WindView.h"
#include "battle/hud/panels/BossPanel.h"
#include "battle/hud/panels/PvePanel.h"
#include "battle/hud/panels/TurnPlayerPanel.h"
#include "battle/roles/Fighters.h"
#include "session/GameRoom.h"
#include "ui/text/CCLabelShadowEx.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

// Beginners are spared the wind, the help and the stage's panel.
constexpr int kLevelForAllDisplays = 10;

// May be null, so callers test the result before they read a field of it.
const PVEConfig* stageOfRoom() {
    return PVEConfigManage::shared().getPveConfig(GameRoom::shared().mapId);
}

PlayerManage::Players playersWithPortraits(int mapSid) {
    PlayerManage::Players players;
    // With isMapDisable set the list stays empty; the portrait strip and the turn panel are still
    // built, but without players.
    if (PVPConfigManage::shared().maps[mapSid].isMapDisable) return players;
    for (const auto type : {PlayerType::self, PlayerType::teammate, PlayerType::opponent, PlayerType::other}) {
        for (const auto& player : PlayerManage::shared().getPlayers(type)) players.push_back(player);
    }
    return players;
}

}  // namespace

template <class T>
T* FightHud::addToLayer(Ref<T> node, const Place& place) {
    // The copy has to be made before the move below, which empties `node`. The destructor uses
    // this list to take the nodes off the field's layer, which doesn't belong to this class.
    mNodes.push_back(node);
    return &mFighters.field().layer().add(std::move(node), place);
}

FightHud::FightHud(Fighters& fighters) : mFighters(fighters) {
    // Comes before the displays, because fightPicture() asks the frame cache first and would
    // otherwise look for a file of that name.
    loadUIFightElementPVR();
    mPlayerLayer = addToLayer(make<Node>(), {.order = 100});
    mOperatorLayer = addToLayer(make<Node>(), {.order = 500, .tag = 100});
    mTime = addToLayer(make<SpriteText>("fontTimeNum", "15"),
                       {.at = {kDesignSize.width / 2, 590}, .anchor = {0.5f, 0.5f}, .order = 100});
    mPrompts = addToLayer(make<Prompts>(), {.order = 300});
    mHelpSigns = addToLayer(make<HelpSigns>(), {.order = 500});
    mBars = &mOperatorLayer->add(make<OwnBars>(), {.order = 1});
    mPlayerLayer->setVisible(false);
    mOperatorLayer->setVisible(false);
    // The time lies outside both layers, so showing them doesn't show it; it has a switch of its
    // own.
    setTimeVisible(false);
}

FightHud::~FightHud() {
    // What was added to the player layer or the operator layer isn't in the list: it leaves
    // together with its layer.
    for (const auto& node : mNodes) node->remove();
}

// ---- building

void FightHud::loadFightResource(int step) {
    if (step == 4) {
        loadAngleUI();
        loadSpUI();
        loadHpUI();
    } else if (step == 5) {
        if (GameRoom::shared().isMonsterFight()) loadPveInfomation();
        initFightUniqueUI();
        loadFightPlayerUI();
        loadWindUI();
        loadFightPlayerIndicator();
    } else if (step == 7) {
        loadWeaponAngle();
    }
}

void FightHud::loadAngleUI() {
    if (!mDial) mDial = &mOperatorLayer->add(make<AngleDial>(weaponRangeOf(ownPlayer())), {.order = 500});
}

void FightHud::loadSpUI() {
    mBars->loadSpUI();
}

void FightHud::loadHpUI() {
    mBars->loadHpUI();
}

void FightHud::loadPveInfomation() {
    if (mPvePanel) return;
    const PVEConfig* stage = stageOfRoom();
    // The panel is made even when no stage was found; only the difficulty text below needs one.
    mPvePanel = addToLayer(make<PvePanel>(stage), {.order = 501});

    const RoomType room = GameRoom::shared().roomType;
    if (!stage || room == RoomType::tower || room == RoomType::monsterFight || room == RoomType::treasure) return;
    const auto difficulty = make<CCLabelShadowEx>(PVEConfigManage::shared().pveDiffcaultTextWithPveSID(stage->sId),
                                                  TextStyle{.size = 22, .color = {239, 231, 139}});
    difficulty->setShadowColor(Color{40, 20, 20}, TextShadow::outline);
    mOperatorLayer->add(difficulty, {.at = {1076, 532}, .anchor = {1, 0.5f}, .order = 10});
}

void FightHud::initFightUniqueUI() {
    if (!mRageShow) mRageShow = addToLayer(make<RageShow>(mFighters.field()), {.order = 600});
}

void FightHud::loadFightPlayerUI() {
    // mPortraits stands for the turn panel too: both are built here and removed together, so other
    // methods test only one of them.
    if (mPortraits) return;
    const auto players = playersWithPortraits(mFighters.field().state().mapSid);
    mTurnPanel = &mPlayerLayer->add(make<TurnPlayerPanel>());
    for (const auto& player : players) mTurnPanel->prepare(*player);
    mPortraits = &mPlayerLayer->add(make<PortraitStrip>(players, ownPlayer().teamFlag));
    // The boss panel is built only when the strip has no red team. Otherwise mBossPanel stays null
    // and updateActiveBossPortrait() does nothing.
    if (!mPortraits->hasRedTeam()) mBossPanel = &mPlayerLayer->add(make<BossPanel>(), {.order = 100});
}

void FightHud::loadWindUI() {
    if (mWind) return;
    mWind = addToLayer(make<WindView>(), {.order = 1});
    // setFightUIVisible() shows it later, but leaves it hidden for players below level 10.
    mWind->setVisible(false);
}

void FightHud::loadFightPlayerIndicator() {
    if (mIndicator) return;
    mIndicator = addToLayer(make<Actor>(loadSheet("gfx/Ui", "fight_indicator"), 0, Play::looping), {.order = 100});
    removeFightPlayerIndicator();
}

void FightHud::loadWeaponAngle() {
    if (mMarks) return;
    mMarks = addToLayer(make<WeaponAngleMarks>(), {.order = 50});
    hideWeaponAngle();
}

void FightHud::setFightUIVisible() {
    mPlayerLayer->setVisible(true);
    mOperatorLayer->setVisible(true);
    // At level 9 only the two layers appear; from level 10 on the help, the wind and the stage's
    // panel follow.
    if (ownPlayer().level < kLevelForAllDisplays) return;
    mHelpSigns->showHelp();
    if (mWind) mWind->setVisible(true);
    if (mPvePanel) mPvePanel->showAtStart();
}

// ---- what the server says

void FightHud::setCurrentRound(int round) {
    mFighters.field().state().round = round;
    mPrompts->showRound(round);
}

void FightHud::setWindValue(int wind, int uid) {
    if (mWind) mWind->setWindValue(wind, uid == ownPlayer().uid);
}

void FightHud::setCurrentActivePlayer(int uid) {
    const Player* player = PlayerManage::shared().getPlayer(uid);
    // Stored even if the PlayerManage doesn't know the uid, and before paintIndicator() below,
    // which finds the fighter by it.
    mTurnPlayer = uid;
    if (mTurnPanel) mTurnPanel->show(player);
    if (!mIndicator) return;
    mIndicator->setVisible(player != nullptr);
    if (player) mIndicator->setAnimation(player->teamFlag == Player::kBlueTeam ? 0 : 1);
    // Places the arrow at once instead of leaving it at the previous player until the next
    // paint(). It also hides the arrow again if the uid has no fighter.
    paintIndicator();
}

void FightHud::removeFightPlayerIndicator() {
    if (mIndicator) mIndicator->setVisible(false);
}

// A uid without a fighter doesn't count as dead, so its place in the order is still shown.
bool FightHud::whetherDeadWithPlayerUID(int uid) const {
    const PlayerFighter* player = mFighters.getPlayer(uid);
    return player && player->hp() <= 0;
}

void FightHud::updateAllFightOrderWithOrders(std::span<const int> uids) {
    if (!mPortraits) return;
    // The dead are skipped below, so without this they would keep the number of an earlier order.
    mPortraits->hiddenAllOrderSprite();
    int place = 0;
    for (const int uid : uids) {
        // Counted before the test, so the dead still use up a place: for the uids 7, 8, 9 with 8
        // dead, 7 gets place 1 and 9 gets place 3.
        ++place;
        if (!whetherDeadWithPlayerUID(uid)) mPortraits->showOrder(uid, place);
    }
}

void FightHud::updateFightOrderWithPlayerUID(int uid, bool active) {
    if (mPortraits) mPortraits->setOrderActive(uid, active);
}

void FightHud::updateActiveBossPortrait(int uid) {
    const Monster* boss = mFighters.getMonster(uid);
    // mBoss is set only past this test. A positive mBoss therefore means that the panel exists,
    // and update() relies on that.
    if (!boss || !mBossPanel) return;
    mBoss = uid;
    const PVEConfig* stage = stageOfRoom();
    // A uid of 0 or less is still stored above, but it isn't shown here, and update() passes over
    // it.
    if (uid > 0) mBossPanel->showBoss(boss->look().name, stage ? stage->bossPortrait : "");
}

void FightHud::updateCurrentIntegral(int score) {
    if (!mScore) {
        mScore = addToLayer(make<SpriteText>("FONT_NAME_BOX_INTEGRAL"),
                            {.at = {70, 500}, .anchor = {0.5f, 0.5f}, .order = 100});
    }
    mScore->setText(fmt::format("^{}", score));
}

void FightHud::removePlayer(int uid) {
    // Done before the test of mPortraits, so that the arrow also goes when there are no portraits.
    if (uid == mTurnPlayer) removeFightPlayerIndicator();
    if (!mPortraits) return;
    mPortraits->removePlayerPortrait(uid);
    mTurnPanel->removePlayer(uid);
}

void FightHud::setWeaponAngleVisible(bool visible) {
    if (!mMarks) return;
    mMarks->setVisible(visible);
    // paintPlayerFightInfo() skips hidden marks, so their place may be out of date when they are
    // shown; this corrects it at once.
    paintPlayerFightInfo();
}

void FightHud::setTime(int seconds) {
    mTime->setText(std::to_string(seconds));
}

void FightHud::setTimeVisible(bool visible) {
    mTime->setVisible(visible);
}

// ---- the rage show

bool FightHud::startRageShow(int bulletSid, std::function<void()> ended) {
    // On false `ended` has not been kept and will not be called, so the caller has to go on by
    // itself.
    if (!mRageShow) return false;
    mRageShow->addAndStartUniqueSkill(PlayerManage::shared().getPlayer(mTurnPlayer), bulletSid, std::move(ended));
    return true;
}

bool FightHud::isRageShowRunning() const {
    return mRageShow && mRageShow->isRunning();
}

// ---- the tick

void FightHud::update() {
    // Once the boss is no longer found, the panel just gets no new health.
    if (const Monster* boss = mBoss > 0 ? mFighters.getMonster(mBoss) : nullptr) {
        mBossPanel->showHealth(boss->hp(), boss->maxHp());
    }
    mPrompts->update();
    // This may finish the show and run its `ended` from here, before the displays below have been
    // updated.
    if (mRageShow) mRageShow->updateUniqueSkillEft();
    if (mWind) mWind->update();
    if (mPortraits) updatePortraits();
    if (mPvePanel) mPvePanel->update();
    mHelpSigns->update();
    // While there is no own fighter, the bars keep the values they showed last.
    if (const PlayerFighter* self = mFighters.self()) {
        mBars->showHp(self->hp(), self->maxHp());
        mBars->showSp(self->sp(), self->maxSp());
    }
}

void FightHud::updatePortraits() {
    mPortraits->update(mTurnPlayer);
    for (const auto& player : mFighters.players()) {
        mPortraits->showHealth(player->uid(), player->hp(), player->maxHp());
        // Goes by the animation and not by the health, so the portrait changes when the fighter's
        // death is played. whetherDeadWithPlayerUID() goes by the health instead.
        mPortraits->setFallen(player->uid(), player->fightAnim() == FightAnim::dead);
    }
}

void FightHud::paint() {
    if (mRageShow) paintRageShow();
    if (mIndicator) paintIndicator();
    if (mMarks) paintPlayerFightInfo();
}

void FightHud::paintRageShow() {
    const PlayerFighter* shooter = mFighters.getPlayer(mTurnPlayer);
    std::optional<Point> place;
    // Without a place the show hides its banner but goes on with the band. This holds for a hidden
    // opponent and for a turn uid without a fighter.
    if (shooter && !shooter->isOpponentHide()) place = mFighters.field().toScreen(shooter->position());
    mRageShow->paintUniqueSkillEft(place);
    // Told at each paint, so the panel also learns when the show has ended.
    if (mTurnPanel) mTurnPanel->setFigureAway(mRageShow->showsFigure());
}

// Needs mIndicator, which both callers test beforehand.
void FightHud::paintIndicator() {
    if (const PlayerFighter* player = mFighters.getPlayer(mTurnPlayer)) {
        player->paintFightActiveIndicator(*mIndicator);
    } else {
        removeFightPlayerIndicator();
    }
}

void FightHud::paintPlayerFightInfo() {
    const PlayerFighter* self = mFighters.self();
    // mMarks itself is tested by the callers. Hidden marks are left where they are.
    if (!self || !mMarks->isVisible()) return;
    mMarks->setPosition(mFighters.field().toScreen(self->position()));
    // The tilt is turned from radians into degrees, so half of pi becomes 90. Without a dial the
    // angle is taken as 0.
    mMarks->showAim(self->face(), self->tilt() / kRadiansPerDegree, mDial ? mDial->angle() : 0);
}

// ---- leaving

void FightHud::removeUIWidget() {
    // A show that still runs ends here, and its `ended` is called during this call.
    if (mRageShow) mRageShow->stopAndRemoveQuniqueSkill();
}

void FightHud::removeAllPlayerUI(bool keepsRoom) {
    if (mPortraits) {
        // The pointers become null together with the removal, so later updates and removePlayer()
        // pass over the displays, and loadFightPlayerUI() can build them again.
        std::exchange(mPortraits, nullptr)->remove();
        std::exchange(mTurnPanel, nullptr)->remove();
    }
    removeFightPlayerIndicator();
    auto& players = PlayerManage::shared();
    // In a corpsCup room this is done even when the room is kept; clearing the whole room below is
    // not.
    if (!keepsRoom || GameRoom::shared().roomType == RoomType::corpsCup) players.removeOtherRoomPlayers();
    if (!keepsRoom) players.clearAllPlayersInroom();
}

}  // namespace game
