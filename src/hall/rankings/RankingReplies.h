#pragma once

#include <vector>

#include "actors/Hero.h"

namespace game {

class PackageUnit;

enum class RankingKind { might, level, soloCup, guild, worldBoss, solo, master };

// A row of one of the rankings, or the own player's standing in it.
struct HeroRank2 : Hero {
    int place = 0;  // 0: not ranked
    int score = 0;  // in the lists that go by neither might nor level
    bool hidesName = false;
    std::string guildName;

    // From everybody but himself.
    bool isMasked() const;
};

struct RankingReply {
    RankingKind kind{};
    bool isPage = false;  // or else the own standing, as the only row
    bool isGranted = false;
    int updateTime = 0, total = 0;
    std::vector<HeroRank2> rows;
};

std::vector<int> rankingCommands();
// Those that bring a page.
std::vector<int> rankingPageCommands();
// Of one of those commands.
RankingReply readRankingReply(PackageUnit& in);

}  // namespace game
