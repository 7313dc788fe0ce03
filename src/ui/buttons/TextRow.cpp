/*
 * Composes looks for buttons and list items: a row with a line of text over an optional picture,
 * or a picture with a caption looked up by its key.
 */
#include "ui/buttons/TextRow.h"

#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/NineSlice.h"

namespace game {

Look textRow(Size size, std::string_view text, const TextStyle& style, std::string_view image) {
    const auto row = make<Node>();
    row->setSize(size);
    row->setTintsChildren(true);
    if (!image.empty()) {
        row->add(make<NineSlice>(image, Size{size.width - 8, size.height}), {.at = {5, 0}, .anchor = {0, 0}});
    }
    const auto label = make<Label>(text, style);
    const float room = size.width - label->size().width;
    // A text 60 wide in a row 200 wide starts at 10 when aligned left, at 140 when aligned right
    // and otherwise at 70.
    const float x = style.align == Align::left ? 10 : style.align == Align::right ? room : room / 2;
    row->add(label, {.at = {x, size.height / 2}, .anchor = {0, 0.5f}});
    return row;
}

Look textButton(std::string_view picture, std::string_view key, std::string_view font) {
    return captioned(picture, make<FontLabel>(game::text(key), font));
}

}  // namespace game
