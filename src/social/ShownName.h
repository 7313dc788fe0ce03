#pragma once

#include <string>
#include <string_view>

#include "engine/base/Characters.h"

namespace game {

// How many characters are shown of what another player has written: more than the game lets anybody type, but too few
// to cover the screen, to hold the banner for minutes or to keep the game busy. Requests still send such texts in full.
struct LongestShown {
    static constexpr int name = 24, title = 40, line = 80;
    static constexpr int signature = 34;  // two lines of the widest letters
    static constexpr int mail = 10'000;
    static constexpr int chatLine = 1000, hornText = 40, bannerLine = 300, bubble = 400;
};

// The first line of another player's text, cut off after so many characters.
inline std::string_view firstLine(std::string_view text, int mostCharacters) {
    return firstCharacters(takePiece(text, '\n'), mostCharacters);
}

// Another player's name, cut to what may stand in a row or a sentence.
inline std::string shownName(std::string_view name) {
    return std::string(firstLine(name, LongestShown::name));
}

}  // namespace game
