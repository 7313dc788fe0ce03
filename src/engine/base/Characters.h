#pragma once

#include <algorithm>
#include <cstddef>
#include <string>
#include <string_view>

namespace game {

// Texts are UTF-8: a character takes one to four bytes. A byte that belongs to no whole character counts as a
// character.

// Reads the character that begins at `place` and moves `place` behind it.
char32_t nextCharacter(std::string_view text, std::size_t& place);
int countCharacters(std::string_view text);
std::string_view firstCharacters(std::string_view text, int count);
std::string_view withoutLastCharacter(std::string_view text);
// The text with all Latin letters as capitals, those of Vietnamese included.
std::string capitalized(std::string_view text);

// Returns what stands before the next separator, and removes it and the separator from the text.
inline std::string_view takePiece(std::string_view& text, char separator) {
    const std::size_t end = std::min(text.find(separator), text.size());
    const auto piece = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return piece;
}

}  // namespace game
