/*
 * Declares gallery pages that show message, hint and loading popups with short and long texts, all
 * through the popups' own static functions, so the scene each page receives stays unused.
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
    AlertView::show({.message = text("TXT_CHAT_WARN_NETWORK_DISCONNECT"), .closable = false});
});

const GalleryPage longNotice("AlertView with a long text", [](Scene&) {
    std::string news;
    // Runs eleven times, i from 1 to 11, which turns 55 characters into 605 without a line break,
    // so any wrapping is left to the popup.
    for (int i = 1; i < 12; ++i) news += "The servers rest at night from two to six for repairs. ";
    AlertView::show({.message = news});
});

const GalleryPage longHint("PopHintBaseView with a long text", [](Scene&) {
    PopHintBaseView::showMessage(
        "Nguyễn Ẩn Rối has found <6the great golden cannon> in a box of the lucky wheel today");
});

const GalleryPage hint("PopHintBaseView", [](Scene&) {
    PopHintBaseView::showMessage("You have won <6100> gold and <4a sapphire> today");
});

const GalleryPage loading("LoadingPopView", [](Scene&) { LoadingPopView::showLoading(text("TXT_LOGIN_TIPS_LOGIN")); });

}  // namespace
}  // namespace game
