/*
 * Shows one text and lets it be edited in place. An empty menu item covers the text field and
 * catches the tap that starts the typing. From there beginEditing keeps the old text, and confirm
 * hands out the new one or cancel puts the old one back. They all pass through setEditing, which
 * switches the keyboard, the buttons and the scrolling together; the enabled OK button is also the
 * mark that typing is going on.
 */
#include "guild/screens/UnionNotice.h"

#include <algorithm>

#include "core/Colors.h"
#include "engine/input/ScrollView.h"
#include "engine/input/TextField.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "ui/Layout.h"
#include "ui/text/TextRules.h"

namespace game {

namespace {

TextStyle noticeStyle(float width = 0) {
    return {.size = 24, .color = kPopupTextColor, .box = {width, 0}, .align = Align::left};
}

}  // namespace

UnionNotice::UnionNotice(Size size, std::string_view captionPicture, Callback<std::string> onChanged)
    : mOnChanged(std::move(onChanged)) {
    constexpr std::size_t kLongestNotice = 299;
    const Size box{size.width, size.height - 34};
    setSize(size);
    add(make<Sprite>(captionPicture), {.at = {4, box.height}, .anchor = {0, 0}});
    addPanel(*this, "shadow_background.png", {{}, box});
    const Size lines{box.width - 84, box.height - 2};
    const auto field = make<TextField>(lines, noticeStyle());
    mField = field.get();
    mScroll = &add(make<ScrollView>(lines, Direction::vertical, field), {.at = {14, 2}});
    // The limit counts bytes, not characters: in UTF-8 only 99 characters of three bytes each
    // would fit.
    mField->setRule(atMostBytes(kLongestNotice));

    const auto area = make<Node>();
    area->setSize(lines);
    auto& menu = add(make<Menu>());
    mArea = &menu.addItem(area, {.at = {14, 2}, .anchor = {0, 0}}, slot<&UnionNotice::beginEditing>(this));
    mOk = &menu.addItem({"btn_union_ok_nor.png", {}, "btn_union_ok_dis.png"},
                        {.at = {box.width - 34, box.height * 0.74f}}, slot<&UnionNotice::confirm>(this));
    mCancel = &menu.addItem({"btn_union_cancel_nor.png", {}, "btn_union_cancel_dis.png"},
                            {.at = {box.width - 34, box.height * 0.26f}}, slot<&UnionNotice::cancel>(this));
}

void UnionNotice::show(std::string_view words, bool isEditable) {
    mField->setText(words);
    // This has to follow setText, because setEditing measures the text that the field holds.
    setEditing(false);
    mArea->setEnabled(isEditable);
    mOk->setVisible(isEditable);
    mCancel->setVisible(isEditable);
}

void UnionNotice::beginEditing() {
    // A second tap only opens the keyboard again: what has been typed so far still counts as a change.
    if (!mOk->isEnabled()) mSaved = mField->text();
    setEditing(true);
}

void UnionNotice::confirm() {
    if (mField->text().empty()) return cancel();  // a guild cannot have an empty text
    setEditing(false);
    // Confirming an unchanged text ends the typing without a call to mOnChanged.
    if (mField->text() != mSaved) mOnChanged(mField->text());
}

void UnionNotice::cancel() {
    mField->setText(mSaved);
    setEditing(false);
}

void UnionNotice::setEditing(bool isEditing) {
    isEditing ? mField->openKeyboard() : mField->closeKeyboard();
    mOk->setEnabled(isEditing);
    mCancel->setEnabled(isEditing);

    // A long text can be scrolled for reading. During the typing the field itself keeps the end of the text in view.
    const auto [width, height] = mScroll->size();
    // While typing, the field is just as high as the view, and scrolling is off. For reading, a
    // text 160 high in a view of 100 stretches the field to 160 and can be scrolled, while one of
    // 60 leaves it at 100.
    const float needed = isEditing ? 0 : Label::measure(mField->text(), noticeStyle(width)).height;
    mField->setSize({width, std::max(height, needed)});
    mScroll->setOffset(mScroll->start());
    mScroll->setScrollable(needed > height);
}

}  // namespace game
