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

// The game server: lets the player in and answers heartbeats; the rest is in its GameAnswers.
class GameServer : public Server {
  public:
    explicit GameServer(int port = 0);
    ~GameServer() { stop(); }

    // As the answers find it. A test may change it while nothing is under way.
    ServerPlayer player;
    // Without one the login asks for it to be made; with several, for a choice among them.
    bool hasRole = true;
    std::vector<ServerPlayer> roles;
    std::shared_ptr<ServerGuilds> guilds;

    // What a feature tells the player unasked once he is in the game:
    //   server.greetWith([&] { return Reply{8552, i16(server.player.lock)}; });
    void greetWith(std::function<Replies()> news) { mGreetings.push_back(std::move(news)); }
    Replies greeting() const;

    // What the items of a feature do once the bag has used them up, by their sids.
    std::map<int, std::function<Replies()>> itemEffects;
    // What a feature tells when one of its items has been bought.
    std::map<int, std::function<Replies()>> purchaseNews;
    // What the end of a fight does for the tasks.
    std::function<Replies(bool isWon, bool isStage)> fightNews;

    // Those who act for it on the main thread, such as on news from the device.
    std::vector<Ref<Object>> agents;

  private:
    std::vector<std::function<Replies()>> mGreetings;
};

// What the game server answers to the requests of one feature. Each has a file of its own in a subfolder:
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
