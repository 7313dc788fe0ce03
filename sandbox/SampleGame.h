#pragma once

#include "sandbox/server/GameServers.h"

namespace game {

class Player;
enum class PlayerType;

// The short way into the game, for the gallery and for tests: no logos and no login scene.

// Logs the server's player in: connects if there is no link, forgets the earlier player, loads all that a login loads.
void enterGame(GameServer& server);

// Makes another of the stand-in's players known to the game, in the own player's team (blue) or in the other (red).
Player& meetPlayer(int uid, PlayerType type);

// The server sends these replies. When the function returns, the game has read them.
//   deliver(server, server.player.list(PackType::items));
void deliver(GameServer& server, const Replies& replies);

// Lets the keepers poll their queues so many times. All that is under way arrives before each poll. Nothing is drawn.
void catchUp(GameServer& server, int polls);

}  // namespace game
