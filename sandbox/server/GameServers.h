#pragma once

#include <string>

#include "sandbox/server/Server.h"

namespace game {

// The player that the game server knows, as far as its replies carry it.
struct ServerPlayer {
    int uid = 1001, level = 20, sex = 1, guild = 0;
    std::string name = "Lan", guildName = "Skylarks";
    int gold = 50000, diamonds = 2000, coupons = 300, medals = 40, experience = 1500;
    int vipLevel = 2, stamina = 100;

    // The own player's record, as it stands in the replies that let a role into the game.
    Fields record() const;
};

// The game server: lets the player in and answers heartbeats; the rest is in its GameAnswers.
class GameServer : public Server {
  public:
    explicit GameServer(int port = 0);

    // As the answers find it. A test may change it while nothing is under way.
    ServerPlayer player;
};

// What the game server answers to the requests of one feature. Each has a file of its own in this folder:
//   const GameAnswers mail([](GameServer& server) {
//       server.answer(7016, {7017, i8(0)});
//       server.answer(7018, [&](Request&) { return Reply{7019, server.player.gold -= 10}; });
//   });
class GameAnswers {
  public:
    explicit GameAnswers(void (*add)(GameServer&));
};

// A line of the list from which the player chooses.
struct ListedServer {
    int id = 0;
    std::string name;
    int status = 0;  // 0: normal, 1: idle, 2: busy, 3: under maintenance
    int flags = 0;   // 1: recommended, 2: chosen by default
};

// The center server: checks the version, lists the game servers and sends the player to the only real one.
class CenterServer : public Server {
  public:
    explicit CenterServer(int gameServerPort, int port = 0);

    // A test may change them while nothing is under way.
    std::vector<ListedServer> servers{{1, "Harbour", 0, 3}, {2, "Lighthouse", 1, 1}, {3, "Windmill", 1, 1},
                                      {4, "Old Town", 2},   {5, "Waterfall", 0},     {6, "Observatory", 3},
                                      {7, "Vineyard", 2},   {8, "Coral Reef", 0}};
};

// Both, as the client finds them.
class LocalServers {
  public:
    LocalServers();
    ~LocalServers();

    GameServer game;
    CenterServer center{game.port()};
};

}  // namespace game
