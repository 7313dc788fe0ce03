/*
 * Paints the town's island, the chart of the monster stages, and the smaller isles, ribbons and
 * fountain sprays. Island works in fixed coordinates, with the sea spread over 1500 by 960, and
 * paints from the ground up: sea, land, roads, gardens, cottages, trees. Its methods share the
 * pen's current path, so coast() and roads() serve both to paint and to test whether a point lies
 * on land or road. They also share one random sequence, where an added draw shifts all later ones.
 * The smaller pictures scale with their own size and use no chance.
 */
#include "sandbox/package/tool/painting/Town.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "sandbox/package/tool/painting/Masonry.h"

namespace game {
namespace {

using namespace masonry;

constexpr Colour kSea{0.16, 0.6, 0.85}, kShallows{0.5, 0.88, 0.92}, kMeadow{0.53, 0.78, 0.32},
    kPaving{0.95, 0.86, 0.66};
constexpr double kRoadWidth = 38;

// Where no bushes and trees grow: the places of the houses, then of all else that is painted.
constexpr Box kPlots[] = {{530, 304, 380, 300},  {217, 78, 330, 250},   {207, 340, 270, 348}, {1008, 18, 230, 220},
                          {1149, 281, 290, 210}, {1100, 600, 300, 260}, {655, 644, 200, 220}, {570, 16, 280, 230},
                          {920, 480, 180, 210},  {560, 620, 120, 100},  {330, 750, 190, 100}, {1270, 60, 210, 190},
                          {940, 290, 170, 90},   {890, 770, 110, 80}};

// The feet of the lamps: addGardens paints up from them, and addTrees keeps trees away from them.
constexpr Corner kLamps[] = {{530, 660}, {846, 690}, {1120, 510}, {548, 372}, {930, 420}, {1076, 800}};

// Made anew for each picture and used for one call of paint() or paintChart(). Both begin with
// addSea() on a fresh sequence, so both get the same waves.
class Island {
  public:
    explicit Island(Painter& painter) : mPainter(painter), mPen(painter.pen()) {}

    void paint() {
        addSea();
        addLand();
        addRoads();
        addGardens();
        addCottages();
        addTrees();
    }

    // The sea of the monster stages, with a dashed course from one isle to the next.
    void paintChart() {
        // Round caps add half the line width of 7 at each end, so a dash of 3 shows as 10 long and
        // the gap of 16 as 9.
        constexpr double kDashes[] = {3, 16};
        addSea();
        cairo_new_path(mPen);
        curve({{1060, 740},
               {960, 830},
               {860, 820},
               {760, 755},
               {600, 800},
               {440, 740},
               {390, 605},
               {330, 450},
               {400, 300},
               {580, 225},
               {640, 330},
               {700, 340},
               {765, 290},
               {880, 340},
               {980, 300},
               {1076, 222},
               {1250, 260},
               {1300, 380},
               {1227, 497}});
        // The branch starts at the end of the course's first bend, a point the course really
        // passes through; the points between bend ends just pull at the line.
        curve({{760, 755}, {800, 680}, {740, 630}, {680, 580}});
        cairo_set_line_cap(mPen, CAIRO_LINE_CAP_ROUND);
        cairo_set_dash(mPen, kDashes, 2, 0);
        mPainter.stroke(kPaving, 7);
        // The dashes stay set on the pen and would break up the outlines of the isles and boats
        // that follow.
        cairo_set_dash(mPen, nullptr, 0, 0);
        for (const Corner at : {Corner{200, 330}, {900, 500}, {215, 720}, {1330, 600}, {1010, 590}}) addIslet(at);
        for (const Corner at : {Corner{540, 440}, {1060, 420}, {240, 530}}) addBoat(at);
    }

  private:
    // Gives steps of a thousandth of the range and never reaches the upper end: a remainder of 250
    // between 60 and 90 gives 67.5.
    double between(double from, double to) { return from + (to - from) * static_cast<double>(mChance() % 1000) / 1000; }

