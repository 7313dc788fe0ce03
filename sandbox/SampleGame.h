#pragma once

#include "sandbox/server/GameServers.h"

namespace game {

class Player;
enum class PlayerType;

// The short way into the game, for the gallery and for tests: no logos and no login scene.

// Connects where there is no link, loads all that a login loads and lets the server's player in. What was kept of an
// earlier one is forgotten.
void enterGame(GameServer& server);

// Another of the stand-in's players becomes known, in the own player's team or in the other. The own one is blue.
Player& meetPlayer(int uid, PlayerType type);

// The server sends them, and the game has read them when this returns.
//   deliver(server, server.player.list(PackType::items));
void deliver(GameServer& server, const Replies& replies);

// Lets the keepers look into their queues so often; what is under way arrives before each time. Nothing is drawn.
void catchUp(GameServer& server, int polls);

}  // namespace game
