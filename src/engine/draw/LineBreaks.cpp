#include "engine/draw/LineBreaks.h"

#include <thai/thbrk.h>

#include <memory>
#include <string>

#include "engine/base/Characters.h"
#include "engine/system/Files.h"

namespace game {

namespace {

constexpr char32_t kFirstThai = 0xE01, kLastThai = 0xE5B;
// The dictionary of Thai words is coded in TIS-620, which has one byte for each letter.
constexpr char32_t kThaiToTis = 0xE00 - 0xA0;

bool isThai(char32_t character) {
    return character >= kFirstThai && character <= kLastThai;
}

// Whether the character is a mark on, above or below the letter before it.
bool isMark(char32_t c) {
    return (c >= 0x300 && c <= 0x36F) || c == 0xE31 || (c >= 0xE33 && c <= 0xE3A) || (c >= 0xE47 && c <= 0xE4E);
}

struct BreakerDeleter {
    void operator()(ThBrk* breaker) const { th_brk_delete(breaker); }
};

ThBrk* thaiBreaker() {
    static const std::unique_ptr<ThBrk, BreakerDeleter> breaker = [] {
        // Phones have no dictionary of Thai words, so the package brings one.
        const std::string shipped = Files::shared().find("fonts/thbrk.tri");
        return std::unique_ptr<ThBrk, BreakerDeleter>(th_brk_new(shipped.empty() ? nullptr : shipped.c_str()));
    }();
    return breaker.get();
}

// `letters` is a piece of Thai in TIS-620. In the text it begins at the byte `begin`, and each letter takes three bytes
// there.
void addThaiBreaks(const std::string& letters, std::size_t begin, std::vector<std::size_t>& breaks) {
    if (!thaiBreaker()) return;
    std::vector<int> places(letters.size());
    const int count = th_brk_find_breaks(thaiBreaker(), reinterpret_cast<const thchar_t*>(letters.c_str()),
                                         places.data(), places.size());
    for (int i = 0; i < count; ++i) {
        const auto letter = static_cast<std::size_t>(places[i]);
        if (letter > 0 && letter < letters.size()) breaks.push_back(begin + 3 * letter);
    }
}

}  // namespace

std::vector<std::size_t> lineBreaks(std::string_view text) {
    std::vector<std::size_t> breaks;
    std::string thai;
    for (std::size_t place = 0; place < text.size();) {
        const std::size_t begin = place;
        const char32_t character = nextCharacter(text, place);
        if (isThai(character)) {
            thai += static_cast<char>(character - kThaiToTis);
            continue;
        }
        if (!thai.empty()) addThaiBreaks(thai, begin - 3 * thai.size(), breaks);
        thai.clear();
        if (character == ' ' && place < text.size() && text[place] != ' ') breaks.push_back(place);
    }
    if (!thai.empty()) addThaiBreaks(thai, text.size() - 3 * thai.size(), breaks);
    breaks.push_back(text.size());
    return breaks;
}

bool hasThai(std::string_view text) {
    for (std::size_t place = 0; place < text.size();) {
        if (isThai(nextCharacter(text, place))) return true;
    }
    return false;
}

std::size_t lettersWithin(std::string_view text, int characters) {
    std::size_t end = 0, place = 0;
    int count = 0;
    for (; place < text.size(); ++count) {
        const std::size_t begin = place;
        if (isMark(nextCharacter(text, place)) || begin == 0) continue;
        // `count` characters lie before this letter.
        if (count > characters && end > 0) return end;
        end = begin;
    }
    return count <= characters || end == 0 ? text.size() : end;
}

}  // namespace game
