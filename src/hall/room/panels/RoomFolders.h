#pragma once

#include <string>
#include <vector>

namespace game {

// The folders with the pictures of the room's scene and of its panels.
inline const std::vector<std::string> kRoomFolders{"UI/Lobby",      "UI/Lobby/inRoom", "UI/Skill", "font",
                                                   "UI/Lobby/room", "gfx/Ui",          "UI/Pack",  "UI/SkillCard"};

}  // namespace game
