/*
 * Shows the repair phase from two sources: the server's replies, and a tick each half second that
 * asks for the treasure's health and moves the player's own bar. The rest hangs on mRepairStart:
 * while it has a value, the bar moves and the button that finishes at once takes the place of the
 * one that starts. Replies about a repair set or clear it. Buttons that a request has disabled are
 * enabled again by the answer, by the request's end or by a timer, so a silent server can't keep
 * the player here.
 */
#include "activities/treasury/TreasureRepairPanel.h"

#include <fmt/core.h>

#include <algorithm>

#include "activities/treasury/TreasureManager.h"
#include "activities/treasury/TreasureWidgets.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/base/Clock.h"
#include "engine/input/Menu.h"
#include "engine/input/TableView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "social/ShownName.h"
#include "ui/Layout.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

// The server counts a repair in half seconds too, and ticksOfRepair() has two ticks to a second.
// The three must change together.
constexpr int kRepairTickMilliseconds = 500;
constexpr Size kRepairerSize{374, 30};

// Zero when the table doesn't have the treasure. A running repair then counts as over at the next
// tick.
int secondsOfRepair() {
    const Treasure* treasure = TreasureManager::shared().getTreasure();
    return treasure ? treasure->repairSeconds : 0;
}

int ticksOfRepair() {
    return 2 * secondsOfRepair();
}

}  // namespace

TreasureRepairPanel::TreasureRepairPanel(MenuItem& backButton) : mBack(&backButton) {
    const TreasuryImages images;
    add(make<Sprite>("treasure_subtitle_bk.png"), {.at = {405, 474}});
    addPanel(*this, "treasure_ellipse_4.png", {15, 334, 780, 116});
    mHealthBar = &addBar("treasure_icon_HP.png", "treasure_hp_1.png", 418);
    mRepairBar = &addBar("treasure_icon_repair.png", "treasure_hp_2.png", 366);

    auto& box = addPanel(*this, "treasure_ellipse_4.png", {15, 94, 780, 230});
    box.add(make<Sprite>("mall_separator.png"), {.at = {390, 115}}).scaleTo({3, 210});
    mRepairers = &box.add(make<TableView>(Size{2 * kRepairerSize.width, 210}, kRepairerSize.height,
                                          slot<&TreasureRepairPanel::fillRepairers>(this)),
                          {.at = {16, 10}, .anchor = {0, 0}});

    mPrice = &addPanel(*this, "treasure_ellipse_8.png", {200, 26, 170, 44}).add(make<Node>(), {.at = {30, 22}});
    auto& menu = add(make<Menu>());
    // Both buttons stand in the same place, and updatePrice() shows one of them at a time.
    mRepair = &menu.addItem({"treasure_btn_start_repair.png", {}, "treasure_btn_start_repair_dis.png"},
                            {.at = {500, 48}}, slot<&TreasureRepairPanel::startRepair>(this));
    mFinish =
        &menu.addItem({"treasure_btn_complete_immediately_nor.png", {}, "treasure_btn_complete_immediately_dis.png"},
                      {.at = {500, 48}}, slot<&TreasureRepairPanel::askToFinish>(this));
    updatePrice();
    schedule<&TreasureRepairPanel::tick>(kRepairTickMilliseconds / 1000.0f);
    observe<&TreasureRepairPanel::treasureNoti>(TreasureManager::kQueue);
    observe<&TreasureRepairPanel::requestEnded>(PendingRequest::kEnded);
}

ProgressView& TreasureRepairPanel::addBar(const char* icon, const char* bar, float y) {
    add(make<Sprite>(icon), {.at = {65, y}});
    auto& view = add(make<ProgressView>("treasure_hp_bg.png", bar, TextStyle{.size = 22, .color = kBlack}),
                     {.at = {440, y}, .anchor = {0.5f, 0.5f}});
    view.setTextMode(ProgressView::Text::percentage);
    return view;
}

