/*
 * Makes the parts that the guild's screens share: a label is cut to its first line before it is
 * shrunk, and a button is measured by its caption unless a width is given.
 */
#include "guild/UnionLook.h"

#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/NineSlice.h"
#include "social/ShownName.h"
#include "ui/Layout.h"

namespace game {

PopupFrame unionFrame(Size size, std::string_view title, std::string_view picture) {
    return {size, title, picture, "ic_back_big_nor.png", {kUnionImages}};
}

Ref<Label> fittedLabel(std::string_view words, float room, const TextStyle& style) {
    constexpr int kLongestLine = 200;
    auto label = make<Label>(firstLine(words, kLongestLine), style);
    shrinkToWidth(*label, room);
    return label;
}

Look stretchedButton(std::string_view picture, std::string_view key, float width, std::string_view font) {
    const auto caption = make<FontLabel>(text(key), font);
    const auto ground = make<NineSlice>(picture);
    // A width of 0 or less counts as none: a caption of 80 then gives 140. The height stays the
    // picture's own.
    ground->setSize({width > 0 ? width : caption->size().width + 60, ground->size().height});
    return captioned(ground, caption);
}

Look confirmButton() {
    return stretchedButton("button_hor_scale.png", "TXT_LOGIN_UPDATE_CONFIRM");
}

}  // namespace game
