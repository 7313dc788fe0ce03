/*
 * Draws one check box row and reports taps on it. A touch first clears the scroll mark, scrolling
 * may set it, and the end of the touch counts as a choice only if it is still clear.
 */
#include "social/profile/SetTitleViewItem.h"

#include "core/SearchPaths.h"
#include "engine/scene/Layer.h"

namespace game {

SetTitleViewItem::SetTitleViewItem(std::string_view text, Callback<SetTitleViewItem&> onSelect)
    : mOnSelect(std::move(onSelect)) {
    setSize(kSize);
    mHighlight = &add(make<ColorLayer>(Color{87, 59, 56}, 255, Size{325, 70}), {.at = {3, 7}});
    mBox = &add(make<Sprite>(), {.at = {44, 42}});
    mText = &add(make<Label>(text, TextStyle{.box = {240, 0}, .align = Align::left}),
                 {.at = {78, 42}, .anchor = {0, 0.5f}});
    setCheck(false);
}

void SetTitleViewItem::setCheck(bool checked) {
    if (!mDisabled) showBox(checked ? "checkbox_check.png" : "checkbox_uncheck.png", checked);
}

void SetTitleViewItem::disable() {
    mDisabled = true;
    mText->setColor({166, 166, 166});
    // Calls showBox() directly, since setCheck() ignores a disabled row.
    showBox("checkbox_disable.png", false);
}

void SetTitleViewItem::showBox(std::string_view picture, bool highlighted) {
    const ResPath images("UI/Common");
    mBox->show(picture);
    mHighlight->setVisible(highlighted);
}

bool SetTitleViewItem::touchBegan(const Touch& touch) {
    mIsScrolled = false;
    // The highlight's rectangle serves as the touch area, also while it is hidden. Parts that are
    // clipped away take no touch.
    return mHighlight->covers(touch.now) && !isClippedAt(touch.now);
}

void SetTitleViewItem::touchEnded(const Touch&) {
    if (mDisabled || mIsScrolled) return;
    setCheck(true);
    mOnSelect(*this);
}

}  // namespace game
