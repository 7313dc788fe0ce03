#include "login/editions/EditionLoginViews.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "login/editions/ZeqPlatform.h"

namespace game {

namespace {

void addKindButton(Menu& menu, const std::string& picture, Point at, const Callback<int>& onEnter, int kind) {
    menu.addItem({fmt::format("{}_nor.png", picture), fmt::format("{}_sel.png", picture)}, {.at = at},
                 slot(&menu, [onEnter, kind] { onEnter(kind); }));
}

}  // namespace

PelodinSDKLoginView::PelodinSDKLoginView(const Callback<int>& onEnter, Callback<MenuItem&> onChooseServer)
    : GeneralSDKLoginView({}, std::move(onChooseServer)) {
    const ResPath images("UI/Pelodin");
    mEnterButton->setVisible(false);
    auto& menu = controls().add(make<Menu>());
    addKindButton(menu, "btn_yv_login", {size().width / 2 - 180, 300}, onEnter, 0);
    addKindButton(menu, "btn_jt_login", {size().width / 2 + 180, 300}, onEnter, 1);
}

ZeqSDKLoginView::ZeqSDKLoginView(Callback<MenuItem&> onEnter, Callback<MenuItem&> onChooseServer)
    : GeneralSDKLoginView(std::move(onEnter), std::move(onChooseServer)) {
    const ResPath images("UI/Login");
    mServerButton->setAnchor({0.5f, 0.5f});
    mServerButton->setPosition({630, 190});
    controls().add(make<Menu>()).addItem("login_btn_contact.png", {.at = {145, 85}}, slot(this, [] {
                                             ZeqPlatform::visitWeb("zeqServerCenter");
                                         }));
}

FormAndSdkLoginView::FormAndSdkLoginView(const FormAndSdkEdition& edition, Handlers handlers,
                                         const Callback<int>& onEnter)
    : DefaultLoginView(std::move(handlers), edition.form) {
    const ResPath images("UI/Login");
    const auto [width, height] = size();
    auto& menu = controls().add(make<Menu>());
    addKindButton(menu, "btn_fb_login", {width / 2 + 430, 200}, onEnter, FormAndSdkEdition::kFacebook);
    if (edition.offersGoogle)
        addKindButton(menu, "btn_google_login", {width / 2 + 430, 280}, onEnter, FormAndSdkEdition::kGoogle);
    // Below the forum's button.
    menu.addItem("btn_fb_officialsit.png", {.at = {width - 22, height - 116}, .anchor = {1, 1}},
                 slot(this, [helper = edition.helper] { doNativeMethod(helper, "gotoFBWebsit"); }));
}

}  // namespace game
