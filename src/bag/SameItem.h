#pragma once

#include "items/model/Prop.h"

namespace game {

// Whether an item of a newer list is the one that was seen in an older list. Only a pet has an id of its own. Any other
// item counts as the same when it doesn't differ in anything that matters to the player.
bool isSameItem(const Prop& seen, const Prop& now);

}  // namespace game
