/*
 * Builds a grid of face buttons around the panel's middle; a choice hides the panel and sends the
 * face's number.
 */
#include "battle/controls/ExpressionPanel.h"

#include <fmt/core.h>

#include "battle/hud/FightButton.h"
#include "battle/hud/FightPictures.h"
#include "core/network/SendablePack.h"

namespace game {

ExpressionPanel::ExpressionPanel() : Sprite(fightPicture("bg_express.png")) {
    constexpr int kColumns = 4, kRows = 5;
    const Point first = Point{size().width / 2, size().height / 2} + Point{-102, 136};
    for (int face = 0; face < kColumns * kRows; ++face) {
        // Rows run downwards: face 6 is in column 2 of row 1, 136 right of the first and 68 below
        // it.
        const Point cell{static_cast<float>(face % kColumns), -static_cast<float>(face / kColumns)};
        // Pictures count from 1, the number sent from 0.
        add(make<FightButton>(fmt::format("biaoq{}.png", face + 1)), {.at = first + cell * 68})
            .addTarget(ButtonEvent::touchUpInside, slot(this, [this, face] { send(face); }));
    }
    setVisible(false);
}

void ExpressionPanel::send(int face) {
    if (!isVisible()) return;  // another finger was quicker
    setVisible(false);
    SendablePack(3014).writeByte(face).send();
}

}  // namespace game
