/*
 * Edits the list of folders that Files searches by copying it, changing the copy and setting it
 * whole; one push adds two entries, and one pop takes two away.
 */
#include "core/SearchPaths.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

namespace game {

void Utils::pushResourcePath(std::string_view folder) {
    auto folders = Files::shared().searchFolders();
    const std::string below = std::string(kResourceTree) += folder;
    folders.push_back(getResourcesPath() + below);
    folders.push_back(below);
    Files::shared().setSearchFolders(std::move(folders));
}

void Utils::popResourcePath() {
    auto folders = Files::shared().searchFolders();
    // A list with fewer than two entries becomes empty instead of its size wrapping below zero.
    folders.resize(folders.size() - std::min<std::size_t>(folders.size(), 2));
    Files::shared().setSearchFolders(std::move(folders));
}

void Utils::clearResourcePath() {
    Files::shared().setSearchFolders({});
}

void Utils::preloadResSearchDirectory() {
    for (const char* folder : {"gfx/font", "UI/Common", "UI/Menu", "music", "sfx", "UI/Game", "UI/Icon"}) {
        pushResourcePath(folder);
    }
}

}  // namespace game
