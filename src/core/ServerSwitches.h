#pragma once

#include <string>
#include <string_view>

// The switches and figures by which the operators steer the game: the table "GameConfig.bin". A missing switch
// reads as an empty text, so as 0 or false.
//   if (level < toInt(ServerSwitches::getValueByKey("unionOptNeedLevel"))) ...
namespace game::ServerSwitches {

// The text stays valid until the next load().
const std::string& getValueByKey(std::string_view key);
// Some switches are on unless the operators say otherwise.
bool isNotOff(std::string_view key);

// Reads the table anew: after a download and at each login.
void load();

// Whether the player has to fetch resource updates.
bool isNeedDownloadRes();
// Whether gifts may be sent.
bool isCanPresent();
bool isOpenAuction();
// The level from which players may marry; 0 while nobody may.
int openMarryLevel();

}  // namespace game::ServerSwitches

namespace game::Utils {

// The task that a guide leads through, by the switch that names it, and the scene in which it begins.
int getGuideTaskID(std::string_view key);
int getGuideTaskEnterScene(std::string_view key);

}  // namespace game::Utils
