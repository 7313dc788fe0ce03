/*
 * Builds the common frame of the card windows: background, close button, and helpers that place
 * and switch buttons.
 */
#include "bag/cards/CardPopup.h"

#include "bag/cards/CardSkillItem.h"

namespace game {

CardPopup::CardPopup(std::string_view background) {
    // Must live until the close button is made, as the pictures are found only meanwhile.
    const CardPictures images;
    const Size size = content().add(make<Sprite>(background), {.anchor = {0, 0}}).size();
    // The background is added first because its size centres the content and places the close
    // button, 36 by 32 from the corner.
    centerConetentView(size);
    mClose = &addButton(content(), "btn_card_skill_back.png", {size.width - 36, size.height - 32},
                        slot<&PopViewBase::dismiss>(this));
}

CCButtonEx& CardPopup::addButton(Node& parent, const Look& look, Point at, Callback<CCButtonEx&> onTap) {
    return parent.add(make<CCButtonEx>(look, -1, std::move(onTap)), {.at = {at.x, at.y}, .anchor = {0.5f, 0.5f}});
}

CCButtonEx& CardPopup::addButton(const Look& look, ButtonState state, const Look& stateLook, Point at,
                                 Callback<CCButtonEx&> onTap) {
    auto& button = addButton(content(), look, at, std::move(onTap));
    button.setBackgroundSprite(stateLook, state);
    return button;
}

void CardPopup::enable(CCButtonEx& button, bool enabled) {
    button.setAvaliable(enabled);
    button.setTouchEnable(enabled);
}

}  // namespace game