void TreasureRepairPanel::fillRepairers(TableCell& row) {
    const auto& manager = TreasureManager::shared();
    // Two players share a row: row 0 has entries 0 and 1, row 1 has 2 and 3. With an odd count the
    // last row has its left half alone.
    const std::size_t first = 2 * static_cast<std::size_t>(row.row());
    for (std::size_t i = 0; i < 2 && first + i < manager.repairList.size(); ++i) {
        const TreasureRepair& repair = manager.repairList[first + i];
        // The health may not have been told yet, so a maximum of 0 gives a share of 0 instead of a
        // division by zero. The factor 100.0 keeps the fraction: 1500 of 2000000 is 0.0750%, hence
        // the four decimals.
        const double share = manager.maxHP == 0 ? 0 : 100.0 * repair.amount / manager.maxHP;
        const float x = static_cast<float>(i) * kRepairerSize.width;
        auto& name = row.add(make<Label>(shownName(repair.name), TextStyle{.color = {225, 193, 194}}),
                             {.at = {x + 16, 15}, .anchor = {0, 0.5f}});
        shrinkToWidth(name, 235);
        row.add(make<Label>(fmt::format("{:.4f}%", share), TextStyle{.color = {119, 242, 126}}),
                {.at = {x + 358, 15}, .anchor = {1, 0.5f}});
    }
}

// Must be called after each change of mRepairStart, since the visible button and the price both
// follow from it. Without a known treasure the price stays empty.
void TreasureRepairPanel::updatePrice() {
    mRepair->setVisible(!mRepairStart);
    mFinish->setVisible(mRepairStart.has_value());
    mPrice->removeChildren();
    if (const Treasure* treasure = TreasureManager::shared().getTreasure())
        mPrice->add(treasuryPriceTag(mRepairStart ? treasure->quickRepair : treasure->repair));
}

// ---- what the player does

void TreasureRepairPanel::startRepair() {
    // Nothing is sent while an earlier start or finish awaits its answer, as both go through the
    // same PendingRequest. The buttons then stay as they are.
    if (!TreasureManager::shared().requestRepairTreasure()) return;
    setTreasuryButtonEnabled(*mBack, false);
    setTreasuryButtonEnabled(*mRepair, false);
}

// The repair may end while the player thinks about the question, and this panel may be gone.
void TreasureRepairPanel::askToFinish() {
    if (TreasureManager::shared().repair->isPending()) return;
    // The weak pointer tells whether the panel still exists, and the slot is bound to the manager,
    // which outlives it. If the repair is over, the player gets the message whichever answer he
    // gave.
    auto answered = [panel = Weak(this)](AlertView::Answer answer) {
        if (!panel || !panel->mRepairStart) return PopHintBaseView::showMessage(text("TXT_TREA_BAOKU_10"));
        if (answer == AlertView::ok) TreasureManager::shared().requestFinishRepair();
    };
    AlertView::show({.message = text("TXT_TREA_BAOKU_06")}, slot(&TreasureManager::shared(), std::move(answered)));
}

void TreasureRepairPanel::tick() {
    constexpr int kTicksBetweenLists = 20;
    auto& manager = TreasureManager::shared();
    manager.requestGetTreasureHP();
    // Every 20th tick asks for the list, so every 10 seconds. The scene has already asked for it
    // once when the phase began.
    mTickCount = (mTickCount + 1) % kTicksBetweenLists;
    if (mTickCount == 0) manager.requestRepairList();
    if (!mRepairStart) return;
    // Progress is taken from the clock and not from counted ticks, so late or missed ticks don't
    // slow the bar. A start that lies ahead of the clock counts as 0.
    const std::int64_t ticks =
        std::max<std::int64_t>(0, Clock::milliseconds() - *mRepairStart) / kRepairTickMilliseconds;
    // The end is the server's to tell: from here on each tick asks, until a reply clears
    // mRepairStart. Leaving here also keeps a length of 0 from becoming the bar's maximum.
    if (ticks >= ticksOfRepair()) return manager.requestRepairState();
    mRepairBar->setMaxValue(ticksOfRepair());
    mRepairBar->setCurValue(static_cast<int>(ticks));
}

// ---- what the server tells

void TreasureRepairPanel::treasureNoti() {
    const auto& manager = TreasureManager::shared();
    switch (manager.lastCommand()) {
        case TreasureManager::kRepairStart:
            return showRepairStart();
        case TreasureManager::kRepairFinish:
            return showRepairFinish();
        case TreasureManager::kRepairState:
            return showRepairState();
        case TreasureManager::kHealth:
            return showHealth();
        case TreasureManager::kRepairList:
            // Rounded up for an odd count: 5 players need 3 rows.
            return mRepairers->reload((manager.repairList.size() + 1) / 2);
    }
}

