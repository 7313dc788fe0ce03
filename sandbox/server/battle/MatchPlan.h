#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "sandbox/SampleFighters.h"
#include "sandbox/server/ServerPlayer.h"
#include "session/GameRoom.h"

namespace game {

// What a match is to be. With the same plan and the same requests it runs the same way.
//   MatchPlan{.seed = 7, .friends = {2002}, .foes = {2001, 2003}}
//   MatchPlan::ofMonsters(7)
struct MatchPlan {
    // Among the boss's attack kinds: he calls two small monsters instead.
    static constexpr int kSummons = -1;

    struct Monster {
        int sid = 0, hp = 0;
        bool isBoss = false;
    };
    struct Leaver {
        int uid = 0;
        double seconds = 0;  // after the roster has been answered
    };

    // A stage with two small monsters and the boss.
    static MatchPlan ofMonsters(std::uint32_t seed);
    // The own player against a boss whom others have weakened.
    static MatchPlan ofBossAlone(std::uint32_t seed, int stage);

    std::uint32_t seed = 1;
    int map = 2;
    RoomType roomType = RoomType::matchedArena;

    // Bots, by their uids for ServerPlayer::other: up to three beside the own player, and up to four against him.
    std::vector<int> friends, foes{2001};
    // Friends always were in the room. The roster brings the records of all who were not.
    bool foesWereInRoom = false;
    std::vector<Leaver> leavers;
    int hp = 0;  // of every player; 0 gives each the life of his record
    std::vector<int> ownBuffs;
    // The cards of which the own player is dealt four in each turn, in a room of skill cards.
    std::vector<int> deck{101, 201, 301, 401, 501, 601, 701, 801, 901, 1001, 1101, 1201, 1301, 1401};

    int stage = 0;  // 0 in a fight of players; in any other the own player can be revived
    std::vector<Monster> monsters;
    int bossFromRight = 300;
    // The boss takes these kinds of attack in turn. With 16 he leaves the fight.
    std::vector<int> bossAttacks{5,        2, kSummons, 1,  3,  17, 14, 4,  15, 7, 8,
                                 kSummons, 9, 6,        13, 10, 18, 12, 11, 19, 0, 16};

    static constexpr int kEndsWithRewards = 57;
    int ending = kEndsWithRewards;       // the command that tells the result
    int nextScene = 1;                   // for endings that name a scene, and for a player who leaves
    std::function<void()> refight = {};  // offered to who has lost; starts the next match
};

// Gives the game what the room before this match would have left: its record and its members on their seats. On the
// main thread, before the fight's scene is made.
void enterRoomOf(const MatchPlan& plan);

}  // namespace game
