#include "smithy/forge/SmithyLogic.h"

#include <algorithm>

#include "actors/players/ActiveBuffs.h"
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "core/Texts.h"
#include "core/network/NetWork.h"
#include "session/CommonManage.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr float kLongestWaitForResult = 15, kWaitAfterTip = 1, kPauseBetweenSteps = 1, kDelayOfLackHint = 2;
constexpr int kLowestVipOfAuto = 4, kFusionResult = 1;

}  // namespace

SmithyLogic::SmithyLogic(SmithyPage page, SmithyOwner owner) : mPage(page), mOwner(owner) {
    rebuildPage();
    observe<&SmithyLogic::packResponds>(PackManage::kQueue);
    observe<&SmithyLogic::commonResponds>("commonRecvBuffer");
    observe<&SmithyLogic::giveUp>(NetWork::kLinkEnded);
}

// ---- the page

void SmithyLogic::setSmithyPage(SmithyPage page) {
    if (std::exchange(mPage, page) != page) rebuildPage();
}

void SmithyLogic::rebuildPage() {
    mData = {mPage, mOwner};
    mRule = SmithyPageLogic::create(mPage);
    mValues = {};
    mAutoCount = 1;
    onEvent(SmithyLogicEvent::rebuilt);
    stopAuto();
}

void SmithyLogic::put(int cell, SmithyEntry* entry) {
    mData.cells[cell] = entry;
    verifyPageData();
}

void SmithyLogic::verifyPageData() {
    for (int cell = 0; cell < mData.cellCount(); ++cell) {
        const SmithyCellType type = mData.cellType(cell);
        if (type == SmithyCellType::result || type == SmithyCellType::unavailable) mData.cells[cell] = nullptr;
    }
    mValues = mRule->verify(mData);
    onEvent(SmithyLogicEvent::changed);
}

// ---- one operation

void SmithyLogic::executeOperation() {
    if (isAwaitingResult()) return;
    if (!canExecute()) return stopAuto();
    const SmithyOrder order = mRule->execute(mData);
    if (order.send && order.question.empty()) return send(order);
    stopAuto();
    if (!order.send) return PopHintBaseView::showMessage(order.refusal);
    ask(order.question, [this, order] { send(order); });
}

// The answer holds only for the cells that he was asked about.
void SmithyLogic::ask(std::string_view question, std::function<void()> onOk) {
    AlertView::ask(Alert{.message = std::string(question)}, slot(this, [this, cells = mData.cells, onOk] {
                       if (cells == mData.cells && canExecute()) onOk();
                   }));
}

void SmithyLogic::send(const SmithyOrder& order) {
    // Requests name places, and a list that came meanwhile may have put something else there.
    const auto hasMoved = [](const auto& entry) { return entry && !PackManage::shared().isStillThere(*entry); };
    if (std::ranges::any_of(mData.cells, hasMoved)) return rebuildPage();
    order.send();
    if (!order.begins) return;
    scheduleOnce<&SmithyLogic::giveUp>(kLongestWaitForResult);
    onEvent(SmithyLogicEvent::began);
}

void SmithyLogic::packResponds() {
    const PackManage& bag = PackManage::shared();
    if (bag.lastCommand() == PackManage::kBought && bag.result() == PackManage::kSuccess) rebuildPage();
    if (bag.lastCommand() == PackManage::kForged) takeResult();
    if (bag.lastCommand() == PackManage::kLocked) giveUp();
}

void SmithyLogic::commonResponds() {
    const int command = CommonManage::shared().lastCommand();
    if (command == CommonManage::kBuffs && mPage == SmithyPage::strengthen && !ActiveBuffs::shared().all().empty())
        verifyPageData();
    // The server refuses by an error or a tip. One that is about something else may be just ahead of the result.
    if ((command == 5018 || command == 5019) && isAwaitingResult()) scheduleOnce<&SmithyLogic::giveUp>(kWaitAfterTip);
}

void SmithyLogic::takeResult() {
    unschedule<&SmithyLogic::giveUp>();
    const ForgeResult& result = PackManage::shared().forgeResult();
    mData = {mPage, mOwner};
    for (const auto& made : result.items) {
        SmithyEntry* entry = mData.findPackageProp(*made);
        if (!entry || mData.countLeft(*entry) <= 0) continue;
        const int cell = mData.getCellIndex(result.kind == kFusionResult ? SmithyCellType::result : entry->cellType);
        if (cell >= 0) mData.cells[cell] = entry;
    }
    mValues = mRule->verify(mData);
    onEvent(SmithyLogicEvent::result);
}

// No result is going to come.
void SmithyLogic::giveUp() {
    unschedule<&SmithyLogic::giveUp>();
    stopAuto();
}

// ---- automatic operation

void SmithyLogic::autoOperate() {
    if (mIsAutoRunning) return stopAuto();
    if (ownPlayer().vipLevel < kLowestVipOfAuto) return PopHintBaseView::showMessage(text("TXT_FORGE_VIP_TISHI"));
    if (!ownPlayer().getIsVip()) return PopHintBaseView::showMessage(text("TXT_FORGE_VIP_GUOQI_TISHI"));
    ask(text("TXT_FORGE_PEIFANG_CAOZUO"), [this] { startAuto(); });
}

void SmithyLogic::startAuto() {
    if (const std::string refusal = mRule->refusalOfAuto(mData); !refusal.empty()) {
        return PopHintBaseView::showMessage(refusal);
    }
    mAutoCells = mData.cells;
    mIsAutoRunning = true;
    executeOperation();
}

void SmithyLogic::stopAuto() {
    mIsAutoRunning = false;
    unschedule<&SmithyLogic::executeOperation>();
    onEvent(SmithyLogicEvent::changed);
}

void SmithyLogic::continueAutoOperate() {
    if (!mIsAutoRunning) return;
    const bool isFusion = mPage == SmithyPage::fusion;
    const bool isDone = isFusion ? mAutoCount < 2 : PackManage::shared().forgeResult().result == PackManage::kSuccess;
    if (isDone) return stopAuto();
    if (isFusion) --mAutoCount;
    if (!refill()) {
        scheduleOnce<&SmithyLogic::tellLackOfMaterial>(kDelayOfLackHint);
        return stopAuto();
    }
    scheduleOnce<&SmithyLogic::executeOperation>(kPauseBetweenSteps);
    verifyPageData();
}

// All that is missing, or nothing.
bool SmithyLogic::refill() {
    SmithyPageData filled = mData;
    for (int cell = 0; cell < filled.cellCount(); ++cell) {
        if (filled.cells[cell]) mAutoCells[cell] = nullptr;
        const SmithyEntry* used = mAutoCells[cell].get();
        if (!used) continue;
        // Materials of one sid are alike. Another soul stone is not the one that he chose.
        filled.cells[cell] = used->cellType == SmithyCellType::soulStone ? filled.findPackageProp(*used)
                                                                         : filled.findUnused(used->prop->sid());
        if (!filled.cells[cell]) return false;
    }
    if (filled.cells == mData.cells) return false;
    mData = std::move(filled);
    return true;
}

void SmithyLogic::tellLackOfMaterial() {
    PopHintBaseView::showMessage(text("TXT_FORGE_CAILIAO_BUZU"));
}

void SmithyLogic::changeAutoCount(int step) {
    mAutoCount = (mAutoCount - 1 + step + kMostAutoCount) % kMostAutoCount + 1;
    onEvent(SmithyLogicEvent::changed);
}

}  // namespace game
