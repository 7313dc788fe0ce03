#include "login/Account.h"

#include "core/GameData.h"
#include "engine/system/Protection.h"

namespace game {

Account loadAccount() {
    return {.name = unprotect(Utils::getGameData("account")), .password = unprotect(Utils::getGameData("password"))};
}

void saveAccount(const Account& account) {
    Utils::savaGameData("account", protect(account.name));
    Utils::savaGameData("password", protect(account.password));
}

}  // namespace game
