#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "core/network/PackageUnit.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "ui/popups/AlertView.h"

namespace game {

// The first scene. Behind the logos it makes the game ready for the login: it checks the network, asks the center
// server for a newer configuration, and fetches that and the files that every player needs. A step that fails is tried
// again.
class Logo : public Layer {
  public:
    static Ref<Scene> scene();

    Logo();
    ~Logo() override;

    // Shows the game's logo in place of the publisher's. After a moment this happens by itself.
    void showGameLogo();

  private:
    // What the scene waits for.
    enum class Wait { networkCheck, player, link, version, configuration, resources, channel, linkEnd };

    void showPicture(std::string_view file);

    void start();
    void onSDKNotifiCanInitGame();
    void onCheckNetworkResult(Object* kind);
    void connect();
    void update();
    void askForVersion();
    void readVersion();
    void downloadConfig();
    void onConfigDownloaded(bool success);
    void initGame();
    void checkResource();
    void onResourcesChecked(bool success);
    void doLogoAction();
    void onLogoActionSuccess();
    void showFailDialog(Callback<AlertView::Answer> retry);

    Wait mWait = Wait::networkCheck;
    std::int64_t mVersionDue = 0;
    bool mHasVersion = false;
    // The publisher's SDK reports only once that it is ready, and maybe while the start begins anew.
    bool mIsChannelAsked = false, mIsChannelReady = false;
    std::string mConfigUrl;  // empty unless there is a newer configuration
    float mRetryPause = 0;
};

}  // namespace game
