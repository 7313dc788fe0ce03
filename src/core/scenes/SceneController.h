#pragma once

#include "core/network/QueueKeeper.h"
#include "engine/scene/Layer.h"

namespace game {

// Asks the server for a scene, such as the hall (1). The controller of the running scene goes there when it agrees.
void requestScene(int number);
// Music that plays goes on from scene to scene; after a fight there is none.
void keepTownMusicPlaying();

// The controller of a scene between which and others the player goes by himself. It owns the queue that such scenes
// share; derived ones name the further commands that they know.
//   switcher.registerScene<AuctionCtrl>(kAuctionScene);
class SceneController : public QueueKeeper<Layer> {
  protected:
    explicit SceneController(Polling polling = {});

  private:
    void goOn(PackageUnit& in);
};

}  // namespace game