    // Draws a line from the first point on. Each bend takes three further points.
    void curve(std::initializer_list<Corner> points) {
        // The list must hold 1 + 3n points, as the loop reads three at a time: 19 points make 6
        // bends, and any other count would read past the end. The path is not cleared, so that
        // several curves can join into one; callers who want a new one clear it first.
        const Corner* at = points.begin();
        cairo_move_to(mPen, at->x, at->y);
        for (++at; at != points.end(); at += 3)
            cairo_curve_to(mPen, at[0].x, at[0].y, at[1].x, at[1].y, at[2].x, at[2].y);
    }

    Painter& coast() {
        // Leaves the outline as the current path for the caller to stroke, fill, clip or test. It
        // closes at x 1560 and y -60, beyond the top and right of the sea, so the land runs out of
        // the picture there and has a shore just on the left and below.
        cairo_new_path(mPen);
        curve({{520, -60}, {540, 60},  {470, 110},  {470, 200},  {470, 290},  {400, 345}, {300, 350}, {180, 355},
               {150, 430}, {160, 540}, {170, 640},  {110, 700},  {170, 800},  {230, 900}, {420, 915}, {600, 905},
               {800, 895}, {900, 950}, {1100, 925}, {1300, 900}, {1440, 930}, {1560, 820}});
        cairo_line_to(mPen, 1560, -60);
        cairo_close_path(mPen);
        return mPainter;
    }

    // The square's rim and all roads form one path, so a stroke lays one colour along all of them
    // before the next comes. Stroked road by road, the edges would cut across the junctions.
    Painter& roads() {
        mPainter.oval({512, 400, 416, 228});
        curve({{560, 440}, {520, 400}, {500, 350}, {490, 300}});
        curve({{490, 300}, {540, 280}, {620, 290}, {707, 262}, {800, 290}, {1000, 280}, {1123, 246}});
        curve({{707, 220}, {707, 260}, {707, 300}, {707, 400}});
        curve({{1123, 220}, {1123, 300}, {1150, 400}, {1060, 430}});
        curve({{900, 460}, {1000, 420}, {1080, 410}, {1130, 460}, {1180, 510}, {1260, 510}, {1300, 470}});
        curve({{560, 590}, {500, 640}, {480, 700}, {400, 706}, {360, 710}, {342, 700}, {342, 660}});
        curve({{720, 620},
               {660, 640},
               {590, 660},
               {596, 740},
               {600, 850},
               {700, 850},
               {760, 845},
               {860, 840},
               {870, 760},
               {890, 700}});
        curve({{840, 600},
               {890, 690},
               {940, 715},
               {1010, 700},
               {1070, 740},
               {1040, 840},
               {1140, 865},
               {1200, 880},
               {1252, 880},
               {1252, 830}});
        return mPainter;
    }

    void addSea() {
        mPainter.rounded(mPainter.whole(), 0).shade(kSea.lighter(0.12), kSea.darker(0.1));
        for (int i = 0; i < 420; ++i) {
            const double x = between(0, 1500), y = between(0, 960);
            cairo_new_path(mPen);
            // Two dips, each 13 wide. The control points lie 5 lower, which pulls the line down by
            // 3.75 at its deepest.
            curve({{x, y}, {x + 4, y + 5}, {x + 9, y + 5}, {x + 13, y}, {x + 17, y + 5}, {x + 22, y + 5}, {x + 26, y}});
            mPainter.stroke({1, 1, 1, between(0.15, 0.5)}, 2);
        }
    }

    void addIslet(Corner at) {
        const auto [x, y] = at;
        const double width = between(60, 90);
        const Box sand{x - width / 2, y - width / 6, width, width / 3};
        // The widest ring goes first and each later one covers its middle; the fill then hides
        // what lies on the sand.
        mPainter.oval(sand).stroke(kShallows.faded(0.35), 24).stroke({1, 1, 1, 0.8}, 6).fill({1, 0.92, 0.68});
        solid(polygon(mPainter, {{x - 2, y + 3}, {x + 4, y - 22}, {x + 16, y - 15}, {x + 23, y + 3}}), kGranite);
        bush(mPainter, x - 10, y + 6, width * 0.4, kLeaves);
    }

