#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "sandbox/server/GameServers.h"

namespace game {

struct MatchOutcome {
    bool isWon = true, isStage = false;
    std::function<void()> refight = {};  // none: it is not offered
    std::vector<int> others;             // the uids of the players who stayed to the end
    std::uint32_t seed = 1;
    bool tellsAtOnce = false;  // the results leave before the screen asks for them
};

// From now on the server answers the reward screen: results, nine cards of which the first is free, and a re-fight.
void offerRewards(GameServer& server, MatchOutcome outcome);

}  // namespace game
