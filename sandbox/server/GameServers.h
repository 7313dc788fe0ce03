#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Object.h"
#include "sandbox/server/Server.h"
#include "sandbox/server/ServerPlayer.h"

namespace game {

class ServerGuilds;

// The stand-in for a game server. It answers heartbeats; all other answers, even the login's, are GameAnswers.
class GameServer : public Server {
  public:
    explicit GameServer(int port = 0);
    ~GameServer() { stop(); }

    // The player as the answers find him. A test may change him while nothing is under way.
    ServerPlayer player;
    // Without a role, the login asks the player to make one. With several `roles`, it asks him to choose.
    bool hasRole = true;
    std::vector<ServerPlayer> roles;
    std::shared_ptr<ServerGuilds> guilds;

    // Adds what a feature tells the player unasked once he is in the game:
    //   server.greetWith([&] { return Reply{8552, i16(server.player.lock)}; });
    void greetWith(std::function<Replies()> news) { mGreetings.push_back(std::move(news)); }
    Replies greeting() const;

    // What the server tells when an item of this sid has been used. Each feature adds its own items.
    std::map<int, std::function<Replies()>> itemEffects;
    // What the server tells when an item of this sid has been bought.
    std::map<int, std::function<Replies()>> purchaseNews;
    // What the tasks tell at the end of a fight.
    std::function<Replies(bool isWon, bool isStage)> fightNews;

    // Objects that act for the server on the main thread, such as one that hears of purchases on the device.
    std::vector<Ref<Object>> agents;

  private:
    std::vector<std::function<Replies()>> mGreetings;
};

// What the game server answers to the requests of one feature. Each feature has a file of its own in a subfolder:
//   const GameAnswers mail([](GameServer& server) {
//       server.answer(7016, {7017, i8(0)});
//       server.answer(7018, [&](Request&) { return Reply{7019, server.player.gold -= 10}; });
//   });
class GameAnswers {
  public:
    explicit GameAnswers(void (*add)(GameServer&));
};

// A line of the list from which the player chooses a server.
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

    // The server list. A test may change it while nothing is under way.
    std::vector<ListedServer> servers{{1, "Harbour", 0, 3}, {2, "Lighthouse", 1, 1}, {3, "Windmill", 1, 1},
                                      {4, "Old Town", 2},   {5, "Waterfall", 0},     {6, "Observatory", 3},
                                      {7, "Vineyard", 2},   {8, "Coral Reef", 0}};
};

// Both servers. While they exist, the client connects to them.
class LocalServers {
  public:
    LocalServers();
    ~LocalServers();

    GameServer game;
    CenterServer center{game.port()};
};

}  // namespace game
