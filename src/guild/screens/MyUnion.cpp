/*
 * Shows the own guild: figures on the left, two tabs that share one place on the right, and a row
 * of buttons below. update() draws all of it from UnionManage::myUnion(), and showFigures() just
 * the left side and the title. unionResponds picks the redraw that fits an answer. It also leads
 * back to the scene with all guilds, using two delayed calls, askForGuildList and switchScene, and
 * the flag mHasAskedForList, which tells a requested list from one the server sent unasked.
 */
#include "guild/screens/MyUnion.h"

#include <utility>

#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Sprite.h"
#include "guild/ResultHint.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "guild/UnionRights.h"
#include "guild/management/UnionApprovalView.h"
#include "guild/management/UnionManageView.h"
#include "guild/screens/UnionMemberList.h"
#include "guild/screens/UnionNotice.h"
#include "guild/stores/DepositBoxAndPackView.h"
#include "guild/stores/DonatePopView.h"
#include "guild/stores/UnionMallView.h"
#include "ui/Layout.h"
#include "ui/buttons/MutexButtonGroup.h"

namespace game {

namespace {

// Lies 10 inside the right panel, which starts at {300, 168}. A content 950 wide ends at 1260,
// again 10 before the panel's edge.
constexpr Point kTabsContent{310, 178};
constexpr float kTitleBarHeight = 60;

// Pairs a command and its result with a text. A pair without a row gets no text from this table,
// such as a failed donation.
constexpr ResultHint kOwnGuildHints[] = {
    {UnionManage::kIntroduced, kSuccess, "TXT_LOGIN_PROMPT_MODIFY_SUCCESS"},
    {UnionManage::kIntroduced, UnionManage::kForbiddenLetters, "TXT_UNION_TIPS_MODIFY_FAILED_CHAR"},
    {UnionManage::kDeclared, kSuccess, "TXT_LOGIN_PROMPT_MODIFY_SUCCESS"},
    {UnionManage::kDeclared, UnionManage::kForbiddenLetters, "TXT_UNION_TIPS_MODIFY_FAILED_CHAR"},
    {UnionManage::kPositionRenamed, kSuccess, "TXT_LOGIN_PROMPT_MODIFY_SUCCESS"},
    {UnionManage::kPositionRenamed, UnionManage::kForbiddenLetters, "TXT_UNION_TIPS_MODIFY_FAILED_CHAR"},
    {UnionManage::kLeft, kSuccess, "TXT_UNION_TIPS_EXIT_UNION_SU"},
    {UnionManage::kLeft, 16, "TXT_UNION_PROMPT_POSITION_EXIT"},
    {UnionManage::kMemberExpelled, kSuccess, "TXT_UNION_TIPS_ACTION_SUCCESS"},
    {UnionManage::kPositionChanged, kSuccess, "TXT_UNION_TIPS_ACTION_SUCCESS"},
    {UnionManage::kResigned, kSuccess, "TXT_UNION_TIPS_POSITION_EXIT_SU"},
    {UnionManage::kDonated, kSuccess, "TXT_UNION_TIPS_DONATE_SU"}};

}  // namespace

// The order matters. Both tab views must exist before addTabs(), since showTab() handles the two
// together, and update() needs the figures, the notices and the approvals button.
MyUnion::MyUnion() {
    const ResPath images(kUnionImages);
    addPanel(*this, "frame_bg.png", {{10, 168}, {280, 484}});
    addPanel(*this, "frame_bg.png", {{300, 168}, {970, 484}});
    mFigures = &add(make<Node>());
    mInfoView = createInfoView();
    mMemberView = make<UnionMemberList>();
    addTabs();
    addButtons();
    update();
}

void MyUnion::addTabs() {
    mTabs = &add(make<MutexButtonGroup>(slot<&MyUnion::showTab>(this)), {.at = {20, 186}});
    mTabs->appendButton("btn_union_info_nor.png", "btn_union_info_sel.png", information);
    mTabs->appendButton("btn_union_members_nor.png", "btn_union_members_sel.png", members);
    // Neither view has a parent yet, so this first call really adds the information tab.
    showTab(information);
}

void MyUnion::addButtons() {
    // Each call adds 211 before it places its button, so the first stands at 113 and the sixth at
    // 1168. With a width of 200 this leaves 11 between neighbours.
    float x = -98;
    const auto addButton = [&](const char* key, Callback<MenuItem&> onTap) -> MenuItem& {
        constexpr float kWidth = 200;
        const Looks looks{stretchedButton("button_hor_scale.png", key, kWidth),
                          {},
                          stretchedButton("button_hor_scale.png", key, kWidth, "ui_bmfont_24_dis.fnt")};
        return menu().addItem(looks, {.at = {x += 211, 134}}, std::move(onTap));
    };
    addButton("TXT_UNION_DONATE", slot(this, [] { DonatePopView::open(); }));
    addButton("TXT_UNION_GUILD_SET_BUTTON", slot<&MyUnion::openManagement>(this));
    // The only button that is kept, because update() enables it according to the right to recruit.
    mApprovals = &addButton("TXT_UNION_HIREMEMBERS", slot<&MyUnion::openApprovals>(this));
    addButton("TXT_UNION_GUILD_STORE_BUTTON", slot(this, [] { make<UnionMallView>()->show(); }));
    addButton("TXT_MENU_CAKU", slot(this, [] { DepositBoxAndPackView::open(); }));
    addButton("TXT_UNION_CLUB", slot<&MyUnion::askForGuildList>(this));
}

Ref<Node> MyUnion::createInfoView() {
    // Three parts of 156 fill the height of 468: the events at the bottom, the declaration from
    // 156 and the introduction from 312. In the lowest part, 122 belong to the events and the rest
    // to their title.
    constexpr Size kNotice{950, 156};
    auto& guilds = UnionManage::shared();
    auto view = make<Node>();
    mIntroduction = &view->add(
        make<UnionNotice>(kNotice, "union_brief_title.png", slot<&UnionManage::sendAlterIntroduction>(&guilds)),
        {.at = {0, 312}});
    mDeclaration = &view->add(
        make<UnionNotice>(kNotice, "union_declare_title.png", slot<&UnionManage::sendAlterDeclaration>(&guilds)),
        {.at = {0, 156}});
    view->add(make<Sprite>("union_events_title.png"), {.at = {4, 122}, .anchor = {0, 0}});
    addPanel(*view, "shadow_background.png", {{}, {950, 122}});
    mEventList = &view->add(make<TableView>(Size{922, 120}, 30, slot<&MyUnion::fillEvent>(this)), {.at = {14, 1}});
    return view;
}

void MyUnion::fillEvent(TableCell& cell) {
    cell.add(fittedLabel(mEvents[static_cast<std::size_t>(cell.row())], cell.size().width,
                         {.size = 24, .color = kPopupTextColor}),
             {.at = {0, cell.size().height / 2}, .anchor = {0, 0.5f}});
}

// Only the shown view is part of the scene. The other is detached but kept by its member, so it
// can still be updated and comes back as it was.
void MyUnion::showTab(int tab) {
    Ref<Node> shown = mInfoView, hidden = mMemberView;
    if (tab == members) std::swap(shown, hidden);
    // A view with a parent is already on display, so choosing its tab again changes nothing.
    if (shown->parent()) return;
    mTabs->setSelect(tab);
    hidden->detach();
    add(shown, {.at = kTabsContent});
}

void MyUnion::unionResponds(int command) {
    const bool succeeded = UnionManage::shared().result() == kSuccess;
    showResultHint(kOwnGuildHints);
    switch (command) {
        case UnionManage::kMyUnion:
            return update();
        case UnionManage::kPositions:
            return mMemberView->update();
        case UnionManage::kPartakeState:
            return showFigures();
        case UnionManage::kUnionList:
            // The list has arrived, so the delayed request for it is no longer needed.
            unschedule<&MyUnion::askForGuildList>();
            // exchange reads the flag and clears it for the next list. A list this scene asked for
            // switches at once. One that came unasked, as after leaving the guild, waits so that
            // the hint can be read.
            return std::exchange(mHasAskedForList, false) ? switchScene()
                                                          : scheduleOnce<&MyUnion::switchScene>(kReadingTime);
        case UnionManage::kIntroduced:
        case UnionManage::kDeclared:
        case UnionManage::kPositionRenamed:
            // After a refusal the stored texts are drawn again in place of the refused ones. A
            // success needs no redraw.
            if (!succeeded) update();
            return;
        case UnionManage::kResigned:
            // Giving up a position can change the player's rights, on which the notices and the
            // approvals button depend.
            if (succeeded) update();
            return;
        case UnionManage::kLeft:
            // Whoever could not leave stays in this scene. After a success the steps are the same
            // as for an expulsion.
            if (!succeeded) return;
            [[fallthrough]];
        case UnionManage::kExpelled:
            // The server should now send the list of guilds by itself. If it does not, this asks for the list: the
            // player must not stay in the scene of a guild that is no longer the own one.
            if (!isScheduled<&MyUnion::switchScene>()) scheduleOnce<&MyUnion::askForGuildList>(kReadingTime);
            return;
        default:
            return;
    }
}

// Also sets what the player may edit, so it has to run after any change of the guild's data or of
// the player's rights.
void MyUnion::update() {
    const Union& guild = UnionManage::shared().myUnion();
    mEvents = guild.unionEvents;
    mEventList->reload(mEvents.size());
    mMemberView->update();
    showFigures();
    mIntroduction->show(guild.unionIntroduction, hasUnionRight(UnionRight::editIntroduction));
    mDeclaration->show(guild.unionDeclaration, hasUnionRight(UnionRight::editDeclaration));
    mApprovals->setEnabled(hasUnionRight(UnionRight::recruit));
}

void MyUnion::showFigures() {
    const ResPath images(kUnionImages, "UI/Icon");
    const Union& guild = UnionManage::shared().myUnion();
    // The bar is 60 high and ends 3 below the top of the scene. In a scene 720 high its middle is
    // at 687.
    const float barMiddle = size().height - kTitleBarHeight / 2 - 3;
    // Everything below is built anew, so repeated calls do not pile up labels.
    mFigures->removeChildren();
    mFigures->add(make<Sprite>("union_title_bar.png"), {.at = {size().width / 2, barMiddle}});
    mFigures->add(fittedLabel(guild.unionName, 500, {.size = 36, .color = kUnionVipColor}),
                  {.at = {size().width / 2, barMiddle}});
    // The level may be unknown or have no icon; the title bar then simply goes without one.
    if (const UnionLevel* level = UnionManage::shared().getUnionLevelByLevel(guild.level);
        level && !level->icon.empty()) {
        mFigures->add(make<Sprite>(level->icon), {.at = {size().width / 4, barMiddle}}).scaleTo({0, kTitleBarHeight});
    }
    if (guild.partakes) mFigures->add(make<Sprite>("beizhan.png"), {.at = {size().width * 3 / 4, barMiddle}});

    const std::pair<const char*, std::string> figures[] = {
        {"TXT_UNION_CHAIRMAN", guild.heroName},
        {"TXT_UNION_MEMBERS", std::to_string(guild.memberCount) + "/" + std::to_string(guild.getMaxNumber())},
        {"TXT_UNION_WEALTH", std::to_string(guild.wealth)},
        {"TXT_UNION_RANK", std::to_string(guild.rank)},
        {"TXT_UNION_KEEP", std::to_string(guild.getUnionMaintain())}};
    // Five captions, 78 apart, from 626 down to 314. A value's box reaches from y - 58 to y - 18,
    // so y - 38 is its middle.
    float y = 626;
    for (const auto& [key, value] : figures) {
        mFigures->add(make<FontLabel>(text(key), "ui_bmfont_24_nor.fnt"), {.at = {30, y}, .anchor = {0, 0.5f}});
        addPanel(*mFigures, "shadow_background.png", {{22, y - 58}, {256, 40}});
        mFigures->add(fittedLabel(value, 236, {.size = 24}), {.at = {150, y - 38}});
        y -= 78;
    }
}

void MyUnion::openManagement(MenuItem& button) {
    // The button and this scene have different coordinates, so the point 4 above the button's
    // upper edge goes through those of the window. The anchor in the middle of the menu's lower
    // edge lets it grow upwards from there.
    const Point above = button.toWindow({button.size().width / 2, button.size().height + 4});
    add(make<UnionManageView>(button.size()), {.at = fromWindow(above), .anchor = {0.5f, 0}, .order = 2});
}

void MyUnion::openApprovals() {
    // The popup is opened before the request, so it is already there when the answer arrives.
    make<UnionApprovalView>()->show();
    UnionManage::shared().sendGetApplyRecords();
}

void MyUnion::askForGuildList() {
    // Serves the button as well as the delayed call. The flag makes unionResponds switch without a
    // further wait when the list comes.
    mHasAskedForList = true;
    UnionManage::shared().sendGetUnionList();
}

void MyUnion::switchScene() {
    SceneSwitchSetManage::shared().switchScene(kGuildListScene);
}

}  // namespace game
