/*
 * Breaks a text into SpriteText lines by measuring ever longer beginnings, stacks the lines
 * downwards from zero in a node of their own, and then moves that node once the total height is
 * known.
 */
#include "ui/text/SpriteTextBlock.h"

#include <algorithm>

#include "ui/text/SpriteText.h"

namespace game {

namespace {

// Takes the first line off the text: up to the last blank that fits, else as many characters as fit, and at least one.
Ref<SpriteText> takeSpriteLine(std::string_view font, std::string_view& text, float width) {
    const auto line = make<SpriteText>(font);
    std::size_t length = 1;
    for (; length < text.size(); ++length) {
        line->setText(text.substr(0, length + 1));
        if (line->size().width > width) break;
    }
    // The search includes the character that no longer fit, as it may be the blank itself. If four
    // characters of "ab cd" fit, the line becomes "ab" and "cd" remains.
    if (const auto blank = text.rfind(' ', length); length < text.size() && blank != text.npos) length = blank;
    line->setText(text.substr(0, length));
    text.remove_prefix(std::min(text.find_first_not_of(' ', length), text.size()));
    return line;
}

}  // namespace

Ref<Node> generateWrapString(std::string_view font, std::string_view text, Size box, Align align,
                             AlignVertical vertical) {
    const float across = align == Align::left ? 0 : align == Align::right ? 1 : 0.5f;
    const float up = vertical == AlignVertical::top ? 1 : vertical == AlignVertical::bottom ? 0 : 0.5f;
    const auto block = make<Node>();
    block->setSize(box);
    auto& lines = block->add(make<Node>());
    float height = 0;
    while (!text.empty()) {
        const auto line = takeSpriteLine(font, text, box.width);
        height += line->size().height;
        lines.add(line, {.at = {across * box.width, -height}, .anchor = {across, 0}});
    }
    // In a box 100 high, lines of 60 in total are moved to 100 for top, 80 for centre and 60 for
    // bottom.
    lines.setPosition({0, height + up * (box.height - height)});
    return block;
}

}  // namespace game
