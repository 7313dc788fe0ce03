#pragma once

#include <string>

namespace game {

// The number font in which a player's level is drawn.
constexpr const char* getLevelFont(int level) {
    if (level <= 10) return "fontPlayerLevel1";
    if (level <= 20) return "fontPlayerLevel10";
    if (level <= 30) return "fontPlayerLevel20";
    if (level <= 40) return "fontPlayerLevel30";
    if (level <= 50) return "fontPlayerLevel40";
    if (level <= 60) return "fontPlayerLevel50";
    if (level <= 70) return "fontPlayerLevel60";
    return "fontPlayerLevel70";
}

// What friends, guild members, rankings and rooms know of another player.
struct Hero {
    int playerId = 0;
    std::string name;
    int sex = 0, level = 0;
    int vipLevel = 0;
    bool vipFlag = false;
    int might = 0;

    bool isVip() const { return vipLevel > 0 && vipFlag; }
};

}  // namespace game
