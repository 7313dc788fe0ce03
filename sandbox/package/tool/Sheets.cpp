/*
 * Reads each line of the lists into a Sheet and hands the workshop two files for it: the image
 * with all cells, and the file that says where they lie and how they follow each other. The
 * constructor first reads all parts into cells and animations, then arranges the cells. Cells and
 * spots share their indices, and steps name their cell by index, so several steps can show the
 * same one. Both files are made from equal copies of one Sheet, which keeps them in agreement.
 */
#include "sandbox/package/tool/Sheets.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numbers>

#include "sandbox/package/tool/Layout.h"
#include "tests/support/SheetFile.h"

namespace game {
namespace {

constexpr double kFullTurn = 2 * std::numbers::pi;

// How a picture moves while an animation runs from 0 to 1.
Pose still(double) {
    return {};
}
// Grows from 0.6 to full size, slower towards the end, while the opacity rises from 0.2 to 1 in
// little more than the first quarter.
Pose appear(double way) {
    return {.scale = 1 - 0.4 * std::pow(1 - way, 3), .opacity = std::min(1.0, way * 3 + 0.2)};
}
Pose burst(double way) {
    return {.scale = 0.3 + 0.7 * std::sqrt(way), .opacity = std::min(1.0, 2 * (1 - way) + 0.1)};
}
Pose fall(double way) {
    return {.up = -0.12 * way, .turn = -kFullTurn / 4 * way * way};
}
// The absolute value of the sine has two peaks, so one run makes two jumps, leaning to one side
// and then to the other.
Pose hop(double way) {
    return {.up = 0.07 * std::abs(std::sin(kFullTurn * way)), .turn = 0.06 * std::sin(kFullTurn * way)};
}
// Half a wave: the turn is largest in the middle of the run and then goes back.
Pose kick(double way) {
    return {.turn = -0.35 * std::sin(kFullTurn / 2 * way), .pivotY = 0.85};
}
Pose pulse(double way) {
    return {.scale = 0.92 + 0.08 * std::cos(kFullTurn * way)};
}
Pose spin(double way) {
    return {.turn = kFullTurn * way};
}
Pose sway(double way) {
    return {.turn = 0.04 * std::sin(kFullTurn * way), .pivotY = 0.85};
}

const std::map<std::string, Pose (*)(double)> kMotions = {
    {"appear", appear}, {"burst", burst}, {"fall", fall},   {"hop", hop},   {"kick", kick},
    {"pulse", pulse},   {"spin", spin},   {"still", still}, {"sway", sway},
};

// Where the picture lies about the point that the game draws it at.
struct Place {
    double right, down;  // the shift of its upper left corner, in sizes of the picture
};
// With "stands", a picture 100 high has its top at -100, so its lower edge is on the point.
const std::map<std::string, Place> kPlaces = {{"hangs", {0, 0}},
                                              {"hangs_centred", {-0.5, 0}},
                                              {"stands", {0, -1}},
                                              {"stands_centred", {-0.5, -1}},
                                              {"centred", {-0.5, -0.5}}};

struct Cell {
    Picture picture;
    Pose pose;
    Place place;
};

struct Step {
    size_t cell;
    int ticks;
    int up = 0;  // pixels
};

struct Sheet {
    std::vector<Cell> cells;
    std::vector<Spot> spots;  // of the cells
    Spot whole;
    std::vector<std::vector<Step>> animations;
    Place place{0, 0};  // of the next cells
    // Some players of animations leave out the last part of each frame: these sheets have one to spare.
    bool hasSpare = false;

    Sheet(const Recipe& recipe, const Symbols& symbols);
    std::string image() const;
    std::string animationFile() const;

