#include "guild/war/UnionWarRoom.h"

namespace game {

UnionWarRoom::UnionWarRoom() : Keeper(kQueue, {.posts = false}) {}

// The own record is not taken here: it waits until popups are allowed.
bool UnionWarRoom::isReady() const {
    const auto oldest = NetWork::shared().getUnitForBuf(kQueue);
    return oldest && oldest->command != kOwnRecord;
}

}  // namespace game
