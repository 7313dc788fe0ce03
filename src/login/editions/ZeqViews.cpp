/*
 * Builds the popups of Zeq's edition: the rating, the help centre with its mail menu, the list of
 * accounts and the settings. Most buttons end in a call of the Java helper. For accounts the
 * answer comes back later as an event: the settings open ZeqSwitchAccountView through request(), a
 * touched row starts the binding or the switch, and the list stays open under a loading screen
 * until the platform reports the result. After a successful switch the player is logged out.
 */
#include "login/editions/ZeqViews.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/downloads/UpdateConfig.h"
#include "core/network/SendablePack.h"
#include "core/platform/ChannelManager.h"
#include "core/platform/ZeqPlatform.h"
#include "engine/base/Notifications.h"
#include "engine/input/TableView.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "ui/Layout.h"
#include "ui/buttons/ImageItemsMenu.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

struct HelpButton {
    const char *picture, *pressed;
    const char* page;  // null: the mail to the support
};

// The order decides the place in the help centre's grid, three to a row.
constexpr HelpButton kHelpButtons[] = {
    {"SEND-A-TICKET_nor.png", "SEND-A-TICKET_highlight.png", ZeqPlatform::kServiceCentre},
    {"email_nor.png", "email_highlight.png", nullptr},
    {"Forum_nor.png", "forum_highlight.png", "zeqForum"},
    {"privacy-policy_nor.png", "privacy-policy_highlight.png", "zeqPrivacyPolicy"},
    {"Terms-of-service_nor.png", "Terms-of-service_highlight.png", "zeqTermsOfService"},
    {"Facebook_nor.png", "Facebook_highlight.png", "zeqFacebook"}};

struct MailSubject {
    const char *picture, *subject;
};

// The index of a row is the menu item's number, which mailSupport gets back when the item is
// clicked.
constexpr MailSubject kSupportSubjects[] = {{"Purchasing-Issue.png", "Gale Lob Purchasing Issue"},
                                            {"Login-Issue.png", "Gale Lob Login Issue"},
                                            {"Game-Bug.png", "Gale Lob Game Bug"},
                                            {"Suggestion.png", "Gale Lob Suggestion"}};

// The subject must be an index of kSupportSubjects; it isn't checked. The version is passed on as
// one text, so main 3 and sub 12 give "3.12".
void mailSupport(int subject) {
    const VersionConfig& version = UpdateConfig::shared().version();
    doNativeMethod(ZeqPlatform::kHelper, "receiveJNICallSendEmailToZEQ", kSupportSubjects[subject].subject,
                   fmt::format("{}.{}", version.main, version.sub));
}

}  // namespace

void ZEQAssessView::showAssessView() {
    // A weak reference doesn't keep a closed popup alive. Once the popup is gone or off the stage,
    // the next call makes a new one.
    static Weak<ZEQAssessView> shown;
    if (shown && shown->isOnStage()) return;
    const auto view = make<ZEQAssessView>();
    view->show();
    shown = view;
}

ZEQAssessView::ZEQAssessView()
    : FramedPopup({.picture = "assess_bg.png", .closeButton = "btn_back_small_nor.png", .folders = {"UI/ZEQ"}}) {
    const ResPath images("UI/ZEQ");
    addButton("assess_btn_now.png", {.at = {487, 54}}, slot(this, [this] {
                  doNativeMethod(ZeqPlatform::kHelper, "receiveJNICallGotoMarket");
                  sendRatedCommand();
              }));
    // Only closes the popup. The server hears nothing, so the question stays open for another
    // time.
    addButton("assess_btn_next.png", {.at = {291, 54}}, slot<&ZEQAssessView::dismiss>(this));
    addButton("assess_btn_never.png", {.at = {100, 54}}, slot<&ZEQAssessView::sendRatedCommand>(this));
}

void ZEQAssessView::sendRatedCommand() {
    dismiss();
    // The pack has no content, so the server can't tell a player who went to the market from one
    // who never wants to be asked.
    SendablePack(8064).send();
}

