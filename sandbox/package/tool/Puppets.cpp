/*
 * Turns puppet recipes into sprite sheets with their animation files, and into standing figures
 * that other pictures can use. A recipe is read into layers, each a symbol tied to a bone, and may
 * take over the layers of puppets read before it. For each rig of the recipe's word, a sheet
 * collects the distinct stances, gives each a cell and paints the layers there as the bones place
 * them. The text gathered along the way goes to the workshop with each file, so it has to include
 * whatever a puppet borrows.
 */
#include "sandbox/package/tool/Puppets.h"

#include <algorithm>
#include <optional>
#include <set>

#include "sandbox/package/tool/Layout.h"
#include "sandbox/package/tool/Rigs.h"
#include "tests/support/SheetFile.h"

namespace game {
namespace {

struct PuppetLayer {
    Bone bone = nullptr;
    std::set<std::string> words;
    Symbol symbol;
    std::optional<Box> stamp;  // where one of the common symbols stands
    Colour tint;
    // Empty means that the layer belongs to all animations.
    std::optional<size_t> animation;
};

struct Puppet {
    std::vector<PuppetLayer> layers;
    std::string text;  // all that decides its look
};
using Puppets = std::map<std::string, Puppet>;

const std::set<std::string> kLayerWords = {"pair", "many", "aside", "flat", "faint", "line", "cut", "missile"};

// The word "tint" yields a default colour that stands in until a puppet using the layer names its
// own.
Colour colourOf(const Recipe& recipe, const std::string& word) {
    if (!findColour(word) && word != "tint") recipe.fail("no such colour: " + word);
    return word == "tint" ? Colour{} : *findColour(word);
}

PuppetLayer readLayer(const Recipe& recipe, std::span<const std::string> words, const Symbols& symbols) {
    PuppetLayer layer{.bone = findBone(words[0])};
    if (!layer.bone) recipe.fail("no such bone: " + words[0]);
    // Takes marking words off the front until another word comes, so they must stand between the
    // bone and the symbol.
    for (words = words.subspan(1); !words.empty() && kLayerWords.contains(words[0]); words = words.subspan(1)) {
        layer.words.insert(words[0]);
    }
    // Exactly five words with a known symbol in second place mean colour, symbol, middle x, middle
    // y and size. Anything else is read as a symbol drawn in the recipe itself.
    if (words.size() != 5 || !symbols.contains(words[1])) {
        layer.symbol = readSymbol(recipe, words);
        return layer;
    }
    const double size = std::stod(words[4]);
    layer.tint = colourOf(recipe, words[0]);
    layer.symbol = symbols.at(words[1]);
    // The recipe names the middle, the box its corner: a middle of 50 with size 20 starts at 40.
    layer.stamp = {std::stod(words[2]) - size / 2, std::stod(words[3]) - size / 2, size, size};
    return layer;
}

Puppet readPuppet(const Recipe& recipe, const Puppets& earlier, const Symbols& symbols) {
    Puppet puppet{.text = recipe.text()};
    std::optional<size_t> animation;
    for (const auto& words : recipe.parts) {
        if (words.size() < 2) recipe.fail("an empty layer");
        const size_t first = puppet.layers.size();
        if (words[0] == "animation") {
            animation = std::stoul(words[1]);
        } else if (words[0] == "use") {
            if (!earlier.contains(words[1])) recipe.fail("not listed before: " + words[1]);
            const Puppet& used = earlier.at(words[1]);
            // Takes in the borrowed puppet's text, so that a change there also changes this
            // puppet's text.
            puppet.text += used.text;
            for (PuppetLayer layer : used.layers) {
                // Stamped layers keep the colour they were given; only the others take the new
                // one.
                if (words.size() > 2 && !layer.stamp) layer.tint = colourOf(recipe, words[2]);
                puppet.layers.push_back(std::move(layer));
            }
        } else {
            const auto& layer = puppet.layers.emplace_back(readLayer(recipe, words, symbols));
            if (layer.stamp) puppet.text += layer.symbol.text;
        }
        // Covers the layers this part added, borrowed ones included, and replaces whatever
        // animation those had before.
        for (size_t i = first; i < puppet.layers.size(); ++i) puppet.layers[i].animation = animation;
    }
    return puppet;
}

void paintShapes(Painter& painter, const PuppetLayer& layer, double inkWidth) {
    const auto is = [&](const char* word) { return layer.words.contains(word); };
    // From here on, painting erases what lies below. The caller's cairo_save and cairo_restore end
    // this, so the next layer paints normally.
    if (is("cut")) cairo_set_operator(painter.pen(), CAIRO_OPERATOR_CLEAR);
    const bool isPlain = is("flat") || is("faint");
    // All edges are drawn before any filling. The fillings then cover the edges inside, and
    // overlapping shapes look like one body with one outline.
    for (const auto& shape : layer.symbol.shapes) {
        painter.trace(shape);
        if (!isPlain && !is("line")) painter.stroke(kInk, is("cut") ? inkWidth - 1.5 : inkWidth);
    }
    for (const auto& shape : layer.symbol.shapes) {
        const Colour colour = (shape.colour == "tint" ? layer.tint : *findColour(shape.colour));
        const Colour seen = is("faint") ? colour.faded(0.45) : colour;
        painter.trace(shape);
        if (is("line")) {
            painter.stroke(seen, inkWidth / 2);
        } else if (isPlain) {
            painter.fill(seen);
        } else {
            painter.shade(colour.lighter(0.25), colour);
        }
    }
}

void paintLayer(Painter& painter, const PuppetLayer& layer, const Stance& stance, double inkWidth) {
    // Layers marked "missile" appear in missile stances only, and all others only outside them.
    if (layer.words.contains("missile") != stance.isMissile) return;
    cairo_t* pen = painter.pen();
    const bool isPair = layer.words.contains("pair");
    const int copies = isPair ? 2 : layer.words.contains("many") ? 8 : 1;
    for (int copy = 0; copy < copies; ++copy) {
        cairo_save(pen);
        Stance seen = stance;
        if (layer.words.contains("aside")) cairo_translate(pen, 3, 0);
        if (isPair && copy == 1) {
            // Together the two calls turn x into kFieldWidth - x, a mirror image. The shift for
            // "aside" comes before them, so it moves both halves the same way.
            cairo_translate(pen, kFieldWidth, 0);
            cairo_scale(pen, -1, 1);
            seen.tilt = -stance.tilt;  // both halves of the head go the same way
        }
        // The bone places the pen and may refuse the copy by returning false. Its last argument
        // tells the copies apart: 0 and 0.5 for a pair, steps of 0.125 for eight.
        if (layer.bone(pen, seen, static_cast<double>(copy) / copies)) {
            layer.stamp ? painter.draw(layer.symbol, *layer.stamp, layer.tint) : paintShapes(painter, layer, inkWidth);
        }
        cairo_restore(pen);
    }
}

void paintStanding(Painter& painter, const Puppet& puppet) {
    constexpr double kInkWidth = 3.6;
    const double scale = painter.whole().h / kFieldHeight;
    cairo_set_line_cap(painter.pen(), CAIRO_LINE_CAP_ROUND);
    cairo_scale(painter.pen(), scale, scale);
    painter.oval({kFieldMiddle - 44, 163, 88, 16}).fill({0, 0, 0, 0.25});
    for (const auto& layer : puppet.layers) {
        // Shows the layers without an animation and those of animation 0.
        if (layer.animation.value_or(0) == 0) paintLayer(painter, layer, {}, kInkWidth);
    }
}

// The sheet of a puppet. Each stance has one cell, however many steps show it.
class PuppetSheet {
  public:
    PuppetSheet(const Puppet& puppet, const Rig& rig);

