/*
 * Carries out what the server orders in a fight. A packet comes in through apply, and take decides
 * whether it can be dealt with now. Most numbers are looked up in a table that pairs a reader,
 * which turns the packet into a record, with a function that applies the record to the Fight.
 * Attack results and leaving players go their own ways, because they need more than a record and
 * the fight. The roster enters through applyRoster and must come first, since the other commands
 * find their fighters by uid.
 */
#include "battle/fight/FightCommands.h"

#include <algorithm>

#include "actors/tables/StateEffectConfig.h"
#include "battle/fight/Fight.h"
#include "battle/fight/UsesOfSkills.h"
#include "battle/records/FightNews.h"
#include "battle/records/Roster.h"
#include "battle/records/SkillUse.h"
#include "core/network/NetWork.h"
#include "session/GameRoom.h"

namespace game {

namespace {

// ---- the roster

// In a stage, players who were not in the room fight on the own side.
PlayerType typeOfStrangers() {
    using enum RoomType;
    // The room's type is read at each call, so it must be set before the roster is read. In a room
    // of any other type a stranger stays `other`.
    const RoomType room = GameRoom::shared().roomType;
    const bool areFriends = room == stage || room == stageForOne || room == stageForTwo || room == otherStageForTwo;
    return areFriends ? PlayerType::teammate : PlayerType::other;
}

// A uid for which no fighter can be added is left out altogether, and the camera's sweep gets no
// stop for it.
void placePlayer(Fight& fight, const Roster::Entry& entry) {
    PlayerFighter* player = fight.fighters.addPlayer(entry.uid);
    if (!player) return;
    player->setBufStates(entry.buffs);
    player->initRoleSp(entry.sp);
    player->player().teamFlag = entry.team;
    player->initRoleBlood(entry.hp);
    // In a treasure room the face from the packet is ignored and everybody looks right.
    player->setFightPos(entry.place, GameRoom::shared().roomType == RoomType::treasure ? Face::right : entry.face);
    fight.manage->addInitSwitchPlayer(entry.place);
}

// Serves the roster as well as command 9907. The maximum goes in before the present health: a
// monster with 300 of 1000 gets initRoleBlood(1000), then updateRoleBlood(300).
void setMonsterHealth(Fight& fight, const MonsterHealth& health) {
    Monster* monster = fight.fighters.getMonster(health.uid);
    if (!monster) return;
    monster->initRoleBlood(health.maxHp);
    monster->updateRoleBlood(health.hp);
}

void placeMonster(Fight& fight, const Roster::Entry& entry) {
    Monster* monster = fight.fighters.monsters().addMonster(entry.uid, entry.sid);
    if (!monster) return;
    monster->setMonsterPos(entry.place);
    monster->setMonsterFace(entry.face);
    monster->setMonsterAnimType(MonsterAnim::kStand);
    monster->monsterClass = entry.monsterClass;
    setMonsterHealth(fight, {entry.uid, entry.hp, entry.maxHp});
}

// ---- turns

void beginTurn(Fight& fight, const TurnStart& turn) {
    // turnUid still names the player of the turn before, so his icons must go before the next line
    // overwrites it.
    if (PlayerFighter* before = fight.fighters.getPlayer(fight.state.turnUid)) before->removeAllBufStateIcon();
    fight.state.turnUid = turn.uid;
    fight.hud.setWindValue(turn.wind, turn.uid);
    fight.hud.setCurrentActivePlayer(turn.uid);
    fight.controls.setUsedSkillDisappear();
    fight.hud.updateFightOrderWithPlayerUID(turn.uid, true);

    PlayerFighter* player = fight.fighters.getPlayer(turn.uid);
    // The displays above are brought up to date for any uid; what follows needs a player on the
    // map.
    if (!player) return;
    fight.field.camera().moveCameraToPlayer(player->position());
    player->walk().stopWalking();
    player->setFightZOrder(100);
    player->setPowerValue(turn.power);
    player->addAllBufStateIcon();
    // Only the own player's turn changes the phase. For another player it stays as it was.
    if (!player->isSelf()) return;
    fight.state.phase = FightPhase::ownTurn;
    player->initRoleSp(turn.sp);
    player->walk().setIsMoved(false);
    fight.controls.startAtkRemind();
}

void beginRound(Fight& fight, int round) {
    fight.hud.setCurrentRound(round);
    fight.controls.updateSelfStateForAct();
}

void showOrder(Fight& fight, const std::vector<int>& uids) {
    fight.hud.updateAllFightOrderWithOrders(uids);
}

void showScore(Fight& fight, int score) {
    fight.hud.updateCurrentIntegral(score);
}

// ---- the own player

void correctOwnPosition(Fight& fight, const OwnPosition& position) {
    PlayerFighter* own = fight.fighters.self();
    if (!own) return;
    own->setFightPos(position.place);
    own->updateRoleSp(position.sp);
    // A correction of the place must not make a dead player stand up again.
    if (own->fightAnim() != FightAnim::dead) own->setFightAnim(FightAnim::stand);
    own->walk().setIsMoved(false);
}

void setOwnSp(Fight& fight, int sp) {
    if (PlayerFighter* own = fight.fighters.self()) own->initRoleSp(sp);
}

void freeControls(Fight& fight, int uid) {
    if (uid == ownPlayer().uid) fight.controls.setAllBtnUsable();
}

// First the cards, then the pet's skills.
std::vector<DealtCard> readDealtCards(PackageUnit& in) {
    // The braces matter: they guarantee that the int is read before the short, which the arguments
    // of an ordinary call would not.
    const auto readCard = [](PackageUnit& unit) { return DealtCard{unit.readInt(), unit.readSignedShort()}; };
    std::vector<DealtCard> cards = readList(in, in.readByte(), readCard);
    // The second list has the same form as the first, a byte with its length and then the entries.
    // It is appended, so the receiver sees one list with the cards in front.
    for (const DealtCard& skill : readWholeList(in, in.readByte(), readCard)) cards.push_back(skill);
    return cards;
}

void dealCards(Fight& fight, const std::vector<DealtCard>& cards) {
    fight.controls.updateCardSkill(cards);
}

// The seconds are read even without a countdown, as they are in the packet either way. Both
// leading ints are read in order thanks to the braces.
Relive readReliveOffer(PackageUnit& in) {
    Relive offer{in.readInt(), in.readInt()};
    offer.hasCountdown = in.readByte() != 0;
    offer.seconds = in.readInt();
    return offer;
}

void offerRelive(Fight& fight, const Relive& offer) {
    fight.controls.relive().showReliveAlertView(offer);
}

// ---- any fighter

void killPlayer(Fight& fight, int uid) {
    // When the player whose turn it is dies, the turn ends with him. This happens before he is
    // looked up, so it holds even if he has no fighter any more. A playback may still owe its
    // completion at this point, which take allows for.
    if (uid == fight.state.turnUid && isPlayerUid(uid)) {
        fight.controls.breakOffTurn();
        fight.state.setProcess(FightProcess::idle);
        fight.state.phase = FightPhase::othersAct;
    }
    PlayerFighter* player = fight.fighters.getPlayer(uid);
    if (!player) return;
    player->setFightPlayerDead(true);
    // A player who is still on his way and not off the map has to fall first, so he isn't marked
    // as dead here. Fight::roleFellDead makes that call to setRoleDead instead.
    if (!player->checkArriveTarget() && !player->isOffMap()) return player->walk().startDeadFallDown();
    fight.effects.hurt().setRoleDead(uid);
    player->updateBlood(player->hp(), Role::BloodChange::hurt);
}

// The own revive button is switched off even if the fighter can't be found. The fighter starts
// afresh: without states, with hp and sp from the packet and with no power.
void revivePlayer(Fight& fight, const Revival& revival) {
    if (revival.uid == ownPlayer().uid) fight.controls.relive().setReliveBtnStatus(false);
    PlayerFighter* player = fight.fighters.getPlayer(revival.uid);
    if (!player) return;
    player->removeAllEftState();
    player->setFightPlayerDead(false);
    player->setFightAnim(FightAnim::stand);
    player->setFightPos(revival.place, revival.face);
    player->autoOptimizeCoor();
    player->initRoleBlood(revival.hp);
    player->initRoleSp(revival.sp);
    player->addRoleIndicator();
    fight.controls.slots().setSysFlyUsable();
    fight.controls.slots().setAssitantUsable();
    player->setPowerValue(0);
}

void addState(Fight& fight, const StateChange& change) {
    // Some states make the fight do something, such as hiding a player, instead of only showing an icon.
    if (StateEffectConfig::shared().states[change.state].isExcuteOperation) {
        fight.effects.states().handleAppendEft(change.state, change.uid);
    } else if (Role* role = fight.fighters.getRole(change.uid)) {
        role->addFightRoleEftState(change.state);
    }
}

// Unlike the adding, the removal takes the same way for both sorts of state.
void removeState(Fight& fight, const StateChange& change) {
    fight.effects.states().removeRoleState(change.uid, change.state);
}

void setBuffs(Fight& fight, const std::vector<PlayerBuffs>& all) {
    for (const auto& [uid, sids] : all) {
        if (PlayerFighter* player = fight.fighters.getPlayer(uid)) player->setBufStates(sids);
    }
}

// ---- the map

void addAccessories(Fight& fight, const std::vector<Accessory>& boxes) {
    for (const Accessory& box : boxes) fight.effects.onMap().addFightAccessory(box.id, box.kind, box.place);
}

void removeAccessories(Fight& fight, const std::vector<int>& ids) {
    for (const int id : ids) fight.effects.onMap().removeAccessory(id);
}

void removeKeptEffects(Fight& fight, const std::vector<int>& ids) {
    for (const int id : ids) fight.effects.onMap().removeKeepEft(id);
}

// ---- playbacks

void letMonstersAppear(Fight& fight, const std::vector<MonsterAppearance>& appearances) {
    fight.monsterPhases.parseMonsterAppear(appearances);
}

void letBossSummon(Fight& fight, Summons summons) {
    fight.monsterPhases.addBossCallUp(std::move(summons));
}

void letMonstersAct(Fight& fight, MonstersTurn turn) {
    fight.monsterTurns.play(std::move(turn));
}

void playPreEvents(Fight& fight, const std::vector<PreEvent>& events) {
    fight.monsterPhases.startRolePreEvent(events);
}

// ---- which command does what

template <auto Read, auto Apply>
void applyWhole(Fight& fight, PackageUnit& in) {
    // Apply runs only if readWhole delivers a record, so a cut packet leaves the fight untouched.
    // The record is moved, as playbacks keep theirs by value.
    if (auto record = readWhole(in, Read)) Apply(fight, std::move(*record));
}

// Nothing of a cut playback is shown, but the server must not wait for its end.
void dropCutPlayback(Fight& fight, const PackageUnit& in) {
    gameLog.error("fight: {} is cut, so nothing of it is played", in.command);
    // No playback has begun that could note the debt, so it is noted here, before the line that
    // settles it.
    fight.state.oweCompletion();
    fight.state.sendAttackOnceComplete();
}

// For commands whose end the server waits for. Whether the packet is cut shows only after the
// reading, so the question comes second; a whole packet just gets played.
template <auto Read, auto Play>
void playWhole(Fight& fight, PackageUnit& in) {
    applyWhole<Read, Play>(fight, in);
    if (in.isCut()) dropCutPlayback(fight, in);
}

// Every instance of applyWhole and playWhole has this one plain signature, whatever its record is,
// and so fits into the table.
struct FightCommand {
    int number;
    void (*apply)(Fight&, PackageUnit&);
};

// A 72, for example, has one byte read, which beginRound gets as the round. The order of the rows
// is free, but a number may stand here only once, as the first match wins. A new playback needs
// playWhole here and its number in isPlayback, too.
constexpr FightCommand kFightCommands[] = {
    {52, applyWhole<readOwnPosition, correctOwnPosition>},
    {53, applyWhole<readTurnStart, beginTurn>},
    {70, applyWhole<readSkillUse, applySkillUse>},
    {72, applyWhole<&PackageUnit::readByte, beginRound>},
    {89, playWhole<readAppearances, letMonstersAppear>},
    {96, playWhole<readSummons, letBossSummon>},
    {97, playWhole<readMonstersTurn, letMonstersAct>},
    {101, playWhole<readPreEvents, playPreEvents>},
    {102, applyWhole<readAccessories, addAccessories>},
    {103, applyWhole<readThingIds, removeKeptEffects>},
    {107, applyWhole<readCardUse, applyCardUse>},
    {108, applyWhole<readDealtCards, dealCards>},
    {154, applyWhole<&PackageUnit::readInt, killPlayer>},
    {182, applyWhole<readThingIds, removeAccessories>},
    {197, applyWhole<&PackageUnit::readSignedShort, setOwnSp>},
    {2009, applyWhole<readUids, showOrder>},
    {2011, applyWhole<&PackageUnit::readInt, showScore>},
    {2836, applyWhole<readStateChange, addState>},
    {2837, applyWhole<readStateChange, removeState>},
    {2838, applyWhole<&PackageUnit::readInt, freeControls>},
    {2900, applyWhole<readPlayersBuffs, setBuffs>},
    {3731, applyWhole<readReliveOffer, offerRelive>},
    {3734, applyWhole<readRevival, revivePlayer>},
    {9907, applyWhole<readMonsterHealth, setMonsterHealth>},
};

}  // namespace

// Both take, which may hold playbacks back, and FightWatch, which times them, rely on this list.
// The 55 is in it without being in the table, because playAttackResult handles it.
bool FightCommands::isPlayback(int command) {
    static constexpr int kPlaybacks[] = {55, 89, 96, 97, 101};
    return std::ranges::count(kPlaybacks, command) > 0;
}

// The lambda runs in the middle of the reading: the basic data of a player still unknown to the
// room stand in the same packet and must be consumed there, or the entries after them would be
// misread. Nothing in the fight changes until the whole roster has been read.
bool FightCommands::applyRoster(PackageUnit& in) {
    const auto roster = readRoster(in, [&in](int uid) {
        PlayerManage& players = PlayerManage::shared();
        if (players.getPlayerType(uid) != PlayerType::other) return true;
        return players.readOtherPlayerBasicInfo(typeOfStrangers(), uid, in);
    });
    if (!roster) return false;
    mFight.watch.commandHandled(in.command);
    // Reset first, so that a roster without a boss doesn't keep the uid from an earlier one. With
    // several bosses the last one counts.
    mBossUid = -1;
    for (const Roster::Entry& entry : roster->fighters) {
        isPlayerUid(entry.uid) ? placePlayer(mFight, entry) : placeMonster(mFight, entry);
        if (entry.monsterClass == Monster::kBossClass) mBossUid = entry.uid;
    }
    // The loading of the map needs this sid, so the roster has to be applied before the first
    // loading step.
    mFight.state.mapSid = roster->mapSid;
    return true;
}

// Only a command that was taken counts as handled. One that has to wait leaves the watch running,
// so that a long wait gets noticed.
bool FightCommands::apply(PackageUnit& in) {
    if (!take(in)) return false;
    mFight.watch.commandHandled(in.command);
    return true;
}

bool FightCommands::take(PackageUnit& in) {
    // A 154 for the player whose turn it is makes the fight idle, even in the middle of a playback. The next playback
    // must still wait, or it would break off the hits of this one.
    const FightState& state = mFight.state;
    const bool isFreedEarly = state.owesCompletion() && state.process() == FightProcess::idle;
    // Other commands still pass in this state; only the next playback is held back until the
    // completion is no longer owed.
    if (isFreedEarly && isPlayback(in.command)) return false;
    if (in.command == 55) return playAttackResult(in);
    const auto known = std::ranges::find(kFightCommands, in.command, &FightCommand::number);
    if (known != std::end(kFightCommands)) {
        known->apply(mFight, in);
    } else if (in.command == 153) {
        // Not in the table, since the functions there get only the Fight, and this one may have to
        // put the uid into mPendingRemovals.
        removePlayer(in);
    } else {
        // An unknown command still counts as taken. Were it told to wait, it would hold up those
        // behind it.
        gameLog.debug("{}: nobody handles {}", kQueue, in.command);
    }
    return true;
}

bool FightCommands::playAttackResult(PackageUnit& in) {
    // Runs again each time a waiting shot is offered anew, so it comes before the reasons to wait.
    mFight.controls.turn().endCtlTimer();
    const PlayerFighter* attacker = mFight.fighters.getPlayer(mFight.state.turnUid);
    if (!attacker) {
        gameLog.error("fight: a shot is dropped, {} isn't there", mFight.state.turnUid);
        return true;
    }
    // The shot waits until the attacker has come to rest. Nothing has been read from the packet
    // yet, so it can be offered again from its beginning.
    if (!attacker->walk().hasSettled()) return false;

    AttackInfo attack = readAttackInfo(in);
    std::vector<PetAttack> petAttacks = readPetAttacks(in);
    // Asked only after both parts are read: if the pets' part is cut, the shot isn't played
    // either.
    if (in.isCut()) {
        dropCutPlayback(mFight, in);
        return true;
    }
    // The shot goes first, as the pets' attacks are appended to it.
    mFight.bullets.playAttack(std::move(attack));
    mFight.petActions.appendAfterShot(attacker->uid(), std::move(petAttacks));
    mFight.disableSkillsIfDead();
    return true;
}

void FightCommands::removePlayer(PackageUnit& in) {
    const int uid = in.readInt();
    if (in.isCut()) return;
    const FightProcess process = mFight.state.process();
    // While the fight is idle or a shot flies, the player goes at once. In any other process, such
    // as the opening, his uid is kept for removePendingPlayers.
    if (process == FightProcess::idle || process == FightProcess::shot) return mFight.removePlayer(uid);
    mPendingRemovals.push_back(uid);
}

void FightCommands::removePendingPlayers() {
    // The list is emptied before the loop starts, so a uid added during a removal can't disturb
    // the loop and waits for the next call.
    for (const int uid : std::exchange(mPendingRemovals, {})) mFight.removePlayer(uid);
}

}  // namespace game
