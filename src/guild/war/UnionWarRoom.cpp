#include "guild/war/UnionWarRoom.h"

namespace game {

UnionWarRoom::UnionWarRoom() : Keeper(kQueue, {.posts = false}) {}

// The own record is not taken here: UpgradeAwardManager shows it, once the reward screen has gone.
bool UnionWarRoom::isReady() const {
    const auto oldest = NetWork::shared().getUnitForBuf(kQueue);
    return oldest && oldest->command != kOwnRecord;
}

}  // namespace game
