#pragma once

#include <string>
#include <string_view>

namespace game {

// Turns a secret into a text that can be stored, and that only this installation can read: the key lies in a file of
// its own in the app's writable folder. An empty text stays empty.
std::string protect(std::string_view secret);
// The secret again; empty when the text was changed, or protected by another installation.
std::string unprotect(std::string_view stored);

}  // namespace game
