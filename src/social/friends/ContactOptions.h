#pragma once

#include "social/friends/FriendControl.h"
#include "social/friends/OptionDialogView.h"

namespace game {

// The options that the menu offers for a contact of this level in this list, in their order.
PlayerOptions contactOptions(ContactList list, int level);

}  // namespace game