    void addBoat(Corner at) {
        const auto [x, y] = at;
        mPainter.oval({x - 36, y - 6, 72, 13}).fill({1, 1, 1, 0.45});
        solid(polygon(mPainter, {{x + 2, y - 54}, {x + 26, y - 16}, {x + 2, y - 16}}), kMarble);
        solid(polygon(mPainter, {{x - 3, y - 44}, {x - 3, y - 16}, {x - 21, y - 16}}), kTileRed);
        solid(polygon(mPainter, {{x - 28, y - 12}, {x + 30, y - 12}, {x + 19, y}, {x - 20, y}}), kTimber);
    }

    void addLand() {
        // Strokes lie half on either side of the shore, and the shade below hides the landward
        // half. What stays are rings in the water: shallows out to 75 and 50, foam to 29, sand to
        // 24 and 19, and a dark edge of 3.
        coast().stroke(kShallows.faded(0.3), 150).stroke(kShallows.faded(0.5), 100).stroke({1, 1, 1, 0.85}, 58);
        mPainter.stroke({0.9, 0.78, 0.52}, 48).stroke({1, 0.92, 0.68}, 38).stroke(kMeadow.darker(0.35), 6);
        mPainter.shade(kMeadow.lighter(0.15), kMeadow.darker(0.06));
        cairo_save(mPen);
        // The shade has left the coast as the current path. Clipping to it keeps the patches and
        // tufts off the water; the restore below lifts the clip, without which the rest of the
        // town would be cut too.
        cairo_clip(mPen);
        for (int i = 0; i < 130; ++i) {
            const double width = between(70, 220);
            mPainter.oval({between(0, 1500), between(-40, 960), width, width * 0.42});
            mPainter.fill(i % 2 ? Colour{0.85, 0.95, 0.4, 0.13} : Colour{0.15, 0.5, 0.2, 0.09});
        }
        const Colour petals[] = {kMarble, kBrass, kRose, kMarble};
        for (int i = 0; i < 1100; ++i) {
            const double x = between(100, 1500), y = between(0, 960);
            for (const double lean : {-4, 0, 4})
                line(mPainter, {x + lean / 2, y}, {x + lean, y - 6}, kLeaves.faded(0.5), 1.3);
            // Every third tuft flowers, and the colours still all occur: i of 0, 3, 6 and 9 picks
            // petals 0, 3, 2 and 1.
            if (i % 3 == 0) mPainter.oval({x - 3, y - 10, 6, 5}).fill(petals[i % 4]);
        }
        cairo_restore(mPen);
    }

    void addRoads() {
        cairo_set_line_cap(mPen, CAIRO_LINE_CAP_ROUND);
        roads().stroke(kMeadow.darker(0.25), kRoadWidth + 9).stroke(kPaving.darker(0.2), kRoadWidth + 4);
        mPainter.stroke(kPaving, kRoadWidth);
        // The square needs an oval of its own: filling roads() would also close each open curve
        // and pave the area inside it.
        mPainter.oval({512, 400, 416, 228}).fill(kPaving);
        std::vector<Corner> cobbles;
        // A band of 24 keeps the middle of a stone within 12 of the road's middle. With half a
        // stone, 5.5, that makes 17.5, inside the paving's 19.
        cairo_set_line_width(roads().pen(), kRoadWidth - 14);
        for (int row = 26; row < 100; ++row) {
            for (double x = 320 + row % 2 * 7; x < 1330; x += 14) {
                // The stones are gathered first, because painting one would replace the path being
                // tested. Chance comes before the test, so each grid point takes one draw whether
                // or not it lies on a road.
                if (between(0, 1) < 0.6 && cairo_in_stroke(mPen, x, row * 9)) cobbles.push_back({x, row * 9.0});
            }
        }
        for (const auto& [x, y] : cobbles)
            mPainter.rounded({x - 5.5, y - 3, 11, 6.5}, 3).fill(kPaving.darker(between(0.04, 0.17)));
    }

