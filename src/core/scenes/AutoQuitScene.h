#pragma once

#include "engine/scene/Stage.h"

namespace game {

// A scene that goes back to the login by itself when the player is logged out. What its controller has to settle then,
// it settles in leaving.
class AutoQuitScene : public Scene {
  public:
    static Ref<Scene> holding(const Ref<Node>& screen);

  protected:
    void onEnter() override;
    void onLeave() override { stopObserving(); }

  private:
    void quit();
};

}  // namespace game
