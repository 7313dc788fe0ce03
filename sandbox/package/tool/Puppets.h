#pragma once

#include "sandbox/package/tool/Workshop.h"
#include "sandbox/package/tool/painting/Painter.h"

namespace game {

// The sheets of the puppets in the folder's lists. A line "NAME RIG" (`rigs()`; without one it is only used by others)
// is followed by its layers, the lowest first:
//   + BONE WORDS... COLOUR SHAPES...   shapes as in symbols.txt, with one dark edge around them all
//   + BONE WORDS... COLOUR SYMBOL X Y SIZE
//   + use NAME COLOUR                  the layers of another, with this colour for "tint"
//   + animation NUMBER                 the layers from here on are only in this one
// WORDS: "pair" (once more, mirrored), "many" (eight times, as the bone spreads them), "aside" (towards where it
// looks), "missile" (what a monster throws), and one of "flat" (no edge), "faint" (shines through), "line" (not
// filled), "cut" (takes away what lies below).
// Returns all of them standing still, for pictures of the kind "figure".
Symbols addPuppets(Workshop& workshop, const std::string& folder, const Symbols& symbols);

}  // namespace game
