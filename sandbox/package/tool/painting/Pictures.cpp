#include "sandbox/package/tool/painting/Pictures.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <map>
#include <numbers>
#include <stdexcept>

#include "sandbox/package/tool/Layout.h"
#include "sandbox/package/tool/painting/Items.h"
#include "sandbox/package/tool/painting/Landscapes.h"
#include "sandbox/package/tool/painting/Nave.h"
#include "sandbox/package/tool/painting/Scenes.h"
#include "sandbox/package/tool/painting/Town.h"

namespace game {
namespace {

using State = Picture::State;

constexpr Colour kWindowTop{0.36, 0.2, 0.15}, kWindowBottom{0.25, 0.13, 0.11};
constexpr Colour kWhite{1, 1, 1}, kBlack{0.04, 0.02, 0.04};

Colour gold() {
    return *findColour("gold");
}

// Colours of a thing in its state.
Colour inState(Colour colour, State state) {
    if (state == State::selected) return colour.lighter(0.25);
    if (state == State::disabled) return colour.mixed({0.55, 0.53, 0.52}, 0.85);
    return colour;
}

void addGloss(Painter& painter, Box face, double radius) {
    painter.rounded({face.x + 3, face.y + 2, face.w - 6, face.h * 0.42}, radius)
        .shade(kWhite.faded(0.38), kWhite.faded(0.05));
}

// Symbol and caption beside one another; either may lack.
void addLabel(Painter& painter, const Picture& picture, Box box, double size, Colour colour) {
    if (picture.state == State::disabled) colour = colour.mixed({0.8, 0.8, 0.8}, 0.6);
    if (picture.symbol) {
        const bool above = !picture.caption.empty() && box.h > box.w * 0.7;
        const Box place = picture.caption.empty() ? box
                          : above                 ? Box{box.x, box.y, box.w, box.h * 0.68}
                                                  : Box{box.x, box.y, box.h, box.h};
        painter.draw(*picture.symbol, place,
                     picture.kind == "icon" ? inState(picture.colourOr("gold"), picture.state) : colour);
        if (above) {
            box = box.inset(0, box.h * 0.68, 0, 0);
        } else {
            box = box.inset(box.h + 4, 0, 0, 0);
        }
    }
    if (!picture.caption.empty()) painter.write(picture.caption, box, size, colour);
}

void paintButton(Painter& painter, const Picture& picture) {
    const Colour colour = inState(picture.colourOr("orange"), picture.state);
    // Windows put their large buttons right upon the lower frame: these keep some room below them. A blank
    // one doesn't, since the game writes in its middle.
    const bool keepsRoom = picture.height >= 56 && !picture.caption.empty();
    const Box box = painter.whole().inset(1.5, 1.5, 1.5, keepsRoom ? 6 : 1.5);
    const double radius = std::min(box.h * 0.32, 18.0), lip = std::clamp(box.h * 0.1, 2.0, 6.0);
    const double down = picture.state == State::selected ? lip * 0.7 : 0;
    painter.rounded(box, radius).fill(colour.darker(0.45)).stroke(kInk, 3);
    const Box face = box.inset(1.5, 1.5 + down, 1.5, 1.5 + lip - down);
    painter.rounded(face, radius - 1).shade(colour.lighter(0.18), colour.darker(0.14));
    addGloss(painter, face, radius - 3);
    const double margin = face.h < 30 ? 0 : face.h * 0.12;
    addLabel(painter, picture, face.inset(radius * 0.5, margin, radius * 0.5, margin), std::max(face.h * 0.6, 19.0),
             kWhite);
}

void paintRound(Painter& painter, const Picture& picture) {
    const Colour colour = inState(picture.colourOr("red"), picture.state);
    const Box box = painter.whole().inset(2);
    painter.oval(box).shade(gold().lighter(0.4), gold().darker(0.4)).stroke(kInk, 2.5);
    const Box face = box.inset(std::max(3.0, box.w * 0.07));
    painter.oval(face).shade(colour.lighter(0.25), colour.darker(0.25)).stroke(kInk.faded(0.6), 1.5);
    painter.oval(face.inset(face.w * 0.14, 1.5, face.w * 0.14, face.h * 0.5))
        .shade(kWhite.faded(0.45), kWhite.faded(0.05));
    addLabel(painter, picture, face.inset(face.w * 0.2), face.h * 0.5, kWhite);
}

// A tab of a book of pages: the chosen one is bright.
void paintTab(Painter& painter, const Picture& picture) {
    const bool chosen = picture.state == State::selected;
    const Colour colour = chosen ? picture.colourOr("gold") : inState(*findColour("wood"), picture.state).darker(0.2);
    const Box box = painter.whole().inset(1.5);
    painter.rounded(box, 12).shade(colour.lighter(chosen ? 0.4 : 0.1), colour.darker(0.15)).stroke(kInk, 3);
    painter.rounded(box.inset(3), 9).stroke(kWhite.faded(chosen ? 0.6 : 0.15), 1.5);
    addLabel(painter, picture, box.inset(8, 5, 8, 5), box.h * 0.55, chosen ? kWhite : *findColour("cream"));
}

// A window with a band for the title: in the upper third, so that it keeps its height when the window is stretched.
void paintFrame(Painter& painter, const Picture& picture) {
    const Box box = painter.whole().inset(1.5);
    const Colour rim = picture.colourOr("gold");
    painter.rounded(box, 20).shade(rim.lighter(0.35), rim.darker(0.35)).stroke(kInk, 3);
    const Box inside = box.inset(5.5);
    painter.rounded(inside, 15).shade(kWindowTop, kWindowBottom).stroke(kInk, 2);
    cairo_save(painter.pen());
    cairo_clip(painter.pen());
    const double band = std::min(painter.whole().h / 3, 60.0);
    painter.rounded({inside.x, inside.y, inside.w, band - inside.y}, 0).shade({0.68, 0.29, 0.2}, {0.49, 0.19, 0.15});
    painter.rounded({inside.x, band - 3, inside.w, 2}, 0).fill(rim.faded(0.8));
    cairo_restore(painter.pen());
    if (picture.caption.empty()) return;
    painter.write(picture.caption, {box.x + 20, inside.y, box.w - 40, band - 10}, 30, rim);
}

// A sunk field on a window, to write on in light colours.
void paintPanel(Painter& painter, const Picture& picture) {
    const Colour colour = inState(picture.colourOr("dark"), picture.state);
    const Box box = painter.whole().inset(1);
    const double radius = std::min(box.h * 0.24, 14.0);
    // Dark enough for the red, purple and blue of warnings and item names.
    const Colour ground = colour.mixed(kBlack, 0.4).faded(0.88);
    painter.rounded(box, radius).shade(ground.mixed(kBlack, 0.3), ground);
    painter.stroke(colour.mixed(gold(), picture.state == State::selected ? 0.9 : 0.35), 2);
    addLabel(painter, picture, box.inset(8), 24, *findColour("cream"));
}

// A card to lie on a window: items, list rows.
void paintCard(Painter& painter, const Picture& picture) {
    const bool chosen = picture.state == State::selected;
    const Colour colour = inState(picture.colourOr("wood"), picture.state);
    const Box box = painter.whole().inset(1.5);
    painter.rounded(box, 11).shade(colour.lighter(0.15), colour.darker(0.25)).stroke(kInk, 3);
    painter.rounded(box.inset(3), 8)
        .stroke(chosen ? gold().lighter(0.3) : colour.lighter(0.4).faded(0.7), chosen ? 3 : 1.5);
    addLabel(painter, picture, box.inset(10), 26, kWhite);
}

// A name on a dark ground of its own, for an icon that stands on whatever is there.
void paintPlate(Painter& painter, const Picture& picture) {
    const Box whole = painter.whole().inset(1);
    const double size = whole.h * 0.8, width = std::min(whole.w, painter.advance(picture.caption, size) + 16);
    const Box box{whole.middleX() - width / 2, whole.y, width, whole.h};
    painter.rounded(box, box.h / 2).fill(kInk.mixed(kBlack, 0.4)).stroke(gold().darker(0.3), 1.5);
    painter.write(picture.caption, box.inset(3, 0, 3, 2), size, picture.colourOr("cream"));
}

// A clear colour that lies over what is chosen.
void paintGlow(Painter& painter, const Picture& picture) {
    const Colour colour = picture.colourOr("gold");
    const Box box = painter.whole().inset(2);
    painter.rounded(box, 11).shade(colour.faded(0.15), colour.faded(0.4)).stroke(colour.lighter(0.3), 3);
}

// Only a frame: what lies inside stays as it is.
void paintBorder(Painter& painter, const Picture& picture) {
    painter.rounded(painter.whole().inset(3), 11).stroke(picture.colourOr("gold").lighter(0.3), 5);
}

// A dark ribbon that fades out to both sides.
void paintBanner(Painter& painter, const Picture& picture) {
    const Box box = painter.whole();
    const Colour colour = picture.colourOr("dark");
    const auto band = [&](double y, double height, Colour middle) {
        cairo_pattern_t* blend = cairo_pattern_create_linear(0, 0, box.w, 0);
        for (const double at : {0.0, 0.3, 0.7, 1.0}) {
            const double alpha = at == 0.0 || at == 1.0 ? 0 : middle.alpha;
            cairo_pattern_add_color_stop_rgba(blend, at, middle.red, middle.green, middle.blue, alpha);
        }
        cairo_set_source(painter.pen(), blend);
        cairo_rectangle(painter.pen(), 0, y, box.w, height);
        cairo_fill(painter.pen());
        cairo_pattern_destroy(blend);
    };
    band(0, box.h, colour.faded(0.85));
    band(4, 2, gold());
    band(box.h - 6, 2, gold());
    addLabel(painter, picture, box.inset(box.w * 0.15, 8, box.w * 0.15, 8), 40, kWhite);
}

void paintTitle(Painter& painter, const Picture& picture) {
    // A glyph fills its cell, so that the digits of a number stand close together.
    const bool isGlyph = picture.caption.size() == 1;
    const Box box = painter.whole();
    addLabel(painter, picture, isGlyph ? box : box.inset(std::max(3.0, box.h * 0.05)), isGlyph ? box.h : box.h * 0.8,
             inState(picture.colourOr("gold"), picture.state));
}

void addShine(Painter& painter, Colour colour) {
    const Box box = painter.whole();
    cairo_pattern_t* shine = cairo_pattern_create_radial(box.middleX(), box.middleY(), 0, box.middleX(), box.middleY(),
                                                         std::min(box.w, box.h) / 2);
    cairo_pattern_add_color_stop_rgba(shine, 0.35, colour.red, colour.green, colour.blue, 0.85);
    cairo_pattern_add_color_stop_rgba(shine, 1, colour.red, colour.green, colour.blue, 0);
    cairo_set_source(painter.pen(), shine);
    cairo_paint(painter.pen());
    cairo_pattern_destroy(shine);
}

// A soft light with rays, to stand behind something.
void paintShine(Painter& painter, const Picture& picture) {
    const Box box = painter.whole();
    const Colour colour = picture.colourOr("gold").lighter(0.3);
    addShine(painter, colour);
    constexpr int kRays = 8;
    const double length = std::min(box.w, box.h) / 2, width = std::numbers::pi / kRays / 2;
    cairo_pattern_t* fading =
        cairo_pattern_create_radial(box.middleX(), box.middleY(), 0, box.middleX(), box.middleY(), length);
    cairo_pattern_add_color_stop_rgba(fading, 0, 1, 1, 1, 0.7);
    cairo_pattern_add_color_stop_rgba(fading, 1, colour.red, colour.green, colour.blue, 0);
    cairo_new_path(painter.pen());
    for (int i = 0; i < kRays; ++i) {
        const double angle = 2 * std::numbers::pi * i / kRays;
        cairo_move_to(painter.pen(), box.middleX(), box.middleY());
        cairo_arc(painter.pen(), box.middleX(), box.middleY(), length, angle - width, angle + width);
    }
    cairo_set_source(painter.pen(), fading);
    cairo_fill(painter.pen());
    cairo_pattern_destroy(fading);
}

void paintIcon(Painter& painter, const Picture& picture) {
    const Box box = painter.whole();
    if (picture.state == State::selected) addShine(painter, {1, 0.93, 0.55});
    addLabel(painter, picture, box.inset(std::min(box.w, box.h) * 0.06), box.h * 0.34, kWhite);
}

// The groove of a bar.
void paintBar(Painter& painter, const Picture& picture) {
    const Box box = painter.whole().inset(1);
    painter.rounded(box, box.h / 2).shade({0.14, 0.07, 0.06}, picture.colourOr("brown").darker(0.3)).stroke(kInk, 2);
    painter.rounded(box.inset(1.5), box.h / 2).stroke(gold().faded(0.5), 1);
}

// What fills a bar. White numbers are written on it.
void paintFill(Painter& painter, const Picture& picture) {
    const Colour colour = picture.colourOr("green");
    const Box box = painter.whole();
    painter.rounded(box, box.h / 2).shade(colour.darker(0.05), colour.darker(0.4));
    painter.rounded({box.x + 2, box.y + 1, box.w - 4, box.h * 0.2}, box.h / 4).fill(kWhite.faded(0.3));
}

// Beads in a ring, the last one the brightest: turned, they tell the player to wait.
void paintSpinner(Painter& painter, const Picture& picture) {
    const Box box = painter.whole();
    constexpr int kBeads = 10;
    for (int i = 0; i < kBeads; ++i) {
        const double share = (i + 1.0) / kBeads, angle = share * 2 * std::numbers::pi;
        const double size = box.w * (0.06 + 0.08 * share), way = box.w / 2 - box.w * 0.09;
        const double x = box.middleX() + way * std::sin(angle), y = box.middleY() - way * std::cos(angle);
        const Colour colour = picture.colourOr("gold").faded(0.25 + 0.75 * share);
        painter.oval({x - size / 2, y - size / 2, size, size}).shade(colour.lighter(0.4), colour);
        painter.stroke(kInk.faded(share), 1.5);
    }
}

// Twinkles in a ring, to lie over something without hiding it.
void paintSparks(Painter& painter, const Picture& picture) {
    const Box box = painter.whole();
    constexpr int kSparks = 6, kCorners = 8;
    for (int i = 0; i < kSparks; ++i) {
        const double angle = 2 * std::numbers::pi * i / kSparks, size = box.w * (i % 2 == 0 ? 0.085 : 0.05);
        const double x = box.middleX() + box.w * 0.38 * std::sin(angle),
                     y = box.middleY() - box.h * 0.38 * std::cos(angle);
        cairo_new_path(painter.pen());
        for (int corner = 0; corner < kCorners; ++corner) {
            const double turn = 2 * std::numbers::pi * corner / kCorners, reach = corner % 2 == 0 ? size : size / 3;
            cairo_line_to(painter.pen(), x + reach * std::sin(turn), y - reach * std::cos(turn));
        }
        cairo_close_path(painter.pen());
        painter.fill(kWhite).stroke(picture.colourOr("gold"), 1.5);
    }
}

// A slice of a dial, its corner below on the left: the caption says how many degrees.
void paintSector(Painter& painter, const Picture& picture) {
    const Box box = painter.whole();
    const double angle = std::atof(picture.caption.c_str()) * std::numbers::pi / 180;
    const Colour colour = picture.colourOr("green");
    cairo_new_path(painter.pen());
    cairo_move_to(painter.pen(), 1, box.h - 1);
    cairo_arc_negative(painter.pen(), 1, box.h - 1, box.w - 3, 0, -angle);
    cairo_close_path(painter.pen());
    painter.shade(colour.lighter(0.4).faded(0.85), colour.faded(0.85)).stroke(kInk, 2);
}

// The marks of a quarter circle, its centre below on the left.
void paintProtractor(Painter& painter, const Picture& picture) {
    const Box box = painter.whole();
    cairo_new_path(painter.pen());
    for (int degrees = 0; degrees <= 90; degrees += 5) {
        const double angle = degrees * std::numbers::pi / 180, length = degrees % 15 == 0 ? 14 : 6;
        cairo_new_sub_path(painter.pen());
        for (const double radius : {box.w - 5 - length, box.w - 5}) {
            cairo_line_to(painter.pen(), 2 + radius * std::cos(angle), box.h - 2 - radius * std::sin(angle));
        }
    }
    painter.stroke(kInk.faded(0.6), 4).stroke(picture.colourOr("white"), 2);
}

// A ring of light with the symbol set on it like beads.
void paintHalo(Painter& painter, const Picture& picture) {
    constexpr int kBeads = 8;
    const Box box = painter.whole();
    const Colour colour = picture.colourOr("gold").lighter(0.3);
    const double bead = box.w / 11, radius = (box.w - bead) / 2 - 1;
    painter.oval(box.inset(bead / 2 + 1)).stroke(colour.faded(0.2), bead * 0.8).stroke(colour.faded(0.5), bead * 0.35);
    painter.stroke(colour.lighter(0.7), 1.5);
    for (int i = 0; picture.symbol && i < kBeads; ++i) {
        const double angle = 2 * std::numbers::pi * i / kBeads;
        const double x = box.middleX() + radius * std::cos(angle), y = box.middleY() + radius * std::sin(angle);
        painter.draw(*picture.symbol, {x - bead / 2, y - bead / 2, bead, bead}, colour);
    }
}

// A speech bubble to write on in black; its tail takes the lowest 18 pixels.
void paintBubble(Painter& painter, const Picture& picture) {
    const Colour colour = picture.colourOr("cream");
    const Box body = painter.whole().inset(2, 2, 2, 18);
    const auto addTail = [&] {
        cairo_move_to(painter.pen(), body.middleX() - 8, body.y + body.h - 4);
        cairo_rel_line_to(painter.pen(), 22, 0);
        cairo_rel_line_to(painter.pen(), -16, 19);
        cairo_close_path(painter.pen());
    };
    painter.rounded(body, 20);
    addTail();
    painter.stroke(kInk, 4).shade(kWhite, colour.lighter(0.35));
}

// A ball of fire that is hottest in its middle, with the symbol flying out of it.
void paintBlast(Painter& painter, const Picture& picture) {
    const Box box = painter.whole();
    const Colour colour = picture.colourOr("orange");
    // Squares of uneven sizes, unevenly far out on a ring.
    const auto around = [&](int count, double reach, double size, const auto& paintOne) {
        for (int i = 0; i < count; ++i) {
            const double angle = 2 * std::numbers::pi * i / count + reach * 9;
            const double way = box.w * reach * (1 + 0.12 * std::sin(i * 4.1));
            const double side = box.w * size * (1 + 0.22 * std::sin(i * 2.3));
            paintOne(Box{box.middleX() + way * std::sin(angle) - side / 2,
                         box.middleY() - way * std::cos(angle) - side / 2, side, side});
        }
    };
    const auto addCloud = [&](double reach, double size, Colour top, Colour bottom) {
        painter.oval(box.inset(box.w * (0.5 - reach))).fill(top);
        around(9, reach, size, [&](Box puff) { painter.oval(puff).shade(top, bottom); });
    };
    addShine(painter, colour.lighter(0.2));
    addCloud(0.23, 0.24, colour.darker(0.15), colour.darker(0.5));
    addCloud(0.17, 0.2, colour.lighter(0.2), colour);
    addCloud(0.1, 0.16, colour.mixed({1, 1, 0.6}, 0.8), colour.mixed({1, 0.95, 0.5}, 0.55));
    addCloud(0.04, 0.11, kWhite, {1, 1, 0.85});
    if (!picture.symbol) return;
    around(7, 0.39, 0.1, [&](Box piece) { painter.draw(*picture.symbol, piece, colour.lighter(0.4)); });
}

// A page of a letter, with a fine line around what is written on it.
void paintPaper(Painter& painter, const Picture& picture) {
    const Colour colour = picture.colourOr("cream");
    const Box box = painter.whole().inset(1);
    painter.rounded(box, 9).shade(colour.lighter(0.06), colour).stroke(kInk, 2);
    painter.rounded(box.inset(5), 5).stroke(gold().darker(0.15).faded(0.7), 1.5);
}

void paintFigure(Painter& painter, const Picture& picture) {
    if (!picture.symbol || !picture.symbol->paintPuppet) throw std::runtime_error("a figure needs a puppet");
    picture.symbol->paintPuppet(painter);
}

// A plain area.
void paintArea(Painter& painter, const Picture& picture) {
    painter.rounded(painter.whole(), 0).fill(picture.colourOr("dark"));
}

const std::map<std::string, void (*)(Painter&, const Picture&)> kKinds = {
    {"area", paintArea},     {"banner", paintBanner},       {"bar", paintBar},
    {"button", paintButton}, {"card", paintCard},           {"fill", paintFill},
    {"frame", paintFrame},   {"glow", paintGlow},           {"icon", paintIcon},
    {"panel", paintPanel},   {"round", paintRound},         {"scene", paintScene},
    {"sector", paintSector}, {"shine", paintShine},         {"spinner", paintSpinner},
    {"tab", paintTab},       {"title", paintTitle},         {"halo", paintHalo},
    {"item", paintItem},     {"treasure", paintTreasure},   {"relic", paintRelic},
    {"emblem", paintEmblem}, {"sparks", paintSparks},       {"border", paintBorder},
    {"bubble", paintBubble}, {"blast", paintBlast},         {"protractor", paintProtractor},
    {"town", paintTown},     {"house", paintHouse},         {"spray", paintSpray},
    {"ribbon", paintRibbon}, {"chart", paintChart},         {"isle", paintIsle},
    {"plate", paintPlate},   {"figure", paintFigure},       {"nave", paintNave},
    {"paper", paintPaper},   {"landscape", paintLandscape},
};

Picture::State stateOf(std::string_view name) {
    name = name.substr(0, name.rfind('.'));
    for (const auto ending : {"_sel", "_hi", "_highlight", "_full"}) {
        if (name.ends_with(ending)) return State::selected;
    }
    return name.ends_with("_dis") ? State::disabled : State::normal;
}

}  // namespace

Picture::Picture(const Recipe& recipe, const Symbols& symbols)
    : state(stateOf(recipe.name)), seed(std::hash<std::string>{}(recipe.name)) {
    read(recipe, recipe.words, symbols);
    for (const std::span<const std::string> words : recipe.parts) {
        Picture part = *this;
        part.parts.clear();
        if (words.empty() || std::sscanf(words[0].c_str(), "%d,%d", &part.x, &part.y) != 2) {
            recipe.fail("X,Y must follow the plus");
        }
        part.read(recipe, words.subspan(1), symbols);
        parts.push_back(std::move(part));
    }
}

void Picture::read(const Recipe& recipe, std::span<const std::string> words, const Symbols& symbols) {
    if (words.size() < 2 || std::sscanf(words[0].c_str(), "%dx%d", &width, &height) != 2 || width < 1 || height < 1) {
        recipe.fail("WIDTHxHEIGHT and a kind are missing");
    }
    kind = words[1];
    if (!kKinds.contains(kind)) recipe.fail("no such kind: " + kind);
    caption.clear();
    hasColour = false;
    symbol = nullptr;
    for (const auto& word : words.subspan(2)) {
        if (word[0] == '"') {
            caption = word.substr(1);
        } else if (const Colour* known = findColour(word)) {
            colour = *known;
            hasColour = true;
        } else if (const auto found = symbols.find(word); found != symbols.end()) {
            symbol = &found->second;
        } else {
            recipe.fail("neither a colour nor a symbol: " + word);
        }
    }
}

void paint(Painter& painter, const Picture& picture) {
    kKinds.at(picture.kind)(painter, picture);
    for (const auto& part : picture.parts) {
        Painter partPainter(part.width, part.height);
        paint(partPainter, part);
        painter.paste(partPainter, part.x, picture.height - part.y - part.height);
    }
}

std::string symbolTexts(const Picture& picture) {
    std::string texts = picture.symbol ? picture.symbol->text : "";
    for (const auto& part : picture.parts) texts += symbolTexts(part);
    return texts;
}

void addPictures(Workshop& workshop, const std::string& folder, const Symbols& symbols) {
    for (const auto& list : listsBelow(folder, ".txt")) {
        const std::string place = list == "package_root" ? "" : kGameFolder + list + "/";
        for (const auto& recipe : readRecipes(folder + list + ".txt")) {
            const Picture picture(recipe, symbols);
            workshop.add(place + recipe.name, recipe, recipe.text() + symbolTexts(picture),
                         [picture, isJpeg = recipe.name.ends_with(".jpg")] {
                             Painter painter(picture.width, picture.height);
                             paint(painter, picture);
                             return isJpeg ? painter.jpeg() : painter.png();
                         });
        }
    }
}

constexpr const char* kSheetFile = R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
<key>metadata</key>
<dict><key>format</key><integer>2</integer><key>textureFileName</key><string>{}</string></dict>
<key>frames</key>
<dict>
{}</dict>
</dict>
</plist>
)";
constexpr const char* kSheetEntry = R"(<key>{0}</key>
<dict>
<key>frame</key><string>{{{{{1},{2}}},{{{3},{4}}}}}</string>
<key>offset</key><string>{{0,0}}</string>
<key>rotated</key><false/>
<key>sourceSize</key><string>{{{3},{4}}}</string>
</dict>
)";

