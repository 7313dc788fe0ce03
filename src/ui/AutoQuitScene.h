#pragma once

#include "engine/scene/Stage.h"

namespace game {

// A scene for screens that leave nothing to settle at the logout: it clears itself and goes back to the login.
class AutoQuitScene : public Scene {
  protected:
    void onEnter() override;
    void onLeave() override { stopObserving(); }

  private:
    void quit();
    void showLogin();
};

}  // namespace game
