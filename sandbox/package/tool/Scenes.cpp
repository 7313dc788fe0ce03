/*
 * Paints a landscape from back to front: sky, sun and clouds, then three rows of hills with a
 * castle and trees between them, and at last a symbol and a caption if there are any. Each layer
 * covers what was painted before it, so the order of the calls makes the depth of the scene. One
 * random generator, started from the picture's seed, runs through all of it: a number drawn more
 * or less changes whatever is drawn after it.
 */
#include "sandbox/package/tool/Scenes.h"

#include <cmath>
#include <numbers>
#include <random>

namespace game {
namespace {

void addSun(Painter& painter, double x, double y, double radius) {
    cairo_t* pen = painter.pen();
    cairo_pattern_t* glow = cairo_pattern_create_radial(x, y, radius * 0.3, x, y, radius * 4);
    cairo_pattern_add_color_stop_rgba(glow, 0, 1, 0.97, 0.8, 0.9);
    cairo_pattern_add_color_stop_rgba(glow, 1, 1, 0.9, 0.6, 0);
    cairo_set_source(pen, glow);
    // This paints the whole surface, but from four radii on the glow is fully transparent and
    // changes nothing.
    cairo_paint(pen);
    cairo_pattern_destroy(glow);
    painter.oval({x - radius, y - radius, 2 * radius, 2 * radius}).fill({1, 0.96, 0.78});
}

void addCloud(Painter& painter, double x, double y, double size) {
    const Colour white{1, 1, 1, 0.75};
    cairo_t* pen = painter.pen();
    // The ovals overlap. Painted one by one with an alpha of 0.75 they would show denser spots, so
    // they are joined in a group, which is then faded as one.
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
    // Goes on past the right side, so that no gap is left when the width isn't a multiple of 8: at
    // 100, the last points are at 96 and 104.
    for (double x = 0; x <= box.w + 8; x += 8) {
        const double way = x / box.w * 2 * std::numbers::pi + start;
        // The shares 0.5, 0.32 and 0.18 add up to 1, which keeps the ridge between top and top +
        // height.
        cairo_line_to(pen, x, top + height * (0.5 + 0.32 * std::sin(way * 1.3) + 0.18 * std::sin(way * 3.1 + start)));
    }
    cairo_line_to(pen, box.w, box.h);
    cairo_close_path(pen);
    painter.shade(colour.lighter(0.25), colour.darker(0.3));
    cairo_new_path(pen);
}

void addTree(Painter& painter, double x, double foot, double size, Colour colour) {
    painter.rounded({x - size * 0.07, foot - size * 0.45, size * 0.14, size * 0.5}, 3).fill({0.45, 0.27, 0.17});
    // The upper ball comes last and overlaps the two lower ones. It ends at 0.78 + 0.32, so the
    // tree is 1.1 times its size high.
    for (const auto& [dx, dy, r] : {std::tuple{-0.22, -0.55, 0.26}, {0.22, -0.55, 0.26}, {0.0, -0.78, 0.32}}) {
        painter.oval({x + (dx - r) * size, foot + (dy - r) * size, 2 * r * size, 2 * r * size})
            .shade(colour.lighter(0.3), colour);
    }
}

void addTower(Painter& painter, double x, double foot, double width, double height, Colour roof) {
    const Colour wall{0.93, 0.84, 0.72};
    cairo_t* pen = painter.pen();
    painter.rounded({x - width / 2, foot - height, width, height + 10}, 2).shade(wall, wall.darker(0.3));
    painter.rounded({x - width * 0.12, foot - height * 0.75, width * 0.24, width * 0.4}, width * 0.12)
        .fill({0.35, 0.2, 0.25});
    cairo_new_path(pen);
    cairo_move_to(pen, x - width * 0.68, foot - height);
    cairo_line_to(pen, x, foot - height - width * 1.3);
    cairo_line_to(pen, x + width * 0.68, foot - height);
    cairo_close_path(pen);
    painter.shade(roof.lighter(0.2), roof.darker(0.2));
    cairo_new_path(pen);
}

void addCastle(Painter& painter, double x, double foot, double size) {
    const Colour red{0.85, 0.35, 0.25}, blue{0.35, 0.45, 0.75};
    addTower(painter, x - size * 0.32, foot, size * 0.16, size * 0.5, blue);
    addTower(painter, x + size * 0.34, foot, size * 0.16, size * 0.42, blue);
    addTower(painter, x, foot, size * 0.24, size * 0.72, red);
    // Painted after the towers, so it stands in front of them and hides their lower parts.
    painter.rounded({x - size * 0.4, foot - size * 0.28, size * 0.8, size * 0.3}, 3)
        .shade({0.95, 0.87, 0.75}, {0.72, 0.6, 0.52});
    painter.rounded({x - size * 0.07, foot - size * 0.17, size * 0.14, size * 0.22}, size * 0.07)
        .fill({0.35, 0.2, 0.25});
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
        // Each cloud has its own fifth of the width: number 2 with a chance of 0.5 is at (2 + 0.5)
        // / 5, the middle.
        addCloud(painter, box.w * (i + between(0, 0.9)) / 5, box.h * between(0.08, 0.35), box.h * between(0.08, 0.16));
    }
    // This ridge lies between 0.45 and 0.61 of the height, so there is ground behind the castle's
    // foot at 0.64. In the same way the second ridge comes down to 0.72 at most, above the trees'
    // feet at 0.78. Move them together.
    addHills(painter, box.h * 0.45, box.h * 0.16, land.mixed(sky, 0.6), chance);
    addCastle(painter, box.w * between(0.2, 0.35), box.h * 0.64, box.h * 0.36);
    addHills(painter, box.h * 0.56, box.h * 0.16, land.mixed(sky, 0.3), chance);
    for (int i = 0; i < 7; ++i) {
        addTree(painter, box.w * (i + between(0.1, 0.9)) / 7, box.h * 0.78, box.h * between(0.1, 0.17),
                land.darker(0.12));
    }
    addHills(painter, box.h * 0.72, box.h * 0.14, land, chance);

    if (picture.symbol) {
        painter.draw(*picture.symbol, {box.w * 0.3, box.h * 0.2, box.w * 0.4, box.h * 0.5}, *findColour("gold"));
    }
    // Written after the symbol, as their boxes overlap from 0.2 to 0.38 of the height.
    if (!picture.caption.empty()) {
        painter.write(picture.caption, {box.w * 0.1, box.h * 0.08, box.w * 0.8, box.h * 0.3}, box.h * 0.2,
                      *findColour("gold"));
    }
}

}  // namespace game
