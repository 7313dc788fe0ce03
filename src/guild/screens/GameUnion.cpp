/*
 * Lets a player browse all guilds, search them by name, apply to one or found one. mShown holds
 * the guilds on display, and the rows, the introduction and join() find their guild in it by row
 * number. So mShown and the list must change together, which is the task of showGuilds. Answers of
 * the server arrive in unionResponds, which refills the list, shows hints and moves on to the own
 * guild's scene once that guild's data has come.
 */
#include "guild/screens/GameUnion.h"

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/input/EditBox.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Sprite.h"
#include "guild/ResultHint.h"
#include "guild/UnionList.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "guild/screens/CreateUnionView.h"
#include "guild/screens/UnionRecordView.h"
#include "ui/Layout.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/ScrollTextView.h"
#include "ui/text/SpriteText.h"

namespace game {

GameUnion::GameUnion() {
    const ResPath images(kUnionImages);
    add(make<Sprite>("union_union_title.png"), {.at = {640, 688}});
    addList();
    addPanel(*this, "frame_bg.png", {{910, 168}, {360, 484}});
    add(make<FontLabel>(text("TXT_UNION_INTRO"), "ui_bmfont_30_nor.fnt"), {.at = {1090, 620}});
    addPanel(*this, "shadow_background.png", {{920, 178}, {340, 412}});
    const TextStyle style{.font = "Helvetica", .size = 24, .color = kPopupTextColor, .align = Align::left};
    mIntroduction = &add(make<ScrollTextView>("", Size{312, 388}, style), {.at = {934, 190}, .anchor = {0, 0}});
    addButtons();
    // Comes last, because it writes to the list and the introduction made above.
    update();
}

void GameUnion::addList() {
    // The order matters: fillRow addresses these columns by index. The widths add up to 870, which
    // leaves 10 on either side within the panel of 890.
    constexpr UnionColumn kColumns[] = {{"TXT_UNION_RANK", 90},
                                        {"TXT_UNION_NAME", 210},
                                        {"TXT_UNION_CHAIRMAN", 190},
                                        {"TXT_UNION_MEMBERS", 120},
                                        {"TXT_MENU_INVITE_PLAYER_LEVEL", 90},
                                        {"TXT_UNION_PLAYERCONTRIBUTION", 170}};
    addPanel(*this, "frame_bg.png", {{10, 168}, {890, 484}});
    add(make<FontLabel>(text("TXT_UNION_LIST"), "ui_bmfont_30_nor.fnt"), {.at = {36, 620}, .anchor = {0, 0.5f}});
    add(make<Label>(text("TXT_UNION_SEARCH")), {.at = {596, 620}, .anchor = {1, 0.5f}});
    mSearch = &add(make<EditBox>("com_editbox_round_bg.png", Size{160, 32}), {.at = {688, 620}});
    mSearch->onReturn(slot<&GameUnion::search>(this));
    menu().addItem("btn_union_search_nor.png", {.at = {804, 620}}, slot<&GameUnion::search>(this));
    menu().addItem("btn_union_back_nor.png", {.at = {862, 620}}, slot<&GameUnion::clearSearch>(this));

    mList = &add(make<UnionList>(kColumns, 372, slot<&GameUnion::fillRow>(this)), {.at = {20, 178}});
    mList->markChosenRow();
    mList->onChoose(slot<&GameUnion::showIntroduction>(this));
    // The captions stand outside the scrolling list, right on its upper edge: 178 + 372 = 550.
    add(mList->captions(), {.at = {20, 550}});
}

void GameUnion::addButtons() {
    // A menu of its own, so that showMembership can replace these buttons without touching the
    // fixed ones.
    mMembership = &add(make<Menu>(), {.order = 1});
    showMembership();
    menu().addItem("btn_inviterecord_nor.png", {.at = {900, 134}},
                   slot(this, [] { make<UnionRecordView>(UnionRecordView::invitations)->show(); }));
    menu().addItem("btn_applyrecord_nor.png", {.at = {1150, 134}},
                   slot(this, [] { make<UnionRecordView>(UnionRecordView::applications)->show(); }));
}

void GameUnion::showMembership() {
    // Looks up its own images, as this also runs after an expulsion, long after the constructor
    // has ended.
    const ResPath images(kUnionImages);
    const bool isMember = ownPlayer().guildId > 0;
    mMembership->removeChildren();
    mMembership->addItem(isMember ? "btn_myunion_nor.png" : "btn_createunion_nor.png", {.at = {130, 134}},
                         slot<&GameUnion::openOwnGuild>(this));
    if (!isMember) mMembership->addItem("btn_join_nor.png", {.at = {380, 134}}, slot<&GameUnion::join>(this));
}

void GameUnion::fillRow(TableCell& cell) {
    const Union& guild = mShown[static_cast<std::size_t>(cell.row())];
    mList->write(cell, 0, std::to_string(guild.rank));
    mList->write(cell, 1, guild.unionName);
    mList->write(cell, 2, guild.heroName);
    mList->write(cell, 3, std::to_string(guild.memberCount));
    cell.add(make<SpriteText>("fontUnionLevel", std::to_string(guild.level)),
             {.at = mList->middleOf(4), .anchor = {0.5f, 0.5f}});
    mList->write(cell, 5, std::to_string(guild.wealth));
}

void GameUnion::unionResponds(int command) {
    constexpr int kFounded = UnionManage::kFounded, kApplied = UnionManage::kApplied;
    // Each row names a command, a result and the text for that pair.
    constexpr ResultHint kHints[] = {{kFounded, UnionManage::kForbiddenLetters, "TXT_UNION_NAMEWRONG"},
                                     {kFounded, 7, "TXT_UNION_NAMEEXIST"},
                                     {kFounded, 8, "TXT_PACKAGE_TIPS_LEVEL_NOT_MATCH"},
                                     {kFounded, kSuccess, "TXT_UNION_CREAT_CONGRATULATION"},
                                     {kApplied, 19, "TXT_UNION_WARN_APPLIED"},
                                     {kApplied, kSuccess, "TXT_UNION_APPLY_SUCCESS"}};
    // The switch waits, so that the player can read the hint about the new guild first.
    if (command == UnionManage::kMyUnion) scheduleOnce<&GameUnion::switchScene>(kReadingTime);
    if (command == UnionManage::kUnionList) update();
    if (command == UnionManage::kExpelled) {
        // A switch may still be waiting from earlier. Without this, it would lead into the scene
        // of a guild the player has just lost.
        unschedule<&GameUnion::switchScene>();
        showMembership();
    }
    // Founding is the one request that gets a general failure text when its result has no row in
    // the table.
    if (!showResultHint(kHints) && command == kFounded) PopHintBaseView::showMessage(text("TXT_LOGIN_TIPS_CREATE_FA"));
}

void GameUnion::update() {
    showGuilds(UnionManage::shared().unionArray());
    // showIntroduction needs a chosen guild, and an empty list has none, so this must return
    // before it.
    if (mShown.empty()) return;
    mList->choose(0);
    showIntroduction();
}

// Takes its own copy, so a caller can pass the stored list, or move in a search result. Pointers
// from chosenGuild() are no longer valid afterwards.
void GameUnion::showGuilds(std::vector<Union> guilds) {
    mShown = std::move(guilds);
    // The old row number would mean another guild in the new list, or none: row 3 does not exist
    // in a result of one guild.
    mList->choose(ListView::kNoRow);
    mList->reload(mShown.size());
    mList->setOffset(mList->start());
}

void GameUnion::showIntroduction() {
    // Relies on a chosen row, because chosenGuild() is not tested for null here.
    mIntroduction->setContent(chosenGuild()->unionIntroduction);
}

const Union* GameUnion::chosenGuild() const {
    const int row = mList->chosenRow();
    return row == ListView::kNoRow ? nullptr : &mShown[static_cast<std::size_t>(row)];
}

void GameUnion::search() {
    const std::string& wanted = mSearch->text();
    if (wanted.empty()) return;
    std::vector<Union> found;
    // Goes through the stored list rather than mShown, so a second search is not limited to the
    // results of the first. The match is case-sensitive and may lie anywhere in the name: "ago"
    // finds "Dragon".
    for (const Union& guild : UnionManage::shared().unionArray()) {
        if (guild.unionName.find(wanted) != std::string::npos) found.push_back(guild);
    }
    // When nothing matches, the rows on display and their choice stay as they are.
    if (found.empty()) return PopHintBaseView::showMessage(text("TXT_MALL_PROMPT_NOT_SEARCH_RESULT"));
    showGuilds(std::move(found));
}

void GameUnion::clearSearch() {
    mSearch->setText("");
    // Unlike update(), this chooses no guild, so join() does nothing until the player picks a row.
    showGuilds(UnionManage::shared().unionArray());
}

void GameUnion::join() {
    if (const Union* guild = chosenGuild()) UnionManage::shared().joinUnion(guild->id);
}

void GameUnion::openOwnGuild() {
    // Membership is tested at the tap, not taken from the button's picture, which may be older
    // than the player's guildId.
    if (ownPlayer().guildId > 0) return switchScene();
    // While a founding request is unanswered the popup stays shut, so that no second one is sent.
    if (!UnionManage::shared().isPending(UnionManage::kFounded)) make<CreateUnionView>()->show();
}

void GameUnion::switchScene() {
    SceneSwitchSetManage::shared().switchScene(kOwnGuildScene);
}

}  // namespace game
