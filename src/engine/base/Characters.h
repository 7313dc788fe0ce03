#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace game {

// Texts are UTF-8: a character takes one to four bytes. A damaged one counts as a character of one byte.

// Reads the character at the place and moves on.
char32_t nextCharacter(std::string_view text, std::size_t& place);
int countCharacters(std::string_view text);
std::string_view firstCharacters(std::string_view text, int count);
std::string_view withoutLastCharacter(std::string_view text);
// With capitals for all Latin letters, those of Vietnamese included.
std::string capitalized(std::string_view text);

}  // namespace game
