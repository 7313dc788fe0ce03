/*
 * Walks through UTF-8 text one character at a time to count, cut and capitalize it.
 * nextCharacter() decides where a character ends and the other functions step by its answer, so
 * counting and cutting agree even in damaged text. The returned views are parts of the caller's
 * text, not copies.
 */
#include "engine/base/Characters.h"

namespace game {

namespace {

std::size_t lengthOfFirst(std::string_view text) {
    std::size_t length = 0;
    nextCharacter(text, length);
    return length;
}

// How much lower the code of the letter's capital is; 0 without one. The two differ only in their last bytes.
int distanceToCapital(std::string_view letter) {
    if (letter.size() == 1) return letter[0] >= 'a' && letter[0] <= 'z' ? 'a' - 'A' : 0;
    if (letter.size() > 3) return 0;
    std::size_t place = 0;
    const char32_t code = nextCharacter(letter, place);
    const auto isBetween = [code](char32_t first, char32_t last) { return code >= first && code <= last; };
    if (isBetween(0xE0, 0xFE) && code != 0xF7) return 32;
    if (code == 0x1A1 || code == 0x1B0) return 1;
    // In these ranges the small letter directly follows its capital and has the odd code: 0x1EA1
    // becomes 0x1EA0.
    const bool isInPairs = isBetween(0x101, 0x12F) || isBetween(0x14B, 0x177) || isBetween(0x1EA1, 0x1EF9);
    return isInPairs && code % 2 == 1 ? 1 : 0;
}

}  // namespace

// `place` must be below the size of the text, as the first byte is read unchecked.
char32_t nextCharacter(std::string_view text, std::size_t& place) {
    const auto first = static_cast<unsigned char>(text[place++]);
    const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC0 ? 1 : 0;
    char32_t character = more == 0 ? first : first & (0x3F >> more);
    std::size_t end = place;
    for (int i = 0; i < more; ++i, ++end) {
        // Of a broken or cut sequence only the first byte is taken: `place` already stands behind
        // it, and the next call goes on from there.
        if (end >= text.size() || (text[end] & 0xC0) != 0x80) return first;
        character = character << 6 | (text[end] & 0x3F);
    }
    place = end;
    return character;
}

int countCharacters(std::string_view text) {
    int count = 0;
    for (; !text.empty(); ++count) text.remove_prefix(lengthOfFirst(text));
    return count;
}

std::string_view firstCharacters(std::string_view text, int count) {
    std::size_t end = 0;
    for (; count > 0 && end < text.size(); --count) end += lengthOfFirst(text.substr(end));
    return text.substr(0, end);
}

std::string_view withoutLastCharacter(std::string_view text) {
    // For an empty text the count is -1, which gives an empty view as 0 does.
    return firstCharacters(text, countCharacters(text) - 1);
}

std::string capitalized(std::string_view text) {
    std::string result;
    while (!text.empty()) {
        const auto letter = text.substr(0, lengthOfFirst(text));
        result += letter;
        result.back() = static_cast<char>(result.back() - distanceToCapital(letter));
        text.remove_prefix(letter.size());
    }
    return result;
}

}  // namespace game
