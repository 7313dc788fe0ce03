#include "smithy/forge/SmithyLogic.h"

#include <algorithm>

#include "actors/players/ActiveBuffs.h"
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "core/Texts.h"
#include "session/CommonManage.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// In seconds. When the next step is refused, the last result's hint is still shown, and would hide the reason.
constexpr float kPauseBetweenSteps = 1, kDelayOfReason = 2;
constexpr int kLowestVipOfAuto = 4;

PendingRequest& forging() {
    return *PackManage::shared().forging();
}

// Whether a request for the entry would meet another item by now. Only energy stones are used up as a whole
// stack, so only their count has to be the same as when the list was made.
bool hasMoved(const SmithyEntry& entry, int pieces) {
    const auto& bag = PackManage::shared();
    const bool isWhole = entry.cellType == SmithyCellType::energyStone;
    return !(isWhole ? bag.isStillThere(entry) : bag.hasStill(entry, pieces));
}

}  // namespace

SmithyLogic::SmithyLogic(SmithyPage page, SmithyOwner owner) : mPage(page), mOwner(owner) {
    rebuildPage();
    observe<&SmithyLogic::packResponds>(PackManage::kQueue);
    observe<&SmithyLogic::commonResponds>(CommonManage::kQueue);
    observe<&SmithyLogic::hearEnd>(PendingRequest::kEnded);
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

bool SmithyLogic::canExecute() const {
    return (mValues.isReady || mValues.canUninstall) && !forging().isPending();
}

void SmithyLogic::executeOperation() {
    if (const std::string refusal = execute(); !refusal.empty()) PopHintBaseView::showMessage(refusal);
}

std::string SmithyLogic::execute() {
    if (forging().isPending()) return {};
    if (!canExecute()) {
        stopAuto();
        return {};
    }
    const SmithyOrder order = mRule->execute(mData);
    if (order.send && order.question.empty()) {
        send(order);
        return {};
    }
    stopAuto();
    if (order.send) ask(order.question, [this, order] { send(order); });
    return order.refusal;
}

// The player's answer counts only as long as the cells hold what he was asked about.
void SmithyLogic::ask(std::string_view question, std::function<void()> onOk) {
    AlertView::ask(Alert{.message = std::string(question)}, slot(this, [this, cells = mData.cells, onOk] {
                       if (cells == mData.cells && canExecute()) onOk();
                   }));
}

void SmithyLogic::send(const SmithyOrder& order) {
    // Requests name places, and after a list that came meanwhile something else may lie there.
    for (const auto& entry : mData.cells) {
        if (entry && hasMoved(*entry, entry->prop->count - mData.countLeft(*entry))) return rebuildPage();
    }
    order.send();
    if (!order.begins) return;
    forging().isAwaited() ? onEvent(SmithyLogicEvent::began) : stopAuto();  // without a link nothing was sent
}

void SmithyLogic::packResponds() {
    const PackManage& bag = PackManage::shared();
    if (bag.lastCommand() == PackManage::kBought && bag.result() == kSuccess) rebuildPage();
    if (bag.lastCommand() == PackManage::kForged) takeResult();
    // If an operation was never answered, the lists show what has become of it.
    const bool isList = bag.lastCommand() == PackManage::kEquipmentPack || bag.lastCommand() == PackManage::kItemPack;
    if (isList && forging().wasSilent()) rebuildPage();
}

void SmithyLogic::commonResponds() {
    const int command = CommonManage::shared().lastCommand();
    if (command == CommonManage::kBuffs && mPage == SmithyPage::strengthen && !ActiveBuffs::shared().all().empty())
        verifyPageData();
}

// A request ends just before its result is read, and takeResult() then keeps the automatic operation running. Without a
// result it stops.
void SmithyLogic::hearEnd(Object* ended) {
    if (ended == &forging()) scheduleOnce<&SmithyLogic::stopAuto>();
}

void SmithyLogic::takeResult() {
    unschedule<&SmithyLogic::stopAuto>();
    const ForgeResult& result = PackManage::shared().forgeResult();
    mData = {mPage, mOwner};
    for (const auto& made : result.items) {
        SmithyEntry* entry = mData.findPackageProp(*made);
        if (!entry || mData.countLeft(*entry) <= 0) continue;
        const int cell =
            mData.getCellIndex(result.kind == ForgeResult::kFusion ? SmithyCellType::result : entry->cellType);
        if (cell >= 0) mData.cells[cell] = entry;
    }
    mValues = mRule->verify(mData);
    onEvent(SmithyLogicEvent::result);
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
    unschedule<&SmithyLogic::executeNextStep>();
    onEvent(SmithyLogicEvent::changed);
}

void SmithyLogic::continueAutoOperate() {
    if (!mIsAutoRunning) return;
    const bool isFusion = mPage == SmithyPage::fusion;
    const bool isDone = isFusion ? mAutoCount < 2 : PackManage::shared().forgeResult().result == kSuccess;
    if (isDone) return stopAuto();
    if (isFusion) --mAutoCount;
    if (!refill()) return endAuto(text("TXT_FORGE_CAILIAO_BUZU"));
    scheduleOnce<&SmithyLogic::executeNextStep>(kPauseBetweenSteps);
    verifyPageData();
}

void SmithyLogic::executeNextStep() {
    if (const std::string refusal = execute(); !refusal.empty()) endAuto(refusal);
}

void SmithyLogic::endAuto(std::string reason) {
    mReason = std::move(reason);
    scheduleOnce<&SmithyLogic::tellReason>(kDelayOfReason);
    stopAuto();
}

// Fills the cells that the last step has emptied. False, and none is filled, when an item is missing.
bool SmithyLogic::refill() {
    SmithyPageData filled = mData;
    for (int cell = 0; cell < filled.cellCount(); ++cell) {
        if (filled.cells[cell]) mAutoCells[cell] = nullptr;
        const SmithyEntry* used = mAutoCells[cell].get();
        if (!used) continue;
        // Any material of the same sid will do, but the soul stone has to be the one that the player chose.
        filled.cells[cell] = used->cellType == SmithyCellType::soulStone ? filled.findPackageProp(*used)
                                                                         : filled.findUnused(used->prop->sid());
        if (!filled.cells[cell]) return false;
    }
    if (filled.cells == mData.cells) return false;
    mData = std::move(filled);
    return true;
}

void SmithyLogic::tellReason() {
    PopHintBaseView::showMessage(mReason);
}

void SmithyLogic::changeAutoCount(int step) {
    mAutoCount = (mAutoCount - 1 + step + kMostAutoCount) % kMostAutoCount + 1;
    onEvent(SmithyLogicEvent::changed);
}

}  // namespace game
