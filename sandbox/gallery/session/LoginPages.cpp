/*
 * Shows the login screen in its stages and the windows that open over it. showLogin adds the
 * common view and returns it, so a page can set a server or simply leave it as the ground for a
 * list, a form or the loading sign.
 */
#include "core/Texts.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Stage.h"
#include "login/scene/DefaultLoginView.h"
#include "login/scene/GeneralSDKLoginView.h"
#include "login/scene/RegisterView.h"
#include "login/scene/ServerListView.h"
#include "sandbox/gallery/Gallery.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

constexpr const char* kLongName = "S128 The Lighthouse of the North";

LoginView& showLogin(Scene& scene) {
    return scene.add(make<GeneralSDKLoginView>(Callback<MenuItem&>(), Callback<MenuItem&>()));
}

const GalleryPage login("login", [](Scene& scene) { showLogin(scene); });

const GalleryPage loginWithServer("login with a server", [](Scene& scene) { showLogin(scene).setServer(kLongName); });

const GalleryPage loggingIn("login under way", [](Scene& scene) {
    showLogin(scene).setServer("Harbour");
    LoadingPopView::showLoading(text("TXT_LOGIN_TIPS_LOGIN"));
});

const GalleryPage servers("server list", [](Scene& scene) {
    showLogin(scene);
    std::vector<ServerBase> all;
    for (int id = 1; id <= 20; ++id) {
        // The states run 1, 2, 3, 0 and begin again, and the servers 16 to 20 are recommended.
        all.push_back(
            {.id = id, .name = "S" + std::to_string(id) + " Harbour", .status = id % 4, .isRecommended = id > 15});
    }
    // Positions count from 0, so these are the servers 2 and 17: one ordinary and one recommended
    // row get the long name.
    all[1].name = all[16].name = kLongName;
    const auto list = make<ServerListView>(Callback<const ServerBase&>());
    // The list is filled before it is shown.
    list->serverListResult(all, 2);
    list->show();
});

const GalleryPage accountLogin("login with an account", [](Scene& scene) {
    auto& view = scene.add(make<DefaultLoginView>(DefaultLoginView::Handlers()));
    // Wide letters and a long password try the width of both fields.
    view.setUserInfo({.name = "WWWWWWWWWWWWWWWWWW", .password = "123456789012345678"});
    view.setServer(kLongName);
});

const GalleryPage registration("registration", [](Scene& scene) {
    showLogin(scene);
    make<RegisterView>(Callback<const Account&>())->show();
    constexpr Point kEmail{700, 224};
    // The tap gives the e-mail field the keyboard. Without it withKeyboard() would have no field
    // to type into, so the form must be shown and tapped first.
    TouchDispatcher::shared().begin(0, kEmail);
    TouchDispatcher::shared().end(0, kEmail);
    TextField::withKeyboard()->type("somebody.with.a.long.name@mail.example.com");
});

}  // namespace
}  // namespace game
