#pragma once

#include <array>
#include <vector>

namespace game {

class PackageUnit;

// What a fight has earned one player.
struct Earnings {
    int uid = 0, experience = 0, geste = 0;
};

struct FightResults {
    // What the own experience and geste are made of, in the server's order. The panel's pictures name them.
    std::array<int, 12> shares{};
    std::vector<Earnings> players;
};

FightResults readFightResults(PackageUnit& in, bool hasGeste);

struct TurnedCard {
    static constexpr int kGold = 2, kAward = 4;

    int picker = 0;  // the uid of the player who has chosen the card, or 0
    int index = 0, type = 0;
    int amount = 0;  // of gold, or the award's id
};

TurnedCard readTurnedCard(PackageUnit& in);

}  // namespace game
