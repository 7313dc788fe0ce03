#pragma once

#include "core/scenes/SceneController.h"
#include "engine/input/Menu.h"

namespace game {

// What both scenes of the guild have: their ground, the way back to the hall, the menu bar and the chat.
class UnionScene : public SceneController {
  protected:
    // Before a scene that the player has not asked for: he reads the hint that tells why.
    static constexpr float kReadingTime = 1.5f;

    UnionScene();

    Menu& menu() { return *mMenu; }
    // After each reply that the guild's keeper has read.
    virtual void unionResponds(int command) = 0;

  private:
    void onEntered() override;
    void onLeave() override { stopObserving(); }
    void hearReply();
    void goOn(int scene, PackageUnit& in) override;

    Menu* mMenu;
};

}  // namespace game
