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
    // That of the page that is shown; null when it has none.
    static GameServer* server();
    // Those of every page's server, once the player is in the game.
    static inline Manners manners;
};

// The town as a mere picture, behind what is shown in the hall.
void addTownBackdrop(Scene& scene);
// At this point of the window; what it asks the server is answered when this returns.
void tapOnPage(GameServer& server, Point at);

}  // namespace game
