#pragma once

#include <optional>

#include "core/network/QueueKeeper.h"
#include "engine/scene/Layer.h"

namespace game {

// Asks the running scene to go back, as its own button does. Nothing in the core posts it: the app may.
inline constexpr const char* kGoBack = "event_key_back_clicked";

// Asks the server for a scene, such as the hall (1). The controller of the running scene goes there when it agrees.
void requestScene(int number);
// The scene that a reply agrees to; none when the server refuses or the packet is cut short.
std::optional<int> readAgreedScene(PackageUnit& in);
// Music that plays goes on from scene to scene; after a fight there is none.
void keepTownMusicPlaying();

// The controller of a scene between which and others the player goes by himself. It owns the queue that such scenes
// share; derived ones name the further commands that they know.
//   switcher.registerScene<AuctionCtrl>(kAuctionScene);
class SceneController : public QueueKeeper<Layer> {
  protected:
    explicit SceneController(Polling polling = {});

    // The server agrees to another scene, about which more may stand in the packet.
    virtual void goOn(int scene, PackageUnit& in);

  private:
    void readAgreement(PackageUnit& in);
};

}  // namespace game
