#include "ui/text/Sentence.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/draw/LineBreaks.h"
#include "ui/text/CCLabelShadowEx.h"
#include "ui/text/ColoredText.h"

namespace game {

namespace {

constexpr float kUsualSize = 24, kUsualLineHeight = 28;
// Usually more letters than a line holds.
constexpr int kLettersMeasuredFirst = 128;

float widthOf(std::string_view text, const TextStyle& style) {
    return make<TextPicture>(text.substr(0, text.find_last_not_of(' ') + 1), style)->size().width;
}

// `ends` are places in the text where it may be cut, in rising order. Returns the last one up to which the text fits,
// or 0.
std::size_t lastFitting(const std::vector<std::size_t>& ends, std::string_view text, const TextStyle& style,
                        float space) {
    const auto beyond = std::ranges::partition_point(
        ends, [&](std::size_t end) { return widthOf(text.substr(0, end), style) <= space; });
    return beyond == ends.begin() ? 0 : *std::prev(beyond);
}

std::vector<std::size_t> letterEnds(std::string_view text) {
    std::vector<std::size_t> ends;
    for (std::size_t end = 0; end < text.size();) ends.push_back(end += lettersWithin(text.substr(end), 1));
    return ends;
}

// How many bytes of the text still fit into the line. Only whole words count, unless the first word is too long even
// for an empty line: then it is cut between letters.
std::size_t fittingPart(std::string_view text, const TextStyle& style, float space, bool isLineEmpty) {
    // Only as much of the text is measured as overflows the line: to measure all of a long text for each line would
    // take seconds.
    std::string_view start;
    for (int letters = kLettersMeasuredFirst; widthOf(start, style) <= space; letters *= 2) {
        if (start.size() == text.size()) return text.size();
        start = text.substr(0, lettersWithin(text, letters));
    }
    const std::size_t words = lastFitting(lineBreaks(start), start, style, space);
    if (words > 0 || !isLineEmpty) return words;
    return std::max(lastFitting(letterEnds(start), start, style, space), lettersWithin(text, 1));
}

}  // namespace

Sentence::Sentence(std::string_view text, TextStyle style, float indent) {
    setTintsChildren(true);
    const float width = std::exchange(style.box, {}).width;
    const Color color = style.color;
    const float lineHeight = kUsualLineHeight * std::max(1.0f, style.size / kUsualSize);
    float x = indent, widest = 0, height = lineHeight;
    for (const auto& segment : splitColors(text)) {
        style.color = colorOfCode(segment.code, color);
        for (std::string_view rest = segment.text; !rest.empty();) {
            const std::string_view line = rest.substr(0, rest.find('\n'));
            const std::size_t taken = width > 0 ? fittingPart(line, style, width - x, x == 0) : line.size();
            if (taken > 0) {
                const auto label = make<CCLabelShadowEx>(line.substr(0, taken), style);
                add(label, {.at = {x, lineHeight / 2 - height}, .anchor = {0, 0.5f}});
                x += label->size().width;
                widest = std::max(widest, x);
            }
            rest.remove_prefix(taken);
            if (rest.empty()) break;
            if (rest.front() == '\n') rest.remove_prefix(1);
            x = 0;
            height += lineHeight;
        }
    }
    for (const auto& label : children()) label->setPosition(label->position() + Point{0, height});
    setSize({width > 0 && height > lineHeight ? width : widest, height});
}

}  // namespace game
