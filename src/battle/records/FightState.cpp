#include "battle/records/FightState.h"

#include "actors/tables/PVPConfigManage.h"
#include "core/network/SendablePack.h"

namespace game {

void FightState::setProcess(FightProcess process) {
    if (process == FightProcess::monsterTurn) listener.turnWasTaken();
    if (process != FightProcess::idle && process != FightProcess::opening) mOwesCompletion = true;
    mProcess = process;
}

void FightState::sendAttackOnceComplete() {
    mOwesCompletion = false;
    SendablePack(3006, 56).send();
}

void FightState::endPlayback() {
    setProcess(FightProcess::idle);
    sendAttackOnceComplete();
}

bool FightState::isUpdatePhysics() const {
    if (mapSid < 0) gameLog.debug("map id is wrong, Pls set map id first");
    return PVPConfigManage::shared().maps[mapSid].canBomb;
}

void FightState::sendFightMove(Point to) const {
    SendablePack(3005, 50).writeShort(static_cast<int>(to.x)).writeShort(static_cast<int>(to.y)).send();
}

}  // namespace game
