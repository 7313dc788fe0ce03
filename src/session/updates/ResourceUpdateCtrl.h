#pragma once

#include <cstdint>

#include "core/scenes/SceneSwitchSetManage.h"
#include "session/updates/ResourceUpdateView.h"
#include "ui/popups/AlertView.h"

namespace game {

// The scene that downloads resources: at the start, after which the login follows, or for a place in the game that
// needs them, after which the player returns to the scene that he came from.
class ResourceUpdateCtrl : public Layer {
  public:
    explicit ResourceUpdateCtrl(const SceneOrder& order);

  protected:
    void onEntered() override;
    void onLeave() override;

  private:
    enum class Wait { nothing, networkCheck, channel };

    void askForNetwork();
    void onNetworkChecked(Object* kind);
    void start();
    void onUpdate(ResourceUpdateManager::Event event);
    void measureSpeed();
    void onPriorityCompleted();
    void onLogoActionSuccess();
    void giveUp();
    void returnToGame();
    void showNextScene();

    bool mIsAtStartUp;
    int mNextScene;
    ResourceUpdateView& mView;
    Wait mWait = Wait::nothing;

    // When the speed was shown last, in milliseconds, and how many bytes were there then.
    std::int64_t mSpeedTime = 0, mSpeedBytes = 0;
};

}  // namespace game
