#pragma once

#include "sandbox/package/tool/painting/Pictures.h"

namespace game {

// The island of the hall, 1500 by 960, with roads to the places where the game puts its houses.
void paintTown(Painter& painter, const Picture& picture);
// The sea of the monster stages, as large, and the ground on which each of them stands.
void paintChart(Painter& painter, const Picture& picture);
void paintIsle(Painter& painter, const Picture& picture);
// The caption says which house; each is drawn for one size. The symbol is its sign.
void paintHouse(Painter& painter, const Picture& picture);
// The caption on a band with folded ends.
void paintRibbon(Painter& painter, const Picture& picture);
// The jets of a fountain.
void paintSpray(Painter& painter, const Picture& picture);

}  // namespace game
