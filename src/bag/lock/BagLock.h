#pragma once

namespace game {

// The gate of all that the bag's lock protects. While it is locked, asks for its password and returns true; the player
// then has to repeat what he wanted.
//   if (askForBagPassword()) return;
[[nodiscard]] bool askForBagPassword();

// Asks for the password in any case: the server has refused a request because of the lock.
void openBagPassword();

// Asks the server for the mall's scene, unless the bag is locked.
void sendEnterMall();

}  // namespace game
