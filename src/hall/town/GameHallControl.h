#pragma once

#include "core/scenes/SceneController.h"

namespace game {

class GameHallView;

// The hall's scene. It turns taps on houses into requests and windows, and leaves the hall when the server says so.
class GameHallControl : public SceneController {
  public:
    GameHallControl();

  private:
    void onLeave() override;

    void sendSwitchScene(Object* house);
    void goOn(int scene, PackageUnit& in) override;
    void readGuildWarNews(PackageUnit& in);

    void noteCards();
    void openCards();
    void commonResponds();
    void unionResponds();

    void newPlayerTaskRespond() { scheduleOnce<&GameHallControl::newPlayerSwitchScene>(1); }
    void joinWorldBossFight() { scheduleOnce<&GameHallControl::joinWorldBossFightSwitchScene>(1); }
    void newPlayerSwitchScene();
    void joinWorldBossFightSwitchScene();

    GameHallView* mView;
    bool mHasNotedCards = false;
};

}  // namespace game
