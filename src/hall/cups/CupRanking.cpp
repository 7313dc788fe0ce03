/*
 * Shows a cup's ranking and loads it page by page. requestRankList() asks for the rows after those
 * already in mRanks, readPage() stores the rows of the reply and reloads the table, and the table
 * calls requestMore() at its last row. The owner has to make the first request and pass the
 * replies to readPage(). Both cups take this path, but differ in commands, result codes and the
 * layout of a row.
 */
#include "hall/cups/CupRanking.h"

#include "actors/players/PlayerManage.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/scene/Sprite.h"
#include "hall/rankings/RankingParts.h"
#include "ui/Layout.h"
#include "ui/lists/ListView.h"

namespace game {

bool CupRank::hasOwnPlayer() const {
    return leaderId == ownPlayer().uid || memberId == ownPlayer().uid;
}

CupRanking::CupRanking(Cup cup, Callback<> onChoose) : mCup(cup) {
    const bool isSolo = cup == Cup::solo;
    const ResPath images("UI/Common", "UI/PersonalQualifying", "UI/Pvp2v2", "UI/Vip", "UI/RankingList");
    add(make<Sprite>("grid_bg.png"), {.at = {0, 0}, .anchor = {0, 0}});
    add(make<Sprite>(isSolo ? "personal_Qualifying_Title.png" : "personal_2v2_Title.png"),
        {.at = {0, 720}, .anchor = {0, 1}});

    auto& panel = addPanel(*this, "bg_ellipse_9.png", {5, 100, 595, 554});
    addPanel(panel, "bg_ellipse_5.png", {10, 46, 575, 452});
    panel.add(make<Sprite>("bg_Personal_Qualifying_Rangking.png"), {.at = {20, 492}, .anchor = {0, 1}});
    panel.add(make<Sprite>("personal_Qualifying_Ranking_Title.png"), {.at = {297, 526}});
    mTable = &panel.add(make<ListView>(Size{555, 386}, isSolo ? 43.0f : 44.0f, slot<&CupRanking::fillRow>(this)),
                        {.at = {20, 64}, .anchor = {0, 0}});
    mTable->setStripes("bg_Personal_Qualifying_Rank_view1.png", "bg_Personal_Qualifying_Rank_view2.png");
    mTable->setMark("rank_cell_selected.png");
    mTable->onChoose(slot(this, [onChoose] { onChoose(); }));
    mTable->onMore(ListView::More::atTheLastRow, slot<&CupRanking::requestMore>(this));
    observe<&CupRanking::onPageEnded>(PendingRequest::kEnded);
    mUpdateTime = &panel.add(make<Label>(isSolo ? text("TXT_VIP_CUIHUO_BANGDANGENGXIN") : "",
                                         TextStyle{.size = 18, .color = kPopupTextColor}),
                             {.at = {10, 25}, .anchor = {0, 0.5f}});
}

const CupRank* CupRanking::chosen() const {
    const int row = mTable->chosenRow();
    // Points into mRanks, so it holds just until the next page is stored; take what you need from
    // it at once.
    return row == ListView::kNoRow ? nullptr : &mRanks[static_cast<std::size_t>(row)];
}

void CupRanking::cancelSelectedState() {
    mTable->choose(ListView::kNoRow);
}

void CupRanking::fillRow(TableCell& cell) {
    const CupRank& rank = mRanks[static_cast<std::size_t>(cell.row())];
    const Color color = colorOfCupPlace(rank.rank);
    const auto addColumn = [&cell](std::string_view line, float x, float width, Color in) {
        cell.add(make<ColumnLabel>(line, width, TextStyle{.color = in}), {.at = {x, 21.5f}});
    };
    // A masked row hides its server and name, while place and score stay readable.
    const bool isMasked = rank.isMasked();
    addColumn(std::to_string(rank.rank), 37.5f, 60, color);
    addColumn(isMasked ? maskedName() : rank.serverName, 150, 140, isMasked ? kMaskedColor : color);
    addColumn(isMasked ? maskedName() : rank.name, 314, 175, isMasked ? kMaskedColor : color);
    addColumn(std::to_string(rank.score), 475, 130, color);
}

// ---- pages

void CupRanking::requestRankList() {
    constexpr int kPageSize = 10;
    const bool isSolo = mCup == Cup::solo;
    mPage = make<PendingRequest>(isSolo ? kSoloPage : kCorpsPage);
    // The number of rows held serves as the start of the next page: 0 at first, 10 after one full
    // page.
    mPage->send(
        SendablePack(5000, isSolo ? 11004 : 11025).writeInt(static_cast<int>(mRanks.size())).writeInt(kPageSize));
}

void CupRanking::requestMore() {
    // mTotal is 0 until a page has been read, so this cannot start the loading; requestRankList()
    // does that.
    if (std::ssize(mRanks) < mTotal) requestRankList();
}

// After a refusal or without an answer the table asks again when its last row next comes into view.
void CupRanking::onPageEnded(Object* request) {
    // A request that has since been replaced by a newer one no longer counts.
    if (request == mPage.get() && !mPage->wasAnswered()) mTable->reload(mRanks.size());
}

void CupRanking::readPage(PackageUnit& in) {
    const bool isSolo = mCup == Cup::solo;
    const int result = in.readByte();
    // The solo cup reports success with any value but 0, the corps cup with 1 alone.
    if (isSolo ? result != 0 : result == 1) {
        const int time = in.readInt();
        const int total = in.readInt();
        // Just the low byte counts in the solo cup: 266 (0x10A) means 10 rows.
        const int count = isSolo ? in.readInt() & 0xff : in.readInt();
        // From a header that is cut short, neither time nor total is taken over.
        if (!in.isCut()) {
            mUpdateTime->setText(updateTimeText(time));
            mTotal = total;
        }
        for (CupRank& rank : readList(in, count, [this](PackageUnit& row) { return readRank(row); }))
            store(std::move(rank));
    }
    // Also after a refusal: the table then asks again when its last row next comes into view.
    mTable->reload(mRanks.size());
}

CupRank CupRanking::readRank(PackageUnit& in) const {
    CupRank rank;
    rank.rank = in.readInt();
    rank.serverId = in.readInt();
    rank.serverName = in.readString();
    // hasOwnPlayer() compares leaderId and memberId but not id, so a solo row needs its id in
    // leaderId too. A corps overwrites it below.
    rank.leaderId = rank.id = in.readInt();
    rank.name = in.readString();
    if (mCup == Cup::corps) {
        // These fields stand in the middle of a corps row; reading them in the solo cup would
        // shift the score and the flag.
        rank.leaderId = in.readInt();
        rank.leaderName = in.readString();
        rank.memberId = in.readInt();
        rank.memberName = in.readString();
    }
    rank.score = in.readInt();
    rank.isStealthy = in.readInt() != 0;
    return rank;
}

void CupRanking::store(CupRank rank) {
    // A corps row displaces an older one of the same place, so that no place is listed twice. The
    // new row goes to the end.
    if (mCup == Cup::corps) std::erase_if(mRanks, [&rank](const CupRank& old) { return old.rank == rank.rank; });
    mRanks.push_back(std::move(rank));
}

}  // namespace game
