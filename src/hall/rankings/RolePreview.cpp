/*
 * Shows a chosen row in two steps. showRoleInfo writes what the row itself tells and asks
 * CommonManage for the player's profile, unless that is the one it holds already; commonResponds
 * waits for the answer and showProfile adds the figure, title and frame. The viewed profile is
 * shared with other windows, so hasProfile compares its uid with the row's before it is used.
 */
#include "hall/rankings/RolePreview.h"

#include "actors/looks/Decorations.h"
#include "actors/looks/PlayerFigure.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/NineSlice.h"
#include "session/CommonManage.h"
#include "social/profile/RoleOtherInfoView.h"
#include "ui/Layout.h"
#include "ui/text/SpriteText.h"

namespace game {
namespace {

constexpr Point kLevelPlate{130, 668};

}  // namespace

RolePreview::RolePreview() {
    const ResPath images(kRankingFolders);
    addPanel(*this, "frame_bg.png", {10, 312, 522, 406});
    add(make<Sprite>("rank_frame2.jpg"), {.at = {271, 547}});
    add(make<Sprite>("rank_frame.png"), {.at = {271, 547}});
    add(make<Sprite>("rank_role_level.png"), {.at = kLevelPlate});
    mName = &add(make<ColumnLabel>("", 190, TextStyle{.color = {255, 227, 255}}), {.at = {285, 668}});
    mMight = &addPlate("TXT_MENU_INVITE_PLAYER_MIGHT", "com_editbox_bg.png", 44);
    mGuild = &addPlate("TXT_CHAT_UNION", "shadow_background.png", 276);

    const auto caption = make<FontLabel>(text("TXT_MENU_TOP_EXAMINE"), "ui_bmfont_30_nor.fnt");
    mExamine =
        &add(make<Menu>())
             .addItem(captioned("rank_show_info.png", caption), {.at = {271, 272}}, slot<&RolePreview::examine>(this));
    mOfRow = &add(make<Node>());
    observe<&RolePreview::commonResponds>(CommonManage::kQueue);
}

// Places a caption and its value by one left edge: 44 puts the caption at 80 and the value at 194.
// The value may be 128 wide on a picture of 144, which leaves 8 on each side.
ColumnLabel& RolePreview::addPlate(const char* caption, const char* picture, float left) {
    add(make<FontLabel>(text(caption), "ui_bmfont_24_nor.fnt"), {.at = {left + 36, 358}, .anchor = {0.5f, 0.5f}});
    add(make<NineSlice>(picture, Size{144, 38}), {.at = {left + 150, 358}});
    return add(make<ColumnLabel>("", 128, TextStyle{}), {.at = {left + 150, 358}});
}

// Needs a chosen row. commonResponds tests mIsAwaited first, which is set only together with mRow,
// and examine tests mRow itself.
bool RolePreview::hasProfile() const {
    return CommonManage::shared().viewedHero->uid == mRow->playerId;
}

void RolePreview::showRoleInfo(HeroRank2& row) {
    mRow = &row;
    // A wish to examine belongs to the row chosen before and must not open a window for this one.
    mExaminesNext = false;
    mName->show(row.isMasked() ? maskedName() : row.name);
    mMight->show(row.isMasked() ? "" : std::to_string(row.might));
    mGuild->show("");
    mOfRow->removeChildren();
    mOfRow->add(make<SpriteText>("roleRankFont", std::to_string(row.place) + "th"),
                {.at = {492, 668}, .anchor = {1, 0.5f}});
    if (row.level > 0) mOfRow->add(levelText(row.level), {.at = kLevelPlate + Point{23, -10}, .anchor = {0.5f, 0}});

    // The button stays off until showProfile has the profile. For a masked row nothing is awaited
    // either, so a profile that arrives for another window is not shown here.
    mExamine->setEnabled(false);
    mIsAwaited = !row.isMasked();
    if (row.isMasked()) return;  // his profile would tell who he is
    if (hasProfile()) return showProfile();
    CommonManage::shared().sendGetHeroInfo(row.playerId);
}

void RolePreview::commonResponds() {
    // When the player chooses one row and soon after another, the first profile fails the
    // comparison of uids, and the wait goes on for the second.
    if (!mIsAwaited || CommonManage::shared().lastCommand() != CommonManage::kHeroInfo || !hasProfile()) return;
    showProfile();
    if (std::exchange(mExaminesNext, false)) examine();
}

void RolePreview::showProfile() {
    const Player& player = *CommonManage::shared().viewedHero;
    mIsAwaited = false;
    mExamine->setEnabled(true);
    // A profile without a guild leaves the guild that the row's reply told, while the might is
    // replaced in any case.
    if (!player.guildName.empty()) mRow->guildName = player.guildName;
    mRow->might = player.might;
    mGuild->show(mRow->guildName);
    mMight->show(std::to_string(mRow->might));

    mOfRow->add(make<PlayerFigure>(player), {.at = {196, 623}});
    mOfRow->add(make<ColumnLabel>(player.getCurrentTitle(), 400, TextStyle{}), {.at = {272, 410}});
    if (const PracticeTitle* title = player.getPracticeTitle())
        mOfRow->add(makePracticeBadge(*title, 0.7f), {.at = {280, 410}});
    if (const Ref<Node> frame = makeAvatarFrame(player, {522, 410}))
        mOfRow->add(frame, {.at = {10, 312}, .anchor = {0, 0}});
}

void RolePreview::examine() {
    // Before the first choice there is no row to examine.
    if (!mRow) return;
    if (hasProfile()) {
        make<RoleOtherInfoView>(CommonManage::shared().viewedHero, RoleOtherInfoView::Buttons::withAddFriend)->show();
        return;
    }
    // Another window has asked for another player's profile since, so this one is asked for again.
    showRoleInfo(*mRow);
    // Set after showRoleInfo, which clears it. commonResponds then opens the window as soon as the
    // profile is there.
    mExaminesNext = true;
}

}  // namespace game