    std::string image() const;
    std::string animationFile() const { return mFile.bytes(); }

  private:
    struct Cell {
        Stance stance;
        // Stays 0 when no layer is bound to an animation, so that equal stances share a cell
        // across animations.
        size_t animation;  // the cell has this animation's own layers

        bool operator==(const Cell&) const = default;
    };

    std::vector<PuppetLayer> mLayers;
    // Only a pointer, so the rig must outlive the sheet and its copies.
    const Rig* mRig;
    std::vector<Cell> mCells;
    std::vector<Spot> mSpots;
    Spot mWhole;
    SheetFile mFile;
};

PuppetSheet::PuppetSheet(const Puppet& puppet, const Rig& rig) : mLayers(puppet.layers), mRig(&rig) {
    const bool differs = std::ranges::any_of(mLayers, [](const auto& layer) { return layer.animation.has_value(); });
    for (size_t animation = 0; animation < rig.animations.size(); ++animation) {
        const auto& stances = rig.animations[animation];
        // Holds the count of steps and the index of the first, so it must be added before the
        // steps are. Animations of 3 and 2 stances give 3, 0 and 2, 3.
        mFile.animations.push_back({static_cast<int>(stances.size()), static_cast<int>(mFile.steps.size())});
        for (const Stance& stance : stances) {
            const Cell cell{stance, differs ? animation : 0};
            // A stance not found yields the size of mCells, which is just the index it gets when
            // added. Stances A, B, A make two cells and the steps 0, 1, 0.
            const auto number = std::ranges::find(mCells, cell) - mCells.begin();
            if (number == std::ssize(mCells)) mCells.push_back(cell);
            mFile.steps.push_back({static_cast<int>(number)});
        }
    }
    mSpots.assign(mCells.size(), {rig.width, rig.height});
    mWhole = arrange(mSpots);
    // Pictures are added in the order of the cells, because the steps name them by the cell's
    // index.
    for (const Spot& spot : mSpots) {
        mFile.addPicture({spot.x, spot.y, spot.width, spot.height}, rig.left, rig.top, rig.hasSpare);
    }
}

std::string PuppetSheet::image() const {
    Painter sheet(mWhole.width, mWhole.height);
    for (size_t i = 0; i < mCells.size(); ++i) {
        // A picture of its own for each cell keeps erasing layers and overhanging parts away from
        // the neighbours.
        Painter painter(mRig->width, mRig->height);
        cairo_set_line_cap(painter.pen(), CAIRO_LINE_CAP_ROUND);
        // Puts the lower edge of the scaled field on that of the cell; what is too high falls off
        // at the top.
        cairo_translate(painter.pen(), 0, mRig->height - kFieldHeight * mRig->scale);
        cairo_scale(painter.pen(), mRig->scale, mRig->scale);
        if (mRig->looksLeft) {
            cairo_translate(painter.pen(), kFieldWidth, 0);
            cairo_scale(painter.pen(), -1, 1);
        }
        const auto& [stance, animation] = mCells[i];
        poseWhole(painter.pen(), stance);
        for (const auto& layer : mLayers) {
            if (layer.animation.value_or(animation) == animation) paintLayer(painter, layer, stance, mRig->inkWidth);
        }
        sheet.paste(painter, mSpots[i].x, mSpots[i].y);
    }
    return sheet.png();
}

}  // namespace

Symbols addPuppets(Workshop& workshop, const std::string& folder, const Symbols& symbols) {
    Puppets puppets;
    for (const auto& list : listsBelow(folder, ".txt")) {
        for (const auto& recipe : readRecipes(folder + list + ".txt")) {
            // The right side is finished before the entry is made, so a puppet can use only those
            // read earlier. References into the map stay valid as it grows.
            const Puppet& puppet = puppets[recipe.name] = readPuppet(recipe, puppets, symbols);
            // Without a rig a puppet gets no files, but others can use it and it still becomes a
            // figure.
            if (recipe.words.empty()) continue;
            if (!rigs().contains(recipe.words[0])) recipe.fail("no such rig: " + recipe.words[0]);
            // Looks at all rigs, since several may share the word, and each of them gives its own
            // two files.
            for (const auto& [word, rig] : rigs()) {
                if (word != recipe.words[0]) continue;
                std::string file = kGameFolder + rig.folder + recipe.name;
                // The mark goes before the last underscore: "a_1" with the mark "x" becomes
                // "ax_1". A path without an underscore would make insert throw.
                if (!rig.mark.empty()) file.insert(file.rfind('_'), rig.mark);
                const PuppetSheet sheet(puppet, rig);
                workshop.add(file + ".png", recipe, puppet.text, [sheet] { return sheet.image(); });
                workshop.add(file + ".bsprite", recipe, puppet.text, [sheet] { return sheet.animationFile(); });
            }
        }
    }
    Symbols figures;
    for (const auto& [name, puppet] : puppets) {
        // The binding copies the puppet, so the figures remain usable after the local map is gone.
        figures[name] = {.text = puppet.text, .paintPuppet = std::bind(paintStanding, std::placeholders::_1, puppet)};
    }
    return figures;
}

}  // namespace game
