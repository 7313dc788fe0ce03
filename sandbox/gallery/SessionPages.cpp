/*
 * Opens the settings window, once as it comes up and once after a tap on its second tab.
 */
#include "engine/input/TouchDispatcher.h"
#include "sandbox/gallery/Gallery.h"
#include "session/GameSettingCtrl.h"

namespace game {
namespace {

const GalleryPage sound("settings of sound", [](Scene&) { make<GameSettingCtrl>()->show(); });

const GalleryPage functions("settings of functions", [](Scene&) {
    make<GameSettingCtrl>()->show();
    // A fixed point that must follow the layout; the tap needs the window to be on show already.
    constexpr Point kSecondTab{595, 513};
    TouchDispatcher::shared().begin(0, kSecondTab);
    TouchDispatcher::shared().end(0, kSecondTab);
});

}  // namespace
}  // namespace game
