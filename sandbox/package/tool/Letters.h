#pragma once

#include "sandbox/package/tool/Workshop.h"

namespace game {

// Picture fonts for titles and captions, "NAME SIZE COLOUR" each: the letters drawn beforehand, with an edge.
void addLetters(Workshop& workshop, const std::string& list);

}  // namespace game
