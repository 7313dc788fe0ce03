/*
 * Paints the buildings of the town, each by a function of its own with fixed coordinates.
 * paintHouse picks the function by the picture's caption and afterwards tints the result if the
 * picture's state is not the normal one. The functions paint from back to front and rely on later
 * parts to cover the edges of earlier ones, so the order of their calls is part of the drawing.
 * The picture's symbol becomes the sign of the house, through addSign or addRoundSign.
 */
#include <cmath>
#include <numbers>

#include "sandbox/package/tool/painting/Masonry.h"
#include "sandbox/package/tool/painting/Town.h"

namespace game {
namespace {

using namespace masonry;

// Centres the symbol on the point, in the picture's colour or else gold. A picture without a
// symbol gets a house without a sign.
void addSign(Painter& painter, const Picture& picture, double x, double y, double size) {
    if (picture.symbol)
        painter.draw(*picture.symbol, {x - size / 2, y - size / 2, size, size}, picture.colourOr("gold"));
}

// The ground is inset by 4 and leaves a brass ring. With a size of 58 it is 50 wide, and the
// symbol on it about 36.
void addRoundSign(Painter& painter, const Picture& picture, double x, double y, double size, Colour ground) {
    const Box box{x - size / 2, y - size / 2, size, size};
    solid(painter.oval(box), kBrass);
    solid(painter.oval(box.inset(4)), ground);
    addSign(painter, picture, x, y, size * 0.62);
}

// One storey of the arena: a drum with arches all round. `rim` is the oval at its top.
void addArcade(Painter& painter, Box rim, double height, int arches) {
    constexpr double kHalfTurn = std::numbers::pi;
    cairo_t* pen = painter.pen();
    cairo_new_path(pen);
    cairo_save(pen);
    cairo_translate(pen, rim.middleX(), rim.middleY());
    cairo_scale(pen, rim.w / 2, rim.h / 2);
    // With y pointing down, the first arc runs from right to left over the far half of the rim.
    // The second comes back along the near half, lowered by `height`, and closing the path draws
    // the right side.
    cairo_arc_negative(pen, 0, 0, 1, 0, kHalfTurn);
    cairo_arc_negative(pen, 0, height / (rim.h / 2), 1, kHalfTurn, 0);
    cairo_close_path(pen);
    // The path outlives the restore, but the uneven scale does not, so the outline gets the same
    // width all round.
    cairo_restore(pen);
    solid(painter, kSandstone);
    for (int i = 0; i < arches; ++i) {
        // Spreads the arches evenly over the near half, alike on both sides: 12 of them stand from
        // 10.8 to 169.2 degrees. The sine narrows them towards the sides, from nearly 24 to about
        // 10, as if they turned away.
        const double angle = kHalfTurn * (i + 0.75) / (arches + 0.5), width = 7 + 17 * std::sin(angle);
        const double x = rim.middleX() - rim.w / 2 * std::cos(angle), top = rim.middleY() + rim.h / 2 * std::sin(angle);
        arch(painter, x, top + height - 8, width, height - 20).stroke(kPlaster, 6).shade(kDarkInside, kTimber);
    }
    // Comes last to lay the top over the drum, whose path takes in the rim's area as well.
    painter.oval(rim).fill(kPlaster).stroke(kInk, 2.2);
}

void paintArena(Painter& painter, const Picture& picture) {
    painter.oval({2, 150, 376, 148}).fill({0.08, 0.2, 0.16, 0.22});
    addArcade(painter, {12, 100, 356, 130}, 56, 12);
    // The upper storey's foot reaches down to 168 + 50 = 218 and the lower rim to 230, so a ledge
    // of 12 stays free in front.
    const Box rim{32, 52, 316, 116};
    addArcade(painter, rim, 50, 11);
    for (int row = 0; row < 4; ++row) {
        // Each row lies inside the one before and leaves a band of it to be seen. The second and
        // fourth insets grow by 11 and by 1, so the centres shift from row to row and the stand
        // seems to sink.
        const Box seats = rim.inset(10 + row * 15, 7 + row * 11, 10 + row * 15, 7 + row);
        painter.oval(seats)
            .fill(row % 2 ? kSandstone.darker(0.12) : kTileRed.darker(0.08))
            .stroke(kInk.faded(0.6), 1.3);
        const Colour shirts[] = {kMarble, kSlateBlue, kBrass, kVerdigris, kRose};
        for (int i = 0; i < 27; ++i) {
            // The angles run from 2.9 to about 6.4, over the far side of the oval, so spectators
            // sit only where the stand faces the viewer. The shift by row keeps them from lining
            // up.
            const double angle = 2.9 + i * 0.135 + row * 0.05;
            const double x = seats.middleX() + (seats.w / 2 - 7) * std::cos(angle);
            const double y = seats.middleY() + (seats.h / 2 - 5) * std::sin(angle);
            // Steps of 3 through 5 colours meet all of them before repeating: 0, 3, 1, 4, 2 in the
            // first row.
            painter.oval({x - 3, y - 1, 6, 6}).fill(shirts[(i * 3 + row) % 5]);
            painter.oval({x - 2, y - 4.5, 4.5, 4.5}).fill({1, 0.85, 0.7});
        }
    }
    painter.oval({102, 104, 176, 54}).shade({0.86, 0.68, 0.4}, {1, 0.9, 0.62}).stroke(kInk, 1.6);
    painter.oval({150, 119, 80, 24}).stroke({1, 1, 1, 0.7}, 2.5);
    // The middle of the arena is at 190: flags to its left are red, those to its right blue.
    for (const Corner at : {Corner{38, 108}, {72, 74}, {122, 58}, {250, 57}, {304, 73}, {342, 108}})
        flag(painter, at.x, at.y, 40, at.x < 190 ? kTileRed : kSlateBlue);
    // The gate stands nearest to the viewer and so covers the storeys behind it. Its towers are 68
    // to either side of the middle.
    wall(painter, {142, 176, 96, 114}, kSandstone);
    battlements(painter, {138, 170, 104, 12}, kPlaster);
    // The first entry spells out std::pair because the list's type is deduced from it; the second
    // can then do with braces.
    for (const auto& [x, colour] : {std::pair(122.0, kTileRed), {258.0, kSlateBlue}}) {
        wall(painter, {x - 21, 178, 42, 114}, kSandstone.lighter(0.15));
        spire(painter, x, 180, 58, 50, colour);
        hanging(painter, {x - 10, 242, 20, 38}, colour);
    }
    door(painter, 190, 290, 48, 48);
    addRoundSign(painter, picture, 190, 170, 58, kTileRed);
}

// Goes from the ropes and the mast to the sail and then the hull. The sail hides the middle of the
// mast, and the hull its foot, which reaches down to 164.
void addShip(Painter& painter, const Picture& picture) {
    cairo_t* pen = painter.pen();
    painter.oval({8, 180, 164, 24}).fill({1, 1, 1, 0.45});
    for (const double x : {14, 168}) line(painter, {88, 34}, {x, 146}, kInk.faded(0.6), 1.2);
    block(painter, {85, 28, 6, 136}, kTimber);
    flag(painter, 88, 30, 22, kTileRed);
    // Starts afresh so that no earlier path joins the sail. The last curve returns to the first
    // point, which closes the outline.
    cairo_new_path(pen);
    cairo_move_to(pen, 50, 48);
    cairo_line_to(pen, 128, 48);
    cairo_curve_to(pen, 118, 74, 120, 112, 136, 136);
    cairo_curve_to(pen, 104, 126, 74, 126, 42, 136);
    cairo_curve_to(pen, 28, 108, 32, 72, 50, 48);
    solid(painter, kPlaster);
    block(painter, {44, 44, 90, 5}, kTimber);
    addSign(painter, picture, 78, 90, 50);
    cairo_new_path(pen);
    cairo_move_to(pen, 6, 138);
    // This curve is the edge of the deck; the two lines after it raise the stern, and the rest
    // runs along the keel back to the bow.
    cairo_curve_to(pen, 50, 166, 100, 162, 128, 156);
    for (const Corner at : {Corner{130, 142}, {170, 140}}) cairo_line_to(pen, at.x, at.y);
    cairo_curve_to(pen, 168, 170, 160, 194, 140, 194);
    cairo_line_to(pen, 56, 194);
    cairo_curve_to(pen, 30, 190, 18, 166, 6, 138);
    solid(painter, kTimber.lighter(0.08));
    line(painter, {32, 181}, {160, 181}, kTileRed, 4);
    for (const double x : {56, 82, 108, 146}) painter.oval({x - 4, 166, 8, 8}).fill(kDarkInside).stroke(kBrass, 2);
}

void paintHarbour(Painter& painter, const Picture& picture) {
    addShip(painter, picture);
    // The planks cover the middle of the piles, which stick out by 12 above and below: 192 to 242
    // against 204 to 230.
    for (double x = 44; x < 280; x += 38) block(painter, {x, 192, 9, 50}, kTimber);
    block(painter, {36, 204, 252, 26}, kTimber.lighter(0.35));
    for (double x = 48; x < 284; x += 12) line(painter, {x, 205}, {x, 229}, kInk.faded(0.3), 1);
    for (int i = 0; i < 5; ++i) {
        // Each band of the tower ends 2.5 wider on either side than it begins, just where the next
        // one starts: the first goes from 19 to 21.5, the second from 21.5 on. Five bands of 28
        // lead from 72 down to 212, where the door stands.
        const double top = 72 + i * 28, half = 19 + i * 2.5;
        polygon(painter, {{248 - half, top}, {248 + half, top}, {250.5 + half, top + 28}, {245.5 - half, top + 28}});
        solid(painter, i % 2 ? kMarble : kTileRed);
    }
    // The glow has to come before the lantern, or it would veil it.
    painter.oval({216, 24, 64, 60}).fill({1, 0.95, 0.5, 0.3});
    block(painter, {234, 42, 28, 26}, {1, 0.9, 0.4});
    for (const double x : {243, 253}) line(painter, {x, 42}, {x, 68}, kInk, 1.5);
    block(painter, {222, 66, 52, 8}, kGranite);
    spire(painter, 248, 40, 46, 30, kVerdigris);
    window(painter, 248, 124, 12);
    door(painter, 248, 212, 20, 32);
    barrel(painter, 200, 208);
    barrel(painter, 64, 220);
}

// The slim tower and the hall behind reach down to 198 and 202, below the front wall's top at 186,
// so no gap shows between them. The corner towers follow, 97 to either side of the door.
void paintGuild(Painter& painter, const Picture& picture) {
    shadow(painter, 137, 292, 266);
    wall(painter, {62, 88, 54, 110}, kMarble);
    spire(painter, 89, 90, 76, 66, kSlateBlue);
    window(painter, 89, 130, 14);
    wall(painter, {112, 122, 98, 80}, kPlaster);
    roof(painter, {104, 78, 114, 46}, 24, kSlateBlue);
    flag(painter, 161, 76, 34, kBrass);
    for (const double x : {138, 162, 186}) window(painter, x, 162, 13);
    wall(painter, {44, 186, 184, 106}, kMarble.darker(0.06));
    battlements(painter, {44, 178, 184, 12}, kMarble);
    for (const double x : {38, 232}) {
        wall(painter, {x - 25, 172, 50, 124}, kMarble);
        spire(painter, x, 174, 68, 62, kSlateBlue);
        flag(painter, x, 110, 22, kTileRed);
        window(painter, x, 218, 14);
        bush(painter, x, 304, 40, kLeaves);
    }
    for (const double x : {74, 176}) hanging(painter, {x, 200, 21, 52}, kSlateBlue);
    door(painter, 135, 292, 46, 72);
    // Painted last, since it lies across the battlements and the wall below them.
    addSign(painter, picture, 135, 194, 48);
}

void paintHonours(Painter& painter, const Picture& picture) {
    shadow(painter, 116, 196, 226);
    dome(painter, 115, 82, 116, 52, kBrass);
    addSign(painter, picture, 115, 21, 38);
    block(painter, {36, 112, 158, 66}, kViolet.darker(0.35));
    door(painter, 115, 176, 28, 48);
    // The columns mirror each other about 115. The wider gap in the middle, from 93 to 137, leaves
    // the door free.
    for (const double x : {38, 62, 86, 144, 168, 192}) {
        block(painter, {x - 7, 114, 14, 62}, kMarble);
        for (const double y : {114, 171}) block(painter, {x - 10, y, 20, 6}, kBrass);
    }
    solid(polygon(painter, {{16, 106}, {115, 64}, {214, 106}}), kMarble);
    polygon(painter, {{54, 101}, {115, 75}, {176, 101}}).fill(kTileRed.darker(0.1)).stroke(kBrass, 2);
    solid(painter.oval({107, 83, 16, 16}), kBrass);
    // Overlaps the foot of the gable at 106 and the tops of the columns at 114, so that the parts
    // join without a gap.
    block(painter, {18, 105, 194, 10}, kMarble);
    // Each step is 7 wider on either side and 8 lower: from 22 to 208, from 15 to 215, from 8 to
    // 222. A height of 9 lets them overlap by 1.
    for (int step = 0; step < 3; ++step)
        block(painter, {22 - step * 7.0, 176 + step * 8.0, 186 + step * 14.0, 9}, kMarble);
    // The carpet lies on the steps and widens downwards, from 26 to 42, to look nearer at the
    // bottom.
    polygon(painter, {{102, 177}, {128, 177}, {136, 200}, {94, 200}}).fill(kTileRed);
}

void paintSmithy(Painter& painter, const Picture& picture) {
    shadow(painter, 150, 200, 276);
    // The lowest puff ends at 32, and the chimney's cap, painted later from 31 on, covers its
    // edge.
    for (const Box puff : {Box{206, 16, 22, 16}, {222, 6, 26, 18}, {248, 2, 32, 20}})
        painter.oval(puff).fill({1, 1, 1, 0.75});
    wall(painter, {70, 92, 184, 108}, kGranite.mixed(kSandstone, 0.35));
    roof(painter, {56, 42, 212, 56}, 34, {0.9, 0.46, 0.18});
    wall(painter, {196, 36, 30, 44}, kGranite);
    block(painter, {191, 31, 40, 9}, kGranite.darker(0.2));
    solid(polygon(painter, {{102, 100}, {102, 66}, {133, 40}, {164, 66}, {164, 100}}), kPlaster);
    solid(polygon(painter, {{92, 70}, {133, 30}, {174, 70}, {165, 74}, {133, 44}, {101, 74}}), kTileRed);
    addRoundSign(painter, picture, 133, 76, 40, kVerdigris);
    solid(arch(painter, 133, 166, 76, 62), kTileRed.darker(0.25));
    // Stands on the same base as the arch before it and is 18 narrower and 9 lower, which leaves a
    // red frame of 9 all round.
    arch(painter, 133, 166, 58, 53).shade(kDarkInside, {1, 0.5, 0.1}).stroke(kInk, 2);
    block(painter, {90, 164, 86, 10}, kGranite);
    window(painter, 214, 152, 22);
    for (const double x : {18, 62}) block(painter, {x, 134, 6, 66}, kTimber);
    roof(painter, {8, 112, 70, 24}, 8, kTimber.lighter(0.15));
    block(painter, {31, 184, 26, 20}, kTimber);
    // Only lays the path of the anvil; the next line paints it.
    polygon(painter, {{12, 160}, {68, 160}, {66, 170}, {51, 174}, {58, 185}, {30, 185}, {37, 174}, {26, 170}});
    solid(painter, {0.42, 0.47, 0.58});
    barrel(painter, 266, 202);
    barrel(painter, 248, 210);
}

// `facing` is 1 or -1 and mirrors the barrel about x: at x 52 with -1 the muzzle ends at 20, at
// 252 with 1 at 284. The wheel is centred on x and needs no mirroring.
void addCannon(Painter& painter, double x, double y, double facing) {
    solid(
        polygon(
            painter,
            {{x - facing * 14, y - 4}, {x - facing * 8, y + 12}, {x + facing * 32, y - 8}, {x + facing * 27, y - 20}}),
        {0.28, 0.3, 0.38});
    solid(painter.oval({x - 10, y + 2, 20, 20}), kTimber.lighter(0.2));
    painter.oval({x - 3, y + 9, 6, 6}).fill(kBrass);
}

void paintFortress(Painter& painter, const Picture& picture) {
    constexpr Colour kBasalt{0.52, 0.5, 0.58};
    shadow(painter, 152, 272, 294);
    flag(painter, 152, 44, 34, kTileRed);
    wall(painter, {106, 92, 92, 100}, kBasalt.lighter(0.15));
    roof(painter, {94, 44, 116, 50}, 46, kTileRed.darker(0.2));
    addRoundSign(painter, picture, 152, 130, 52, kTileRed.darker(0.3));
    wall(painter, {60, 182, 184, 90}, kBasalt);
    battlements(painter, {60, 174, 184, 12}, kBasalt.lighter(0.2));
    for (const auto& [x, colour] : {std::pair(52.0, kTileRed), {252.0, kSlateBlue}}) {
        // The cannons point outwards. Their wheels end at 108 + 22 = 130, right above the
        // battlements that start at 132.
        addCannon(painter, x, 108, x < 150 ? -1 : 1);
        wall(painter, {x - 31, 142, 62, 134}, kBasalt.lighter(0.08));
        battlements(painter, {x - 37, 132, 74, 14}, kBasalt.lighter(0.25));
        hanging(painter, {x - 14, 162, 28, 66}, colour);
    }
    // The two arches share their base, and the inner one is 16 narrower and 8 lower, so a stone
    // frame of 8 remains.
    solid(arch(painter, 152, 272, 74, 74), kGranite);
    arch(painter, 152, 272, 58, 66).shade(kDarkInside, {0.9, 0.4, 0.15}).stroke(kInk, 2);
    // The grating ends at 254, above the ground at 272, and so looks drawn up. The crossbars stay
    // 2 inside the opening, which spans 123 to 181.
    for (const double x : {134, 146, 158, 170}) line(painter, {x, 213}, {x, 254}, kGranite, 2.5);
    for (const double y : {226, 242}) line(painter, {125, y}, {179, y}, kGranite, 2.5);
}

void paintAuctionHouse(Painter& painter, const Picture& picture) {
    shadow(painter, 100, 168, 196);
    block(painter, {26, 62, 142, 106}, kPlaster);
    for (const double x : {30, 74, 120, 164}) line(painter, {x, 66}, {x, 110}, kTimber, 4);
    for (const double x : {52, 142}) window(painter, x, 98, 15);
    roof(painter, {14, 24, 166, 42}, 26, kVerdigris);
    addRoundSign(painter, picture, 97, 52, 54, kTileRed);
    // The dark opening comes first, then the wares in it. The counter hides their lowest 2 units,
    // and the awning the opening's upper edge.
    block(painter, {36, 118, 122, 40}, kDarkInside);
    const Colour wares[] = {kRose, kBrass, kSlateBlue, kLeaves, kViolet, kTileRed};
    // A radius of 7 is half the width and rounds the ends fully, so round and square wares take
    // turns.
    for (int i = 0; i < 6; ++i) solid(painter.rounded({44 + i * 18.5, 136, 14, 16}, i % 2 ? 3 : 7), wares[i]);
    block(painter, {30, 150, 134, 20}, kTimber.lighter(0.2));
    awning(painter, {16, 104, 162, 20}, kTileRed);
    barrel(painter, 182, 172);
    block(painter, {4, 152, 22, 20}, kTimber.lighter(0.35));
}

void paintChapel(Painter& painter, const Picture& picture) {
    shadow(painter, 157, 196, 296);
    wall(painter, {52, 132, 210, 64}, kMarble);
    roof(painter, {42, 100, 230, 34}, 20, kRose);
    for (const double x : {56, 258}) {
        wall(painter, {x - 19, 112, 38, 88}, kPlaster);
        dome(painter, x, 112, 46, 42, kRose);
        block(painter, {x - 24, 108, 48, 7}, kBrass);
        window(painter, x, 156, 14);
        // Puts the bushes 24 outwards from the towers, at 32 and 282.
        bush(painter, x + (x < 150 ? -24 : 24), 208, 46, kRose.lighter(0.3));
    }
    for (const double x : {96, 218}) window(painter, x, 170, 15);
    // The middle tower is painted over the long roof and wall. The small brass dome further down
    // sits in the dark arch and must follow it.
    wall(painter, {125, 66, 64, 132}, kPlaster);
    spire(painter, 157, 66, 86, 56, kRose);
    arch(painter, 157, 104, 26, 28).fill(kDarkInside).stroke(kInk, 2);
    dome(painter, 157, 100, 17, 18, kBrass);
    addRoundSign(painter, picture, 157, 128, 42, kMarble);
    door(painter, 157, 198, 30, 42);
}

void paintCardHouse(Painter& painter, const Picture& picture) {
    cairo_t* pen = painter.pen();
    shadow(painter, 92, 208, 170);
    // The outer cards, turned by 0.95, come first, so the inner ones at 0.55 lie on top of them.
    for (const auto& [turn, colour] :
         {std::pair(-0.95, kTileRed), {0.95, kSlateBlue}, {-0.55, kBrass}, {0.55, kVerdigris}}) {
        // All cards turn about the same point, (90, 138). Without the save and restore each turn
        // would add to the one before.
        cairo_save(pen);
        cairo_translate(pen, 90, 138);
        cairo_rotate(pen, turn);
        solid(painter.rounded({-19, -90, 38, 58}, 5), kMarble);
        polygon(painter, {{0, -82}, {10, -68}, {0, -54}, {-10, -68}}).fill(colour);
        cairo_restore(pen);
    }
    wall(painter, {50, 104, 80, 106}, kViolet.lighter(0.6));
    spire(painter, 90, 104, 116, 94, kViolet);
    addSign(painter, picture, 90, 78, 32);
    for (const double x : {72, 108}) window(painter, x, 152, 15);
    door(painter, 90, 210, 28, 44);
    for (const double x : {34, 146})
        solid(polygon(painter, {{x - 8, 214}, {x - 11, 192}, {x, 176}, {x + 11, 192}, {x + 8, 214}}), {0.5, 0.88, 1});
}

// The keys are the captions that pictures use. A new house needs its function and an entry here.
const std::map<std::string, void (*)(Painter&, const Picture&)> kHouses = {
    {"arena", paintArena},          {"harbour", paintHarbour}, {"guild", paintGuild},
    {"honours", paintHonours},      {"smithy", paintSmithy},   {"fortress", paintFortress},
    {"auction", paintAuctionHouse}, {"chapel", paintChapel},   {"cards", paintCardHouse},
};

}  // namespace

void paintHouse(Painter& painter, const Picture& picture) {
    // A caption that is not in the table makes at() throw std::out_of_range.
    kHouses.at(picture.caption)(painter, picture);
    if (picture.state == Picture::State::normal) return;
    // ATOP colours only what is painted already, so the surroundings of the house stay transparent
    // although the whole picture is filled.
    cairo_set_operator(painter.pen(), CAIRO_OPERATOR_ATOP);
    const bool isPressed = picture.state == Picture::State::selected;
    painter.rounded(painter.whole(), 0).fill(isPressed ? Colour{1, 0.96, 0.7, 0.35} : Colour{0.4, 0.42, 0.46, 0.6});
    // The operator stays with the pen, so the usual one is put back for whoever draws next.
    cairo_set_operator(painter.pen(), CAIRO_OPERATOR_OVER);
}

}  // namespace game
