/*
 * Loads the table of the hall's icons and tells which of them are open for the own player. The
 * manager reads the table in its constructor, using the column list to fill each ButtonConfig.
 * isCanOpen() compares a row with the player's level at the time of the call, so a list from
 * allValidButtons() must be fetched again after a level change.
 */
#include "session/ButtonConfig.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"

namespace game {

namespace {

void readSpecialLevels(ButtonConfig& button, std::string_view cell) {
    for (const auto& level : splitString(cell, "|")) button.specialLevels.push_back(toInt(level));
}

// The column "shouldHidden" is turned round: a 0 makes startsVisible true, while a 1 or an empty
// cell makes it false.
const Column<ButtonConfig> kButtonColumns[] = {
    {"name", &ButtonConfig::name},
    {"imageName", &ButtonConfig::imageName},
    {"isOpenAnimate", &ButtonConfig::isAnimated, isOne},
    {"animateImageName", &ButtonConfig::animateImageName},
    {"animateMaxIndex", &ButtonConfig::animateMaxIndex},
    {"shouldIn", &ButtonConfig::bar, [](std::string_view cell) { return static_cast<IconBar>(toInt(cell)); }},
    {"level", &ButtonConfig::order},
    {"shouldHidden", &ButtonConfig::startsVisible,
     [](std::string_view cell) { return !cell.empty() && toInt(cell) == 0; }},
    {"canOpen", &ButtonConfig::mayOpen, isOne},
    {"minLevel", &ButtonConfig::minLevel},
    {"maxLevel", &ButtonConfig::maxLevel},
    {"specialShowOrNot", &ButtonConfig::onlyAtSpecialLevels, isOne},
    {"specialPar", readSpecialLevels},
};

}  // namespace

bool ButtonConfig::isCanOpen() const {
    if (!mayOpen || (name == IconName::kExperience && !ButtonConfigManager::shared().canShowExpBtn)) return false;
    const int level = std::max(0, ownPlayer().level);
    // A minLevel of 9 and a maxLevel of 20 open the icon from level 10 to 19.
    if (level <= minLevel || (maxLevel > 0 && level >= maxLevel)) return false;
    // Special levels narrow the range above and don't replace it; with an empty list such an icon
    // stays closed.
    return !onlyAtSpecialLevels || std::ranges::count(specialLevels, level) > 0;
}

ButtonConfigManager::ButtonConfigManager() : mButtons(loadTable<std::string>("buttonConfig.bin", kButtonColumns)) {}

const ButtonConfig* ButtonConfigManager::buttonConfigWithButtonName(std::string_view name) const {
    return name.empty() ? nullptr : mButtons.find(name);
}

std::vector<const ButtonConfig*> ButtonConfigManager::allValidButtons() const {
    std::vector<const ButtonConfig*> open;
    for (const auto& button : mButtons) {
        // The pointers lead into mButtons and are valid only as long as the table is.
        if (!button.name.empty() && button.isCanOpen()) open.push_back(&button);
    }
    return open;
}

}  // namespace game
