#pragma once

#include "sandbox/SampleGame.h"
#include "sandbox/gallery/Gallery.h"

namespace game {

// A page for which the sample player is in the game, with a server of its own that answers what the page asks.
//   const GamePage bag("bag", [](Scene&, GameServer& server) {
//       deliver(server, Reply{8552, i16(2)});
//       make<PackAndRoleView>()->show();
//   });
class GamePage : public GalleryPage {
  public:
    GamePage(std::string name, std::function<void(Scene&, GameServer&)> build);

    // Ends the game of the page that was shown last.
    static void leaveGame();
    // The server of the page that is shown; null when that page has none.
    static GameServer* server();
    // How the server of every page behaves, once the player is in the game.
    static inline Manners manners;
};

// Adds the town as a mere picture, for pages that the game shows in front of it.
void addTownBackdrop(Scene& scene);
// Taps at this point of the window. When this returns, the server has answered what the tap has asked for.
void tapOnPage(GameServer& server, Point at);

}  // namespace game
