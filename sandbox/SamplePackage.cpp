/*
 * Finds files from the executable's own folder, whatever the current folder is, and clears texts
 * and search paths before loading them anew.
 */
#include "sandbox/SamplePackage.h"

#include <filesystem>

#include "core/SearchPaths.h"
#include "core/Texts.h"

namespace game {

std::string besideProgram(std::string_view name) {
    return std::filesystem::canonical("/proc/self/exe").parent_path() / name;
}

std::string samplePackage() {
    return besideProgram("package");
}

void openPackage() {
    Utils::clearTextResource();
    Utils::initTextResource();
    Utils::clearResourcePath();
    Utils::preloadResSearchDirectory();
}

}  // namespace game
