#pragma once

#include "sandbox/package/tool/Workshop.h"

namespace game {

// The battle maps: a line "NUMBER WIDTHxHEIGHT COLOUR GROUND HILLS" gives the ground that can be dug away, with its
// height above the lower edge and that of the hills on it, and the landscape behind it.
void addMaps(Workshop& workshop, const std::string& list);

// The holes that bombs leave: a line "NAME SIZE" each.
void addCraters(Workshop& workshop, const std::string& list);

}  // namespace game
