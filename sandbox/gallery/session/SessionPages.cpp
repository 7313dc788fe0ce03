/*
 * Stages the settings window, the two logos and the states of a resource download, as pages that
 * need a scene but no game server. Two of the download pages put fixed numbers straight into the
 * view, while the third goes through the controller and a posted network event.
 */
#include "core/Texts.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Notifications.h"
#include "engine/input/TouchDispatcher.h"
#include "sandbox/gallery/GamePage.h"
#include "session/GameSettingCtrl.h"
#include "session/updates/Logo.h"
#include "session/updates/ResourceUpdateCtrl.h"

namespace game {
namespace {

const GalleryPage sound("settings of sound", [](Scene&) { make<GameSettingCtrl>()->show(); });

const GalleryPage functions("settings of functions", [](Scene&) {
    make<GameSettingCtrl>()->show();
    constexpr Point kSecondTab{595, 513};
    TouchDispatcher::shared().begin(0, kSecondTab);
    TouchDispatcher::shared().end(0, kSecondTab);
});

const GalleryPage publisher("logo of the publisher", [](Scene& scene) { scene.add(make<Logo>()); });

const GalleryPage ownLogo("logo of the game", [](Scene& scene) { scene.add(make<Logo>()).showGameLogo(); });

void addDownload(Scene& scene) {
    auto& view = scene.add(make<ResourceUpdateView>());
    // 1234 << 20 is 1,293,942,784, which still fits a 32-bit int; 2048 << 20 would not.
    view.showProgress({.present = 800 << 20, .total = 1234 << 20});
    view.showSpeed(1023 << 10);
}

const GalleryPage download("download", addDownload);

const GalleryPage failedDownload("download that failed", [](Scene& scene) {
    addDownload(scene);
    AlertView::show({.message = text("TXT_LOGIN_ANZHUO_TISHI5")});
});

const GalleryPage downloadQuestion("download by a mobile network", [](Scene& scene) {
    constexpr int kMobile = 102;
    scene.add(make<ResourceUpdateCtrl>(SceneOrder{}));
    // Posted after the controller is made, so that it is there to hear the event.
    post("EVENT_GAME_CHECK_NETWORK", box(kMobile));
});

}  // namespace
}  // namespace game
