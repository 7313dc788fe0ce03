#pragma once

#include <string>

namespace game {

// What a player logs in with when the game itself asks for the account.
struct Account {
    static constexpr std::size_t kShortestEntry = 6;  // of name and password, in bytes
    static constexpr int kLongestEntry = 18, kLongestEmail = 40;

    std::string name, password;
    std::string email = {};  // for a lost password; only sent with a registration
};

// The account of the last login; its texts are empty when there was none. It is stored so that only this installation
// can read it.
Account loadAccount();
void saveAccount(const Account& account);

}  // namespace game
