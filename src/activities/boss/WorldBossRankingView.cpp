/*
 * Shows a ranking as a table of players, with a line about the last hit above it and the player's
 * own rank and damage below. The constructor builds the fixed parts and then passes its data
 * through setRanking(), which serves later rankings as well. That method stores the ranking,
 * reloads the table, whose rows fillRow() reads from the stored copy, and rebuilds the summary
 * node.
 */
#include "activities/boss/WorldBossRankingView.h"

#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/TableView.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "social/ShownName.h"
#include "ui/Layout.h"
#include "ui/text/Sentence.h"
#include "ui/widgets/RankBadge.h"

namespace game {

WorldBossRankingView::WorldBossRankingView(WorldBossRanking ranking)
    : WorldBossPopup({515, 616}, "bg_ellipse_5.png", {490, 495}) {
    const ResPath pictures = images();
    content().add(make<NineSlice>("bg_stretch_item_2.png", Size{492, 38}), {.at = {257.5f, 489}});
    content().add(make<Sprite>("title_world_boss.png"), {.at = {257.5f, 489}});
    mTable = &content().add(make<TableView>(Size{490, 415}, 42, slot<&WorldBossRankingView::fillRow>(this)),
                            {.at = {12.5f, 54}, .anchor = {0, 0}});
    // The table and this node have to exist before setRanking(), which uses both without a check.
    mSummary = &content().add(make<Node>());
    setRanking(std::move(ranking));
}

void WorldBossRankingView::setRanking(WorldBossRanking ranking) {
    const ResPath pictures = images();
    // Stored before the reload, because fillRow() looks up mRanking.ranks by row number and the
    // row count has to belong to the same list.
    mRanking = std::move(ranking);
    mTable->reload(mRanking.ranks.size());
    // The two methods below only add children, so without this the old texts would stay under the
    // new ones.
    mSummary->removeChildren();
    initLastHitInfo();
    initSelfRankInfo();
}

void WorldBossRankingView::initLastHitInfo() {
    // Naming the boss and the last hitter takes both a config for bossSid and a hitter; if either
    // is missing, the plain closing text is shown instead.
    const WorldBossConfig* boss = WorldBossManager::shared().getBossConfigBySid(mRanking.bossSid);
    const std::string line = boss && mRanking.lastHitter
                                 ? fill(text("TXT_GAMEMODE_FINGYING_TISHIJIANGLI"),
                                        {{"/s", boss->name}, {"/p", shownName(*mRanking.lastHitter)}})
                                 : text("TXT_GAMEMODE_FENGYING_JIESHU");
    mSummary->add(make<Sentence>(line, TextStyle{.size = 16, .box = {480, 0}}), {.at = {18, 530}, .anchor = {0, 0.5f}});
}

void WorldBossRankingView::initSelfRankInfo() {
    // x is the left edge of the field: the caption ends 6 before it and the number is centred in
    // it. For x = 115 and width 85 the caption ends at 109 and the number stands at 157.5.
    const auto addField = [this](const char* caption, float x, float width, int RecordPlayer::*value) {
        mSummary->add(make<Label>(text(caption) + ":", TextStyle{.size = 16}),
                      {.at = {x - 6, 33}, .anchor = {1, 0.5f}});
        mSummary->add(make<NineSlice>("bg_ellipse_6.png", Size{width, 30}), {.at = {x, 33}, .anchor = {0, 0.5f}});
        // Without a record of his own the player still sees the caption and an empty field.
        if (!mRanking.own) return;
        mSummary->add(
            make<Label>(std::to_string(*mRanking.own.*value), TextStyle{.size = 16, .color = kPopupTextColor}),
            {.at = {x + width / 2, 33}});
    };
    addField("TXT_MENU_TOP_MYRANKING", 115, 85, &RecordPlayer::rank);
    addField("TXT_GAMEMODE_FINGYING_LEIJISHANGHAI", 304, 190, &RecordPlayer::score);
}

void WorldBossRankingView::fillRow(TableCell& cell) {
    const RecordPlayer& record = mRanking.ranks[static_cast<std::size_t>(cell.row())];
    const char* ground = cell.row() % 2 ? "rank_cell_background_view1.png" : "rank_cell_background_view2.png";
    cell.add(makeFrom<Sprite>("UI/RankingList", ground), {.at = {245, 21}}).scaleTo({490, 42});
    // The badge goes by the row and not by record.rank, so the order of the list decides the
    // places shown: row 0 gets badge 1.
    cell.add(rankBadge(cell.row() + 1), {.at = {55, 21}, .anchor = {0.5f, 0.5f}});
    auto& name =
        cell.add(make<Label>(shownName(record.name), TextStyle{.size = 16}), {.at = {150, 21}, .anchor = {0, 0.5f}});
    // Starting at x = 150, a name of at most 200 ends by 350 and keeps clear of the damage centred
    // at 410.
    shrinkToWidth(name, 200);
    cell.add(make<Label>(std::to_string(record.score), TextStyle{.size = 16}), {.at = {410, 21}});
}

}  // namespace game
