/*
 * Paints the land of a stage from back to front, so that what comes later covers what stands
 * behind it. The caption picks a row of kLands, which supplies the colours, the landmark and the
 * growth. paintLandscape scales the pen to a field 400 high, then has the sky, the ground, the
 * scattered growth and last the landmark painted. The helpers hand outlines on through the pen's
 * current path, so one must be finished before the next is set. Positions come from scatter, so
 * the same picture comes out the same again.
 */
#include "sandbox/package/tool/painting/Landscapes.h"

#include <cmath>

#include "sandbox/package/tool/painting/Masonry.h"

namespace game {
namespace {

using namespace masonry;

// All is drawn in a field of this height and as wide as the picture asks. A landmark stands on the horizon at x = 0.
constexpr double kLandHeight = 400, kHorizon = 270;
constexpr Colour kLava{1, 0.6, 0.12}, kSnow{0.95, 0.97, 1}, kDeadWood{0.14, 0.13, 0.22};

// A number from 0 to 1 that differs from place to place but not from run to run.
double scatter(int number) {
    // Keeps the fraction of a quadratic: 1 gives 0.928, and 2 gives 3.092, so 0.092. Offsets such
    // as scatter(i + 3) keep the traits of one thing from moving in step. The square is an int
    // product, so numbers past 46340 would overflow it.
    return std::fmod(number * number * 0.618 + number * 0.31, 1);
}

void addFir(Painter& painter, double x, double foot, double size, Colour colour) {
    block(painter, {x - 3, foot - size * 0.3, 6, size * 0.3}, kTimber);
    // The tiers go from low to high, each covering the tip of the one below. For a size of 100
    // their edges lie 15, 39 and 63 above the foot with half-widths of 32, 25.3 and 18.6, and the
    // last tip reaches 108.
    for (const double tier : {0.0, 0.24, 0.48}) {
        const double edge = foot - size * (0.15 + tier), half = size * (0.32 - tier * 0.28);
        solid(polygon(painter, {{x - half, edge}, {x, edge - size * 0.45}, {x + half, edge}, {x, edge + 4}}), colour);
    }
}

void addLeafyTree(Painter& painter, double x, double foot, double size, Colour colour) {
    block(painter, {x - 4, foot - size * 0.4, 8, size * 0.4}, kTimber);
    bush(painter, x, foot - size * 0.25, size * 0.9, colour);
}

void addDeadTree(Painter& painter, double x, double foot, double size, Colour colour) {
    line(painter, {x, foot}, {x + size * 0.06, foot - size}, colour, size / 10);
    for (const double up : {0.4, 0.55, 0.7, 0.82}) {
        // Boughs leave to the left and right in turn and get shorter further up: for a size of 100
        // the one at 0.4 reaches 100 * 0.7 * -0.55 = -38.5, the one at 0.82 only 16.8.
        const double reach = size * (1.1 - up) * (up == 0.4 || up == 0.7 ? -0.55 : 0.6);
        const Corner elbow{x + reach, foot - size * (up + 0.12)};
        line(painter, {x + size * 0.03, foot - size * up}, elbow, colour, size / 20);
        line(painter, elbow, {elbow.x + reach * 0.15, elbow.y - size * 0.16}, colour, size / 30);
    }
}

void addRock(Painter& painter, double x, double foot, double size, Colour colour) {
    const double u = size / 10;
    polygon(painter, {{x - 4 * u, foot},
                      {x - 3 * u, foot - 3 * u},
                      {x - u, foot - 5 * u},
                      {x + 2 * u, foot - 4 * u},
                      {x + 4 * u, foot}});
    solid(painter, colour);
}

void addKeepTower(Painter& painter, double x, double width, double height, Colour stone, Colour tiles) {
    wall(painter, {x - width / 2, kHorizon - height, width, height}, stone);
    spire(painter, x, kHorizon - height, width * 1.35, width * 1.2, tiles);
    window(painter, x, kHorizon - height + 44, 12);
}

void addWindmill(Painter& painter) {
    constexpr double kHub = 150;
    solid(polygon(painter, {{-46, kHorizon}, {-30, kHub}, {30, kHub}, {46, kHorizon}}), kPlaster);
    spire(painter, 0, kHub, 80, 52, kTileRed);
    door(painter, 0, kHorizon, 24, 36);
    window(painter, 0, 212, 13);
    for (int sail = 0; sail < 4; ++sail) {
        // The pen is saved and restored for each sail so that the turns do not add up. Moving to
        // the hub before turning makes the sails go round it; 1.571 is about a quarter turn.
        cairo_save(painter.pen());
        cairo_translate(painter.pen(), 0, kHub + 4);
        cairo_rotate(painter.pen(), 0.6 + sail * 1.571);
        block(painter, {18, 0, 62, 20}, kMarble);
        line(painter, {0, 0}, {84, 0}, kTimber, 4);
        cairo_restore(painter.pen());
    }
}

void addMarsh(Painter& painter) {
    painter.oval({-110, kHorizon + 4, 250, 34}).shade({0.2, 0.55, 0.55}, {0.45, 0.85, 0.7}).stroke(kDeadWood, 2);
    addDeadTree(painter, -30, kHorizon, 165, kDeadWood);
    for (const double x : {22, 62}) {
        solid(arch(painter, x, kHorizon + 2, 26, 44 - x / 8), kGranite.darker(0.2));
        line(painter, {x, kHorizon - 28}, {x, kHorizon - 10}, kInk, 2);
        line(painter, {x - 6, kHorizon - 22}, {x + 6, kHorizon - 22}, kInk, 2);
    }
    for (int wisp = 1; wisp < 8; ++wisp) {
        const Box glow{wisp * 32 - 130.0, 170 + scatter(wisp) * 80, 16, 16};
        painter.oval(glow).fill({0.6, 1, 0.8, 0.25});
        painter.oval(glow.inset(5)).fill({0.85, 1, 0.9});
    }
}

void addVolcano(Painter& painter) {
    for (int puff = 0; puff < 5; ++puff) {
        const double size = 34 + puff * 12;
        painter.oval({puff * 16 - size / 2, 108 - puff * 22.0, size, size * 0.75}).fill({0.3, 0.2, 0.24, 0.55});
    }
    polygon(painter, {{-150, kHorizon}, {-72, 205}, {-30, 130}, {30, 130}, {66, 200}, {150, kHorizon}});
    solid(painter, {0.42, 0.26, 0.26});
    // The lava starts from the two rim corners of the cone and stays within its slopes. No clip
    // holds it there, so a change to the cone needs one here.
    polygon(painter,
            {{-30, 130}, {30, 130}, {42, 166}, {24, 152}, {20, 222}, {4, 160}, {-16, 196}, {-20, 152}, {-44, 168}})
        .shade({1, 0.9, 0.3}, kTileRed)
        .stroke(kInk, 2);
    painter.oval({-30, 123, 60, 14}).shade({1, 0.95, 0.5}, kLava).stroke(kInk, 2);
}

void addPirateShip(Painter& painter) {
    // The keel lies at 248, above the horizon, since the cove's sea spans from 212 to the shore
    // near 265.
    constexpr double kKeel = kHorizon - 22;
    // The first element fixes a pair of doubles for the braces after it. The hull comes later and
    // hides the masts' feet.
    for (const auto& [x, height] : {std::pair(-30.0, 150.0), {36, 116}}) {
        const double top = kKeel - height;
        line(painter, {x, kKeel}, {x, top}, kTimber.darker(0.3), 5);
        flag(painter, x, top + 2, 16, kDeadWood);
        solid(polygon(painter, {{x - 26, top + 8}, {x + 26, top + 8}, {x + 34, kKeel - 48}, {x - 30, kKeel - 48}}),
              kPlaster);
        line(painter, {x - 26, top + 36}, {x + 28, top + 36}, kTileRed, 10);
    }
    polygon(painter, {{-88, kKeel - 52},
                      {-54, kKeel - 52},
                      {-50, kKeel - 34},
                      {60, kKeel - 34},
                      {96, kKeel - 48},
                      {64, kKeel},
                      {-68, kKeel}});
    solid(painter, kTimber);
    for (const double x : {-44, -14, 16, 46})
        painter.oval({x - 5, kKeel - 24, 10, 10}).fill(kDarkInside).stroke(kBrass, 2);
    line(painter, {-80, kKeel}, {78, kKeel}, kSnow, 4);
}

void addSkyTower(Painter& painter) {
    for (int floor = 0; floor < 3; ++floor) {
        const double width = 104 - floor * 24, top = kHorizon - 48 * (floor + 1);
        wall(painter, {-width / 2, top, width, 48}, kMarble.darker(0.08));
        if (floor > 0) window(painter, 0, top + 34, 13);
        block(painter, {-width / 2 - 6, top - 3, width + 12, 9}, kViolet);
    }
    spire(painter, 0, kHorizon - 146, 72, 56, kViolet);
    door(painter, 0, kHorizon, 22, 30);
}

void addPeak(Painter& painter) {
    solid(polygon(painter, {{10, kHorizon}, {84, 160}, {170, kHorizon}}), kGranite.darker(0.35));
    solid(polygon(painter, {{-140, kHorizon}, {-60, 180}, {-10, 100}, {44, 190}, {110, kHorizon}}),
          kGranite.darker(0.2));
    // The snow follows the slopes of the peak just drawn: the right one falls 90 over 54, so at x
    // = 23 it is at 100 + 33 * 90 / 54 = 155. Move the peak and these corners must move too.
    solid(polygon(painter, {{-10, 100}, {23, 155}, {4, 146}, {-10, 166}, {-24, 146}, {-46, 158}}), kSnow);
    // The broad, faint stroke goes first, so the fill covers its inner half and leaves a glow 5
    // wide around the shape.
    polygon(painter, {{66, 50}, {44, 104}, {60, 102}, {46, 150}, {86, 88}, {68, 90}, {88, 50}})
        .stroke({1, 0.95, 0.5, 0.35}, 10)
        .fill({1, 0.95, 0.5});
}

void addDen(Painter& painter) {
    for (const double x : {-96, 84}) addFir(painter, x, kHorizon - 6, 130, {0.1, 0.36, 0.3});
    polygon(painter, {{-104, kHorizon}, {-84, 196}, {-34, 152}, {30, 160}, {78, 204}, {100, kHorizon}});
    solid(painter, kGranite.darker(0.3));
    arch(painter, 0, kHorizon, 84, 82).fill(kDeadWood.darker(0.4)).stroke(kInk, 2);
    for (const double side : {-1, 1})
        polygon(painter, {{side * 6, 234}, {side * 22, 224}, {side * 18, 236}}).fill(kBrass);
}

void addRoyalKeep(Painter& painter) {
    // The wall goes in front and hides the lower part of this tower. The window's foot is at 270 -
    // 122 + 44 = 192 and the battlements rise to 194, so a higher wall would bury it.
    addKeepTower(painter, 0, 56, 122, kPlaster, kTileRed);
    wall(painter, {-76, kHorizon - 62, 152, 62}, kSandstone);
    battlements(painter, {-76, kHorizon - 66, 152, 9}, kSandstone);
    for (const double side : {-1, 1}) {
        addKeepTower(painter, side * 78, 40, 92, kPlaster, kSlateBlue);
        hanging(painter, {side * 39 - 8, kHorizon - 52, 16, 34}, kTileRed);
    }
    door(painter, 0, kHorizon, 32, 44);
}

// The rows below fill these fields by position, so their order counts. A landmark is drawn with x
// = 0 as its place and its foot at about kHorizon; the flags may be left out where both are false.
struct Land {
    Colour skyTop, skyLow, far, ground;
    void (*addLandmark)(Painter&);
    void (*addGrowth)(Painter&, double x, double foot, double size, Colour);
    Colour growth;
    bool isNight = false, isCoast = false;
};

const std::map<std::string, Land> kLands = {
    {"meadow",
     {{0.3, 0.6, 0.95}, {0.85, 0.95, 1}, {0.5, 0.76, 0.62}, {0.5, 0.76, 0.3}, addWindmill, addLeafyTree, kLeaves}},
    {"marsh",
     {{0.1, 0.1, 0.28},
      {0.3, 0.52, 0.55},
      {0.2, 0.34, 0.42},
      {0.2, 0.36, 0.3},
      addMarsh,
      addDeadTree,
      kDeadWood,
      true}},
    {"crater",
     {{0.42, 0.12, 0.22},
      {1, 0.62, 0.3},
      {0.62, 0.27, 0.24},
      {0.4, 0.25, 0.22},
      addVolcano,
      addRock,
      {0.36, 0.26, 0.28}}},
    {"cove",
     {{0.2, 0.62, 0.88},
      {0.9, 0.97, 0.92},
      {0.16, 0.6, 0.82},
      {0.96, 0.84, 0.56},
      addPirateShip,
      addRock,
      kGranite,
      false,
      true}},
    {"tower",
     {{0.36, 0.26, 0.7}, {1, 0.78, 0.82}, {0.76, 0.62, 0.86}, {0.44, 0.62, 0.5}, addSkyTower, addLeafyTree, kRose}},
    {"peak",
     {{0.16, 0.2, 0.38},
      {0.56, 0.66, 0.82},
      {0.42, 0.5, 0.68},
      {0.74, 0.82, 0.92},
      addPeak,
      addFir,
      {0.2, 0.44, 0.46}}},
    {"den",
     {{0.08, 0.14, 0.32},
      {0.3, 0.46, 0.62},
      {0.16, 0.3, 0.42},
      {0.2, 0.42, 0.3},
      addDen,
      addFir,
      {0.14, 0.46, 0.34},
      true}},
    {"keep",
     {{0.36, 0.52, 0.9}, {1, 0.88, 0.66}, {0.62, 0.7, 0.6}, {0.54, 0.72, 0.28}, addRoyalKeep, addLeafyTree, kLeaves}},
};

void addLandSky(Painter& painter, const Land& land, double width) {
    painter.rounded({0, 0, width, kHorizon}, 0).shade(land.skyTop, land.skyLow);
    for (int i = 1; land.isNight && i < width / 10; ++i)
        painter.oval({i * 10.0, scatter(i) * 190, 2.2, 2.2}).fill(kSnow.faded(0.3 + scatter(i + 5) * 0.7));
    if (land.isNight) {
        const Box moon{width * 0.56, 76, 48, 48};
        for (const double glow : {-22, -10}) painter.oval(moon.inset(glow)).fill(kPlaster.faded(0.1));
        painter.oval(moon).shade(kSnow, kPlaster);
        return;
    }
    const Colour cloud = land.skyLow.mixed(kSnow, 0.35 + land.skyTop.blue * 0.6);
    for (int i = 0; i * 150 < width; ++i) {
        const double x = i * 150 + scatter(i + 2) * 60, y = 50 + scatter(i + 3) * 90;
        // The three puffs are merged in a group and laid down once at 0.7. Painted see-through one
        // by one, they would show denser patches where they overlap.
        cairo_push_group(painter.pen());
        for (const Box puff : {Box{x, y, 96, 22}, {x + 14, y - 14, 40, 30}, {x + 40, y - 8, 38, 26}})
            painter.oval(puff).fill(cloud);
        cairo_pop_group_to_source(painter.pen());
        cairo_paint_with_alpha(painter.pen(), 0.7);
    }
}

// The outline of all that lies below a wavy line.
Painter& ridge(Painter& painter, double width, double y, double swing, double length) {
    cairo_t* pen = painter.pen();
    cairo_new_path(pen);
    cairo_move_to(pen, -8, kLandHeight + 8);
    // The outline runs past the left, right and lower edges, so a stroke along it shows only at
    // the wave. The crest stays within 1.4 times the swing, and y shifts the phase so that ridges
    // differ. The length must not be 0 even when the swing is: the sine would then be no number.
    for (double x = -8; x < width + 12; x += 4)
        cairo_line_to(pen, x, y + swing * (std::sin(x / length + y) + 0.4 * std::sin(x / length * 2.3)));
    cairo_line_to(pen, width + 12, kLandHeight + 8);
    cairo_close_path(pen);
    return painter;
}

void addLandGround(Painter& painter, const Land& land, double width) {
    if (land.isCoast) {
        ridge(painter, width, 212, 0, 1).shade(land.far, land.far.lighter(0.7));
        for (int i = 1; i < width / 14; ++i) {
            const double y = 218 + scatter(i) * 44;
            line(painter, {i * 14.0, y}, {i * 14.0 + 16, y}, kSnow.faded(0.5), 1.5);
        }
    } else {
        ridge(painter, width, 200, 18, 52).fill(land.far.mixed(land.skyLow, 0.45));
        ridge(painter, width, 232, 12, 70).fill(land.far);
    }
    // The line is stroked first, then the ground fills the same path and hides the line's lower
    // half. Setting another outline between the two calls would leave the ground unfilled.
    ridge(painter, width, kHorizon - 5, 3, 60).stroke(land.isCoast ? kSnow : land.ground.darker(0.3), 4);
    painter.shade(land.ground.lighter(0.15), land.ground.darker(0.25));
    ridge(painter, width, 345, 7, 80).fill(land.ground.darker(0.5).faded(0.15));
    for (int i = 1; i < width / 9; ++i) {
        const Box speck{i * 9.0, kHorizon + 12 + scatter(i) * 116, 7, 3};
        painter.oval(speck).fill(i % 3 ? land.ground.darker(0.4).faded(0.4) : land.ground.lighter(0.6));
    }
}

}  // namespace

void paintLandscape(Painter& painter, const Picture& picture) {
    // An unknown caption throws std::out_of_range here, before the pen's state is saved.
    const Land& land = kLands.at(picture.caption);
    cairo_t* pen = painter.pen();
    // For a picture of 800 by 600 the scale is 1.5, so the field is 533.3 wide and the landmark
    // stands at 149.3.
    const double scale = painter.whole().h / kLandHeight, width = painter.whole().w / scale, landmark = width * 0.28;
    cairo_save(pen);
    cairo_scale(pen, scale, scale);
    cairo_set_line_cap(pen, CAIRO_LINE_CAP_ROUND);
    addLandSky(painter, land, width);
    addLandGround(painter, land, width);
    for (int i = 0; i * 56 < width; ++i) {
        const double x = i * 56 + scatter(i + 1) * 30;
        // With the landmark at 149.3, nothing grows between 39.3 and 259.3. Some landmarks reach
        // further, as the volcano does with 150 to either side, so the landmark is painted after
        // the growth and covers it.
        if (std::abs(x - landmark) < 110) continue;
        land.addGrowth(painter, x, kHorizon + 2 + scatter(i + 4) * 8, 42 + scatter(i + 7) * 24, land.growth);
    }
    cairo_translate(pen, landmark, 0);
    land.addLandmark(painter);
    cairo_restore(pen);
}

}  // namespace game
