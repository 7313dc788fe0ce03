/*
 * Draws the parts of buildings in two steps: a call such as polygon or arch sets the pen's current
 * path, then a finisher such as solid or lay fills and inks it. Those two measure the path with
 * cairo_fill_extents, so it must still be there when they are called. solid leaves it in place,
 * while lay uses it up as a clip, so a part that goes on after lay sets a new outline. Later paint
 * covers earlier paint, which hides seams and cut ends.
 */
#include "sandbox/package/tool/painting/Masonry.h"

#include <cmath>
#include <numbers>

namespace game::masonry {
namespace {

constexpr double kOutline = 2.2, kHalfTurn = std::numbers::pi;

enum class Course { stones, tiles };

// Fills the outline with rows of stones or tiles, and inks it.
void lay(Painter& painter, Colour colour, Course course) {
    cairo_t* pen = painter.pen();
    solid(painter, colour);
    double left = 0, top = 0, right = 0, bottom = 0;
    cairo_fill_extents(pen, &left, &top, &right, &bottom);
    cairo_save(pen);
    cairo_clip(pen);
    const bool isTiled = course == Course::tiles;
    const double width = isTiled ? 13 : 20, height = isTiled ? 9 : 11;
    for (int row = 0; top + row * height < bottom; ++row) {
        // Odd rows shift by half a width, so the count starts at -1: the first stone of row 1
        // begins at left - 10, and no gap stays at the edge. The clip cuts off what sticks out.
        for (int column = -1; left + column * width < right; ++column) {
            const double x = left + (column + 0.5 * (row % 2)) * width, y = top + row * height;
            if (isTiled) {
                cairo_new_path(pen);
                // With y running downwards, the arc from 0 to half a turn is the lower half of a
                // circle, which gives a tile's hanging edge.
                cairo_arc(pen, x, y, width / 2, 0, kHalfTurn);
            } else {
                painter.rounded({x, y, width, height}, 3);
                // Lightens one stone in five, in a pattern that moves from row to row: columns 0
                // and 5 in row 0, columns 1 and 6 in row 1.
                if ((row * 7 + column * 3) % 5 == 0) painter.fill({1, 1, 1, 0.18});
            }
            painter.stroke(kInk.faded(isTiled ? 0.3 : 0.13), 1.1);
        }
    }
    cairo_restore(pen);
}

}  // namespace

Painter& polygon(Painter& painter, std::initializer_list<Corner> corners) {
    cairo_new_path(painter.pen());
    // After cairo_new_path there is no current point, so the first cairo_line_to acts as a move.
    for (const auto& [x, y] : corners) cairo_line_to(painter.pen(), x, y);
    cairo_close_path(painter.pen());
    return painter;
}

Painter& arch(Painter& painter, double x, double foot, double width, double height) {
    cairo_t* pen = painter.pen();
    cairo_new_path(pen);
    cairo_move_to(pen, x - width / 2, foot);
    // cairo_arc adds a full turn to an end angle below the start, so this goes over the top. The
    // height includes the round part and must be at least width / 2: 41.25 high and 26 wide means
    // sides of 28.25 under a radius of 13.
    cairo_arc(pen, x, foot - height + width / 2, width / 2, kHalfTurn, 0);
    cairo_line_to(pen, x + width / 2, foot);
    cairo_close_path(pen);
    return painter;
}

void solid(Painter& painter, Colour colour) {
    cairo_t* pen = painter.pen();
    double left = 0, top = 0, right = 0, bottom = 0;
    cairo_fill_extents(pen, &left, &top, &right, &bottom);
    // The light spans the outline's own extents, brightest 22 percent in from the left and darkest
    // at the right edge, so it fits a part of whatever size. The pen keeps its own reference to
    // the pattern, which may therefore be destroyed before the inking.
    cairo_pattern_t* light = cairo_pattern_create_linear(left, 0, right, 0);
    for (const auto& [at, tone] :
         {std::pair(0.0, colour), {0.22, colour.lighter(0.3)}, {0.6, colour}, {1.0, colour.darker(0.3)}}) {
        cairo_pattern_add_color_stop_rgb(light, at, tone.red, tone.green, tone.blue);
    }
    cairo_set_source(pen, light);
    cairo_fill_preserve(pen);
    cairo_pattern_destroy(light);
    painter.stroke(kInk, kOutline);
}

void line(Painter& painter, Corner from, Corner to, Colour colour, double width) {
    polygon(painter, {from, to}).stroke(colour, width);
}

void shadow(Painter& painter, double x, double y, double width) {
    const double depth = std::min(width * 0.3, 36.0);
    painter.oval({x - width / 2, y - depth / 2, width, depth}).fill({0.08, 0.2, 0.16, 0.25});
}

void block(Painter& painter, Box box, Colour colour) {
    solid(painter.rounded(box, 2.5), colour);
}

void wall(Painter& painter, Box box, Colour colour) {
    lay(painter.rounded(box, 3), colour, Course::stones);
    // This shade below the top edge is 18 deep and not clipped to the wall, so a wall should be at
    // least that high.
    painter.rounded({box.x, box.y, box.w, 18}, 0).shade(kInk.faded(0.4), kInk.faded(0));
}

void battlements(Painter& painter, Box top, Colour colour) {
    // The pieces are spread so that the last ends flush: a top 152 wide gets 7 + 1 = 8, set 139 /
    // 7 = 19.86 apart, the last from 139 to 152. The top must be at least 20 wide, or count - 1
    // would be 0.
    const int count = static_cast<int>(top.w / 20) + 1;
    for (int i = 0; i < count; ++i)
        block(painter, {top.x + i * (top.w - 13) / (count - 1), top.y - 10, 13, 14}, colour);
    block(painter, top, colour);
}

void roof(Painter& painter, Box box, double slope, Colour colour) {
    const double right = box.x + box.w, eaves = box.y + box.h;
    polygon(painter, {{box.x, eaves}, {box.x + slope, box.y}, {right - slope, box.y}, {right, eaves}});
    lay(painter, colour, Course::tiles);
    block(painter, {box.x + slope - 3, box.y - 3, box.w - 2 * slope + 6, 6}, colour.darker(0.15));
    block(painter, {box.x - 2, eaves - 2, box.w + 4, 6}, colour.darker(0.25));
}

void spire(Painter& painter, double x, double foot, double width, double height, Colour colour) {
    cairo_t* pen = painter.pen();
    const double half = width / 2, tip = foot - height;
    cairo_new_path(pen);
    cairo_move_to(pen, x, tip);
    cairo_curve_to(pen, x + half * 0.25, tip + height * 0.5, x + half * 0.6, tip + height * 0.8, x + half, foot);
    // Control points 8 below the foot pull the eaves down by 6 in the middle, which makes them
    // look round.
    cairo_curve_to(pen, x + half * 0.5, foot + 8, x - half * 0.5, foot + 8, x - half, foot);
    cairo_curve_to(pen, x - half * 0.6, tip + height * 0.8, x - half * 0.25, tip + height * 0.5, x, tip);
    lay(painter, colour, Course::tiles);
    solid(painter.oval({x - 3.5, tip - 4, 7, 7}), kBrass);
}

void dome(Painter& painter, double x, double foot, double width, double height, Colour colour) {
    cairo_t* pen = painter.pen();
    // The widest pass is the filled body; the two narrower ones only draw seams that meet at the
    // same tip. The cast to void gives both arms of the choice one type.
    for (const double share : {1.0, 0.62, 0.22}) {
        const double half = width / 2 * share, tip = foot - height;
        cairo_new_path(pen);
        cairo_move_to(pen, x - half, foot);
        cairo_curve_to(pen, x - half * 1.1, tip + height * 0.3, x - half * 0.4, tip + height * 0.1, x, tip);
        cairo_curve_to(pen, x + half * 0.4, tip + height * 0.1, x + half * 1.1, tip + height * 0.3, x + half, foot);
        cairo_close_path(pen);
        share == 1 ? solid(painter, colour) : void(painter.stroke(kInk.faded(0.3), 1.3));
    }
}

void window(Painter& painter, double x, double foot, double width) {
    const double height = width * 1.5;
    arch(painter, x, foot, width, height).shade({1, 0.96, 0.62}, {1, 0.66, 0.2}).stroke(kInk, kOutline);
    line(painter, {x, foot}, {x, foot - height}, kTimber, 1.5);
    line(painter, {x - width / 2, foot - height / 2}, {x + width / 2, foot - height / 2}, kTimber, 1.5);
    block(painter, {x - width / 2 - 3, foot - 1, width + 6, 4}, kPlaster);
}

void door(Painter& painter, double x, double foot, double width, double height) {
    solid(arch(painter, x, foot, width + 10, height + 5), kPlaster.darker(0.15));
    solid(arch(painter, x, foot, width, height), kTimber);
    line(painter, {x, foot}, {x, foot - height}, kInk, 1.6);
    for (const double side : {-1, 1}) {
        line(painter, {x + side * width / 4, foot}, {x + side * width / 4, foot - height + 4}, kInk.faded(0.3), 1);
        painter.oval({x + side * 4.5 - 2, foot - height * 0.45, 4, 4}).fill(kBrass);
    }
}

void flag(Painter& painter, double x, double foot, double height, Colour colour) {
    cairo_t* pen = painter.pen();
    const double top = foot - height;
    line(painter, {x, foot}, {x, top}, kInk, 2.5);
    cairo_new_path(pen);
    cairo_move_to(pen, x, top);
    cairo_curve_to(pen, x + 10, top - 3, x + 14, top + 8, x + 27, top + 5);
    cairo_curve_to(pen, x + 16, top + 17, x + 10, top + 10, x, top + 15);
    cairo_close_path(pen);
    painter.shade(colour.lighter(0.3), colour).stroke(kInk, 1.6);
}

void hanging(Painter& painter, Box box, Colour colour) {
    const double right = box.x + box.w, tip = box.y + box.h, edge = tip - box.w * 0.4;
    solid(polygon(painter, {{box.x, box.y}, {right, box.y}, {right, edge}, {box.middleX(), tip}, {box.x, edge}}),
          colour);
    painter.oval({box.middleX() - 4, box.middleY() - 7, 8, 8}).fill(kBrass);
    block(painter, {box.x - 3, box.y - 2, box.w + 6, 4}, kBrass);
}

void awning(Painter& painter, Box box, Colour colour) {
    // The count is odd, so both outer stripes take the given colour: a width of 120 gives 4 * 2 +
    // 1 = 9, each 13.3 wide at the hem and 11.6 at the top, which is 8 shorter at either end.
    const int count = static_cast<int>(box.w / 30) * 2 + 1;
    const double width = box.w / count, narrow = (box.w - 16) / count, edge = box.y + box.h;
    for (int i = 0; i < count; ++i) {
        const Colour stripe = i % 2 ? kMarble : colour;
        const double low = box.x + i * width, high = box.x + 8 + i * narrow;
        painter.oval({low, edge - 7, width, 15}).fill(stripe.darker(0.12)).stroke(kInk, 1.6);
        polygon(painter, {{low, edge}, {high, box.y}, {high + narrow, box.y}, {low + width, edge}})
            .shade(stripe.darker(0.1), stripe.lighter(0.15))
            .stroke(kInk.faded(0.8), 1.2);
    }
}

void barrel(Painter& painter, double x, double foot) {
    solid(painter.rounded({x - 10, foot - 24, 20, 24}, 6), kTimber.lighter(0.2));
    for (const double up : {7, 17}) line(painter, {x - 10, foot - up}, {x + 10, foot - up}, kInk.faded(0.7), 2);
}

void bush(Painter& painter, double x, double foot, double size, Colour colour) {
    const Box tufts[] = {{x - size * 0.3, foot - size * 0.86, size * 0.62, size * 0.6},
                         {x - size * 0.52, foot - size * 0.56, size * 0.52, size * 0.5},
                         {x + size * 0.02, foot - size * 0.56, size * 0.5, size * 0.5},
                         {x - size * 0.27, foot - size * 0.48, size * 0.54, size * 0.48}};
    // The tufts are all outlined before the first is filled, so the fills hide the lines inside
    // the bush and only its outer edge stays inked.
    for (const Box& tuft : tufts) painter.oval(tuft).stroke(colour.darker(0.65), 3.5);
    for (const Box& tuft : tufts) {
        painter.oval(tuft).shade(colour.lighter(0.28), colour.darker(0.14));
        painter.oval({tuft.x + tuft.w * 0.2, tuft.y + tuft.h * 0.14, tuft.w * 0.3, tuft.h * 0.18})
            .fill({1, 1, 0.85, 0.3});
    }
}

}  // namespace game::masonry
