/*
 * Paints the inside of a chapel from the back wall towards the player, so that nearer things cover
 * further ones. paintNave moves the pen's origin to the middle of the picture, and the helpers
 * then work around x = 0, with a side of -1 or 1 for what stands in pairs. There is no scaling:
 * heights are the picture's own, down to a front edge at 720. The tiles, the carpet and the pews
 * get their spread from onFloor.
 */
#include "sandbox/package/tool/painting/Nave.h"

#include <cmath>
#include <numbers>

#include "sandbox/package/tool/painting/Masonry.h"

namespace game {
namespace {

using namespace masonry;

// The chapel is the same on both sides of x = 0.
constexpr double kNaveFloor = 480, kNaveFront = 720;
constexpr Colour kNaveWall{0.93, 0.8, 0.8}, kCarpet{0.78, 0.16, 0.24};
constexpr Colour kGlass[] = {
    {0.45, 0.78, 0.98}, {1, 0.84, 0.4}, {0.72, 0.56, 0.95}, {1, 0.62, 0.72}, {0.5, 0.86, 0.76}};

// A line on the floor runs from the wall towards the player. This is its x at a height of the picture.
double onFloor(double xAtWall, double y) {
    // The factor is 1 at the wall and 1 + 240 / 260 = 1.92 at the front edge, so 128 becomes 246.
    // Lines of this kind would all meet at y = 220. An xAtWall of 1 yields the factor itself,
    // which addPew takes as its scale.
    return xAtWall * (1 + (y - kNaveFloor) / 260);
}

void addNaveWall(Painter& painter) {
    painter.rounded({-640, 0, 1280, kNaveFloor}, 0).shade(kNaveWall.mixed(kViolet, 0.45), kNaveWall);
    for (int row = 0; row < 12; ++row) {
        for (double x = -680 + row % 2 * 40; x < 640; x += 80)
            painter.rounded({x, row * 40.0, 80, 40}, 5).stroke(kViolet.faded(0.1), 2);
    }
    painter.rounded({-650, kNaveFloor - 64, 1300, 64}, 0).shade(kTimber.lighter(0.2), kTimber).stroke(kInk, 2);
    for (double x = -634; x < 640; x += 80) painter.rounded({x, kNaveFloor - 52, 68, 40}, 4).stroke(kInk.faded(0.3), 2);
}

void addNaveFloor(Painter& painter) {
    // Six edges bound five rows, each deeper than the one behind it: 30, 38, 46, 56 and 70.
    constexpr double kRows[] = {kNaveFloor, 510, 548, 594, 650, kNaveFront};
    for (int row = 0; row < 5; ++row) {
        const double back = kRows[row], front = kRows[row + 1];
        for (int column = -8; column < 8; ++column) {
            const double left = column * 80, right = left + 80;
            // A negative odd sum leaves -1, which still counts as true, so the chequer runs on
            // across x = 0.
            polygon(painter, {{onFloor(left, back), back},
                              {onFloor(right, back), back},
                              {onFloor(right, front), front},
                              {onFloor(left, front), front}})
                .fill((row + column) % 2 ? kPlaster : kNaveWall.darker(0.12));
        }
    }
    painter.rounded({-640, kNaveFloor, 1280, 70}, 0).shade(kInk.faded(0.3), kInk.faded(0));
    // The first pass lays the carpet, the second only strokes a brass line within it. Both end 4
    // beyond the floor, which puts their front edge past it.
    for (const double half : {128, 116}) {
        const double wide = onFloor(half, kNaveFront + 4);
        polygon(painter, {{-half, kNaveFloor}, {half, kNaveFloor}, {wide, kNaveFront + 4}, {-wide, kNaveFront + 4}});
        half > 120 ? painter.shade(kCarpet.darker(0.25), kCarpet).stroke(kInk, 2) : painter.stroke(kBrass, 3);
    }
}

void addTallWindow(Painter& painter, double x) {
    constexpr double kSill = 380, kPane = 44;
    solid(arch(painter, x, kSill + 8, 156, 316), kPlaster);
    arch(painter, x, kSill, 132, 296);
    cairo_save(painter.pen());
    cairo_clip(painter.pen());
    // Panes 44 wide and 60 high stand in rows 30 apart, each shifted by half a pane from the last,
    // so they interlock without gaps and the clip trims them to the arch. The + 2 in the colour's
    // index makes up for columns that start at -2.
    for (int row = 0; row < 12; ++row) {
        for (int column = -2; column < 3; ++column) {
            const double middle = x + (column + row % 2 * 0.5) * kPane, y = kSill - row * 30;
            const Colour glass = kGlass[(row * 2 + column + 2) % 5];
            polygon(painter, {{middle, y - 30}, {middle + kPane / 2, y}, {middle, y + 30}, {middle - kPane / 2, y}})
                .shade(glass.lighter(0.5), glass)
                .stroke(kInk.faded(0.6), 2);
        }
    }
    cairo_restore(painter.pen());
    // The clip used up the arch's path, so it is set again; its stroke covers the cut edges of the
    // panes.
    arch(painter, x, kSill, 132, 296).stroke(kInk, 3);
    block(painter, {x - 86, kSill, 172, 14}, kMarble);
}

void addRoses(Painter& painter, double x, double foot, double size) {
    bush(painter, x, foot, size, kLeaves);
    for (int i = 0; i < 7; ++i) {
        const double reach = i == 0 ? 0 : size * 0.29, bloom = size * 0.2;
        const Box rose{x + reach * 1.2 * std::cos(i * 1.05) - bloom / 2,
                       foot - size * 0.42 + reach * 0.85 * std::sin(i * 1.05) - bloom / 2, bloom, bloom};
        const Colour colour = i % 2 ? kRose : kMarble;
        painter.oval(rose).shade(colour.lighter(0.3), colour).stroke(kCarpet.darker(0.3), 1.3);
        painter.oval(rose.inset(bloom * 0.3)).stroke(kCarpet.faded(0.5), 1.3);
    }
}

void addPillar(Painter& painter, double x) {
    constexpr double kFoot = kNaveFloor + 22;
    block(painter, {x - 26, -4, 52, kFoot}, kMarble.darker(0.06));
    for (const double groove : {-13, 0, 13})
        line(painter, {x + groove, 0}, {x + groove, kFoot}, kViolet.faded(0.15), 3);
    block(painter, {x - 36, kFoot - 30, 72, 30}, kPlaster);
    block(painter, {x - 34, 84, 68, 14}, kBrass);
    addRoses(painter, x, 104, 70);
}

// Cloth that hangs in a bow from the ceiling.
void addDrape(Painter& painter, double from, double to) {
    // The deepest bow goes first, or it would hide the others. The curves stay above their control
    // points and reach down to 74, 50 and 26.
    for (const double sag : {100, 68, 36}) {
        cairo_new_path(painter.pen());
        cairo_move_to(painter.pen(), from, -4);
        cairo_curve_to(painter.pen(), from + 40, sag, to - 40, sag, to, -4);
        painter.shade(kRose.darker(0.2), kRose.lighter(0.25)).stroke(kCarpet.darker(0.3), 2);
    }
}

void addApse(Painter& painter, const Picture& picture) {
    constexpr int kPetals = 16;
    constexpr double kMiddle = 226, kRadius = 118, kPetal = 2 * std::numbers::pi / kPetals;
    solid(arch(painter, 0, kNaveFloor, 400, 440), kPlaster);
    arch(painter, 0, kNaveFloor, 356, 418).shade(kViolet.darker(0.45), kViolet.lighter(0.25)).stroke(kInk, 2);
    const Box round{-kRadius, kMiddle - kRadius, 2 * kRadius, 2 * kRadius};
    solid(painter.oval(round.inset(-12)), kBrass);
    for (int petal = 0; petal < kPetals; ++petal) {
        cairo_new_path(painter.pen());
        cairo_move_to(painter.pen(), 0, kMiddle);
        cairo_arc(painter.pen(), 0, kMiddle, kRadius, petal * kPetal, (petal + 1) * kPetal);
        cairo_close_path(painter.pen());
        // With 16 petals and 4 colours no neighbours match, even where the ring closes; a fifth
        // colour would make petals 15 and 0 alike.
        painter.shade(kGlass[petal % 4].lighter(0.45), kGlass[petal % 4]).stroke(kInk.faded(0.7), 2);
    }
    painter.oval(round.inset(48)).shade(kMarble, kPlaster).stroke(kInk, 9).stroke(kBrass, 5);
    if (picture.symbol) painter.draw(*picture.symbol, round.inset(66), picture.colourOr("pink"));
}

void addAltar(Painter& painter) {
    constexpr double kTable = 410;
    block(painter, {-124, kTable, 248, kNaveFloor - kTable}, kMarble);
    block(painter, {-136, kTable - 8, 272, 14}, kBrass);
    for (const double x : {-118, -92, 92, 118}) {
        // Candles nearer the middle are taller: the tops are at 356 for 92 and at 369 for 118,
        // while the feet all stand at 402.
        const double top = kTable - 100 + std::abs(x) / 2;
        block(painter, {x - 5, top, 10, kTable - 8 - top}, kPlaster);
        painter.oval({x - 15, top - 26, 30, 30}).fill({1, 0.95, 0.6, 0.3});
        painter.oval({x - 4, top - 18, 8, 16}).shade({1, 0.98, 0.7}, {1, 0.6, 0.15});
    }
}

void addPew(Painter& painter, double side, double foot) {
    // For a foot of 600 the size is 1.46 and the pew's end lies 314 from the middle. From there
    // its fixed length of 500 runs outwards on either side.
    const double size = onFloor(1, foot), aisle = side * onFloor(215, foot);
    block(painter, {side > 0 ? aisle : aisle - 500, foot - 50 * size, 500, 42 * size}, kTimber);
    block(painter, {side > 0 ? aisle : aisle - 500, foot - 54 * size, 500, 9 * size}, kTimber.lighter(0.25));
    solid(arch(painter, aisle, foot, 20 * size, 66 * size), kTimber.lighter(0.1));
    addRoses(painter, aisle, foot - 26 * size, 38 * size);
}

}  // namespace

void paintNave(Painter& painter, const Picture& picture) {
    cairo_save(painter.pen());
    cairo_translate(painter.pen(), painter.whole().middleX(), 0);
    addNaveWall(painter);
    addNaveFloor(painter);
    addApse(painter, picture);
    addAltar(painter);
    for (const double side : {-1, 1}) {
        addTallWindow(painter, side * 420);
        // The drape spans 255 to 585 from the middle, so the pillars at 256 and 584, painted next,
        // cover its ends. The pew at 600 likewise goes before the nearer one at 700.
        addDrape(painter, side * 420 - 165, side * 420 + 165);
        for (const double x : {256, 584}) addPillar(painter, side * x);
        addRoses(painter, side * 180, kNaveFloor + 16, 76);
        for (const double foot : {600, 700}) addPew(painter, side, foot);
    }
    cairo_restore(painter.pen());
}

}  // namespace game
