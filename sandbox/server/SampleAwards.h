#pragma once

#include <string>
#include <vector>

#include "sandbox/server/ServerPlayer.h"

namespace game {

// What these rows of the sample award table give.
std::vector<ServerItem> itemsOfAwards(const std::vector<int>& ids);
Replies giveAwards(ServerPlayer& player, const std::vector<int>& ids);

struct SampleGift {
    std::vector<ServerItem> items;
    int price = 0;  // in diamonds
};

// What a row of one of the sample package's gift tables hands out, so that the player gets what his window shows.
SampleGift sampleGift(const std::string& table, int sid);
Replies giveGift(ServerPlayer& player, const std::string& table, int sid);

}  // namespace game
