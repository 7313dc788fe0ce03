/*
 * Keeps the process of a fight in step with the number of ends that the server still waits for.
 * beginPlayback() sees to it that one is owed, setProcess() moves on while this is so, and
 * endPlayback() goes idle and settles one.
 */
#include "battle/records/FightState.h"

#include "actors/tables/PVPConfigManage.h"
#include "core/network/SendablePack.h"

namespace game {

void FightState::enter(FightProcess process) {
    if (process == FightProcess::monsterTurn) listener.turnWasTaken();
    if (process != mProcess) {
        gameLog.debug("fight: process {} after {}", static_cast<int>(process), static_cast<int>(mProcess));
    }
    mProcess = process;
}

void FightState::setProcess(FightProcess process) {
    const bool isOfPlayback = process != FightProcess::idle && process != FightProcess::opening;
    if (!isOfPlayback || owesCompletion()) enter(process);
}

// An end that is still owed is shared: the count stays 1, and a single 56 answers for both
// playbacks. After an additional oweCompletion() it is 2, and endPlayback() leaves 1.
void FightState::beginPlayback(FightProcess process) {
    if (!owesCompletion()) oweCompletion();
    enter(process);
}

void FightState::endPlayback() {
    if (!owesCompletion() || isTransforming || listener.hasMoreToShow()) return;
    enter(FightProcess::idle);
    sendAttackOnceComplete();
}

void FightState::sendAttackOnceComplete() {
    if (!owesCompletion()) return;
    --mOwedCompletions;
    gameLog.debug("fight: 56 sent, {} more owed", mOwedCompletions);
    SendablePack(3006, 56).send();
}

bool FightState::isUpdatePhysics() const {
    if (mapSid < 0) gameLog.debug("map id is wrong, Pls set map id first");
    return PVPConfigManage::shared().maps[mapSid].canBomb;
}

void FightState::sendFightMove(Point to) const {
    SendablePack(3005, 50).writeShort(static_cast<int>(to.x)).writeShort(static_cast<int>(to.y)).send();
}

}  // namespace game
