#pragma once

#include <optional>
#include <string>

namespace game {

// What the owner wants his room to be. The room sends the requests.
//   post(RoomSettings::kChosen, box(settings));
struct RoomSettings {
    static constexpr const char* kChosen = "event_click_room_setting_btn";

    std::string name;
    std::optional<std::string> password;
    int map = 0;  // counts only in a room of free teams
};

}  // namespace game
