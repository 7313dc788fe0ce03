/*
 * Builds all items in the constructor, from the top down, each with a normal and a pressed look. A
 * tap hands the item's tag to the callback unchanged, so a receiver that wants an index has to
 * subtract kFirstTag.
 */
#include "ui/buttons/MenuLayer.h"

#include "engine/input/ScrollView.h"
#include "ui/Layout.h"
#include "ui/buttons/TextRow.h"

namespace game {

namespace {

constexpr float kListMargin = 6;

}  // namespace

MenuLayer::MenuLayer(Size size, const std::vector<Item>& items, const MenuLayerStyle& style, Callback<int> onSelect)
    : Menu(kDropDownTouches), mOnSelect(std::move(onSelect)) {
    setSize(size);
    if (!style.background.empty()) {
        addPanel(*this, style.background, {{}, size}, -1);
    }
    float y = size.height - kListMargin;
    int tag = kFirstTag;
    for (const auto& [text, color] : items) {
        // y is the item's lower edge. In a list 200 high, items 40 high with a spacing of 4 stand
        // at 154, 110 and 66.
        y -= style.itemSize.height + (tag == kFirstTag ? 0 : style.spacing);
        const TextStyle normal{.size = 22, .color = color, .align = style.align};
        TextStyle selected = normal;
        if (style.selectedImage.empty()) selected.color = style.selectColor;
        // Without a selected image both looks share the background, and only the text's colour set
        // above can differ.
        const auto selectedImage = style.selectedImage.empty() ? style.itemBackground : style.selectedImage;
        addItem({textRow(style.itemSize, text, normal, style.itemBackground),
                 textRow(style.itemSize, text, selected, selectedImage)},
                {.at = {0, y}, .anchor = {0, 0}, .tag = tag++}, slot<&MenuLayer::choose>(this));
    }
}

}  // namespace game
