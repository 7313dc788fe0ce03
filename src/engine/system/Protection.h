#pragma once

#include <string>
#include <string_view>

namespace game {

// Secrets are stored in a form that only this installation can read: its key lies in a file of its own in the app's
// writable folder. An empty text stays empty.
std::string protect(std::string_view secret);
// Empty for a text that was changed or protected elsewhere.
std::string unprotect(std::string_view stored);

}  // namespace game
