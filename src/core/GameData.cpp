#include "core/GameData.h"

#include "core/Folders.h"
#include "core/Keeper.h"
#include "engine/system/Store.h"

namespace game {

namespace {

// Stays open: to open a store takes longer than to use it.
class GameDataStore : public Keeper<GameDataStore> {
  public:
    static constexpr bool kOutlivesLogin = true;

    Store store = open();

  private:
    static Store open() {
        Files::makeFolders(getDataBasePath());
        return Store(getDataBasePath() + "GameData.db");
    }
};

}  // namespace

std::string Utils::getGameData(std::string_view key) {
    return GameDataStore::shared().store.get(key);
}

bool Utils::savaGameData(std::string_view key, std::string_view value) {
    return GameDataStore::shared().store.set(key, value);
}

}  // namespace game
