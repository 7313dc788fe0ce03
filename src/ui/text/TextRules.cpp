/*
 * Filters typed text, either by dropping unwanted bytes or by keeping the beginning up to the
 * first refused character. The limits are built as closures whose count starts at zero on each
 * call, so one rule can check a text again and again.
 */
#include "ui/text/TextRules.h"

#include "engine/base/Characters.h"

namespace game {

namespace {

// The text up to the first character that is not accepted.
template <class Accepts>
std::string beginning(std::string_view text, Accepts accepts) {
    std::size_t end = 0;
    while (end < text.size()) {
        const auto character = firstCharacters(text.substr(end), 1);
        if (!accepts(character)) break;
        end += character.size();
    }
    return std::string(text.substr(0, end));
}

}  // namespace

std::string onlyDigits(std::string_view text) {
    std::string digits(text);
    // Works on bytes: those of a multi-byte character all lie outside '0' to '9', so none is left
    // behind.
    std::erase_if(digits, [](char c) { return c < '0' || c > '9'; });
    return digits;
}

std::string capitalAtWordStarts(std::string_view text) {
    std::string result;
    while (!text.empty()) {
        const auto character = firstCharacters(text, 1);
        // Only a blank separates words, so "ab-cd ef" becomes "Ab-cd Ef".
        const bool startsWord = result.empty() || result.back() == ' ';
        result += startsWord ? capitalized(character) : std::string(character);
        text.remove_prefix(character.size());
    }
    return result;
}

std::string storedLetters(std::string_view text) {
    return beginning(text, [](std::string_view character) {
        const bool isStrayByte = character.size() == 1 && (character.front() & 0x80) != 0;
        return character.size() < 4 && !isStrayByte;
    });
}

TextRule atMostBytes(std::size_t bytes) {
    return [bytes](std::string_view text) {
        std::size_t length = 0;
        // The refused character is counted too, which does no harm because the scan stops there.
        // With a limit of 16, a three-byte character after 15 bytes is left out whole.
        return beginning(text, [&](std::string_view character) { return (length += character.size()) <= bytes; });
    };
}

TextRule atMostColumns(int columns) {
    return [columns](std::string_view text) {
        int width = 0;
        return beginning(text, [&](std::string_view character) {
            const bool isStrayByte = (character.front() & 0xC0) == 0x80;
            // Tests the width before this character is added: with 5 columns, a third wide
            // character still fits at width 4 and makes the text 6 wide.
            const bool fits = width < columns && !isStrayByte;
            width += character.size() == 1 ? 1 : 2;
            return fits;
        });
    };
}

}  // namespace game
