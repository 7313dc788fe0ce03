/*
 * Builds the login screens that differ from the common ones by a few controls, and a short list of
 * servers. Each login view lets its base class build the usual screen and then hides, moves or
 * adds buttons. The views decide nothing about the login: a tap goes to a callback, with the kind
 * of account where there are several, or opens a web page. The server list also closes itself
 * after a choice.
 */
#include "login/editions/EditionLoginViews.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "core/platform/ZeqPlatform.h"
#include "engine/input/Menu.h"
#include "engine/scene/Sprite.h"
#include "login/editions/PelodinPlatformManager.h"

namespace game {

namespace {

// The picture is given without its ending: "btn_fb_login" stands for btn_fb_login_nor.png and
// btn_fb_login_sel.png. The callback is captured as a copy, because the caller's reference may be
// gone when the button is tapped.
void addKindButton(Menu& menu, const std::string& picture, Point at, const Callback<int>& onEnter, int kind) {
    menu.addItem({fmt::format("{}_nor.png", picture), fmt::format("{}_sel.png", picture)}, {.at = at},
                 slot(&menu, [onEnter, kind] { onEnter(kind); }));
}

}  // namespace

// The base class gets an empty callback for its enter button, which is hidden below. The two
// buttons added here take its place and report which kind of account was tapped.
PelodinSDKLoginView::PelodinSDKLoginView(const Callback<int>& onEnter, Callback<MenuItem&> onChooseServer)
    : GeneralSDKLoginView({}, std::move(onChooseServer)) {
    const ResPath images(kFolders);
    mEnterButton->setVisible(false);
    auto& menu = controls().add(make<Menu>());
    addKindButton(menu, "btn_yv_login", {size().width / 2 - 180, 300}, onEnter, static_cast<int>(PelodinLoginType::yv));
    addKindButton(menu, "btn_jt_login", {size().width / 2 + 180, 300}, onEnter,
                  static_cast<int>(PelodinLoginType::lomaru));
}

ZeqSDKLoginView::ZeqSDKLoginView(Callback<MenuItem&> onEnter, Callback<MenuItem&> onChooseServer)
    : GeneralSDKLoginView(std::move(onEnter), std::move(onChooseServer)) {
    const ResPath images("UI/Login");
    // With the anchor in the middle, the position below is that of the button's centre.
    mServerButton->setAnchor({0.5f, 0.5f});
    mServerButton->setPosition({630, 190});
    controls().add(make<Menu>()).addItem("login_btn_contact.png", {.at = {145, 85}}, slot(this, [] {
                                             ZeqPlatform::visitWeb(ZeqPlatform::kServiceCentre);
                                         }));
}

FormAndSdkLoginView::FormAndSdkLoginView(const FormAndSdkEdition& edition, Handlers handlers,
                                         const Callback<int>& onEnter)
    : DefaultLoginView(std::move(handlers), edition.form) {
    const ResPath images("UI/Login");
    const auto [width, height] = size();
    auto& menu = controls().add(make<Menu>());
    addKindButton(menu, "btn_fb_login", {width / 2 + 430, 200}, onEnter, FormAndSdkEdition::kFacebook);
    // Without Google the place above the Facebook button stays empty; nothing moves up.
    if (edition.offersGoogle)
        addKindButton(menu, "btn_google_login", {width / 2 + 430, 280}, onEnter, FormAndSdkEdition::kGoogle);
    // The button stands below that of the forum.
    menu.addItem("btn_fb_officialsit.png", {.at = {width - 22, height - 116}, .anchor = {1, 1}},
                 slot(this, [helper = edition.helper] { doNativeMethod(helper, "gotoFBWebsit"); }));
}

SmallServerListView::SmallServerListView(const std::vector<ServerBase>& servers, int lastServer,
                                         const Callback<const ServerBase&>& onChoose)
    : FramedPopup({.picture = "server_list_frame.png", .folders = {"UI/Login"}}, {.dimmed = false}) {
    constexpr Size kView{475, 155};
    constexpr float kRowHeight = 65;
    const ResPath images("UI/Login");
    content().setPosition({content().position().x, 70});
    closeButton()->setScale(0.8f);
    auto& view = content().add(make<ScrollView>(kView), {.at = {30, 60}});
    // The rows fill the content from top to bottom. y starts at the full height and drops by one
    // row before each button is placed, as the buttons are anchored at their lower edge. Three
    // servers give a height of 195 and rows at 130, 65 and 0.
    const float height = kRowHeight * static_cast<float>(servers.size());
    view.content().setSize({kView.width, height});
    auto& rows = view.content().add(make<Menu>());
    for (float y = height; const ServerBase& server : servers) {
        y -= kRowHeight;
        // The slot holds copies of the server and the callback, so a later tap does not need the
        // caller's list.
        auto& button =
            addServerButton(rows, server, "server_list_button_nor.png",
                            {.at = {kView.width / 2, y}, .anchor = {0.5f, 0}}, slot(this, [this, server, onChoose] {
                                onChoose(server);
                                dismiss();
                            }));
        // A lastServer of 0 means that there is none, so no row is marked then.
        if (lastServer == 0 || server.id != lastServer) continue;
        button.add(make<Sprite>("ic_server_default.png"), {.at = {10, button.size().height / 2}, .anchor = {0, 0.5f}});
    }
    // Two servers take 130 of the 155 and do not scroll: the offset of 12.5 centres them. Three
    // take 195, so the list scrolls and opens at its start.
    const bool scrolls = height > kView.height;
    view.setScrollable(scrolls);
    view.setOffset(scrolls ? view.start() : Point{0, (kView.height - height) / 2});
}

}  // namespace game
