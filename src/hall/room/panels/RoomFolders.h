#pragma once

#include <string>
#include <vector>

namespace game {

// Where the pictures of the room's scene lie, with all its panels.
inline const std::vector<std::string> kRoomFolders{"UI/Lobby",      "UI/Lobby/inRoom", "UI/Skill", "font",
                                                   "UI/Lobby/room", "gfx/Ui",          "UI/Pack",  "UI/SkillCard"};

}  // namespace game
