#pragma once

#include <string>

namespace game {

// What a player logs in with where the game itself asks for it.
struct Account {
    static constexpr std::size_t kShortestEntry = 6;  // of name and password, in bytes
    static constexpr int kLongestEntry = 18, kLongestEmail = 40;

    std::string name, password;
    std::string email = {};  // for a lost password; only sent with a registration
};

// The account of the last login; empty texts when there was none. Only this installation can read it.
Account loadAccount();
void saveAccount(const Account& account);

}  // namespace game
