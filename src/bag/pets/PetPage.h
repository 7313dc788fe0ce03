#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Pet;

// What the parts of the pet window have in common.

inline constexpr const char* kPetPictures = "UI/Pet";
// Each half of the window, and where the pages lie in the right one.
inline constexpr Size kPetHalf{480, 640}, kPetPage{450, 386};
inline constexpr Point kPetPageCorner{15, 122};
inline constexpr Color kPetGainColor{0, 255, 0};

// A sunk field, by its lower left corner.
Node& addPetBox(Node& page, const Rect& place);
// In the top right corner of a half.
void addPetBackButton(Node& half, Callback<> onTap);
std::string petLevelText(const Pet& pet);
Color petNameColor(const Pet& pet);

}  // namespace game
