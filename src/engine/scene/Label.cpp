/*
 * Shows a text by means of a TextPicture. A change of text, font, box or whole style gets the
 * picture anew and gives the node its size.
 */
#include "engine/scene/Label.h"

namespace game {

Label::Label(std::string_view text, TextStyle style) : mText(text) {
    setAnchor({0.5f, 0.5f});
    setStyle(std::move(style));
}

void Label::setText(std::string_view text) {
    if (text == mText) return;
    mText = text;
    layOut();
}

void Label::setStyle(TextStyle style) {
    mStyle = std::move(style);
    setColor(mStyle.color);
    layOut();
}

void Label::setFont(std::string_view font, float size) {
    mStyle.font = font;
    mStyle.size = size;
    layOut();
}

void Label::setBox(Size box) {
    mStyle.box = box;
    layOut();
}

// Gets no new picture; it only keeps the style's colour equal to the node's.
void Label::setColor(Color color) {
    mStyle.color = color;
    Node::setColor(color);
}

void Label::layOut() {
    mPicture = TextPicture::get(mText, mStyle);
    setSize(mPicture->size());
}

}  // namespace game
