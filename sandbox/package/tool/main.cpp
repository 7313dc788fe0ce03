/*
 * Builds the package folder from the folder of sources, both given on the command line. One
 * workshop goes through all the add functions, which register what they want made, and its make()
 * then does the work. The exit code tells whether everything was made.
 */
#include <SDL_image.h>
#include <fmt/core.h>

#include <cstdlib>
#include <exception>

#include "sandbox/device/SystemFonts.h"
#include "sandbox/package/tool/Letters.h"
#include "sandbox/package/tool/Maps.h"
#include "sandbox/package/tool/Puppets.h"
#include "sandbox/package/tool/Sheets.h"
#include "sandbox/package/tool/Sounds.h"
#include "sandbox/package/tool/Texts.h"
#include "sandbox/package/tool/Workshop.h"
#include "sandbox/package/tool/painting/Pictures.h"

namespace {

using namespace game;

// The fonts that the engine takes for all the names that screens ask for.
void addFonts(Workshop& workshop) {
    // Both names get the same font. The recipe is its path, so the font is read only when the job
    // is due.
    for (const std::string name : {"regular.ttf", "bold.ttf"}) {
        const std::string path = kSystemFont;
        workshop.add("fonts/" + name, {path, name, {}}, path, [path] { return readFile(path); });
    }
}

bool makePackage(const std::string& sources, const std::string& package) {
    Workshop workshop(package);
    Symbols symbols = readSymbols(sources + "symbols.txt");
    symbols.merge(readSymbols(sources + "item_symbols.txt"));
    // The puppets add symbols of their own, so this has to come before the pictures and sheets
    // that are handed the symbols.
    symbols.merge(addPuppets(workshop, sources + "puppets/", symbols));
    addFonts(workshop);
    addTables(workshop, sources + "tables/");
    addTexts(workshop, sources + "texts/");
    addPictures(workshop, sources + "pictures/", symbols);
    addFrameSheets(workshop, sources + "frame_sheets.txt", sources + "pictures/", symbols);
    addLetters(workshop, sources + "letters.txt");
    addSheets(workshop, sources + "sheets/", symbols);
    addMaps(workshop, sources + "maps.txt");
    addCraters(workshop, sources + "craters.txt");
    addSounds(workshop, sources + "sounds/");
    return workshop.make();
}

}  // namespace

// make_package SOURCES PACKAGE: makes the app's package folder of the lists and texts in the folder of sources.
int main(int argc, char** argv) {
    if (argc != 3) return EXIT_FAILURE;
    // Loaded before the workshop starts its threads and released after they have ended.
    IMG_Init(IMG_INIT_JPG);
    bool made = false;
    try {
        // Paths are joined by plain appending, so the slash is needed: "src" leads to
        // "src/tables/".
        made = makePackage(std::string(argv[1]) + "/", std::string(argv[2]) + "/");
    } catch (const std::exception& failure) {
        // An error while the jobs are gathered, such as an unreadable list, ends here with made
        // still false.
        fmt::print(stderr, "{}\n", failure.what());
    }
    IMG_Quit();
    return made ? EXIT_SUCCESS : EXIT_FAILURE;
}
