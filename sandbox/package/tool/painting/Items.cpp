/*
 * Paints symbols as shaded things with an ink outline and a shadow, for items, treasures, relics
 * and emblems. addThing does the main work: it fits the symbol to a box, builds it up shape by
 * shape in a group of its own and lays the finished group on the picture. The public functions add
 * halos, sparkles or a frame around it; a relic is a treasure with more light, and a treasure an
 * item with a halo.
 */
#include "sandbox/package/tool/painting/Items.h"

#include <algorithm>
#include <cstdlib>
#include <numbers>

namespace game {
namespace {

constexpr Colour kLight{1, 1, 0.95};

void setColour(cairo_t* pen, Colour colour) {
    cairo_set_source_rgba(pen, colour.red, colour.green, colour.blue, colour.alpha);
}

// Moves and scales what follows so that the turned symbol fills the box.
void fitSymbol(Painter& painter, const Symbol& symbol, Box box, double turn) {
    cairo_t* pen = painter.pen();
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
    for (const auto& shape : symbol.shapes) {
        cairo_save(pen);
        cairo_rotate(pen, turn);
        // Traced while turned but measured after the restore, so the extents are those of the
        // turned shape in upright axes.
        painter.trace(shape);
        cairo_restore(pen);
        double x1 = 0, y1 = 0, x2 = 0, y2 = 0;
        cairo_path_extents(pen, &x1, &y1, &x2, &y2);
        left = std::min(left, x1);
        top = std::min(top, y1);
        right = std::max(right, x2);
        bottom = std::max(bottom, y2);
    }
    // The smaller ratio keeps the proportions: 100 by 50 in a box of 76 by 76 is scaled by 0.76.
    const double scale = std::min(box.w / (right - left), box.h / (bottom - top));
    // Points pass these steps from the last to the first: they are turned, centred on the origin,
    // scaled, and moved to the middle of the box.
    cairo_translate(pen, box.middleX(), box.middleY());
    cairo_scale(pen, scale, scale);
    cairo_translate(pen, -(left + right) / 2, -(top + bottom) / 2);
    cairo_rotate(pen, turn);
}

// Colours the rim of a shape that the shape itself, moved by so much, leaves free.
void addRim(Painter& painter, const Symbol::Shape& shape, double x, double y, Colour colour) {
    cairo_t* pen = painter.pen();
    // The group confines the clearing to this one shape; without it, CLEAR would cut into what is
    // painted below. Moving the copy up and left leaves a rim at the lower right.
    cairo_push_group(pen);
    painter.trace(shape);
    painter.fill(colour);
    cairo_translate(pen, x, y);
    cairo_set_operator(pen, CAIRO_OPERATOR_CLEAR);
    painter.trace(shape);
    cairo_fill(pen);
    cairo_pop_group_to_source(pen);
    cairo_paint(pen);
}

void addSolid(Painter& painter, const Symbol::Shape& shape, Colour colour) {
    constexpr double kSmall = 9;  // an eye or a rivet stays flat
    // Only a path made wholly of circles counts: a radius of 4 gives 8 and stays flat, a radius of
    // 5 gives 10 and is shaded.
    const bool isDot = std::ranges::all_of(
        shape.path, [](const auto& step) { return step.first == 'O' && 2 * step.second[2] < kSmall; });
    if (isDot) {
        painter.fill(colour);
        return;
    }
    painter.stroke(colour.darker(0.72), 3.4).shade(colour.lighter(0.28), colour.darker(0.12));
    double left = 0, top = 0, right = 0, bottom = 0;
    cairo_path_extents(painter.pen(), &left, &top, &right, &bottom);
    // A twelfth of the shorter side: 36 by 60 gives 3, while 100 by 100 would give 8.3 and is held
    // at 4.5.
    const double depth = std::clamp(std::min(right - left, bottom - top) / 12, 1.0, 4.5);
    addRim(painter, shape, -depth * 0.7, -depth, colour.darker(0.55).faded(0.42));
    addRim(painter, shape, depth * 0.4, depth * 0.6, kLight.faded(0.5));
}

void addShape(Painter& painter, const Symbol::Shape& shape, Colour tint) {
    // "tint" is settled before the lookup. Other names must be known to findColour, as its result
    // is used unchecked.
    const Colour colour = shape.colour == "tint" ? tint : *findColour(shape.colour);
    painter.trace(shape);
    if (shape.colour == "seam") {
        painter.stroke(colour, 2.4);
    } else if (shape.colour == "cutout") {
        // Cuts a hole into the thing's group, through which the picture behind shows. The path is
        // kept for the ink around the hole.
        cairo_set_operator(painter.pen(), CAIRO_OPERATOR_CLEAR);
        cairo_fill_preserve(painter.pen());
        cairo_set_operator(painter.pen(), CAIRO_OPERATOR_OVER);
        painter.stroke(kInk, 3);
    } else if (colour.alpha < 1) {
        painter.fill(colour);
    } else {
        addSolid(painter, shape, colour);
    }
}

void addThing(Painter& painter, const Picture& picture, Box box, Colour tint) {
    if (!picture.symbol) return;
    cairo_t* pen = painter.pen();
    cairo_push_group(pen);
    cairo_set_line_cap(pen, CAIRO_LINE_CAP_ROUND);
    // The caption holds the turn in degrees; atof makes 0 of an empty one, which leaves the symbol
    // upright.
    fitSymbol(painter, *picture.symbol, box, std::atof(picture.caption.c_str()) * std::numbers::pi / 180);
    // All outlines come before all fillings, so the ink remains around the thing as a whole and
    // does not run across neighbouring shapes.
    for (const auto& shape : picture.symbol->shapes) {
        painter.trace(shape);
        if (shape.colour == "tint" || findColour(shape.colour)->alpha == 1) painter.stroke(kInk, 7);
    }
    for (const auto& shape : picture.symbol->shapes) addShape(painter, shape, tint);
    cairo_new_path(pen);
    cairo_pattern_t* thing = cairo_pop_group(pen);

    cairo_save(pen);
    // The mask takes only the group's opacity, which gives a black shadow of the same form. In a
    // box of 100 by 100 it falls 2 to the right and about 3.6 down.
    cairo_translate(pen, box.w / 50, box.h / 28);
    setColour(pen, {0, 0, 0, 0.3});
    cairo_mask(pen, thing);
    cairo_restore(pen);
    cairo_set_source(pen, thing);
    cairo_paint(pen);
    cairo_pattern_destroy(thing);
}

// A round light that fades out towards the box's edge.
void addHalo(Painter& painter, Box box, Colour colour) {
    cairo_pattern_t* halo =
        cairo_pattern_create_radial(box.middleX(), box.middleY(), 0, box.middleX(), box.middleY(), box.w / 2);
    // Full colour up to 45 percent of the radius, then fading to nothing at the edge, so painting
    // the whole surface leaves the rest untouched.
    cairo_pattern_add_color_stop_rgba(halo, 0.45, colour.red, colour.green, colour.blue, colour.alpha);
    cairo_pattern_add_color_stop_rgba(halo, 1, colour.red, colour.green, colour.blue, 0);
    cairo_set_source(painter.pen(), halo);
    cairo_paint(painter.pen());
    cairo_pattern_destroy(halo);
}

// Place and size are shares of the picture's width.
void addSparkle(Painter& painter, double x, double y, double size) {
    cairo_t* pen = painter.pen();
    const double width = painter.whole().w, reach = size * width;
    cairo_save(pen);
    cairo_translate(pen, x * width, y * width);
    cairo_new_path(pen);
    cairo_move_to(pen, 0, -reach);
    for (int ray = 0; ray < 4; ++ray) {
        // Each ray ends at (reach, 0), which after the quarter turn is (0, -reach), the start of
        // the next. Control points close to the centre draw the sides inwards.
        cairo_curve_to(pen, reach / 8, -reach / 5, reach / 5, -reach / 8, reach, 0);
        cairo_rotate(pen, std::numbers::pi / 2);
    }
    painter.stroke(findColour("gold")->faded(0.7), 2).fill(kLight);
    cairo_restore(pen);
}

}  // namespace

void paintItem(Painter& painter, const Picture& picture) {
    // A margin of 12 percent on each side leaves 76 percent of the width for the thing.
    addThing(painter, picture, painter.whole().inset(painter.whole().w * 0.12), picture.colourOr("gold"));
}

void paintTreasure(Painter& painter, const Picture& picture) {
    addHalo(painter, painter.whole(), picture.colourOr("gold").lighter(0.55).faded(0.55));
    paintItem(painter, picture);
    // The corners stay free for the level, the marks and the count.
    addSparkle(painter, 0.14, 0.5, 0.1);
    addSparkle(painter, 0.87, 0.58, 0.08);
}

void paintRelic(Painter& painter, const Picture& picture) {
    // Lies beneath the treasure's own halo, so it has to be painted first.
    addHalo(painter, painter.whole(), *findColour("gold"));
    paintTreasure(painter, picture);
    addSparkle(painter, 0.6, 0.1, 0.07);
    addSparkle(painter, 0.42, 0.88, 0.08);
}

void paintEmblem(Painter& painter, const Picture& picture) {
    const Colour colour = picture.colourOr("blue"), rim = *findColour("gold");
    // The inset of 1.5 leaves room for the outer half of the ink line; the next one leaves a
    // golden frame of 3.5.
    const Box box = painter.whole().inset(1.5), face = box.inset(3.5);
    painter.rounded(box, 11).shade(rim.lighter(0.5), rim.darker(0.35)).stroke(kInk, 2);
    painter.rounded(face, 8).shade(colour.darker(0.2), colour.darker(0.6)).stroke(kInk, 1.5);
    addHalo(painter, face, colour.lighter(0.3).faded(0.8));
    // The symbol's tint is a much lighter shade of the ground's colour, so it stands out whatever
    // colour is chosen.
    addThing(painter, picture, face.inset(face.w * 0.16), colour.lighter(0.75));
}

}  // namespace game
