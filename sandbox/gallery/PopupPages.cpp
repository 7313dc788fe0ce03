/*
 * Opens the general popups with sample texts: a question, a notice, a hint and the loading sign,
 * none of which needs a game or a server.
 */
#include "core/Texts.h"
#include "sandbox/gallery/Gallery.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {
namespace {

const GalleryPage question("AlertView question", [](Scene&) {
    AlertView::show({.message = text("TXT_MENU_WLAN_XIAZAI"), .cancellable = true});
});

const GalleryPage notice("AlertView notice", [](Scene&) {
    // Options that are not named here keep their defaults, so this notice differs from the
    // question above in both flags.
    AlertView::show({.message = text("TXT_CHAT_WARN_NETWORK_DISCONNECT"), .closable = false});
});

const GalleryPage hint("PopHintBaseView", [](Scene&) {
    PopHintBaseView::showMessage("You have won <6100> gold and <4a sapphire> today");
});

const GalleryPage loading("LoadingPopView", [](Scene&) { LoadingPopView::showLoading(text("TXT_LOGIN_TIPS_LOGIN")); });

}  // namespace
}  // namespace game
