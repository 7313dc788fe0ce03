#pragma once

#include "items/model/Prop.h"

namespace game {

// Whether an item of a newer list is the one that was seen in an older one. Only pets have a number of their own; of
// all others, those are the same between which the player could not choose.
bool isSameItem(const Prop& seen, const Prop& now);

}  // namespace game
