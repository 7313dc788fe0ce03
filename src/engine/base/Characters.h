#pragma once

#include <algorithm>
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

// Takes the next piece up to the separator off the text.
inline std::string_view takePiece(std::string_view& text, char separator) {
    const std::size_t end = std::min(text.find(separator), text.size());
    const auto piece = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return piece;
}

}  // namespace game
