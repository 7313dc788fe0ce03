#pragma once

#include "sandbox/package/tool/Workshop.h"

namespace game {

// The sounds and the music of the lists below the folder. A line "NAME INSTRUMENT SECONDS NOTE ..." is a tune with that
// length of a beat; lines "+ INSTRUMENT SECONDS NOTE ..." sound together with it. Notes: "C4", "F#3", "C4*2" for two
// beats, "C4>C2" for a slide, "-" for a rest, "[" and "]*4" around what is repeated.
void addSounds(Workshop& workshop, const std::string& folder);

}  // namespace game
