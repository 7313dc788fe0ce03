#pragma once

#include <initializer_list>

#include "sandbox/package/tool/painting/Painter.h"

// What the houses of the town are built of. The light comes from the left; `x` is a piece's middle, `foot` its lower
// edge.
namespace game::masonry {

struct Corner {
    double x, y;
};

constexpr Colour kPlaster{1, 0.94, 0.8}, kSandstone{0.96, 0.78, 0.52}, kGranite{0.68, 0.69, 0.76};
constexpr Colour kMarble{0.96, 0.96, 1}, kTimber{0.56, 0.34, 0.19}, kBrass{1, 0.78, 0.22};
constexpr Colour kTileRed{0.88, 0.29, 0.22}, kSlateBlue{0.24, 0.5, 0.88}, kRose{0.98, 0.5, 0.64};
constexpr Colour kViolet{0.55, 0.34, 0.82}, kVerdigris{0.16, 0.66, 0.62}, kLeaves{0.27, 0.62, 0.24};
constexpr Colour kDarkInside{0.24, 0.12, 0.14};

// These set the outline.
Painter& polygon(Painter& painter, std::initializer_list<Corner> corners);
Painter& arch(Painter& painter, double x, double foot, double width, double height);
// Fills the outline as something round, and inks it.
void solid(Painter& painter, Colour colour);

void line(Painter& painter, Corner from, Corner to, Colour colour, double width);
void shadow(Painter& painter, double x, double y, double width);
void block(Painter& painter, Box box, Colour colour);
void wall(Painter& painter, Box box, Colour colour);
void battlements(Painter& painter, Box top, Colour colour);
// Tiled; its ridge is shorter than its eaves by `slope` at each end.
void roof(Painter& painter, Box box, double slope, Colour colour);
void spire(Painter& painter, double x, double foot, double width, double height, Colour colour);
void dome(Painter& painter, double x, double foot, double width, double height, Colour colour);
void window(Painter& painter, double x, double foot, double width);
void door(Painter& painter, double x, double foot, double width, double height);
void flag(Painter& painter, double x, double foot, double height, Colour colour);
void hanging(Painter& painter, Box box, Colour colour);
void awning(Painter& painter, Box box, Colour colour);
void barrel(Painter& painter, double x, double foot);
void bush(Painter& painter, double x, double foot, double size, Colour colour);

}  // namespace game::masonry