ZEQHelpCenterView::ZEQHelpCenterView()
    : FramedPopup({.size = {782, 358},
                   .title = "self-help-center.png",
                   .picture = "bg_ellipse_9.png",
                   .closeButton = "btn_back_small_nor.png",
                   .folders = {"UI/ZEQ"}}) {
    const ResPath images("UI/ZEQ");
    content().add(make<NineSlice>("bg_ellipse_10.png", Size{758, 226}), {.at = {391, 174}});
    content().add(make<Sprite>("flower.png"), {.at = {50, 322}});
    content().add(
        make<Label>("Support: " + ServerSwitches::getValueByKey("SUPPORT_EMAIL"), TextStyle{.font = "Verdana"}),
        {.at = {391, 34}});
    for (int index = 0; const auto& [picture, pressed, address] : kHelpButtons) {
        // Columns are 245 apart and rows 99, counted from the top left. Index 4 is column 1 of row
        // 1, so it lies at 146 + 245 = 391 and 223 - 99 = 124.
        const Point at{static_cast<float>(146 + 245 * (index % 3)), static_cast<float>(223 - 99 * (index / 3))};
        addButton({picture, pressed}, {.at = at}, slot(this, [this, page = address] {
                      // A web page leaves the help centre open, while the mail menu takes its
                      // place.
                      if (page) return ZeqPlatform::visitWeb(page);
                      dismiss();
                      make<ZEQMailMenuView>()->show();
                  }));
        ++index;
    }
}

ZEQMailMenuView::ZEQMailMenuView() {
    const ResPath images("UI/ZEQ");
    const auto menu = make<ImageItemsMenu>(touchNumber() - 1);
    // The numbers given here must stay the indices of kSupportSubjects, because the click handler
    // uses them to look up the subject.
    for (int index = 0; const MailSubject& each : kSupportSubjects) menu->registerMenuItem(index++, each.picture);
    menu->onItemClick = slot(this, mailSupport);
    menu->onClickOutsideView = slot<&ZEQMailMenuView::dismiss>(this);
    add(menu, {.at = {size().width / 2, size().height / 2}, .anchor = {0.5f, 0.5f}});
}

void ZeqSwitchAccountView::request(EActionType type) {
    auto accounts =
        splitString(doNativeMethodGetString(ZeqPlatform::kHelper, "receiveJNICallGetGoogleAccouts"), kJavaToVora);
    // The guest's entry is always row 0 when switching, and tableCellTouched relies on that. It
    // also means that the list can be empty only when binding, as a guest account is no target for
    // that.
    if (type == EActionType::switchAccount) accounts.insert(accounts.begin(), "Guest Login");
    if (accounts.empty()) return PopHintBaseView::showMessage("There is no account!");
    make<ZeqSwitchAccountView>(std::move(accounts), type)->show();
}

ZeqSwitchAccountView::ZeqSwitchAccountView(std::vector<std::string> accounts, EActionType type)
    : FramedPopup({.size = {520, 500}, .picture = "alarmview_bg_3.png"}), mAccounts(std::move(accounts)), mType(type) {
    content().add(make<FontLabel>(type == EActionType::bindAccount ? "Bind Account" : "Switch", "ui_bmfont_30_nor.fnt"),
                  {.at = {260, 475}});
    addPanel(content(), "bg_ellipse_5.png", {5, 5, 510, 427});
    auto& table =
        content().add(make<TableView>(Size{510, 421}, 60, slot<&ZeqSwitchAccountView::fillCell>(this)), {.at = {5, 8}});
    table.onRow(slot<&ZeqSwitchAccountView::tableCellTouched>(this));
    // The cells read mAccounts by row, so the number of rows has to be the size of that list.
    table.reload(mAccounts.size());
    // Both events are observed whatever the type. A binding closes the list without looking at a
    // result, while a switch is checked first.
    observe<&ZeqSwitchAccountView::finish>(ZeqPlatform::kBindingEnded);
    observe<&ZeqSwitchAccountView::onSwitchCompleted>(ZeqPlatform::kAccountLoginEnded);
}

