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

    // Whether the name is hidden from the own player. He always sees his own name.
    bool isMasked() const;
};

struct RankingReply {
    RankingKind kind{};
    bool isPage = false;  // else it is the own player's standing, as the only row
    bool isGranted = false;
    int updateTime = 0, total = 0;
    std::vector<HeroRank2> rows;
};

// All replies about the rankings.
std::vector<int> rankingCommands();
// The replies that bring a page.
std::vector<int> rankingPageCommands();
// Reads any of these replies.
RankingReply readRankingReply(PackageUnit& in);

}  // namespace game
