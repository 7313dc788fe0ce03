/*
 * Shows the views that only some editions have: logins, notices, menus, settings and the many ways
 * to pay. Most pages are one line, since editionPopup and editionLogin take the view's class and
 * its arguments and build the page from them. A view that needs more than its constructor, such as
 * a server's answer, a balance or a product list, has its page written out.
 */
#include "bag/buying/ChargeViews.h"
#include "bag/buying/ProductManager.h"
#include "bag/buying/editions/ChargeMailView.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "engine/scene/Stage.h"
#include "hall/MenuView.h"
#include "login/editions/EditionLoginViews.h"
#include "login/editions/MaintainNoticeView.h"
#include "login/editions/ZeqViews.h"
#include "sandbox/HallPlaces.h"
#include "sandbox/SampleGame.h"
#include "sandbox/gallery/GamePage.h"
#include "social/sharing/EditionShares.h"

namespace game {
namespace {

// The class of the view is named by the caller, the types of its arguments are deduced. A string
// literal is kept as a pointer, which is fine as literals live as long as the program.
template <class View, class... Arguments>
GamePage editionPopup(const std::string& name, Arguments... arguments) {
    // The arguments are copied into the function, which makes a new view from them each time the
    // page is opened.
    return GamePage("edition: " + name, [=](Scene&, GameServer&) { make<View>(arguments...)->show(); });
}

// A login is a part of the scene and no pop-up, so it is added instead of shown. The view must
// have setServer, or the template does not compile.
template <class View, class... Arguments>
GalleryPage editionLogin(const std::string& name, Arguments... arguments) {
    return GalleryPage("edition: login " + name,
                       [=](Scene& scene) { scene.add(make<View>(arguments...)).setServer("Harbour"); });
}

GamePage editionNotice(const std::string& name, MaintainType type, Fields rest) {
    return GamePage("edition: " + name, [=](Scene&, GameServer& server) {
        // The answer is laid down before the view is made, so it is ready when the view asks;
        // catchUp then lets it arrive. The last field depends on the type: a number for
        // maintenance, a link for the updates.
        server.answer(
            3011,
            {3013,
             "Dear players,\n\nwe are oiling the cannons and sweeping the harbour. The new version brings two maps, "
             "a pet and fairer matches.\nEverybody gets 200 diamonds for the wait.",
             rest});
        make<MaintainNoticeView>(type, 1)->show();
        catchUp(server, 2);
    });
}

const GalleryPage pelodinLogin = editionLogin<PelodinSDKLoginView>("Pelodin", Callback<int>(), Callback<MenuItem&>());
const GalleryPage zeqLogin = editionLogin<ZeqSDKLoginView>("Zeq", Callback<MenuItem&>(), Callback<MenuItem&>());
// TR and PT share one view class and differ only in the edition passed to it.
const GalleryPage trLogin =
    editionLogin<FormAndSdkLoginView>("TR", kEditionTR, DefaultLoginView::Handlers(), Callback<int>());
const GalleryPage ptLogin =
    editionLogin<FormAndSdkLoginView>("PT", kEditionPT, DefaultLoginView::Handlers(), Callback<int>());

// Three servers with different states, one of them with a long name to try the width of the row.
const GamePage smallServerListPage = editionPopup<SmallServerListView>(
    "few servers",
    std::vector<ServerBase>{{.id = 1, .name = "S1 Harbour"},
                            {.id = 2, .name = "S128 The Lighthouse of the North", .status = 2},
                            {.id = 3, .name = "S3 Waterfall", .status = 3}},
    2, Callback<const ServerBase&>());

const GamePage maintenancePage = editionNotice("maintenance", MaintainType::maintenance, 3725);
const GamePage requiredUpdatePage =
    editionNotice("update required", MaintainType::updateRequired, "https://example.com");
const GamePage offeredUpdatePage = editionNotice("update offered", MaintainType::updateOffered, "https://example.com");

// The system menu as if one edition offered everything.
const GamePage systemMenuPage("edition: system menu", [](Scene& scene, GameServer& server) {
    addTownBackdrop(scene);
    // The offers are static, so they are set before the panel is shown, and they stay set after
    // this page is left.
    MenuView::systemMenuOffers = {.openSettings = [] { make<GameSettingCtrlZEQ>()->show(); },
                                  .hasForum = true,
                                  .hasHelpCentre = true,
                                  .hasCloseButton = true};
    MenuView::shared().showMenuPanel();
    // The tap needs the panel on the screen, so it comes last.
    tapOnPage(server, placeOf(EMenuType::system));
});

const GamePage ratingPage = editionPopup<ZEQAssessView>("rating");
const GamePage helpCentrePage = editionPopup<ZEQHelpCenterView>("help centre");
const GamePage supportMailPage = editionPopup<ZEQMailMenuView>("support mail");
const GamePage zeqSettingsPage = editionPopup<GameSettingCtrlZEQ>("settings");
// A plain word, a short address and a very long one show how the rows cope with width.
const GamePage deviceAccountsPage = editionPopup<ZeqSwitchAccountView>(
    "accounts",
    std::vector<std::string>{"Guest Login", "lan@example.com", "somebody.with.a.very.long.name@mail.example.com"},
    ZeqSwitchAccountView::EActionType::switchAccount);
// Written out so that the text is looked up when the page opens. As an argument of editionPopup it
// would be looked up while the constants are being built, at the start of the program.
const GamePage pelodinSharePage("edition: share", [](Scene&, GameServer&) {
    make<PelodinShareView>(text("TXT_SHARE_CONTENT_LEVEL"))->show();
});

// The next pages show the products in different views: as a grid, as a list, on tabs and in the
// styles of single editions.
const GamePage productGridPage = editionPopup<ChargeViewDefault>("products");
const GamePage gavroProductsPage = editionPopup<ChargeViewGavro>("products Gavro");
const GamePage productListPage = editionPopup<ChargeView>("products as a list");
const GamePage productTabsPage =
    editionPopup<ChargeViewLabelBase>("products on tabs", std::vector<std::string>{"fenye_duandai", "fenye_kachong"});
const GamePage brevProductsPage("edition: products Brev", [](Scene&, GameServer&) {
    const auto view = make<ChargeViewBrev>();
    // The balance is set between making and showing the view, for which editionPopup has no place.
    view->updateBrevMoney(250);
    view->show();
});
const GamePage zeqProductsPage("edition: products Zeq", [](Scene&, GameServer&) {
    post("EVENT_GAME_ENTER_INFO", box(JavaInfo{101, ""}));
    // Seven fields for each of six products, beginning with its number. The sixth field is a label
    // and is empty for four of them: product 2 has "Popular", product 1 has nothing between its
    // two commas.
    const std::string described =
        "1,60,0,0.99,$,,1,2,300,30,4.99,$,Popular,3,3,600,80,9.99,$,,1,4,1500,250,24.99,$,,1,"
        "5,3000,600,49.99,$,,1,6,6000,1500,99.99,$,Best buy,4";
    // The commas are exchanged for the separator that parseZEQData is given. Empty pieces have to
    // be kept, or every field after a missing label would move up by one. The products are parsed
    // before the view is made.
    ProductManager::shared().parseZEQData(joinStrings(splitString(described, ",", EmptyPieces::keep), kJavaToVora));
    make<ZeqChargeView>()->show();
});
const GamePage paymentMailPage =
    editionPopup<ChargeMailView>("payment e-mail", "lan@example.com", 1, ChargeMailKind::banks);
// One view serves cards, banks and vouchers; only the kind differs.
const GamePage paymentCardsPage = editionPopup<ChargeChooseView>("payment cards", "", 1, ChargeMailKind::cards);
const GamePage paymentBanksPage = editionPopup<ChargeChooseView>("payment banks", "", 1, ChargeMailKind::banks);
const GamePage paymentVouchersPage =
    editionPopup<ChargeChooseView>("payment vouchers", "", 1, ChargeMailKind::vouchers);

}  // namespace
}  // namespace game
