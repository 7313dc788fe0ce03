/*
 * Builds a button either from named pictures, with its anchor in its centre, or from a rectangle
 * alone, whose size and origin it takes over.
 */
#include "battle/hud/FightButton.h"

#include "battle/hud/FightPictures.h"

namespace game {

FightButton::FightButton(std::string_view normal, std::string_view pressed)
    : CCButtonEx(fightPicture(normal), -1, {}, true) {
    if (!pressed.empty()) setBackgroundSprite(fightPicture(pressed), ButtonState::pressed);
    setAnchor({0.5f, 0.5f});
}

FightButton::FightButton(const Rect& area) : CCButtonEx({}, -1, {}, true) {
    setSize(area.size());
    setPosition(area.origin());
}

}  // namespace game
