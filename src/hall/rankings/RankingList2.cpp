/*
 * Shows seven rankings, sorted into five groups, in one table that is refilled whenever another
 * list is chosen. Choosing a group chooses its first list, and choosing a list draws the rows
 * already held and fetches what is lacking. Only one page is awaited at a time; readRanking or
 * onPageEnded ends the wait and takes up a choice that was made meanwhile. Replies are stored by
 * their own kind, since the list on show may have changed since the request.
 */
#include "hall/rankings/RankingList2.h"

#include <fmt/core.h>

#include <algorithm>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/MenuView.h"
#include "hall/rankings/RolePreview.h"
#include "social/chat/ChatView.h"
#include "ui/buttons/DropListBase.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/lists/ListView.h"
#include "ui/text/Sentence.h"
#include "ui/text/SpriteText.h"
#include "ui/widgets/CCActivityIndicatorEx.h"

namespace game {
namespace {

// The position is the group number used in the plans and given to chooseGroup.
constexpr const char* kRankingGroups[] = {"TXT_MENU_TOP_TEXT_PERSONAL", "TXT_MENU_TOP_TEXT_GUILD",
                                          "TXT_MENU_HUODONGBANG", "TXT_CHAT_QUWEI_BANG", "TXT_CHAT_SHITU_YOUHUA_BANG1"};

// What sets one ranking apart from another: its group, the module and commands of its two
// requests, and its pictures and texts. A plan that names no updateLine takes the common one.
struct RankingPlan {
    int group;
    int module, pageRequest, ownRequest;
    const char *button, *title, *ownPanel;
    const char* updateLine = "TXT_MENU_TOP_UPDATED";
};

// By RankingKind.
constexpr RankingPlan kRankingPlans[] = {
    {0, 9999, 9001, 9005, "rank_energy_button", "rank_title_energy.png", "rank_my_energy.png"},
    {0, 9999, 9003, 9007, "rank_level_button", "rank_title_level.png", "rank_my_level.png"},
    {0, 5000, 11015, 11017, "rank_individual_button", "rank_title_individual_qualify.png", "rank_my_individual.png"},
    {1, 9999, 9030, 9032, "rank_union_battle", "rank_title_union.png", "rank_my_union.png", "TXT_MENU_TOP_UPDATED1"},
    {2, 9999, 9909, 9911, "rank_worldBoss_button", "rank_title_worldboss.png", "rank_my_worldBoss.png",
     "TXT_MENU_TOP_UPDATED2"},
    {3, 9999, 2001, 2002, "rank_solo_button", "rank_title_solo.png", "rank_my_solo.png"},
    {4, 9999, 2005, 2006, "rank_master_button", "rank_title_master.png", "rank_my_master.png"},
};

// The enum's value is the index, unchecked, so a new kind needs its plan at the same position in
// the table.
const RankingPlan& rankingPlan(RankingKind kind) {
    return kRankingPlans[static_cast<std::size_t>(kind)];
}

// What the list ranks the row by.
std::string rankedValue(RankingKind kind, const HeroRank2& row) {
    if (kind == RankingKind::guild) return row.guildName;
    // Levels get at least two digits: 7 becomes 07.
    if (kind == RankingKind::level) return fmt::format("{:02}", row.level);
    return std::to_string(kind == RankingKind::might ? row.might : row.score);
}

struct RankingColumn {
    std::string text;
    Color color{226, 191, 192};
};

// The rules run from weak to strong: the colour of a cup place gives way to the VIP colour, and a
// masked row overrides both and replaces the name as well. The value keeps the cup colour
// throughout.
std::array<RankingColumn, 2> rankingColumns(RankingKind kind, const HeroRank2& row) {
    RankingColumn name{row.name}, value{rankedValue(kind, row)};
    if (kind == RankingKind::soloCup) name.color = value.color = colorOfCupPlace(row.place);
    if (row.isVip()) name.color = kLeaderColor;
    if (row.isMasked()) name = {maskedName(), kMaskedColor};
    // A row without a name is an empty place, so it shows no score instead of a 0.
    if (kind == RankingKind::worldBoss && row.name.empty()) value.text.clear();
    // Guilds are listed by guild name, so here the value takes the wide first column.
    if (kind == RankingKind::guild) return {value, name};
    return {name, value};
}

}  // namespace

RankingList2::RankingList2() : SceneController({.posts = false}) {
    const ResPath images(kRankingFolders);
    add(make<Sprite>("grid_bg.png"), {.at = {0, 0}, .anchor = {0, 0}});
    mPreview = &add(make<RolePreview>());
    mOwnPanel = &add(make<Sprite>("rank_my_energy.png"), {.at = {10, 112}, .anchor = {0, 0}});
    const TextStyle own{.size = 24, .color = kLeaderColor};
    mOwnPlace = &mOwnPanel->add(make<ColumnLabel>("", 210, own), {.at = {136, 38}});
    mOwnValue = &mOwnPanel->add(make<ColumnLabel>("", 210, own), {.at = {386, 38}});
    addTable();
    addChoices();
    add(make<Menu>())
        .addItem("ic_back_big_nor.png", {.at = {1280, 720}, .anchor = {1, 1}},
                 slot<&RankingList2::sendCurrentExitScene>(this));

    auto& replies = add(make<SceneQueue>("randRecvBuffer"));
    // One handler serves all commands, because the parsed reply tells its kind and whether it is a
    // page.
    for (const int command : rankingCommands()) replies.handOver(command, slot<&RankingList2::readRanking>(this));
    observe<&RankingList2::sendCurrentExitScene>(kGoBack);
    observe<&RankingList2::onPageEnded>(PendingRequest::kEnded);
}

void RankingList2::onEntered() {
    chooseGroup(0);
    MenuView::shared().showMenuPanel();
    ChatView::shared().displayChatViewPannel();
}

void RankingList2::addTable() {
    constexpr const char* kFocus = "union_list_cell_focus.png";
    add(make<Sprite>("rank_right_bg.png"), {.at = {545, 100}, .anchor = {0, 0}});
    add(make<Sprite>("rank_right_flower.png"), {.at = {1258, 106}, .anchor = {1, 0}});
    mTableTitle = &add(make<Sprite>(), {.at = {560, 594}, .anchor = {0, 0}});
    // This sprite is made only to be measured: a row is as high as the focus picture plus a gap of
    // 4.
    const float rowHeight = make<Sprite>(kFocus)->size().height + 4;
    mTable = &add(make<ListView>(Size{700, 446}, rowHeight, slot<&RankingList2::fillRow>(this)),
                  {.at = {560, 144}, .anchor = {0, 0}});
    mTable->setStripes("list_row0_bg.png", "list_row1_bg.png");
    mTable->setMark(kFocus, {0, 2});
    mTable->onRow(slot<&RankingList2::preview>(this));
    mTable->onMore(ListView::More::atTheLastRow, slot<&RankingList2::requestMore>(this));
    mWaiting = &add(make<CCActivityIndicatorEx>(), {.at = mTable->boundingBox().centre()});
    mUpdateLine = &add(make<Node>(), {.at = {570, 108}});
}

void RankingList2::addChoices() {
    std::vector<std::string> names;
    for (const char* key : kRankingGroups) {
        names.push_back(text(key));
        // All button groups lie on the same spot; chooseGroup makes one visible at a time.
        mGroups.push_back(&add(make<MutexButtonGroup>(slot<&RankingList2::chooseKind>(this)), {.at = {700, 652}}));
    }
    // Counts through all plans without restarting for each group, so a button's number is a
    // RankingKind and can go straight to chooseKind.
    int kind = 0;
    for (const RankingPlan& plan : kRankingPlans) {
        const std::string button = plan.button;
        mGroups[static_cast<std::size_t>(plan.group)]->appendButton(fmt::format("{}_small.png", button),
                                                                    fmt::format("{}_big.png", button), kind++);
    }
    add(make<DropListBase>(names, slot<&RankingList2::chooseGroup>(this)), {.at = {556, 656}, .anchor = {0, 0}});
}

void RankingList2::fillRow(TableCell& cell) {
    constexpr int kTrophies = 3;
    const ResPath images(kRankingFolders);
    const float middle = cell.size().height / 2;
    const int place = cell.row() + 1;
    const Place first{.at = {60, middle}, .anchor = {0.5f, 0.5f}};
    // Rows count from 0 and places from 1, so rows 0 to 2 get the pictures rank_no1 to rank_no3.
    if (place <= kTrophies) {
        cell.add(make<Sprite>(fmt::format("rank_no{}.png", place)), first);
    } else {
        cell.add(make<SpriteText>("normalFont", fmt::format("{}th", place)), first);
    }

    const auto addColumn = [&](const RankingColumn& column, float left, float width) {
        cell.add(make<Sprite>("separator.png"), {.at = {left - 16, middle}});
        cell.add(make<ColumnLabel>(column.text, width, TextStyle{.font = "Helvetica", .color = column.color}),
                 {.at = {left, middle}, .anchor = {0, 0.5f}});
    };
    // Reads the rows of the shown list directly, so the table must be reloaded whenever mKind or
    // these rows change.
    const auto columns = rankingColumns(mKind, shown().rows[static_cast<std::size_t>(cell.row())]);
    addColumn(columns[0], 136, 284);
    // The last column takes whatever width the row has left.
    addColumn(columns[1], 436, cell.size().width - 436);
}

// ---- the player's choices

void RankingList2::chooseGroup(int group) {
    // Only the group is remembered while a page is on its way, and a later choice replaces an
    // earlier one.
    if (isPageAwaited()) {
        mNextGroup = group;
        return;
    }
    // Finds the group's first plan, whose index is also its kind: group 0 gives 0, group 1 gives 3
    // and group 2 gives 4.
    const auto kind = static_cast<int>(std::ranges::find(kRankingPlans, group, &RankingPlan::group) - kRankingPlans);
    for (int i = 0; MutexButtonGroup * buttons : mGroups) {
        buttons->setVisible(i++ == group);
        buttons->setSelect(kind);
    }
    chooseKind(kind);
}

void RankingList2::chooseKind(int kind) {
    mTable->choose(ListView::kNoRow);
    mTable->reload(0);  // so that the other list begins at its top
    // Changed between the two reloads: while the table has no rows, no cell can ask the new list
    // for a row of the old one.
    mKind = static_cast<RankingKind>(kind);
    mTable->reload(shown().rows.size());
    const RankingPlan& plan = rankingPlan(mKind);
    const ResPath images(kRankingFolders);
    mTableTitle->show(plan.title);
    mOwnPanel->show(plan.ownPanel);
    changeLastUpdate();

    receiveData();
    // The lists of events and games fetch the own place only with their first page.
    if (isEvent() ? !shown().rows.empty() : shown().own.place != 0) return changeMyRank();
    // The own place isn't known yet. The fields stay blank until readRanking brings the answer to
    // this request. A stored place of 0 also leads here, so such a list asks again each time it is
    // chosen.
    mOwnPlace->show("");
    mOwnValue->show("");
    SendablePack(plan.module, plan.ownRequest).send();
}

void RankingList2::preview(TableCell& cell) {
    mPreview->showRoleInfo(shown().rows[static_cast<std::size_t>(cell.row())]);
}

// The chosen row, at first the top one, stays chosen while it is in view.
void RankingList2::chooseLastRole() {
    // With nothing chosen, max leads to row 0. If there is no cell, as in an empty table, the
    // choice is cleared and the preview stays as it was.
    TableCell* cell = mTable->cell(std::max(mTable->chosenRow(), 0));
    mTable->choose(cell ? cell->row() : ListView::kNoRow);
    if (cell) preview(*cell);
}

void RankingList2::changeLastUpdate() {
    // Comes before the test, so a list without a time doesn't keep the line of the previous one.
    mUpdateLine->removeChildren();
    if (shown().updateTime == 0) return;
    const std::string line = fill(text(rankingPlan(mKind).updateLine), {{"/s", updateTimeText(shown().updateTime)}});
    mUpdateLine->add(make<Sentence>(line, TextStyle{.box = {689, 0}}), {.at = {0, 0}, .anchor = {0, 0}});
}

void RankingList2::changeMyRank() {
    const HeroRank2& own = shown().own;
    // Place 0 means that the player isn't ranked, and a text takes the place of the number.
    mOwnPlace->show(own.place == 0 ? text("TXT_CHAT_RANKING_DEFAULT") : std::to_string(own.place));
    mOwnValue->show(rankedValue(mKind, own));
}

// ---- the server

bool RankingList2::isPageAwaited() const {
    return mPage && mPage->isAwaited();
}

// Called for a list that has just been chosen. The lists of events and games fetch another page each time.
void RankingList2::receiveData() {
    // The awaited page may belong to another list. When it ends, this method is called again for
    // the list then on show.
    if (isPageAwaited()) return;
    // An empty list is always requested. A filled one is shown as it is, unless it belongs to an
    // event and still lacks rows.
    shown().rows.empty() || (isEvent() && lacksRows()) ? requestPage() : chooseLastRole();
}

void RankingList2::requestPage() {
    constexpr int kCupPageSize = 10;
    // The rows already held tell the server where the next page begins: 0 at first, 10 after one
    // full page of the solo cup.
    const auto loaded = static_cast<int>(shown().rows.size());
    SendablePack request(rankingPlan(mKind).module, rankingPlan(mKind).pageRequest);
    // The solo cup's request has its own format, two ints with the page size; the others take a
    // single short.
    mKind == RankingKind::soloCup ? request.writeInt(loaded).writeInt(kCupPageSize) : request.writeShort(loaded);
    mPage = make<PendingRequest>(rankingPageCommands());
    // Kept apart from mKind, which may change before the page comes.
    mPageKind = mKind;
    if (mPage->send(request)) mWaiting->startAnimating();
}

// A page was refused or never came: the group or list that has waited for it goes on.
void RankingList2::onPageEnded(Object* request) {
    // The notification may concern a request of somebody else. An answered page is left to
    // readRanking, so that it isn't handled twice.
    if (request != mPage.get() || mPage->wasAnswered()) return;
    mWaiting->stopAnimating();
    // exchange empties mNextGroup before the call, so the choice is carried out once and not again
    // after the next page.
    if (mNextGroup) return chooseGroup(*std::exchange(mNextGroup, std::nullopt));
    mTable->reload(shown().rows.size());
    // The list that failed isn't requested again at once, which could repeat without end; only a
    // list that has been waiting behind it is.
    if (mPageKind != mKind) receiveData();
}

void RankingList2::requestMore() {
    // The last row can come into view repeatedly, so a page under way or a complete list asks for
    // nothing.
    if (!isPageAwaited() && lacksRows()) requestPage();
}

void RankingList2::sendCurrentExitScene() {
    requestScene(kHallScene);
}

void RankingList2::goOn(int scene, PackageUnit&) {
    // Leaving takes two steps: requestScene asks, and the switch happens here. Scenes other than
    // the mall and the hall are ignored.
    if (scene == kMallScene || scene == kHallScene) SceneSwitchSetManage::shared().switchScene(scene);
}

void RankingList2::readRanking(PackageUnit& in) {
    const RankingReply reply = readRankingReply(in);
    List& list = listOf(reply.kind);
    if (!reply.isPage) {
        // An empty reply keeps the own place that was known before.
        if (!reply.rows.empty()) list.own = reply.rows.front();
        return changeMyRank();
    }
    mWaiting->stopAnimating();
    list.updateTime = reply.updateTime;
    // A refusal leaves the known total as it is.
    if (reply.isGranted) list.total = reply.total;
    // Appending fits the request, which named the number of rows held as its start; this is why
    // two pages must never be under way together.
    list.rows.insert(list.rows.end(), reply.rows.begin(), reply.rows.end());
    // The new rows are already stored, so they are there when the player returns to this list.
    if (mNextGroup) return chooseGroup(*std::exchange(mNextGroup, std::nullopt));
    // Also after a refusal: the table then asks again when its last row next comes into view.
    mTable->reload(shown().rows.size());
    if (reply.kind != mKind) return receiveData();  // the shown list was chosen meanwhile, and had to wait
    // After a refusal the choice and the preview stay as they are.
    if (reply.isGranted) chooseLastRole();
    changeLastUpdate();
}

}  // namespace game