void addFrameSheets(Workshop& workshop, const std::string& list, const std::string& pictures, const Symbols& symbols) {
    struct Frame {
        std::string name;
        Picture picture;
    };
    for (const auto& sheet : readRecipes(list)) {
        if (sheet.words.size() < 2) sheet.fail("a texture and the starts of names must follow");
        const std::string folder = sheet.name.substr(0, sheet.name.rfind('/'));
        std::vector<Frame> frames;
        std::vector<Spot> spots;
        std::string recipe = sheet.text();
        for (const auto& each : readRecipes(pictures + folder + ".txt")) {
            const auto startsSo = [&each](const std::string& start) { return each.name.starts_with(start); };
            if (std::none_of(sheet.words.begin() + 1, sheet.words.end(), startsSo)) continue;
            frames.push_back({each.name, Picture(each, symbols)});
            spots.push_back({frames.back().picture.width, frames.back().picture.height});
            recipe += each.text() + symbolTexts(frames.back().picture);
        }
        const Spot whole = arrange(spots);
        const std::string texture = sheet.words[0];
        workshop.add(kGameFolder + sheet.name, sheet, recipe, [texture, frames, spots] {
            std::string entries;
            for (size_t i = 0; i < frames.size(); ++i) {
                const auto [width, height, x, y] = spots[i];
                entries += fmt::format(kSheetEntry, frames[i].name, x, y, width, height);
            }
            return fmt::format(kSheetFile, texture, entries);
        });
        if (frames.size() == 1 && frames[0].name == texture) continue;
        workshop.add(kGameFolder + folder + "/" + texture, sheet, recipe, [frames, spots, whole] {
            Painter all(whole.width, whole.height);
            for (size_t i = 0; i < frames.size(); ++i) {
                Painter one(spots[i].width, spots[i].height);
                paint(one, frames[i].picture);
                all.paste(one, spots[i].x, spots[i].y);
            }
            return all.png();
        });
    }
}

}  // namespace game
