#include "core/GameData.h"

#include "core/Folders.h"
#include "engine/system/Store.h"

namespace game {

namespace {

Store openGameData() {
    return Store(getDataBasePath() + "GameData.db");
}

}  // namespace

std::string Utils::getGameData(std::string_view key) {
    return openGameData().get(key);
}

bool Utils::savaGameData(std::string_view key, std::string_view value) {
    return Files::makeFolders(getDataBasePath()) && openGameData().set(key, value);
}

}  // namespace game
