/*
 * Asks the server for the guild's ranking and lists it in a table, with a spinner while the answer
 * is due. The constructor hands readRanking to UnionWarRoom, which reads the queue, and then sends
 * the request. A reply goes into mRecords, from which fillRow builds the table's rows.
 */
#include "guild/war/UnionWarGuildRecordView.h"

#include <fmt/core.h>

#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/input/TableView.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "ui/widgets/CCActivityIndicatorEx.h"
#include "ui/widgets/RankBadge.h"

namespace game {

UnionWarGuildRecordView::UnionWarGuildRecordView()
    : FramedPopup({.size = {500, 530}, .title = "title_union_war_record.png", .picture = "alarmview_bg_2.png"}) {
    title()->setPosition({250, 528});
    auto& frame =
        content().add(make<NineSlice>("bg_ellipse_6.png", Size{480, 445}), {.at = {250, 20}, .anchor = {0.5f, 0}});
    frame.add(make<Sprite>("ic_union_war_record_list.png"), {.at = {240, 430}, .anchor = {0.5f, 1}});
    mTable = &frame.add(make<TableView>(Size{480, 380}, 46, slot<&UnionWarGuildRecordView::fillRow>(this)),
                        {.at = {240, 20}, .anchor = {0.5f, 0}});
    mWaiting = &frame.add(make<CCActivityIndicatorEx>(), {.at = {240, 242.5f}});

    // The reader is in place before the request goes out, so a reply can't come in without one.
    UnionWarRoom::shared().handOver(UnionWarRoom::kRanking, slot<&UnionWarGuildRecordView::readRanking>(this));
    mRequest->send(SendablePack(8700, 8711));
    showWaiting();
    // The call above starts the spinner; this one runs when a request ends and looks at mRequest
    // again, which then stops it.
    observe<&UnionWarGuildRecordView::showWaiting>(PendingRequest::kEnded);
}

void UnionWarGuildRecordView::showWaiting() {
    mRequest->isAwaited() ? mWaiting->startAnimating() : mWaiting->stopAnimating();
}

// Appends instead of replacing, so a ranking split over several packets adds up in the order
// received. The table must be told the new size each time, as fillRow trusts the row number as an
// index.
void UnionWarGuildRecordView::readRanking(PackageUnit& in) {
    const auto records = readList(in, in.readSignedShort(), RecordPlayer::readRanked);
    mRecords.insert(mRecords.end(), records.begin(), records.end());
    mTable->reload(mRecords.size());
}

void UnionWarGuildRecordView::fillRow(TableCell& cell) {
    const RecordPlayer& record = mRecords[static_cast<std::size_t>(cell.row())];
    cell.add(make<Sprite>(cell.row() % 2 ? "union_war_record_cell1.png" : "union_war_record_cell2.png"),
             {.at = {240, 23}});
    cell.add(rankBadge(record.rank), {.at = {33, 20}, .anchor = {0.5f, 0.5f}});
    cell.add(make<Label>(record.name, TextStyle{.color = kBlack}), {.at = {138, 20}});
    cell.add(make<Label>(std::to_string(record.score)), {.at = {263, 20}});
    cell.add(make<Label>(fmt::format("{} {}", record.kills, text("TXT_UNION_GUILD_KILL"))), {.at = {392, 20}});
}

}  // namespace game