  private:
    void read(const Recipe& recipe, const std::vector<std::string>& words, const Symbols& symbols);
    void animate(const Recipe& recipe, const Picture& picture, const std::string& motion);
    void addRising(const Picture& picture);
};

Sheet::Sheet(const Recipe& recipe, const Symbols& symbols) {
    read(recipe, recipe.words, symbols);
    for (const auto& words : recipe.parts) read(recipe, words, symbols);
    if (cells.size() > 127) recipe.fail("more than 127 cells");
    for (const auto& cell : cells) spots.push_back({cell.picture.width, cell.picture.height});
    // Needs the sizes of all cells, so it comes after the last part has been read.
    whole = arrange(spots);
}

// Takes the sheet's own words out; the others describe the picture.
void Sheet::read(const Recipe& recipe, const std::vector<std::string>& words, const Symbols& symbols) {
    Recipe plain{recipe.where, recipe.name, {}, {}};
    std::vector<std::string> motions;
    bool isGlyphs = false, rises = false;
    for (const auto& word : words) {
        // place and hasSpare belong to the sheet and outlast this call: a place also holds for
        // later parts until another is named, and "spare" in one part holds for all cells, earlier
        // ones included.
        if (const auto known = kPlaces.find(word); known != kPlaces.end()) {
            place = known->second;
        } else if (word == "spare") {
            hasSpare = true;
        } else if (word == "glyphs") {
            isGlyphs = true;
        } else if (word == "rising") {
            rises = true;
        } else if (kMotions.contains(word.substr(0, word.find('*')))) {
            motions.push_back(word);
        } else {
            plain.words.push_back(word);
        }
    }
    Picture picture(plain, symbols);
    if (isGlyphs) {
        // The size is that of a digit; other letters are as much wider or narrower as in the font, with the same edge.
        Painter ruler(1, 1);
        // With a height of 60 and a width of 40, edge is 10. If "0" advances by 30, widths is 1,
        // and a letter that advances by 15 becomes 10 + 15 = 25 wide. Both are taken before the
        // loop, which changes the width.
        const double edge = picture.height / 6.0, widths = (picture.width - edge) / ruler.advance("0", picture.height);
        // Runs over a copy, because the loop overwrites the caption with one letter at a time.
        for (const char glyph : std::string(picture.caption)) {
            picture.caption = glyph;
            picture.width =
                static_cast<int>(std::round(edge + widths * ruler.advance(picture.caption, picture.height)));
            rises ? addRising(picture) : animate(recipe, picture, "still");
        }
        // Each letter has become an animation of its own, and motion words play no part here.
        return;
    }
    if (motions.empty()) motions.emplace_back("still");
    for (const auto& motion : motions) animate(recipe, picture, motion);
}

void Sheet::animate(const Recipe& recipe, const Picture& picture, const std::string& motion) {
    int steps = 1, ticks = 1;
    // "sway*8*2" gives 8 steps of 2 ticks. A number that is left out stays 1.
    std::sscanf(motion.c_str(), "%*[^*]*%d*%d", &steps, &ticks);
    if (steps < 1 || steps > 127 || ticks < 1 || ticks > 255) recipe.fail("cannot move so: " + motion);
    const auto pose = kMotions.at(motion.substr(0, motion.find('*')));
    animations.emplace_back();
    for (int i = 0; i < steps; ++i) {
        // A still picture shares one cell among all its steps. The way is i / steps and never
        // reaches 1, so a spin of 8 steps ends at 7/8 of a turn and runs on into the first step
        // without showing it twice.
        if (pose != still || i == 0) cells.push_back({picture, pose(static_cast<double>(i) / steps), place});
        animations.back().push_back({cells.size() - 1, ticks});
    }
}

// The picture jumps up, slows down and fades.
void Sheet::addRising(const Picture& picture) {
    constexpr int kSteps = 14, kFadingSteps = 3;
    animations.emplace_back();
    for (int i = 0; i < kSteps; ++i) {
        // The opacity is 1 up to step 10, then 0.75, 0.5 and 0.25. The steps at full opacity share
        // a cell, so 14 steps take only four.
        const double opacity = std::min(1.0, (kSteps - i) / (kFadingSteps + 1.0));
        if (i == 0 || opacity < 1) cells.push_back({picture, {.opacity = opacity}, place});
        const double way = static_cast<double>(i) / kSteps;
        // Step 0 is 30 pixels up, step 7 already 82 and the last one 89.
        animations.back().push_back({cells.size() - 1, 1, static_cast<int>(30 + 60 * (1 - std::pow(1 - way, 3)))});
    }
}

std::string Sheet::image() const {
    Painter sheet(whole.width, whole.height);
    for (size_t i = 0; i < cells.size(); ++i) {
        // The pose is applied on a surface of the cell's own size, so whatever turns or moves out
        // of it is cut off and can't run into a neighbour on the sheet.
        Painter picture(spots[i].width, spots[i].height), posed(spots[i].width, spots[i].height);
        paint(picture, cells[i].picture);
        posed.paste(picture, cells[i].pose);
        sheet.paste(posed, spots[i].x, spots[i].y);
    }
    return sheet.png();
}

std::string Sheet::animationFile() const {
    SheetFile file;
    for (size_t i = 0; i < cells.size(); ++i) {
        const Spot& spot = spots[i];
        const Place& place = cells[i].place;
        // Cut towards 0: for a centred picture 45 wide, left is -22.
        const int left = static_cast<int>(place.right * spot.width), top = static_cast<int>(place.down * spot.height);
        file.addPicture({spot.x, spot.y, spot.width, spot.height}, left, top, hasSpare);
    }
    for (const auto& animation : animations) {
        // Holds the number of steps and the index of the first, so it must be added before the
        // steps are. Animations of 3 and 5 steps give 3 from 0 and 5 from 3.
        file.animations.push_back({static_cast<int>(animation.size()), static_cast<int>(file.steps.size())});
        for (const auto& step : animation) file.steps.push_back({static_cast<int>(step.cell), step.ticks, 0, -step.up});
    }
    return file.bytes();
}

}  // namespace

void addSheets(Workshop& workshop, const std::string& folder, const Symbols& symbols) {
    for (const auto& list : listsBelow(folder, ".txt")) {
        for (const auto& recipe : readRecipes(folder + list + ".txt")) {
            const Sheet sheet(recipe, symbols);
            std::string text = recipe.text();
            // Adds the symbols' texts, so that the text differs when a symbol in the picture does,
            // even if the recipe stays the same.
            for (const auto& cell : sheet.cells) text += symbolTexts(cell.picture);
            const std::string file = kGameFolder + list + "/" + recipe.name;
            // Each function keeps its own copy of the sheet, since this one ends with the pass of
            // the loop.
            workshop.add(file + ".png", recipe, text, [sheet] { return sheet.image(); });
            workshop.add(file + ".bsprite", recipe, text, [sheet] { return sheet.animationFile(); });
        }
    }
}

}  // namespace game
