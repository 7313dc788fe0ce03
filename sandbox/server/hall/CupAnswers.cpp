// The two cups. A corps' room is among the other rooms.

#include <algorithm>

#include "engine/base/Clock.h"
#include "sandbox/server/battle/Match.h"

namespace game {
namespace {

// Both cups have 240 places. The own player takes the seventh in the one, and in the other his
// corps does, as long as he has a team mate.
constexpr int kCupRanks = 240, kOwnCupPlace = 7;
// In seconds.
constexpr double kOpponentComes = 4, kPartnerThinks = 2;

bool hidesInCup(int place) {
    return place % 9 == 4;
}

// The whole-number division lets the points fall with the place: 2400 for the first, 1500 for the
// seventh, 96 for the last.
int cupPoints(int place) {
    return 24000 / (9 + place);
}

// Both cups share this page. What whoIs gives goes between the server's name and the points, so
// its fields must fit the cup whose command is answered.
Reply cupPage(int command, Request& in, const std::function<Fields(int place)>& whoIs) {
    constexpr const char* kServers[] = {"Harbour", "Lighthouse", "Windmill", "Old Town"};
    const int first = in.readInt();
    // A page stops at the end of the ranking: with first 230 and 20 rows asked for, 10 come. Past
    // the end the page is empty.
    const int count = std::clamp(kCupRanks - first, 0, in.readInt());
    Reply page{command, i8(1), static_cast<int>(Clock::timeOfDay().seconds), kCupRanks, count};
    for (int place = first + 1; place <= first + count; ++place) {
        // The server follows from the place, and is sent counted from one: place 7 gives index 0,
        // so 1 and "Harbour".
        const int server = (place + 1) % static_cast<int>(std::size(kServers));
        page.add(place, server + 1, kServers[server], whoIs(place), cupPoints(place), int{hidesInCup(place)});
    }
    return page;
}

// Everything here is worked out from the place, so the score agrees with the row in the list.
// Place 7 has 37 wins, 12 losses and 1500 points.
Reply cupScore(int command, int place) {
    const int wins = 600 / (9 + place), losses = 5 + place % 11;
    return {command, i8(1), int{hidesInCup(place)}, cupPoints(place), place, wins, losses, cupPoints(place) + 90,
            place,   3,     3 * wins + 2,           4 * losses};
}

const GameAnswers soloCup([](GameServer& server) {
    const ServerPlayer& own = server.player;
    server.answer(11011, {11012, "Every day from 12:00 to 22:00"});
    server.answer(11004, [&own](Request& in) {
        return cupPage(11005, in, [&own](int place) {
            const ServerPlayer player =
                place == kOwnCupPlace ? own : ServerPlayer::other(ServerPlayer::kRanked + place);
            return Fields{player.uid, player.name};
        });
    });
    server.answer(11013, [&own](Request& in) {
        const int uid = in.readInt();
        in.ignoreRest();
        // This undoes the uid that the list gave to a stranger, kRanked plus his place. The own
        // uid doesn't follow that rule and is looked for first; lower uids end at place 1.
        return cupScore(11014, uid == own.uid ? kOwnCupPlace : std::max(1, uid - ServerPlayer::kRanked));
    });

    // Joining again or leaving calls off the opponent who was on his way.
    const auto turn = std::make_shared<std::uint32_t>(0);
    server.answer(11000, [&server, turn](Request&) {
        // The count goes up while the capture is made, at the joining, and not when the time is
        // over. Join (1), then leave (2): the first callback finds 1 against 2 and does nothing.
        server.after(kOpponentComes, [&server, turn, joined = ++*turn] {
            if (joined != *turn) return;
            server.push({49, i8(1)});
            MatchPlan plan;
            plan.seed = joined;
            plan.ending = 11010;
            plan.nextScene = 30;
            Match::start(server, std::move(plan));
        });
        return Reply{11001, i8(1)};
    });
    server.answer(11002, [turn](Request&) {
        ++*turn;
        return Reply{11003, i8(1)};
    });
});

// A corps of the ranking. Its id is its place there.
struct SampleCorps {
    int id;
    std::string name;
    ServerPlayer leader, member;

    static SampleCorps at(int place, const ServerPlayer& own) {
        constexpr const char* kNames[] = {"Double Trouble", "High Arcs", "Wind Riders", "Two Comets", "Crater Twins"};
        // Without a team mate the seventh place goes to a sample corps like the others.
        if (place == kOwnCupPlace && own.teamMate != 0)
            return {place, own.teamName, own, ServerPlayer::other(own.teamMate)};
        // The id can come straight from a request; as an unsigned number even a negative one picks
        // a name inside the array. Members lie 503 after their leaders, so within the 240 places
        // nobody is in two corps.
        return {place, kNames[static_cast<unsigned>(place) % std::size(kNames)],
                ServerPlayer::other(ServerPlayer::kRanked + place),
                ServerPlayer::other(ServerPlayer::kRanked + place + 503)};
    }

    Reply card(int command) const {
        Reply reply{command, id, name};
        for (const ServerPlayer* one : {&leader, &member}) reply.add(one->uid, one->name, one->combat, one->level);
        return reply.add(0, 0);
    }
};

const GameAnswers corpsCup([](GameServer& server) {
    constexpr int kTeamFarewell = 25227;
    ServerPlayer& own = server.player;
    server.answer(11031, {11032, "Saturdays and Sundays from 18:00 to 22:00"});
    server.answer(11025, [&own](Request& in) {
        return cupPage(11026, in, [&own](int place) {
            const auto [id, name, leader, member] = SampleCorps::at(place, own);
            return Fields{id, name, leader.uid, leader.name, member.uid, member.name};
        });
    });
    server.answer(11038, [&own](Request&) {
        // The team mate has to be checked here, since at() would otherwise give a stranger's corps
        // for the own place.
        return own.teamMate == 0 ? Reply{11039, 0} : SampleCorps::at(kOwnCupPlace, own).card(11039);
    });
    server.answer(11040, [&own](Request& in) {
        const int id = in.readInt();
        in.ignoreRest();
        return SampleCorps::at(id, own).card(11041);
    });
    server.answer(11029, [](Request& in) {
        in.readByte();
        return cupScore(11030, std::max(1, in.readInt()));
    });

    // The invited friend accepts if the corps has a name.
    server.answer(11020, [&server, &own](Request& in) {
        const int uid = in.readInt();
        // The name is read into the capture now, while the request is at hand, and after the uid,
        // which comes first in it. An empty name leaves the player as he was, but the refusal is
        // still pushed.
        server.after(kPartnerThinks, [&server, &own, uid, name = in.readString()] {
            if (!name.empty()) std::tie(own.teamMate, own.teamName) = std::tie(uid, name);
            server.push({11023, i8(!name.empty()), uid, ServerPlayer::other(uid).name, name});
        });
        return Replies{};
    });
    server.ignore(11022);
    server.itemEffects[kTeamFarewell] = [&own] {
        // The name of the team stays, but the cup's answers go by teamMate, so zero is enough to
        // end the corps.
        own.teamMate = 0;
        return Replies{};
    };
});

}  // namespace
}  // namespace game
