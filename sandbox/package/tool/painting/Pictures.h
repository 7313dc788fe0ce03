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
    size_t seed = 0;  // of what differs by chance from picture to picture
    int x = 0, y = 0;
    std::vector<Picture> parts;

    Picture(const Recipe& recipe, const Symbols& symbols);
    Colour colourOr(const char* usual) const { return hasColour ? colour : *findColour(usual); }

  private:
    void read(const Recipe& recipe, std::span<const std::string> words, const Symbols& symbols);
};

void paint(Painter& painter, const Picture& picture);
// The descriptions of the symbols in the picture: when one changes, the picture has to be made anew.
std::string symbolTexts(const Picture& picture);

// All pictures of the lists below the folder. "UI/Common.txt" lists those of the game's folder "UI/Common", and
// "package_root.txt" those of the package's root.
void addPictures(Workshop& workshop, const std::string& folder, const Symbols& symbols);

// Adds the frame sheets of a list. A line "FOLDER/SHEET.plist TEXTURE START ..." puts the pictures of that folder whose
// names start so into one texture. They also stay single files: a sheet of one picture may name that as its texture.
void addFrameSheets(Workshop& workshop, const std::string& list, const std::string& pictures, const Symbols& symbols);

}  // namespace game
