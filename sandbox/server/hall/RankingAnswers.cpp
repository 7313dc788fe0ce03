// The rankings, in each of which the own player has the same place.

#include <algorithm>

#include "engine/base/Clock.h"
#include "sandbox/server/GameServers.h"

namespace game {
namespace {

// With pages of 20, the own place is on the third one, in the second row.
constexpr int kOwnPlace = 42, kRanksOfPage = 20;
constexpr int kCupLength = 300, kTopCupScore = 2400;

struct SampleRanking {
    int request, reply, length;
    int topScore = 0;  // 0 when the rows have no score
};
// The last answers of this file pick rows 3 to 5 by their index, so new rankings belong at the
// end.
constexpr SampleRanking kSampleRankings[] = {{9001, 9002, 1000},      {9003, 9004, 300},
                                             {9030, 9031, 60},        {9909, 9910, 200, 987654},
                                             {2001, 2003, 200, 1500}, {2005, 2007, 100, 120}};

// The first place gets topScore itself; place 42 of 2400 gets 24000 / 51 = 470. The product has to
// fit an int.
int scoreOfPlace(int topScore, int place) {
    return topScore * 10 / (9 + place);
}

ServerPlayer playerOfPlace(const ServerPlayer& own, int place) {
    return place == kOwnPlace ? own : ServerPlayer::other(ServerPlayer::kRanked + place);
}

// Seven and nine have no common divisor, so a pair of words comes again only after 63 places, more
// than the 60 of the ranking that shows guilds. Place 1 gives "Storm Cannons".
std::string guildOfPlace(int place) {
    constexpr const char* kFirst[] = {"Iron", "Storm", "Golden", "Night", "Harbour", "Wild", "Crimson"};
    constexpr const char* kSecond[] = {"Owls",    "Cannons", "Foxes", "Riders", "Comets",
                                       "Dragons", "Kites",   "Bears", "Arcs"};
    return std::string(kFirst[place % std::ssize(kFirst)]) + " " + kSecond[place % std::ssize(kSecond)];
}

Fields basicRank(const ServerPlayer& player, int place, int vipYes = 1) {
    const int vip = player.vipLevel > 1 ? vipYes : 0;
    return {place, player.uid, player.name, player.might, i8(player.level), i8(player.vipLevel), i8(vip), 0};
}

int lastFullHour() {
    return static_cast<int>(Clock::timeOfDay().seconds / 3600 * 3600);
}

Reply rankingPage(const SampleRanking& list, const ServerPlayer& own, int first) {
    // A list of 60 gives 10 rows from 50 on, and none from 60 on.
    const int count = std::clamp(list.length - first, 0, kRanksOfPage);
    Reply page{list.reply, i8(kSuccess), lastFullHour(), i8(count), list.length};
    for (int place = first + 1; place <= first + count; ++place) {
        // This is a copy, so that the level can be changed below without touching the own player.
        ServerPlayer player = playerOfPlace(own, place);
        // In this ranking the levels must fall around the own one: place 1 lies 41 / 2 = 20 levels
        // above it, place 300 lies 258 / 20 = 12 below, but not under 1.
        if (list.reply == 9004)
            player.level = std::max(1, own.level + (kOwnPlace - place) / (place < kOwnPlace ? 2 : 20));
        // Rankings with a score send kSuccess as the yes of the VIP flag, the others send 1.
        page.add(basicRank(player, place, list.topScore > 0 ? kSuccess : 1));
        if (list.reply == 9031) page.add(place == kOwnPlace ? own.guildName : guildOfPlace(place));
        if (list.topScore > 0) page.add(scoreOfPlace(list.topScore, place));
    }
    return page;
}

const GameAnswers rankings([](GameServer& server) {
    const ServerPlayer& own = server.player;
    const Fields yes = i8(kSuccess);
    for (const SampleRanking& list : kSampleRankings) {
        // The handler outlives the loop, yet may hold list by reference, because that names an
        // element of the constant table and not a copy.
        server.answer(list.request, [&](Request& in) { return rankingPage(list, own, in.readShort()); });
    }
    server.answer(11015, [&own, yes](Request& in) {
        const int first = in.readInt();
        // Here the request says how many rows it wants, and only the end of the ranking limits
        // them.
        const int count = std::clamp(kCupLength - first, 0, in.readInt());
        Reply page{11016, yes, lastFullHour(), kCupLength, count};
        for (int place = first + 1; place <= first + count; ++place) {
            const ServerPlayer player = playerOfPlace(own, place);
            page.add(place, player.uid, player.name, scoreOfPlace(kTopCupScore, place), int{place % 9 == 4});
        }
        return page;
    });

    for (const int request : {9005, 9007}) {
        server.answer(request, [&own, yes](Request& in) {
            // The reply's number is the next after the request's: 9005 gets 9006, and 9007 gets
            // 9008.
            return Reply{in.command + 1, yes, 0, basicRank(own, kOwnPlace)};
        });
    }
    // The row is built at each request, so it shows the player as he is then. The fixed answers
    // below are worked out once, when the server is set up.
    server.answer(9032, [&own, yes](Request&) {
        return Reply{9033, yes, 0, basicRank(own, kOwnPlace), own.guildName};
    });
    server.answer(11017, {11018, kOwnPlace, scoreOfPlace(kTopCupScore, kOwnPlace)});
    server.answer(9911, {9912, yes, kOwnPlace, scoreOfPlace(kSampleRankings[3].topScore, kOwnPlace)});
    server.answer(2002, {2004, yes, kOwnPlace, scoreOfPlace(kSampleRankings[4].topScore, kOwnPlace)});
    server.answer(2006, {2008, yes, 0, kOwnPlace, scoreOfPlace(kSampleRankings[5].topScore, kOwnPlace)});
});

}  // namespace
}  // namespace game
