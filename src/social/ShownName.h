#pragma once

#include <string>
#include <string_view>

#include "engine/base/Characters.h"

namespace game {

// As much of another player's text as may stand in one line.
inline std::string_view firstLine(std::string_view text, int mostCharacters) {
    return firstCharacters(takePiece(text, '\n'), mostCharacters);
}

// Another player's name as it may stand in a row or a sentence: one line, and no longer than any honest name.
// Requests carry the name as it came.
inline std::string shownName(std::string_view name) {
    constexpr int kLongest = 24;
    return std::string(firstLine(name, kLongest));
}

}  // namespace game
