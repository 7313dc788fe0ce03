#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Pet;

// Constants and functions that all parts of the pet window share.

inline constexpr const char* kPetPictures = "UI/Pet";
// The size of each half of the window, then the size of a page and its corner in the right half.
inline constexpr Size kPetHalf{480, 640}, kPetPage{450, 386};
inline constexpr Point kPetPageCorner{15, 122};
inline constexpr Color kPetGainColor{0, 255, 0};

// Adds a darker field, in which parts of the page can stand.
Node& addPetBox(Node& page, const Rect& place);
// Adds the back button in the top right corner of this half of the window.
void addPetBackButton(Node& half, Callback<> onTap);
std::string petLevelText(const Pet& pet);
Color petNameColor(const Pet& pet);

}  // namespace game
