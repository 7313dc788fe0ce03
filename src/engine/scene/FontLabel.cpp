/*
 * Lays out a text in a picture font and paints the letters. A change of text or font runs
 * layOut(), which sets the place of each letter and the size of the node, so painting only has to
 * draw them. The placed letters point into the font, so mFont must be the one they were laid out
 * with.
 */
#include "engine/scene/FontLabel.h"

#include <algorithm>

#include "engine/base/Characters.h"

namespace game {

FontLabel::FontLabel(std::string_view text, std::string_view font) : mText(text) {
    setAnchor({0.5f, 0.5f});
    // This does the first layout; layOut() needs a font.
    setFont(font);
}

void FontLabel::setText(std::string_view text) {
    if (text == mText) return;
    mText = text;
    layOut();
}

void FontLabel::setFont(std::string_view font) {
    mFont = PictureFont::load(font);
    layOut();
}

void FontLabel::layOut() {
    mLetters.clear();
    // The pen starts at 0 and goes down with each line. In the end all letters are lifted, so that the last line stands
    // at 0.
    Point pen{0, -mFont->lineHeight()};
    float widest = 0;
    char32_t previous = 0;
    for (std::size_t place = 0; place < mText.size();) {
        const char32_t character = nextCharacter(mText, place);
        if (character == '\n') {
            pen = {0, pen.y - mFont->lineHeight()};
        } else if (const auto* letter = mFont->letter(character)) {
            pen.x += mFont->kerning(previous, character);
            // The gap under the letter: a line height of 40, a top of 5 and a part 25 high leave
            // 10.
            const float below = mFont->lineHeight() - letter->top - letter->part.height;
            // A letter without width is not drawn but still moves the pen.
            if (letter->part.width > 0) mLetters.push_back({letter, pen + Point{letter->left, below}});
            pen.x += letter->advance;
            widest = std::max(widest, pen.x);
        }
        previous = character;
    }
    // For two lines of height 40 the pen ends at -80. The last line goes from -80 to 0, the first
    // from -40 to 40, and the height is 80.
    for (auto& letter : mLetters) letter.at.y -= pen.y;
    setSize(mText.empty() ? Size{} : evenSize({widest, -pen.y}));
}

void FontLabel::paintSelf(Canvas& canvas, const DrawState& at) {
    for (const auto& [letter, place] : mLetters) {
        canvas.drawTexture(*letter->texture, letter->part, letter->part.size(), at.moved(place));
    }
}

}  // namespace game