    // The basin of a fountain. Its water is a picture of its own, which the game moves.
    void addFountain(double x, double y, double width) {
        const Box basin{x - width / 2, y - width * 0.2, width, width * 0.44};
        mPainter.oval(basin.inset(-16, -8, -16, -18)).fill(kPaving).stroke(kPaving.darker(0.2), 2);
        // The same oval 8 lower, in a darker stone, shows below the marble one as the side of the
        // basin.
        solid(mPainter.oval({basin.x, basin.y + 8, basin.w, basin.h}), kGranite);
        solid(mPainter.oval(basin), kMarble);
        mPainter.oval(basin.inset(7, 5, 7, 5)).shade(kSea, kShallows).stroke(kInk, 1.5);
        block(mPainter, {x - 5, y - width * 0.2, 10, width * 0.24}, kMarble);
    }

    // These things have fixed places, and the trees come later. Whatever is moved here needs its
    // box in kPlots moved too: the pond, from 340 to 510 across, lies in the box from 330 to 520.
    void addGardens() {
        addFountain(620, 680, 92);
        addFountain(523, 248, 60);
        mPainter.oval({340, 765, 170, 76})
            .stroke({1, 0.92, 0.68}, 12)
            .shade(kSea, kShallows)
            .stroke(kInk.faded(0.5), 2);
        for (const Corner at : {Corner{372, 800}, {452, 782}, {430, 818}, {474, 806}}) {
            mPainter.oval({at.x - 11, at.y - 5, 22, 11}).fill(kLeaves).stroke(kLeaves.darker(0.5), 1.2);
            mPainter.oval({at.x - 3, at.y - 7, 8, 7}).fill(kRose.lighter(0.4));
        }
        mPainter.rounded({1276, 178, 200, 70}, 14).fill({0.95, 0.78, 0.3}).stroke(kTimber.faded(0.7), 2);
        for (double y = 194; y < 246; y += 12) {
            for (double x = 1286; x < 1470; x += 7) line(mPainter, {x, y}, {x + 2, y - 9}, {0.78, 0.54, 0.16}, 2);
        }
        line(mPainter, {1274, 248}, {1478, 248}, kPlaster, 3);
        for (double x = 1274; x < 1480; x += 20) block(mPainter, {x - 2, 239, 5, 18}, kPlaster);
        for (const Corner at : kLamps) {
            shadow(mPainter, at.x + 3, at.y, 18);
            line(mPainter, at, {at.x, at.y - 38}, kInk, 3.5);
            mPainter.oval({at.x - 14, at.y - 58, 28, 28}).fill({1, 0.95, 0.6, 0.35});
            block(mPainter, {at.x - 5, at.y - 50, 10, 13}, {1, 0.9, 0.45});
        }
    }

    void addCottage(double x, double foot, Colour tiles) {
        shadow(mPainter, x + 4, foot, 86);
        block(mPainter, {x - 29, foot - 34, 58, 34}, kPlaster);
        // Painted before the roof, whose box starts 10 below the chimney's top and hides its lower
        // end. The roof also overlaps the wall by 2, so no gap shows.
        block(mPainter, {x + 10, foot - 68, 9, 16}, kGranite);
        roof(mPainter, {x - 35, foot - 58, 70, 26}, 12, tiles);
        door(mPainter, x - 12, foot, 11, 18);
        window(mPainter, x + 13, foot - 9, 10);
    }

