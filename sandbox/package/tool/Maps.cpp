/*
 * Makes the files of battle maps and bomb craters from recipe lines. A map line becomes a Ground,
 * a formula for the surface's height, and the picture, the table of pieces and the mask of solid
 * points are all worked out from it, so they agree with each other. Heights count from the lower
 * edge, whereas painting counts rows from the upper one, hence the many subtractions from the
 * ground's height. The landscape behind has a fixed size and a table that is the same for all
 * maps. The workshop receives functions that yield the contents, each with its own copy of what it
 * needs.
 */
#include "sandbox/package/tool/Maps.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <numbers>
#include <random>

#include "sandbox/package/tool/Bytes.h"
#include "sandbox/package/tool/painting/Scenes.h"

namespace game {
namespace {

constexpr int kPiece = 100;  // the side of the ground's pieces: a hole changes only those that it touches
// Ten columns and ten rows cut the landscape into pieces of 128 by 84, without a remainder.
constexpr int kFarWidth = 1280, kFarHeight = 840, kFarColumns = 10;

struct Ground {
    int width = 0, height = 0, level = 0, hills = 0;

    // The count of solid points in a column, from the lower edge up.
    int top(int x) const {
        // The doubled angle gives two hills across the width, with both ends at the plain level.
        // With width 1000, level 200 and hills 100, the top is 200 at x 0, 300 at 250 and 200
        // again at 500.
        const double way = 2 * std::numbers::pi * x / width;
        return level + static_cast<int>(hills * (0.5 - 0.5 * std::cos(2 * way)));
    }
    bool isSolid(int x, int y) const { return y < top(x); }
};

Ground readGround(const Recipe& recipe) {
    Ground ground;
    // The count of words is tested first, since the other two tests read words by their index.
    if (recipe.words.size() != 4 || std::sscanf(recipe.words[0].c_str(), "%dx%d", &ground.width, &ground.height) != 2 ||
        !findColour(recipe.words[1])) {
        recipe.fail("WIDTHxHEIGHT, a colour, the ground's height and that of its hills must follow");
    }
    ground.level = std::stoi(recipe.words[2]);
    ground.hills = std::stoi(recipe.words[3]);
    // The pieces are counted by whole division, so a remainder would leave a strip of the ground
    // in no piece.
    if (ground.width % kPiece != 0 || ground.height % kPiece != 0) recipe.fail("the size must be in hundreds");
    return ground;
}

// Sets the outline to all that lies more than `depth(x)` below the surface.
template <class Depth>
Painter& below(Painter& painter, const Ground& ground, Depth depth) {
    // The path runs ten points past both sides and the lower edge, so a stroke along it shows only
    // at the surface. Returning the painter lets the caller fill or stroke at once.
    cairo_t* pen = painter.pen();
    cairo_new_path(pen);
    cairo_move_to(pen, -10, ground.height + 10);
    for (int x = -10; x <= ground.width + 10; x += 2) cairo_line_to(pen, x, ground.height - ground.top(x) + depth(x));
    cairo_line_to(pen, ground.width + 10, ground.height + 10);
    cairo_close_path(pen);
    return painter;
}

// A turf with hanging tufts, on layers of earth that get darker.
void paintLayers(Painter& painter, const Ground& ground) {
    const Colour grass{0.47, 0.76, 0.24}, earth{0.76, 0.53, 0.31};
    const auto tufts = [](int x) { return 20 + 9 * std::abs(std::sin(x * 0.11)) + 4 * std::sin(x * 0.031); };
    // Goes from the surface down: each fill covers all that lies deeper, and only a strip of the
    // one before stays visible, so the order must not change. This first fill also covers the sky,
    // which groundPicture clears later.
    painter.rounded(painter.whole(), 0).fill(grass.darker(0.55));
    below(painter, ground, [](int) { return 2.5; }).fill(grass.lighter(0.4));
    below(painter, ground, [](int x) { return 8 + 2 * std::sin(x * 0.2); }).fill(grass);
    below(painter, ground, [&](int x) { return tufts(x) - 5; }).fill(grass.darker(0.2));
    below(painter, ground, tufts).fill(earth.darker(0.4)).stroke(grass.darker(0.55), 2);
    // The same tufts, moved by three points and eight deeper, leave a dark strip under the turf
    // like a shadow.
    below(painter, ground, [&](int x) { return tufts(x + 3) + 8; }).fill(earth);
    for (int layer = 1; layer <= 6; ++layer) {
        const auto wave = [layer](int x) {
            // The layers begin about 83 points below the surface for the first and 373 for the
            // sixth, give or take 16.
            return 25 + 58 * layer + 12 * std::sin(x * 0.009 + 2 * layer) + 4 * std::sin(x * 0.037 + layer);
        };
        below(painter, ground, wave).fill(earth.darker(0.1 * layer)).stroke(earth.darker(0.1 * layer + 0.12), 2);
    }
}

// Stones in the earth, and flowers in the turf: whatever stood above the ground would outlast its crater.
void paintFinds(Painter& painter, const Ground& ground) {
    // The fixed seed makes repeated runs place the same stones and flowers. Another draw added in
    // between would move all that follow.
    std::mt19937 chance(7);
    const auto between = [&](double from, double to) { return std::uniform_real_distribution<>(from, to)(chance); };
    for (int x = 0; x < ground.width; x += 9) {
        // The stone's middle lies between 48 points under the surface and the lower edge, so the
        // ground's top must not be lower than 48.
        const double depth = between(48, ground.top(x)), y = ground.height - ground.top(x) + depth;
        // Stones stand 9 apart and 63 is seven steps, so each seventh stone is a large one.
        const double size = x % 63 == 0 ? between(16, 30) : between(4, 9);
        const Colour stone = Colour{0.8, 0.71, 0.6}.darker(depth / 700);
        painter.oval({x + 2.0, y + 3, size * 1.25, size}).fill(kInk.faded(0.25));
        painter.oval({x + 0.0, y, size * 1.25, size})
            .shade(stone.lighter(0.25), stone.darker(0.25))
            .stroke(kInk.faded(0.5), size / 14);
    }
    const Colour petals[] = {{1, 1, 1}, {1, 0.62, 0.72}, {1, 0.9, 0.4}};
    // The step is drawn anew for each flower. The flower's middle lies 10 to 15 points under the
    // surface, within the turf.
    for (int x = 20; x < ground.width; x += static_cast<int>(between(25, 110))) {
        const double y = ground.height - ground.top(x) + between(10, 15);
        for (int petal = 0; petal < 5; ++petal) {
            const double turn = petal * 2 * std::numbers::pi / 5;
            painter.oval({x + 2.6 * std::sin(turn) - 2, y - 3.2 * std::cos(turn) - 2.4, 4, 4.8}).fill(petals[x % 3]);
        }
        painter.oval({x - 1.5, y - 1.8, 3, 3.6}).fill({0.95, 0.6, 0.1});
    }
}

// Clear where the ground is not solid, without half-clear edges: the game also asks the picture what can be dug.
std::string groundPicture(const Ground& ground) {
    Painter painter(ground.width, ground.height);
    paintLayers(painter, ground);
    paintFinds(painter, ground);
    cairo_surface_t* surface = cairo_get_target(painter.pen());
    // Cairo wants a flush before its pixels are touched directly and mark_dirty afterwards, or it
    // may work with outdated contents.
    cairo_surface_flush(surface);
    unsigned char* pixels = cairo_image_surface_get_data(surface);
    const int stride = cairo_image_surface_get_stride(surface);
    for (int x = 0; x < ground.width; ++x) {
        // With height 600 and top 200, rows 399 up to 0 are cleared and row 400 is the first of
        // the ground. Rows are found by the stride, which can be longer than the width times four
        // bytes.
        for (int y = ground.height - ground.top(x) - 1; y >= 0; --y) std::fill_n(pixels + y * stride + x * 4, 4, 0);
    }
    cairo_surface_mark_dirty(surface);
    return painter.png();
}

// Which points are solid: runs of equal points, row by row from the lower edge.
std::string collisionMask(const Ground& ground) {
    std::string bytes = int32Bytes(ground.width) + int32Bytes(ground.height);
    int count = 0;
    bool last = ground.isSolid(0, 0);
    // A run is its length in four bytes and one byte for solid or clear: five solid points give 05
    // 00 00 00 01.
    const auto endRun = [&] { bytes += int32Bytes(count) + (last ? '\1' : '\0'); };
    for (int y = 0; y < ground.height; ++y) {
        for (int x = 0; x < ground.width; ++x) {
            // Runs go on across the ends of rows, as count is reset only when the kind changes.
            // The loop writes a run when the next begins, so the last one needs the call after it.
            if (ground.isSolid(x, y) != last) {
                endRun();
                last = !last;
                count = 0;
            }
            ++count;
        }
    }
    endRun();
    return bytes;
}

std::string pieceTable(int width, int height, int pieceWidth, int pieceHeight,
                       const std::vector<std::pair<int, int>>& pieces) {
    // The order and widths of these fields are the file's format. Column and row take one byte
    // each, so they must stay below 256: column 3, row 2 becomes 02 03 02 03.
    std::string bytes = int16Bytes(width) + int16Bytes(1) + int16Bytes(height) + int16Bytes(0) +
                        int32Bytes(pieceWidth) + int32Bytes(pieceHeight) + int32Bytes(static_cast<int>(pieces.size()));
    // Each piece lies in the map where it lies in the picture.
    for (const auto& [column, row] : pieces) bytes += int32Bytes(column << 24 | row << 16 | column << 8 | row);
    return bytes;
}

std::string groundPieces(const Ground& ground) {
    std::vector<std::pair<int, int>> pieces;
    for (int row = 0; row < ground.height / kPiece; ++row) {
        for (int column = 0; column < ground.width / kPiece; ++column) {
            int top = 0;
            for (int x = column * kPiece; x < (column + 1) * kPiece; ++x) top = std::max(top, ground.top(x));
            // A piece counts as soon as one column of ground reaches into it: a highest top of 250
            // gives rows 0, 1 and 2, but not 3. Pieces of pure sky are left out.
            if (top > row * kPiece) pieces.emplace_back(column, row);
        }
    }
    return pieceTable(ground.width, ground.height, kPiece, kPiece, pieces);
}

std::string farPieces() {
    std::vector<std::pair<int, int>> pieces;
    for (int i = 0; i < kFarColumns * kFarColumns; ++i) pieces.emplace_back(i % kFarColumns, i / kFarColumns);
    return pieceTable(kFarWidth, kFarHeight, kFarWidth / kFarColumns, kFarHeight / kFarColumns, pieces);
}

// A bitmap, rows from below: magenta digs the ground away, the dark rim is painted on it, the rest leaves it alone.
std::string crater(int size) {
    const int pixelBytes = size * size * 4;
    // The headers take 14 and 40 bytes, which makes 54 the start of the pixels. Four bytes for
    // each pixel spare the rows any padding, so size 10 gives 400 bytes of pixels and a file of
    // 454.
    std::string bytes = "BM" + int32Bytes(54 + pixelBytes) + int32Bytes(0) + int32Bytes(54) + int32Bytes(40) +
                        int32Bytes(size) + int32Bytes(size) + int16Bytes(1) + int16Bytes(32) + int32Bytes(0) +
                        int32Bytes(pixelBytes) + std::string(16, '\0');
    const double middle = (size - 1) / 2.0;
    for (int i = 0; i < size * size; ++i) {
        const double away = std::hypot(i % size - middle, i / size - middle);
        // The limits are tested from the middle outwards. At size 100 the hole reaches to 44
        // points, the dark rim to 47 and the lighter one to 50; the corners stay 0.
        const uint32_t colour = away < size * 0.44   ? 0xffff00ff
                                : away < size * 0.47 ? 0xff33200f
                                : away < size * 0.5  ? 0xff5e3b22
                                                     : 0;
        bytes += int32Bytes(static_cast<int>(colour));
    }
    return bytes;
}

}  // namespace

void addMaps(Workshop& workshop, const std::string& list) {
    const std::string folder = kGameFolder + "map/fightMap/PVP_Map/fightMap";
    for (const auto& recipe : readRecipes(list)) {
        const Ground ground = readGround(recipe);
        const std::string front = folder + "front_" + recipe.name, far = folder + "bg_" + recipe.name,
                          text = recipe.text();
        workshop.add(front + ".png", recipe, text, [ground] { return groundPicture(ground); });
        workshop.add(front + ".png.bin", recipe, text, [ground] { return groundPieces(ground); });
        workshop.add(front + ".png.phy.bin", recipe, text, [ground] { return collisionMask(ground); });

        const std::string size = std::to_string(kFarWidth) + "x" + std::to_string(kFarHeight);
        // Builds a scene recipe by hand from the map's colour and the fixed size, and keeps the
        // map's place in the list.
        const Picture landscape({recipe.where, recipe.name, {size, "scene", recipe.words[1]}, {}}, {});
        workshop.add(far + ".jpg", recipe, text, [landscape] {
            Painter painter(kFarWidth, kFarHeight);
            paint(painter, landscape);
            return painter.jpeg();
        });
        workshop.add(far + ".png.bin", recipe, text, farPieces);
    }
}

void addCraters(Workshop& workshop, const std::string& list) {
    for (const auto& recipe : readRecipes(list)) {
        const int size = recipe.words.empty() ? 0 : std::atoi(recipe.words[0].c_str());
        if (size < 1) recipe.fail("a size must follow");
        workshop.add(kGameFolder + "BombData/" + recipe.name + ".bmp", recipe, recipe.text(),
                     [size] { return crater(size); });
    }
}

}  // namespace game
