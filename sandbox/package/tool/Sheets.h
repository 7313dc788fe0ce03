#pragma once

#include "sandbox/package/tool/painting/Pictures.h"

namespace game {

// The animation sheets of the lists below the folder: "NAME.png" and "NAME.bsprite" for a line
//   NAME WIDTHxHEIGHT KIND ... PLACE MOTION*STEPS*TICKS ...
// that describes a picture as the picture lists do, and its animations: one for each motion word, in this order. Lines
// "+ WIDTHxHEIGHT KIND ..." add further animations with another picture.
void addSheets(Workshop& workshop, const std::string& folder, const Symbols& symbols);

}  // namespace game
