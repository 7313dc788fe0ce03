#include "bag/pets/PetPage.h"

#include <fmt/core.h>

#include "core/Colors.h"
#include "engine/input/Menu.h"
#include "engine/scene/NineSlice.h"
#include "items/pets/Pet.h"

namespace game {

Node& addPetBox(Node& page, const Rect& place) {
    return page.add(make<NineSlice>("bg_ellipse_5.png", place.size()), {.at = place.origin(), .anchor = {0, 0}});
}

void addPetBackButton(Node& half, Callback<> onTap) {
    half.add(make<Menu>())
        .addItem("btn_back_normal_nor.png", {.at = {kPetHalf.width - 5, kPetHalf.height - 5}, .anchor = {1, 1}},
                 slot(&half, [onTap = std::move(onTap)] { onTap(); }));
}

std::string petLevelText(const Pet& pet) {
    return fmt::format("Lv.{:02}", pet.level);
}

Color petNameColor(const Pet& pet) {
    return Utils::goodsLevelToColor(pet.getColor());
}

void shrinkToWidth(Node& label, float width) {
    label.setScale(label.size().width > width ? width / label.size().width : 1);
}

}  // namespace game
