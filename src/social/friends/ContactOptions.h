#pragma once

#include "social/friends/FriendControl.h"
#include "social/friends/OptionDialogView.h"

namespace game {

// What the player may do with a contact of that level whom he picks from that list, in the menu's order.
PlayerOptions contactOptions(ContactList list, int level);

}  // namespace game
