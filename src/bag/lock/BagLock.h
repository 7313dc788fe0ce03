#pragma once

namespace game {

// To be called before everything that the bag's lock protects. While the bag is locked, this asks for the password and
// returns true. The player then has to repeat what he wanted to do.
//   if (askForBagPassword()) return;
[[nodiscard]] bool askForBagPassword();

// Asks for the password in any case: the server has refused a request because of the lock.
void openBagPassword();

// Asks the server for the mall's scene, unless the bag is locked.
void sendEnterMall();

}  // namespace game
