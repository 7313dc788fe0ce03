#include "guild/war/UnionWarRoom.h"

namespace game {

UnionWarRoom::UnionWarRoom() : Keeper(kQueue, {.posts = false}) {}

// The player's own record stays in the queue: UpgradeAwardManager takes and shows it, once the reward screen has gone.
bool UnionWarRoom::isReady() const {
    const auto oldest = NetWork::shared().getUnitForBuf(kQueue);
    return oldest && oldest->command != kOwnRecord;
}

}  // namespace game
