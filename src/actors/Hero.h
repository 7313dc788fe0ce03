#pragma once

#include <string>

namespace game {

class Player;

// What lists of friends, guild members, rankings and rooms know of another player.
struct Hero {
    int playerId = 0;
    std::string name;
    int sex = 0, level = 0;
    int vipLevel = 0;
    bool vipFlag = false;
    int might = 0;

    void initWithPlayer(const Player& player);
    bool isVip() const { return vipLevel > 0 && vipFlag; }
};

}  // namespace game
