#pragma once

#include <string>
#include <string_view>

#include "engine/system/Files.h"

namespace game {

// The folder of the pictures, sounds and tables: in the package, and below getResourcesPath() for those of an update.
inline constexpr std::string_view kResourceTree = "generate_data/1280x720/VN/";

// The app's writable folders; each ends with "/".
inline std::string getConfigPathRom() {
    return Files::shared().writableRoot() + "Config/";
}
inline std::string getResourcesPath() {
    return Files::shared().writableRoot() + "Resources/";
}
inline std::string getDataBasePath() {
    return Files::shared().writableRoot() + "SQLite/";
}

}  // namespace game
