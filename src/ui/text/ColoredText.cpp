/*
 * Splits a marked text into pieces with colour codes, and turns such codes into colours.
 */
#include "ui/text/ColoredText.h"

#include <algorithm>

namespace game {

namespace {

// A "<" counts only with a digit right after it, so "a < b" stays plain text. Returns the text's
// size when there is no mark.
std::size_t findColorMark(std::string_view text) {
    for (std::size_t i = 0; i + 1 < text.size(); ++i) {
        if (text[i] == '<' && text[i + 1] >= '0' && text[i + 1] <= '9') return i;
    }
    return text.size();
}

}  // namespace

std::vector<ColoredSegment> splitColors(std::string_view text) {
    std::vector<ColoredSegment> segments;
    while (!text.empty()) {
        const std::size_t mark = findColorMark(text);
        if (mark > 0) segments.push_back({text.substr(0, mark)});
        if (mark == text.size()) break;
        const int code = text[mark + 1] - '0';
        text.remove_prefix(mark + 2);
        // Without a ">" find() gives npos; min() here and below keeps both cuts inside the text.
        const std::size_t end = std::min(text.find('>'), text.size());
        segments.push_back({text.substr(0, end), code});
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return segments;
}

Color colorOfCode(int code, Color otherwise) {
    static constexpr Color kColors[] = {{182, 182, 182}, {255, 255, 255}, {38, 234, 30}, {67, 182, 255},
                                        {216, 25, 228},  {255, 215, 74},  {255, 0, 0},   {30, 79, 225}};
    // Codes 1 to 8 have a colour: 6 gives {255, 215, 74}, while 0 and 9 give `otherwise`.
    return code >= 1 && code <= static_cast<int>(std::size(kColors)) ? kColors[code - 1] : otherwise;
}

Color firstColor(std::string_view text, Color otherwise) {
    for (const auto& segment : splitColors(text)) {
        // Plain pieces and marks with code 0 are passed over.
        if (segment.code > 0) return colorOfCode(segment.code, otherwise);
    }
    return otherwise;
}

}  // namespace game
