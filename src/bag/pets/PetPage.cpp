/*
 * Keeps the common look of the pet pages in one place: the box picture, the corner of the back
 * button, the level format and the name colour.
 */
#include "bag/pets/PetPage.h"

#include <fmt/core.h>

#include "core/Colors.h"
#include "engine/input/Menu.h"
#include "items/pets/Pet.h"
#include "ui/Layout.h"

namespace game {

Node& addPetBox(Node& page, const Rect& place) {
    return addPanel(page, "bg_ellipse_5.png", place);
}

void addPetBackButton(Node& half, Callback<> onTap) {
    half.add(make<Menu>())
        .addItem("btn_back_normal_nor.png", {.at = {kPetHalf.width - 5, kPetHalf.height - 5}, .anchor = {1, 1}},
                 slot(&half, [onTap = std::move(onTap)] { onTap(); }));
}

std::string petLevelText(const Pet& pet) {
    // Pads to at least two digits: 7 gives Lv.07, and 100 stays Lv.100.
    return fmt::format("Lv.{:02}", pet.level);
}

Color petNameColor(const Pet& pet) {
    return Utils::goodsLevelToColor(pet.getColor());
}

}  // namespace game
