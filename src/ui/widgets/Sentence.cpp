/*
 * Lays out a text with colour codes as a row of labels, one for each stretch of one colour in one
 * line. The text is split by colour, then by line feeds and by the width of the style's box, while
 * x and height keep the place reached across the colours. Labels are first placed downwards from 0
 * and moved up once the full height is known.
 */
#include "ui/widgets/Sentence.h"

#include <algorithm>
#include <utility>

#include "engine/draw/LineBreaks.h"
#include "ui/ColoredText.h"

namespace game {

namespace {

constexpr float kUsualSize = 24, kUsualLineHeight = 28;

float widthOf(std::string_view text, const TextStyle& style) {
    // Spaces at the end do not count, so a word is not pushed to the next line by the space after
    // it. A text of spaces alone becomes empty, as npos + 1 is 0.
    return make<TextPicture>(text.substr(0, text.find_last_not_of(' ') + 1), style)->size().width;
}

// How many bytes of the text fit beside what stands in the line: whole words, and letters only of a word that is longer
// than a line of its own.
std::size_t fittingPart(std::string_view text, const TextStyle& style, float space, bool isLineEmpty) {
    if (widthOf(text, style) <= space) return text.size();
    std::size_t fitting = 0;
    for (const std::size_t end : lineBreaks(text)) {
        if (widthOf(text.substr(0, end), style) > space) break;
        fitting = end;
    }
    // A 0 tells the caller to try again on a new line. In an empty line at least one letter is
    // returned, however narrow the space, or the caller's loop would not end.
    if (fitting > 0 || !isLineEmpty) return fitting;
    for (int letters = 1;; ++letters) {
        const std::size_t end = lettersWithin(text, letters);
        if (fitting > 0 && widthOf(text.substr(0, end), style) > space) return fitting;
        if (end == text.size()) return end;
        fitting = end;
    }
}

}  // namespace

Sentence::Sentence(std::string_view text, TextStyle style, float indent) {
    setTintsChildren(true);
    // The box is taken out of the style, so that the labels do not break lines themselves.
    const float width = std::exchange(style.box, {}).width;
    const Color color = style.color;
    // Grows with letters above the usual size, but does not shrink below 28: size 36 gives 42.
    const float lineHeight = kUsualLineHeight * std::max(1.0f, style.size / kUsualSize);
    float x = indent, widest = 0, height = lineHeight;
    for (const auto& segment : splitColors(text)) {
        style.color = colorOfCode(segment.code, color);
        for (std::string_view rest = segment.text; !rest.empty();) {
            const std::string_view line = rest.substr(0, rest.find('\n'));
            // An indent above 0 makes the first line count as begun, so a word that is too long
            // for the rest of it moves down whole.
            const std::size_t taken = width > 0 ? fittingPart(line, style, width - x, x == 0) : line.size();
            if (taken > 0) {
                const auto label = make<Label>(line.substr(0, taken), style);
                add(label, {.at = {x, lineHeight / 2 - height}, .anchor = {0, 0.5f}});
                x += label->size().width;
                widest = std::max(widest, x);
            }
            rest.remove_prefix(taken);
            if (rest.empty()) break;
            // A line feed is used up by the break it causes. One at the end of the text still adds
            // an empty line.
            if (rest.front() == '\n') rest.remove_prefix(1);
            x = 0;
            height += lineHeight;
        }
    }
    // With two lines of 28 the labels stand at -14 and -42; adding 56 brings them to 42 and 14,
    // counted from the bottom.
    for (const auto& label : children()) label->setPosition(label->position() + Point{0, height});
    setSize({width > 0 && height > lineHeight ? width : widest, height});
}

}  // namespace game
