#pragma once

#include <string>
#include <string_view>

#include "engine/input/TextField.h"

namespace game {

// Rules for what may be typed into an edit box or text field, besides its longest length in characters:
//   mPrice->setRule(onlyDigits);
//   mGuild->setRule(atMostBytes(16));

std::string onlyDigits(std::string_view text);
// Makes the first letter of each word a capital. To do so with all letters, use capitalized().
std::string capitalAtWordStarts(std::string_view text);
// Cuts the text before the first character that the server cannot store: one of four bytes, such as an emoji, or a
// damaged one.
std::string storedLetters(std::string_view text);
// Never cuts a character in two.
TextRule atMostBytes(std::size_t bytes);
// ASCII characters are one column wide, all others two. The last character may reach beyond the limit. The text ends
// before a damaged character.
TextRule atMostColumns(int columns);

}  // namespace game