    void addCottages() {
        addCottage(996, 356, kTileRed);
        addCottage(1068, 372, kSlateBlue);
        addCottage(950, 830, kBrass.darker(0.1));
        shadow(mPainter, 1344, 190, 96);
        solid(polygon(mPainter, {{1306, 190}, {1318, 116}, {1362, 116}, {1374, 190}}), kPlaster);
        spire(mPainter, 1340, 116, 60, 38, kTileRed);
        door(mPainter, 1340, 190, 16, 24);
        for (int sail = 0; sail < 4; ++sail) {
            cairo_save(mPen);
            // The pen moves to the hub and then turns, so that each sail swings about the hub; the
            // other way round the hub itself would swing about the picture's corner. The turns are
            // quarters, 1.571 being about half of pi, and the restore keeps them from adding up.
            cairo_translate(mPen, 1340, 122);
            cairo_rotate(mPen, 0.6 + sail * 1.571);
            block(mPainter, {14, 0, 48, 15}, kMarble);
            line(mPainter, {0, 0}, {64, 0}, kTimber, 4);
            cairo_restore(mPen);
        }
    }

    bool isFree(Corner foot) {
        const auto isOn = [foot](const Box& plot) {
            // A foot may stand behind a house, up to 10 below the top of its box, but not within
            // 50 below the box, where the crown would cover the house. The first box, {530, 304,
            // 380, 300}, bars x from 516 to 924 and y from 314 to 654.
            return foot.x > plot.x - 14 && foot.x < plot.x + plot.w + 14 && foot.y > plot.y + 10 &&
                   foot.y < plot.y + plot.h + 50;
        };
        // Tests a point to the left of and below the foot, the sides on which the sea lies, so
        // that trees keep off the shore.
        if (std::ranges::any_of(kPlots, isOn) || !cairo_in_fill(coast().pen(), foot.x - 12, foot.y + 8)) return false;
        // Bars 39 to each side of a road's middle. Of the square this catches just the rim; its
        // inside is barred by the first box of kPlots. The path and line width on the pen are
        // replaced, so call this with no shape half drawn.
        cairo_set_line_width(roads().pen(), kRoadWidth + 40);
        return !cairo_in_stroke(mPen, foot.x, foot.y - 16);
    }

    void addTree(Corner foot) {
        const auto [x, y] = foot;
        // One number picks the kind: 14 in 100 are bushes, 28 firs, 12 rose trees, 7 orange ones
        // and the remaining 39 green.
        const double size = between(48, 70), kind = between(0, 1);
        shadow(mPainter, x + 6, y, size * 0.9);
        if (kind < 0.14) return bush(mPainter, x, y + 2, size * 0.55, kLeaves.lighter(0.1));
        block(mPainter, {x - 4, y - size * 0.4, 8, size * 0.4}, kTimber);
        if (kind < 0.42) {
            for (const double tier : {0.0, 0.26, 0.52}) {
                // Tiers go up from the lowest, each narrower and over the one before. With a size
                // of 50 their edges lie 9, 22 and 35 above the foot, and the top tip 61.
                const double edge = y - size * (0.18 + tier), half = size * (0.4 - tier * 0.33);
                polygon(mPainter, {{x - half, edge}, {x, edge - size * 0.52}, {x + half, edge}, {x, edge + 5}});
                solid(mPainter, {0.14, 0.52, 0.34});
            }
            return;
        }
        const Colour crown = kind < 0.54 ? kRose.lighter(0.25) : kind < 0.61 ? Colour{0.96, 0.64, 0.2} : kLeaves;
        bush(mPainter, x, y - size * 0.25, size, crown);
    }

    void addTrees() {
        std::vector<Corner> feet;
        for (int i = 0; i < 1500; ++i) {
            const Corner foot{between(140, 1510), between(20, 940)};
            const auto isNear = [foot](Corner other) { return std::hypot(other.x - foot.x, other.y - foot.y) < 44; };
            // The circle's middle lies 20 below the lamp's foot, so it bars more ground in front,
            // where a tree would hide the lamp: 84 below the foot but 44 above it.
            const auto hides = [foot](Corner lamp) { return std::hypot(lamp.x - foot.x, lamp.y - foot.y + 20) < 64; };
            if (std::ranges::none_of(feet, isNear) && std::ranges::none_of(kLamps, hides) && isFree(foot))
                feet.push_back(foot);
        }
        // Lower on the picture means nearer, so nearer trees are painted later and cover those
        // behind. addTree draws sizes and kinds in this order, so one more or one less tree
        // changes those after it.
        std::ranges::sort(feet, {}, &Corner::y);
        for (const Corner foot : feet) addTree(foot);
    }