void TreasureRepairPanel::showRepairStart() {
    constexpr float kLongestEnd = 10;  // seconds, in case the server never tells that the repair has ended
    const bool isStarted = TreasureManager::shared().repairStarted;
    if (isStarted) {
        // The reply's times aren't used here: the repair is taken to begin when the reply arrives.
        mRepairStart = Clock::milliseconds();
        scheduleOnce<&TreasureRepairPanel::stopWaiting>(static_cast<float>(secondsOfRepair()) + kLongestEnd);
    } else {
        mRepairStart.reset();
    }
    setTreasuryButtonEnabled(*mBack, !isStarted);
    setTreasuryButtonEnabled(*mRepair, true);
    updatePrice();
}

void TreasureRepairPanel::showRepairFinish() {
    // A refused finish changes nothing, and the repair goes on.
    if (!TreasureManager::shared().repairFinished) return;
    mRepairStart.reset();
    // A full bar, 1 of 1, stays until allowNextRepair() empties it.
    mRepairBar->setMaxValue(1);
    mRepairBar->setCurValue(1);
    setTreasuryButtonEnabled(*mBack, true);
    setTreasuryButtonEnabled(*mRepair, false);
    const std::string& pause = ServerSwitches::getValueByKey("RepairWaitTime");
    // Otherwise the timer set at the start could enable the repair button before the pause is
    // over.
    unschedule<&TreasureRepairPanel::stopWaiting>();
    // The pause is in seconds, 2 when the server's switch is empty.
    scheduleOnce<&TreasureRepairPanel::allowNextRepair>(pause.empty() ? 2 : toFloat(pause));
    updatePrice();
}

void TreasureRepairPanel::showRepairState() {
    const auto& manager = TreasureManager::shared();
    if (manager.repairRunning) {
        // What is left is repairTo - repairFrom, and the rest of the whole length is done. For a
        // repair of 60 seconds, 120 ticks, with 1000 and 1030 sent, 90 ticks are done, so the
        // start is set 45 seconds back. tick() then goes on from there as if the panel had seen
        // the beginning.
        const std::int64_t ticks = std::int64_t{ticksOfRepair()} + manager.repairFrom - manager.repairTo;
        mRepairStart = Clock::milliseconds() - ticks * kRepairTickMilliseconds;
    } else {
        mRepairStart.reset();
        mRepairBar->setCurValue(0);
        setTreasuryButtonEnabled(*mBack, true);
    }
    updatePrice();
}

// A treasure without health may be in its next phase, so the state is asked for. The scene answers each state by asking
// for the health: without a pause the two would fill the queue faster than it is read.
void TreasureRepairPanel::showHealth() {
    constexpr int kMillisecondsBetweenStates = 3000;
    auto& manager = TreasureManager::shared();
    mHealthBar->setMaxValue(manager.maxHP);
    mHealthBar->setCurValue(manager.currentHP);
    // mNextStateRequest begins at 0, so the first reply without health asks at once, and later
    // ones at most every 3 seconds.
    if (manager.currentHP != 0 || Clock::milliseconds() < mNextStateRequest) return;
    mNextStateRequest = Clock::milliseconds() + kMillisecondsBetweenStates;
    manager.requestTreasureState();
}

void TreasureRepairPanel::allowNextRepair() {
    setTreasuryButtonEnabled(*mRepair, true);
    mRepairBar->setCurValue(0);
}

// When the start of a repair was refused or never answered, the player may leave again.
void TreasureRepairPanel::requestEnded(Object* ended) {
    auto& manager = TreasureManager::shared();
    // The notice comes for other pending requests as well, such as the one for the attack.
    if (ended != manager.repair.get()) return;
    if (!mRepairStart) stopWaiting();
    // No answer doesn't mean no repair: the server may have begun it, so its state is asked for.
    if (manager.repair->wasSilent()) manager.requestRepairState();
}

// Frees the buttons alone. mRepairStart is left as it is, so a repair that still counts as running
// keeps its bar and price.
void TreasureRepairPanel::stopWaiting() {
    setTreasuryButtonEnabled(*mBack, true);
    setTreasuryButtonEnabled(*mRepair, true);
}

}  // namespace game
