/*
 * Finds switch texts by key in one kept table and turns them into figures or yes and no, by way of
 * getValueByKey() and, on top of it, numberOf().
 */
#include "core/ServerSwitches.h"

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

namespace {

struct Switch {
    std::string key, value;
};
const Column<Switch> kSwitchColumns[] = {{"key", &Switch::key}, {"value", &Switch::value}};

class SwitchTable : public Keeper<SwitchTable> {
  public:
    static constexpr bool kOutlivesLogin = true;

    const Table<Switch, std::string> rows = loadTable<std::string>("GameConfig.bin", kSwitchColumns);
};

int numberOf(std::string_view key) {
    return toInt(ServerSwitches::getValueByKey(key));
}

}  // namespace

const std::string& ServerSwitches::getValueByKey(std::string_view key) {
    // Outlives the call, since a reference to it is returned.
    static const std::string missing;
    const Switch* found = SwitchTable::shared().rows.find(key);
    return found ? found->value : missing;
}

bool ServerSwitches::isNotOff(std::string_view key) {
    // The empty test comes first because numberOf() gives 0 for an empty text, which would read as
    // off.
    return getValueByKey(key).empty() || numberOf(key) != 0;
}

void ServerSwitches::load() {
    // Reads nothing itself: the rows are loaded when a SwitchTable is next constructed.
    SwitchTable::release();
}

bool ServerSwitches::isNeedDownloadRes() {
    return numberOf("needDownloadResoure") == 1;
}

bool ServerSwitches::isCanPresent() {
    return isNotOff("GET_OFF_ON");
}

bool ServerSwitches::isOpenAuction() {
    return isNotOff("AUCTION_OFF_ON");
}

int ServerSwitches::openMarryLevel() {
    return numberOf("MARRY_SWITCH");
}

int Utils::getGuideTaskID(std::string_view key) {
    return numberOf(key);
}

int Utils::getGuideTaskEnterScene(std::string_view key) {
    return numberOf(std::string(key) += "Short");
}

}  // namespace game