void ZeqSwitchAccountView::fillCell(TableCell& cell) const {
    auto& ground = cell.add(makeFrom<NineSlice>("UI/Login", "bg_login_tips.png"), {.at = {255, 30}});
    // Four less than the row's height of 60, which leaves a gap between neighbouring rows.
    ground.setSize({ground.size().width, 56});
    auto& name = cell.add(make<Label>(mAccounts[static_cast<std::size_t>(cell.row())], TextStyle{.size = 30}),
                          {.at = {255, 30}});
    constexpr float kWidest = 480;
    // Long names are shrunk to fit, short ones keep their size. A name 600 wide is scaled by 480 /
    // 600 = 0.8.
    if (name.size().width > kWidest) name.setScale(kWidest / name.size().width);
}

void ZeqSwitchAccountView::tableCellTouched(TableCell& cell) const {
    constexpr float kLongestWait = 60;
    const std::string& account = mAccounts[static_cast<std::size_t>(cell.row())];
    // The loading screen goes up before the platform is called. finish() or a failed switch takes
    // it down, and kLongestWait limits it in case no answer comes.
    LoadingPopView::showLoading({}, kLongestWait);
    if (mType == EActionType::bindAccount)
        return doNativeMethod(ZeqPlatform::kHelper, "receiveJNICallBindAccount", account);
    // This holds for switching alone: when binding, row 0 is a real account, which is why that
    // case has returned already. The guest is passed as an empty account, since "Guest Login" is
    // just a label.
    const bool isGuest = cell.row() == 0;
    doNativeMethod(ZeqPlatform::kHelper, "receiveJNICallChangeAccount", isGuest ? std::string() : account, "false");
}

void ZeqSwitchAccountView::finish() {
    LoadingPopView::hideLoading();
    dismiss();
}

void ZeqSwitchAccountView::onSwitchCompleted(Object* result) {
    const int* code = unbox<int>(result);
    // A result that holds no int counts as a failure, as does any code but 1. The list then stays
    // open, so the player can choose again.
    if (!code || *code != 1) {
        LoadingPopView::hideLoading();
        return PopHintBaseView::showMessage(ZeqPlatform::kSwitchFailedHint);
    }
    // Must come before the logout: the login scene's AccountSwitch hears this event and remembers
    // it, so that the login which follows begins by itself.
    post(ZeqPlatform::kAccountSwitched);
    finish();
    ChannelManager::shared().doLogout();
}

GameSettingCtrlZEQ::GameSettingCtrlZEQ() : GameSettingCtrl(660) {
    using enum ZeqSwitchAccountView::EActionType;
    const ResPath pictures = images();
    // The order -1 puts the panel behind the switches.
    soundPage().add(make<NineSlice>("bg_ellipse_4.png", Size{548, 190}), {.at = {290, 178}, .order = -1});
    addSwitch(soundPage(), &GameSettings::playsEffects, {36, 220}, "btn_sound_nor.png", "btn_sound_sel.png");
    addSwitch(soundPage(), &GameSettings::playsMusic, {36, 135}, "btn_music_nor.png", "btn_music_sel.png");
    showDraft();

    content().add(make<NineSlice>("bg_ellipse_5.png", Size{560, 160}), {.at = {290, 510}}).setOpacity(100);
    // Asked once, while the popup is built. An account that is bound already gets no link button,
    // and the switch button moves from 415 to the middle of the panel at 290.
    const bool isBound =
        toBool(doNativeMethodGetString(ZeqPlatform::kHelper, "receiveJNICallGetCurrentAccountIsBinding"));
    if (!isBound)
        addButton("setting_btn_link.png", {.at = {150, 510}},
                  slot(this, [] { ZeqSwitchAccountView::request(bindAccount); }));
    addButton("setting_btn_switch.png", {.at = {isBound ? 290.0f : 415.0f, 510}},
              slot(this, [] { ZeqSwitchAccountView::request(switchAccount); }));
}

}  // namespace game
