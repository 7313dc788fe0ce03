/*
 * Keeps a background, a scroll view and a label fitted to the node's size; a new text, style or
 * size goes through layOut(), which also scrolls back to the start.
 */
#include "ui/text/ScrollTextView.h"

namespace game {

ScrollTextView::ScrollTextView(std::string_view text, Size size, const TextStyle& style)
    : mBackground(add(make<ColorLayer>(kBlack, 0, size))),
      mScroll(add(make<ScrollView>(size, Direction::vertical, make<Label>(text, style)))),
      mLabel(static_cast<Label&>(mScroll.content())) {
    // Set before the size, since layOut() takes touches with this number.
    setTouchNumber(kListTouches + 1);
    setSize(size);
}

void ScrollTextView::setContent(std::string_view text) {
    mLabel.setText(text);
    layOut();
}

void ScrollTextView::setStyle(const TextStyle& style) {
    mLabel.setStyle(style);
    layOut();
}

void ScrollTextView::layOut() {
    mBackground.setSize(size());
    mScroll.setSize(size());
    // A new style brings its own box, so the width is set again before the height is measured.
    mLabel.setBox({size().width, 0});
    mScroll.setOffset(mScroll.start());
    const bool isHigher = mLabel.size().height > size().height;
    mScroll.setScrollable(isHigher);
    isHigher ? takeTouches(touchNumber()) : ignoreTouches();
}

}  // namespace game
