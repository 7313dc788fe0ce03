/*
 * Queues the monsters' orders, runs them side by side as MonsterTurn objects, and lets their shots
 * out one at a time. Orders go into mCommands, startMonsExeCmd() turns them into entries of mTurns
 * up to the next line to be spoken, and update() ticks those and resumes the queue once the line
 * is done. Shots wait apart in mShots until letShoot() marks them and shootNext() finds the
 * bullets and the pets' actions idle.
 */
#include "battle/playback/MonsterTurns.h"

#include <algorithm>

#include "battle/effects/FightEffects.h"
#include "battle/playback/BulletManage.h"
#include "battle/playback/MonsterTurn.h"
#include "battle/playback/PetActions.h"
#include "battle/roles/Fighters.h"

namespace game {

MonsterTurns::MonsterTurns(BulletManage& shots, PetActions& afterShots)
    : bullets(shots), petActions(afterShots), effects(shots.effects()), active(effects.fighters()) {}

MonsterTurns::~MonsterTurns() = default;

void MonsterTurns::play(MonstersTurn turn) {
    FightState& state = effects.fighters().field().state();
    state.listener.monstersTookTurn();
    state.nextCamera = turn.nextCamera;
    for (MonsterOrders& orders : turn.orders) addMonsExeCmd(std::move(orders), Command::act);
    state.beginPlayback(FightProcess::monsterTurn);
    startMonsExeCmd();
}

bool MonsterTurns::isActing() const {
    return !mShots.empty() || std::ranges::any_of(mTurns, [](const auto& turn) { return turn->isActing(); });
}

void MonsterTurns::addMonsExeCmd(MonsterOrders orders, Command command) {
    // The shot is copied into its own queue before the orders are moved away. It enters here,
    // ahead of its turn, so the order of firing doesn't depend on which monster arrives first.
    if (orders.shot && orders.attackKind == MonsterOrders::kShoots && command == Command::act) {
        mShots.push_back({orders.uid, *orders.shot});
    }
    mCommands.emplace_back(std::move(orders), command);
}

void MonsterTurns::startMonsExeCmd() {
    Battlefield& field = effects.fighters().field();
    while (!mCommands.empty()) {
        auto [orders, command] = std::move(mCommands.front());
        mCommands.pop_front();
        const Monster* monster = effects.fighters().getMonster(orders.uid);
        if (!monster) {
            gameLog.error("fight: the orders of monster {} are dropped, it isn't there", orders.uid);
            // The shot must still be marked, since shootNext() looks only at the front one:
            // unmarked, it would hold back all shots behind it.
            letShoot(orders.uid);
            continue;
        }
        begin(std::move(orders), command);
        if (command == Command::speak) {
            field.state().beginPlayback(FightProcess::speech);
            return field.camera().moveCameraCenterToByTime(monster->position(), kMonsterGlide);
        }
        active.addActiveMonster(monster->uid());
    }
}

void MonsterTurns::begin(MonsterOrders orders, Command command) {
    // A monster may still be busy with its last orders, when another one has ended that playback.
    const int uid = orders.uid;
    // finish() applies the old turn's remaining hits before the new turn replaces it, so a uid has
    // at most one turn in mTurns.
    std::erase_if(mTurns, [&](const auto& turn) {
        if (turn->uid() == uid) turn->finish();
        return turn->uid() == uid;
    });
    mTurns.push_back(make<MonsterTurn>(*this, *effects.fighters().getMonster(uid), std::move(orders), command));
}

void MonsterTurns::callbackTypingFinish() {
    FightState& state = effects.fighters().field().state();
    if (isExeCmdFinish()) return state.endPlayback();
    state.setProcess(FightProcess::monsterTurn);
    startMonsExeCmd();
}

void MonsterTurns::update() {
    bool hasSpoken = false;
    std::erase_if(mTurns, [&](const auto& turn) {
        if (turn->update()) return false;
        turn->finish();
        hasSpoken |= turn->isDialogOnly();
        return true;
    });
    // Waits until erase_if is through, because it may begin further turns and so append to mTurns,
    // which must not change during that pass.
    if (hasSpoken) callbackTypingFinish();
    shootNext();
}

void MonsterTurns::letShoot(int uid) {
    // Shots already marked are passed over, so with two shots of one uid the second call marks the
    // second.
    const auto isIts = [uid](const Shot& shot) { return shot.uid == uid && !shot.isReady; };
    if (const auto shot = std::ranges::find_if(mShots, isIts); shot != mShots.end()) shot->isReady = true;
}

void MonsterTurns::shootNext() {
    if (mShots.empty() || !mShots.front().isReady || bullets.isPlaying() || petActions.isBusy()) return;
    Shot next = std::move(mShots.front());
    mShots.pop_front();
    bullets.playAttack(std::move(next.attack));
    petActions.appendEndBullet(next.uid);
}

void MonsterTurns::paint() {
    for (const auto& turn : mTurns) turn->paint();
}

}  // namespace game
