#pragma once

#include <optional>

#include "core/network/QueueKeeper.h"
#include "engine/scene/Layer.h"

namespace game {

// Asks the running scene to go back, as its own button does. Nothing posts it at present: the back key asks whether to
// leave the game.
inline constexpr const char* kGoBack = "event_key_back_clicked";

// Asks the server for a scene, such as the hall (1). The controller of the running scene goes there when the server
// agrees.
void requestScene(int number);
// The scene that a reply agrees to; none when the server refuses or the packet is cut short.
std::optional<int> readAgreedScene(PackageUnit& in);
// Music that plays goes on from scene to scene; after a fight there is none.
void keepTownMusicPlaying();

// The controller of a scene that the player enters and leaves as he likes, such as the hall or the mall. These scenes
// share the queue kSceneQueue, which belongs to the running one; derived controllers name the further commands that
// they know.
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
