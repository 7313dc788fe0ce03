#pragma once

#include <string>
#include <string_view>

#include "engine/input/TextField.h"

namespace game {

// What may be typed into an edit box or text field, beside its longest length in characters:
//   mPrice->setRule(onlyDigits);
//   mGuild->setRule(atMostBytes(16));

std::string onlyDigits(std::string_view text);
// For capitals throughout there is capitalized().
std::string capitalAtWordStarts(std::string_view text);
// Up to the first character that other players' texts cannot hold: one of four bytes, such as a face, or a damaged one.
std::string storedLetters(std::string_view text);
// Whole characters only.
TextRule atMostBytes(std::size_t bytes);
// Letters of ASCII count one, all others two; the last one may reach beyond. A stray byte of a character ends it.
TextRule atMostColumns(int columns);

}  // namespace game
