#include "engine/base/Characters.h"

#include <algorithm>

namespace game {

namespace {

std::size_t lengthOfFirst(std::string_view text) {
    const auto lead = static_cast<unsigned char>(text.front());
    const std::size_t length = lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : lead >= 0xC0 ? 2 : 1;
    const auto rest = text.substr(1, length - 1);
    const bool isWhole = std::all_of(rest.begin(), rest.end(), [](char c) { return (c & 0xC0) == 0x80; });
    return isWhole && rest.size() == length - 1 ? length : 1;
}

// How far the capital of a letter stands before it. It always has the same lead bytes.
int distanceToCapital(std::string_view letter) {
    if (letter.size() == 1) return letter[0] >= 'a' && letter[0] <= 'z' ? 'a' - 'A' : 0;
    if (letter.size() > 3) return 0;
    int code = letter[0] & (letter.size() == 2 ? 0x1F : 0x0F);
    for (const char c : letter.substr(1)) code = code << 6 | (c & 0x3F);
    const auto isBetween = [code](int first, int last) { return code >= first && code <= last; };
    if (isBetween(0xE0, 0xFE) && code != 0xF7) return 32;
    if (code == 0x1A1 || code == 0x1B0) return 1;
    const bool isInPairs = isBetween(0x101, 0x12F) || isBetween(0x14B, 0x177) || isBetween(0x1EA1, 0x1EF9);
    return isInPairs && code % 2 == 1 ? 1 : 0;
}

}  // namespace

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
