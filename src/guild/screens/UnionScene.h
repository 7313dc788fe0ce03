#pragma once

#include "core/scenes/SceneController.h"
#include "engine/input/Menu.h"

namespace game {

// The base of the guild's two scenes: the ground, the way back to the hall, the menu bar and the chat.
class UnionScene : public SceneController {
  protected:
    // How long the scene stays when the player has to leave it: in these seconds a hint can be read that tells why.
    static constexpr float kReadingTime = 1.5f;

    UnionScene();

    Menu& menu() { return *mMenu; }
    // Called after each reply that UnionManage has read.
    virtual void unionResponds(int command) = 0;

  private:
    void onEntered() override;
    void onLeave() override { stopObserving(); }
    void hearReply();
    void goOn(int scene, PackageUnit& in) override;

    Menu* mMenu;
};

}  // namespace game
