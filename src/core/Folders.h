#pragma once

#include <string>
#include <string_view>

#include "engine/system/Files.h"

namespace game {

// Where the pictures, sounds and tables lie, both in the package and in the writable copy of it.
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