    Painter& mPainter;
    cairo_t* mPen;
    std::mt19937 mChance{7};
};

}  // namespace

void paintTown(Painter& painter, const Picture&) {
    Island(painter).paint();
}

void paintChart(Painter& painter, const Picture&) {
    Island(painter).paintChart();
}

void paintIsle(Painter& painter, const Picture& picture) {
    const Box whole = painter.whole(), shore{2, whole.h * 0.4, whole.w - 4, whole.h * 0.52};
    const Colour ground = picture.colourOr("green");
    // The sand painted next leaves a border of this visible, which is how a selected isle stands
    // out. A disabled one looks like a normal one.
    painter.oval(shore).fill(picture.state == Picture::State::selected ? kBrass : kShallows.faded(0.6));
    painter.oval(shore.inset(8)).fill({1, 0.92, 0.68}).stroke({1, 1, 1, 0.85}, 4);
    // The uneven inset leaves 2 of sand at the back and 12 at the front, as if seen from above at
    // a slant.
    painter.oval(shore.inset(18, 10, 18, 20)).shade(ground.lighter(0.3), ground).stroke(ground.darker(0.35), 2);
    for (const double side : {0.2, 0.8}) bush(painter, whole.w * side, whole.h * 0.64, 36, kLeaves);
    shadow(painter, whole.middleX(), whole.h * 0.66, whole.w * 0.45);
}

void paintRibbon(Painter& painter, const Picture& picture) {
    const Colour colour = picture.colourOr("red");
    const Box whole = painter.whole().inset(1.5), band = whole.inset(11, 0, 11, 5);
    const double top = whole.y + 7, bottom = whole.y + whole.h;
    for (const auto& [end, inwards] : {std::pair(whole.x, 1), {whole.x + whole.w, -1}}) {
        // Each tail reaches 22 inwards while the band starts at 11, so the band covers the inner
        // half. The tails start 7 lower and end 5 lower than the band and so seem to hang behind
        // it.
        const double fold = end + inwards * 22;
        polygon(painter,
                {{end, top}, {fold, top}, {fold, bottom}, {end, bottom}, {end + inwards * 6, (top + bottom) / 2}});
        painter.fill(colour.darker(0.35)).stroke(kInk, 2);
    }
    painter.rounded(band, 4).shade(colour.lighter(0.1), colour.darker(0.25)).stroke(kInk, 2.2);
    painter.rounded(band.inset(2.5), 2).stroke(kBrass.faded(0.9), 1.2);
    painter.write(picture.caption, band.inset(5, 2, 5, 2), band.h * 0.72, {1, 1, 1});
}

void paintSpray(Painter& painter, const Picture&) {
    const Box box = painter.whole();
    cairo_t* pen = painter.pen();
    for (const double reach : {-0.42, -0.22, 0.22, 0.42}) {
        // A smaller reach gives a higher arc: in a picture 100 high, the middle of the inner jets'
        // curve lies at about 16 from the top, that of the outer ones at about 27. The control
        // points may lie above the picture; the jets stay in it.
        const double x = box.middleX(), end = x + reach * box.w, top = box.h * (std::abs(reach) * 0.7 - 0.3);
        cairo_new_path(pen);
        cairo_move_to(pen, x, box.h * 0.68);
        cairo_curve_to(pen, x, top, end, top + box.h * 0.2, end, box.h * 0.9);
        painter.stroke(kShallows.faded(0.8), box.w / 14).stroke({1, 1, 1, 0.9}, box.w / 36);
        painter.oval({end - box.w / 14, box.h * 0.88, box.w / 7, box.h / 12}).fill({1, 1, 1, 0.85});
    }
}

}  // namespace game
