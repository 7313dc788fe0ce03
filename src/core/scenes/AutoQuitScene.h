#pragma once

#include "engine/scene/Stage.h"

namespace game {

// A scene that goes back to the login by itself when the player is logged out. A controller that has something to
// settle then does so in its onLeave().
class AutoQuitScene : public Scene {
  public:
    // The logout asks the running scene to end, and the scene tells that it has ended.
    static constexpr const char *kQuits = "QuitSceneStartNotify", *kHasQuit = "QuitSceneEndNotify";

    static Ref<Scene> holding(const Ref<Node>& screen);

  protected:
    void onEnter() override;
    void onLeave() override { stopObserving(); }

  private:
    void quit();
};

}  // namespace game
