/*
 * Shows a text that can be scrolled when it is taller than the view. New text, style or size all
 * end in showStart(), which measures the label again, returns to the beginning and takes or gives
 * up touches.
 */
#include "ui/widgets/ScrollTextView.h"

namespace game {

ScrollTextView::ScrollTextView(std::string_view text, Size size, const TextStyle& style)
    : mBackground(add(make<ColorLayer>(kBlack, 0, size))),
      mScroll(add(make<ScrollView>(size))),
      mLabel(mScroll.content().add(make<Label>(), {.anchor = {0, 0}})) {
    // Comes first, because showStart() takes touches with the number set here.
    setPriority(kListTouches + 1);
    setSize(size);
    setStyle(style);
    setContent(text);
}

void ScrollTextView::setContent(std::string_view text) {
    mLabel.setText(text);
    showStart();
}

void ScrollTextView::setStyle(const TextStyle& style) {
    mLabel.setStyle(style);
    // A style has a box of its own, so the label must get the width of the view again.
    onResized();
}

void ScrollTextView::setPriority(int number) {
    setTouchNumber(number);
    mScroll.setTouchNumber(number - 1);
}

void ScrollTextView::onResized() {
    mBackground.setSize(size());
    mScroll.setSize(size());
    // The width is fixed and the height left open; showStart() relies on the height that results.
    mLabel.setBox({size().width, 0});
    showStart();
}

void ScrollTextView::showStart() {
    mScroll.content().setSize(mLabel.size());
    mScroll.setOffset(mScroll.start());
    if (mLabel.size().height > size().height) {
        takeTouches(touchNumber());
        mScroll.takeTouches();
    } else {
        ignoreTouches();
        mScroll.ignoreTouches();
    }
}

}  // namespace game
