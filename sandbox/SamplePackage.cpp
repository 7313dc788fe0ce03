#include "sandbox/SamplePackage.h"

#include <filesystem>

#include "core/SearchPaths.h"
#include "core/Texts.h"

namespace game {

std::string samplePackage() {
    return std::filesystem::canonical("/proc/self/exe").parent_path() / "package";
}

void openPackage() {
    Utils::clearTextResource();
    Utils::initTextResource();
    Utils::clearResourcePath();
    Utils::preloadResSearchDirectory();
}

}  // namespace game
