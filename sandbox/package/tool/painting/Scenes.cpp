/*
 * Paints a landscape from back to front, so that later layers hide the lower ends of earlier ones:
 * sky, sun, clouds, far hills, castle, middle hills, trees, near hills, then symbol and caption.
 * paintScene sets places and sizes as shares of the picture's width and height, and the helpers
 * paint at once. The random places and the hill shapes come from one generator seeded by the
 * picture, so adding or moving a draw changes what follows it.
 */
#include "sandbox/package/tool/painting/Scenes.h"

#include <cmath>
#include <numbers>
#include <random>

namespace game {
namespace {

void addSun(Painter& painter, double x, double y, double radius) {
    cairo_t* pen = painter.pen();
    // The last stop has no alpha and holds beyond the outer circle, so painting the whole surface
    // changes nothing further than four radii from the sun.
    cairo_pattern_t* glow = cairo_pattern_create_radial(x, y, radius * 0.3, x, y, radius * 4);
    cairo_pattern_add_color_stop_rgba(glow, 0, 1, 0.97, 0.8, 0.9);
    cairo_pattern_add_color_stop_rgba(glow, 1, 1, 0.9, 0.6, 0);
    cairo_set_source(pen, glow);
    cairo_paint(pen);
    cairo_pattern_destroy(glow);
    painter.oval({x - radius, y - radius, 2 * radius, 2 * radius}).fill({1, 0.96, 0.78});
}

void addCloud(Painter& painter, double x, double y, double size) {
    const Colour white{1, 1, 1, 0.75};
    cairo_t* pen = painter.pen();
    // The puffs overlap. Gathered opaque in a group and laid on once at 0.75, they make an even
    // cloud; singly at 0.75, the overlaps would show as denser patches.
    cairo_push_group(pen);
    for (const auto& [dx, dy, r] :
         {std::tuple{-0.6, 0.1, 0.35}, {-0.15, -0.12, 0.5}, {0.4, 0.0, 0.42}, {0.8, 0.15, 0.25}}) {
        painter.oval({x + (dx - r) * size, y + (dy - r * 0.7) * size, 2 * r * size, 1.4 * r * size}).fill({1, 1, 1});
    }
    cairo_pop_group_to_source(pen);
    cairo_paint_with_alpha(pen, white.alpha);
}

// A row of hills from side to side.
void addHills(Painter& painter, double top, double height, Colour colour, std::mt19937& chance) {
    const Box box = painter.whole();
    cairo_t* pen = painter.pen();
    const double start = std::uniform_real_distribution<>(0, 6)(chance);
    cairo_new_path(pen);
    cairo_move_to(pen, 0, box.h);
    // Runs one step past the width, so that the last point is never short of the right side: a
    // width of 100 ends at 104.
    for (double x = 0; x <= box.w + 8; x += 8) {
        const double way = x / box.w * 2 * std::numbers::pi + start;
        // The two waves swing by 0.32 + 0.18 = 0.5 at most, so the line stays between top and top
        // + height.
        cairo_line_to(pen, x, top + height * (0.5 + 0.32 * std::sin(way * 1.3) + 0.18 * std::sin(way * 3.1 + start)));
    }
    cairo_line_to(pen, box.w, box.h);
    cairo_close_path(pen);
    painter.shade(colour.lighter(0.25), colour.darker(0.3));
    cairo_new_path(pen);
}

void addTree(Painter& painter, double x, double foot, double size, Colour colour) {
    painter.oval({x - size * 0.3, foot - size * 0.01, size * 0.6, size * 0.12}).fill(colour.darker(0.5).faded(0.35));
    painter.rounded({x - size * 0.07, foot - size * 0.45, size * 0.14, size * 0.5}, 3).fill({0.45, 0.27, 0.17});
    // The outline goes first, so the shade hides its inner half and a thin rim stays. The lower
    // balls lie over the top one.
    for (const auto& [dx, dy, r] : {std::tuple{0.0, -0.78, 0.32}, {-0.22, -0.55, 0.26}, {0.22, -0.55, 0.26}}) {
        painter.oval({x + (dx - r) * size, foot + (dy - r) * size, 2 * r * size, 2 * r * size})
            .stroke(colour.darker(0.4), size / 30)
            .shade(colour.lighter(0.3), colour.darker(0.12));
    }
}

// The castle stands far away: its edges are softer than those of what plays before it.
constexpr Colour kWall{0.95, 0.87, 0.76}, kFarEdge{0.45, 0.3, 0.3, 0.7}, kOpening{0.4, 0.26, 0.32};

void addTriangle(Painter& painter, std::initializer_list<std::pair<double, double>> corners, Colour colour,
                 double edge) {
    cairo_new_path(painter.pen());
    for (const auto& [x, y] : corners) cairo_line_to(painter.pen(), x, y);
    cairo_close_path(painter.pen());
    painter.stroke(kFarEdge, edge).shade(colour.lighter(0.25), colour.darker(0.2));
}

// Rows of stones, with the shadow on the right.
void addWall(Painter& painter, Box wall, double stone, double edge) {
    painter.rounded(wall, 0).stroke(kFarEdge, edge).shade(kWall, kWall.darker(0.22));
    // The joints shift by 1.1 stones from row to row and repeat after three rows. With stones of
    // 10 in a wall 60 wide, row 1 has one at 14, as the next, at 51, would need 66; row 3 has two,
    // at 3 and 40.
    for (int row = 1; (row + 1) * stone < wall.h; ++row) {
        for (double x = stone * (0.3 + row % 3 * 1.1); x + stone * 1.5 < wall.w; x += stone * 3.7) {
            painter.rounded({wall.x + x, wall.y + row * stone, stone * 1.3, stone * 0.6}, stone / 5)
                .fill(kFarEdge.faded(0.18));
        }
    }
    painter.rounded({wall.x + wall.w - stone, wall.y, stone, wall.h}, 0).fill(kFarEdge.faded(0.2));
}

void addTower(Painter& painter, double x, double foot, double width, double height, Colour roof) {
    const double top = foot - height, peak = top - width * 1.2, edge = width / 18;
    addWall(painter, {x - width / 2, top, width, height}, width / 6, edge);
    painter.rounded({x - width * 0.12, top + width * 0.3, width * 0.24, width * 0.4}, width * 0.12)
        .stroke(kOpening, edge * 1.5)
        .shade({1, 0.92, 0.6}, {1, 0.72, 0.3});
    // The pole reaches 0.05 widths below the peak, where the roof, painted later, hides its end.
    painter.rounded({x - edge / 2, peak - width * 0.45, edge, width * 0.5}, 0).fill(kOpening);
    addTriangle(painter, {{x, peak - width * 0.45}, {x + width * 0.45, peak - width * 0.32}, {x, peak - width * 0.18}},
                *findColour("gold"), edge / 2);
    addTriangle(painter, {{x - width * 0.68, top}, {x, peak}, {x + width * 0.68, top}}, roof, edge);
}

// On a mound of its own, so that it has ground under it however the hills before it run.
void addCastle(Painter& painter, double x, double foot, double size, Colour mound) {
    const Colour red{0.85, 0.35, 0.25}, blue{0.35, 0.45, 0.75};
    const double edge = size / 100;
    painter.oval({x - size * 0.9, foot - size * 0.08, size * 1.8, size}).shade(mound.lighter(0.2), mound.darker(0.2));
    addTower(painter, x, foot, size * 0.24, size * 0.62, red);
    // They reach 0.02 sizes below the top of the wall, which is painted after them and hides that
    // end.
    for (int merlon = -3; merlon <= 3; ++merlon) {
        painter.rounded({x + size * (merlon * 0.085 - 0.025), foot - size * 0.3, size * 0.05, size * 0.06}, 0)
            .stroke(kFarEdge, edge)
            .fill(kWall);
    }
    addWall(painter, {x - size * 0.34, foot - size * 0.26, size * 0.68, size * 0.26}, size / 28, edge);
    addTower(painter, x - size * 0.36, foot + edge, size * 0.16, size * 0.48, blue);
    addTower(painter, x + size * 0.36, foot + edge, size * 0.16, size * 0.42, blue);
    const Box gate{x - size * 0.07, foot - size * 0.17, size * 0.14, size * 0.17};
    painter.rounded(gate, gate.w / 2).fill(kOpening);
    // The radius of half the width rounds both ends of the gate; this squares the lower one again.
    painter.rounded(gate.inset(0, gate.h / 2, 0, 0), 0).fill(kOpening);
}

}  // namespace

void paintScene(Painter& painter, const Picture& picture) {
    const Box box = painter.whole();
    std::mt19937 chance(static_cast<unsigned>(picture.seed));
    const auto between = [&](double from, double to) { return std::uniform_real_distribution<>(from, to)(chance); };

    const Colour sky = picture.colourOr("sky"), land = sky.mixed({0.4, 0.68, 0.25}, 0.75);
    painter.rounded(box, 0).shade(sky.mixed({0.2, 0.4, 0.85}, 0.35), sky.lighter(0.75));
    addSun(painter, box.w * between(0.7, 0.85), box.h * 0.2, box.h * 0.06);
    for (int i = 0; i < 5; ++i) {
        // Each cloud's x stays in its own fifth of the width, so they cannot all gather in one
        // place.
        addCloud(painter, box.w * (i + between(0, 0.9)) / 5, box.h * between(0.08, 0.35), box.h * between(0.08, 0.16));
    }
    // The further a layer, the larger the share of sky in its colour: 0.6 here, 0.45 for the
    // castle's mound, 0.3 for the middle hills, none for the near ones.
    addHills(painter, box.h * 0.45, box.h * 0.16, land.mixed(sky, 0.6), chance);
    addCastle(painter, box.w * between(0.2, 0.35), box.h * 0.62, box.h * 0.34, land.mixed(sky, 0.45));
    addHills(painter, box.h * 0.56, box.h * 0.16, land.mixed(sky, 0.3), chance);
    for (int i = 0; i < 7; ++i) {
        // The middle hills' edge runs between 0.56 and 0.72 of the height, so feet at 0.78 always
        // have ground behind them. The near hills start between 0.72 and 0.86 and hide some of the
        // feet.
        addTree(painter, box.w * (i + between(0.1, 0.9)) / 7, box.h * 0.78, box.h * between(0.1, 0.17),
                land.darker(0.12));
    }
    addHills(painter, box.h * 0.72, box.h * 0.14, land, chance);

    if (picture.symbol) {
        painter.draw(*picture.symbol, {box.w * 0.3, box.h * 0.2, box.w * 0.4, box.h * 0.5}, *findColour("gold"));
    }
    if (!picture.caption.empty()) {
        painter.write(picture.caption, {box.w * 0.1, box.h * 0.08, box.w * 0.8, box.h * 0.3}, box.h * 0.2,
                      *findColour("gold"));
    }
}

}  // namespace game
