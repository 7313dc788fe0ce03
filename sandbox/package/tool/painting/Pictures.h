#pragma once

#include <span>

#include "sandbox/package/tool/Workshop.h"
#include "sandbox/package/tool/painting/Painter.h"

namespace game {

// What a line of a picture list asks for: "NAME WIDTHxHEIGHT KIND", then in any order a colour, a symbol, a "caption".
// Lines "+ X,Y WIDTHxHEIGHT KIND ..." put further ones on it, X and Y being the lower left corner, as on the screen.
struct Picture {
    enum class State { normal, selected, disabled };

    int width = 0, height = 0;
    std::string kind, caption;
    State state = State::normal;  // by the end of the name: "_nor", "_sel", "_dis"
    Colour colour;
    bool hasColour = false;
    const Symbol* symbol = nullptr;
    size_t seed = 0;  // for what differs by chance from picture to picture
    int x = 0, y = 0;
    std::vector<Picture> parts;

    Picture(const Recipe& recipe, const Symbols& symbols);
    Colour colourOr(const char* usual) const { return hasColour ? colour : *findColour(usual); }

  private:
    void read(const Recipe& recipe, std::span<const std::string> words, const Symbols& symbols);
};

void paint(Painter& painter, const Picture& picture);
// The symbols in the picture: they decide its look as its line does.
std::string symbolTexts(const Picture& picture);

// All pictures of the lists below the folder: a list's place there is the folder of its pictures.
void addPictures(Workshop& workshop, const std::string& folder, const Symbols& symbols);

// "FOLDER/SHEET.plist TEXTURE START ...": a sheet of the listed pictures of that folder whose names start so. The
// pictures lie in the package both ways. A sheet of one picture that names it as its texture leaves it as it is.
void addFrameSheets(Workshop& workshop, const std::string& list, const std::string& pictures, const Symbols& symbols);

}  // namespace game
