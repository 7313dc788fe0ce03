/*
 * Shows how many entries to a stage are left, a row for each mode, and opens a purchase window
 * from a row's button. kEntryModes ties a row's index to its field in PVEMapLaveInfo, its
 * difficulty and its texts, so a tap needs no more than that index. refreshWithTime stores the
 * numbers and redraws the lines. The end of a purchase may drop them and ask again; until new ones
 * come the lines show zero and the buttons do nothing.
 */
#include "hall/stages/PVEMapLaveView.h"

#include "actors/tables/PVEConfigManage.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "engine/scene/NineSlice.h"
#include "hall/stages/BuyPveLaveView.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/text/Sentence.h"

namespace game {

namespace {

struct EntryMode {
    StageEntries PVEMapLaveInfo::*entries;
    int difficulty;
    const char *line, *name;
};

// In the order of the rows, from the lowest one up.
constexpr EntryMode kEntryModes[] = {
    {&PVEMapLaveInfo::single, kSingleStage1, "TXT_PVE_FUBENMOSHICISHU_SINGLE", "TXT_PVE_GOUMAI_SINGLE"},
    {&PVEMapLaveInfo::guild, kUnionStage, "TXT_PVE_FUBENMOSHICISHU_UNION", "TXT_PVE_GOUMAI_UNION"},
    {&PVEMapLaveInfo::couple, kCoupleStage, "TXT_PVE_FUBENMOSHICISHU_COUPLE", "TXT_PVE_GOUMAI_COUPLE"},
};

}  // namespace

PVEMapLaveView::PVEMapLaveView(int stage, Size size) : mStage(stage) {
    const ResPath images("UI/Common");
    setSize(size);
    const bool hasCouples = ServerSwitches::openMarryLevel() > 0;
    const Size rowSize{size.width - 16, 34};
    // The rows stand at 6, 44 and 82, or at 44 and 82 without couples. That mode is last in
    // kEntryModes, so leaving it out doesn't shift the index of the others.
    for (float y = hasCouples ? 6 : 44; mRows.size() < (hasCouples ? 3u : 2u); y += 38) {
        auto& row = add(make<NineSlice>("bg_ellipse_16.png", rowSize), {.at = {8, y}, .anchor = {0, 0}});
        // The size is taken before push_back, so it is the index of this very row.
        const auto tapped = slot(this, [this, number = mRows.size()] { clickRecharge(number); });
        row.add(make<CCButtonEx>("btn_addGem.png", -1, tapped),
                {.at = {rowSize.width, rowSize.height / 2}, .anchor = {1, 0.5f}, .order = 1});
        mRows.push_back(&row);
    }
    showLines();
    observe<&PVEMapLaveView::onPurchaseEnded>(PendingRequest::kEnded);
}

void PVEMapLaveView::refreshWithTime(const PVEMapLaveInfo& entries) {
    mEntries = entries;
    showLines();
    // A purchase window that is still open gets the new price, if it sells entries of this mode.
    for (const EntryMode& mode : kEntryModes) {
        if (mBuying && mBuying->difficulty() == mode.difficulty)
            mBuying->setUnitPrice((entries.*mode.entries).unitPrice);
    }
}

// Asks for the numbers anew after a purchase that was never answered, since nobody knows whether it was paid for. While
// a purchase is awaited the numbers can't be asked for at all, so this also asks when they have not come yet.
void PVEMapLaveView::onPurchaseEnded(Object* request) {
    const auto& stages = PVEConfigManage::shared();
    if (request != &stages.purchase() || (mEntries && !stages.purchase().wasSilent())) return;
    mEntries.reset();
    showLines();
    stages.checkPveLaveWithPveIndex(mStage);
}

void PVEMapLaveView::showLines() {
    constexpr int kLineTag = 1;
    const PVEMapLaveInfo all = mEntries.value_or(PVEMapLaveInfo{});
    // The table has at least as many modes as there are rows, so `mode` stays inside it.
    for (const EntryMode* mode = kEntryModes; Node * row : mRows) {
        if (Node* old = row->childWithTag(kLineTag)) old->remove();
        const TextStyle style{.size = 24, .color = {255, 227, 228}, .box = {row->size().width, 0}};
        row->add(make<Sentence>(fill(text(mode->line), {{"/d", (all.*mode->entries).remaining}}), style),
                 {.at = {4, row->size().height / 2}, .anchor = {0, 0.5f}, .tag = kLineTag});
        ++mode;
    }
}

void PVEMapLaveView::clickRecharge(std::size_t row) {
    const EntryMode& mode = kEntryModes[row];
    if (!mEntries || PVEConfigManage::shared().purchase().isPending()) return;
    // Unary * binds tighter than .*, so this picks the field from the value in mEntries, which the
    // check above has made sure of.
    const auto window = make<BuyPveLaveView>(text(mode.name), *mEntries.*mode.entries, mStage, mode.difficulty);
    window->show();
    mBuying = window;
}

}  // namespace game
