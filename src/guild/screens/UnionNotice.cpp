#include "guild/screens/UnionNotice.h"

#include "core/Colors.h"
#include "engine/input/TextField.h"
#include "engine/scene/Sprite.h"
#include "guild/screens/UnionWidgets.h"
#include "ui/widgets/TextRules.h"

namespace game {

UnionNotice::UnionNotice(Size size, std::string_view captionPicture, Callback<std::string> onChanged)
    : mOnChanged(std::move(onChanged)) {
    constexpr std::size_t kLongestNotice = 299;
    const Size box{size.width, size.height - 34};
    setSize(size);
    add(make<Sprite>(captionPicture), {.at = {4, box.height}, .anchor = {0, 0}});
    addPanel(*this, "shadow_background.png", {{}, box});
    const Size lines{box.width - 84, box.height - 4};
    mField = &add(make<TextField>(lines, TextStyle{.size = 24, .color = kPopupTextColor, .align = Align::left}),
                  {.at = {14, 2}, .anchor = {0, 0}});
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
    setEditing(false);
    mField->setText(words);
    mArea->setEnabled(isEditable);
    mOk->setVisible(isEditable);
    mCancel->setVisible(isEditable);
}

void UnionNotice::beginEditing() {
    // A second tap only brings the keyboard back: what has been typed so far still counts as a change.
    if (!mOk->isEnabled()) mSaved = mField->text();
    setEditing(true);
}

void UnionNotice::confirm() {
    setEditing(false);
    if (mField->text() != mSaved) mOnChanged(mField->text());
}

void UnionNotice::cancel() {
    setEditing(false);
    mField->setText(mSaved);
}

void UnionNotice::setEditing(bool isEditing) {
    isEditing ? mField->openKeyboard() : mField->closeKeyboard();
    mOk->setEnabled(isEditing);
    mCancel->setEnabled(isEditing);
}

}  // namespace game
