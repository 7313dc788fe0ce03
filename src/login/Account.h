#pragma once

#include <string>

namespace game {

// What a player logs in with where the game itself asks for it.
struct Account {
    std::string name, password;
    std::string email = {};  // for a lost password; only sent with a registration
};

// The account of the last login; empty texts when there was none. Only this installation can read it.
Account loadAccount();
void saveAccount(const Account& account);

}  // namespace game
