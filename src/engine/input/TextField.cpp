/*
 * Keeps an edited text and shows it, or a placeholder, in a label clipped to the field. One
 * pointer, shared by all fields, tells which of them has the keyboard. Typing and erasing go
 * through change(), which applies the rule and reports, while setText() only stores and shows.
 * Changes to the text, the style or the keyboard end in refresh(), which sets the label anew.
 */
#include "engine/input/TextField.h"

#include <SDL.h>

#include <algorithm>
#include <utility>

#include "engine/base/Characters.h"
#include "engine/scene/Stage.h"

namespace game {

namespace {

TextField* fieldWithKeyboard = nullptr;

// Tells the phone where the field is: it moves the picture so that the keyboard does not cover the field.
void tellPlace(SDL_Window* window, const Rect& box) {
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const float x = static_cast<float>(width) / Stage::size().width;
    const float y = static_cast<float>(height) / Stage::size().height;
    // SDL counts y from the top of the window and the stage from the bottom, so the box's top edge
    // is measured down from the stage's height. On a stage 640 high in a window 1280 high, a top
    // at 600 becomes y = 80.
    const SDL_Rect rect{static_cast<int>(box.x * x), static_cast<int>((Stage::size().height - box.top()) * y),
                        static_cast<int>(box.width * x), static_cast<int>(box.height * y)};
    SDL_SetTextInputRect(&rect);
}

}  // namespace

TextField::TextField(Size size, TextStyle style) : TextField(size, std::move(style), Lines::many, 0) {}

TextField::TextField(Size size, TextStyle style, Lines lines, float margin)
    : mLines(lines), mMargin(margin), mArea(add(make<Node>())), mLabel(mArea.add(make<Label>())) {
    setAnchor({0.5f, 0.5f});
    setSize(size);
    setStyle(std::move(style));
}

// ---- the look

void TextField::setText(std::string_view text) {
    mText = text;
    refresh();
}

void TextField::setPlaceholder(std::string_view text, Color color) {
    mPlaceholder = text;
    mPlaceholderColor = color;
    refresh();
}

void TextField::setStyle(TextStyle style) {
    mColor = style.color;
    mLabel.setStyle(std::move(style));
    layOut();
}

void TextField::layOut() {
    // Margins wider than the field give an empty area, not a negative one.
    const Size area{std::max(0.0f, size().width - 2 * mMargin), size().height};
    mArea.setPosition({mMargin, 0});
    mArea.setSize(area);
    mArea.setClip(Rect{{}, area});
    mLabel.setBox({mLines == Lines::one ? 0 : area.width, 0});
    refresh();
}

void TextField::refresh() {
    const bool isTyping = hasKeyboard();
    const bool showsPlaceholder = mText.empty() && !isTyping;
    // The cursor is added to the label only and never gets into mText.
    mLabel.setText(showsPlaceholder ? mPlaceholder : shownText() + (isTyping ? "|" : ""));
    mLabel.setColor(showsPlaceholder ? mPlaceholderColor : mColor);
    // Of a text that does not fit, the end is seen while it is typed, else the beginning.
    const Size area = mArea.size(), text = mLabel.size();
    if (mLines == Lines::one) {
        mLabel.setAnchor({0, 0.5f});
        // While typing, a text 260 wide in an area of 200 is moved to -60, so its end meets the
        // right edge. One of 150 stays at 0.
        mLabel.setPosition({isTyping ? std::min(0.0f, area.width - text.width) : 0, area.height / 2});
    } else {
        mLabel.setAnchor({0, 1});
        // The label hangs from its top. While typing, a text 120 high in an area of 100 has its
        // top at 120, which brings its last line to the bottom of the area.
        mLabel.setPosition({0, isTyping ? std::max(area.height, text.height) : area.height});
    }
}

// ---- the keyboard

TextField* TextField::withKeyboard() {
    return fieldWithKeyboard;
}

void TextField::openKeyboard() {
    if (!isOnStage()) return;
    // Also when the field has the keyboard already: the player may have closed that of the phone.
    if (auto* window = Canvas::shared().window()) {
        tellPlace(window, windowBox());
        SDL_StartTextInput();
    }
    if (hasKeyboard()) return;
    // The field is entered as the new owner before the other one hears of its loss, so
    // withKeyboard() already names it in the other's mOnEnd. Text input is not stopped in between,
    // and the phone's keyboard can stay open.
    if (const Ref<TextField> other = std::exchange(fieldWithKeyboard, this)) other->loseKeyboard();
    refresh();
    mOnBegin(*this);
}

void TextField::closeKeyboard() {
    if (!hasKeyboard()) return;
    // Cleared first, so that mOnEnd may open the keyboard for another field and that choice
    // stands.
    fieldWithKeyboard = nullptr;
    if (Canvas::shared().window()) SDL_StopTextInput();
    loseKeyboard();
}

void TextField::loseKeyboard() {
    refresh();
    mOnEnd(*this);
}

void TextField::type(std::string_view text) {
    // With a limit of 10 and 8 characters present, only the first 2 of a longer input are taken.
    // The limit applies before mRule, and setText() does not check it.
    if (mMaxLength > 0) text = firstCharacters(text, mMaxLength - countCharacters(mText));
    change(mText + std::string(text));
}

void TextField::erase() {
    change(withoutLastCharacter(mText));
}

void TextField::change(std::string_view text) {
    const std::string next = mRule ? mRule(text) : std::string(text);
    // A rule refuses input by returning the old text; then nothing is redrawn or reported.
    if (next == mText) return;
    setText(next);
    mOnChange(*this);
}

}  // namespace game
