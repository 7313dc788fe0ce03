/*
 * Runs a draw as a chain of phases that tick() drives every 0.03 seconds. start() sends the draw
 * and sets the light running; it circles until lotteryResponds has put the winning cell in
 * mResult, then slows down so as to stop there, flashes, and finish() marks the prize. Each way
 * out of a draw tells the server that the prize has been shown and returns to the resting phase. A
 * state that arrives in between is held back by mHasNewState until rest() shows it.
 */
#include "activities/lottery/DailyLotteryView.h"

#include "activities/daily/PrizeCell.h"
#include "activities/lottery/DailyLotteryManager.h"
#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "ui/animation/AnimationView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/tiles/BaseContainer.h"

namespace game {

namespace {

constexpr int kRingCells = 12, kCentreCell = kRingCells;
// At one step per tick this is at least 1.2 seconds of running, however fast the server answers.
constexpr int kFewestSteps = 40;
// How many ticks the light rests before each of its last steps.
constexpr int kSlowSteps[] = {2, 2, 2, 3, 3, 4, 4, 5, 5, 6, 7, 8, 9, 10};
constexpr int kPauseTicks = 10;

// The cells of the ring count clockwise from the upper left corner. The last cell is in the centre.
Point ringCellPlace(int cell) {
    constexpr Point kPlaces[] = {{0, 3}, {1, 3}, {2, 3}, {3, 3}, {3, 2}, {3, 1},      {3, 0},
                                 {2, 0}, {1, 0}, {0, 0}, {0, 1}, {0, 2}, {1.5f, 1.5f}};
    // Cell 0 lies at {92, 416}, and the centre cell, at 1.5 in both directions, at {254, 254}.
    return Point{92, 92} + kPlaces[cell] * 108;
}

}  // namespace

DailyLotteryView::DailyLotteryView() : FramedPopup({.picture = "lottery_bg.png", .folders = {"UI/DailyLottery"}}) {
    const ResPath pictures = images();
    mStart = &addButton({"lottery_btn_start_nor.png", {}, "lottery_btn_start_dis.png"}, {.at = {620, 170}},
                        slot<&DailyLotteryView::start>(this));
    mStart->setEnabled(false);
    addButton("lottery_btn_charge.png", {.at = {620, 85}}, slot<&DailyLotteryView::recharge>(this))
        .setVisible(ChargeManager::isOpenCharge());
    mCells = &content().add(make<BaseContainer>(Size{100, 100}, kRingCells + 1, ringCellPlace));
    showDetailsOnTap(*mCells);
    // The cells are filled with award 0 until the state arrives. The start button stays disabled
    // as long, because showState is what enables it.
    for (int cell = 0; cell <= kCentreCell; ++cell) showPrize(cell, 0, false);
    mLight = &content().add(make<Sprite>("lottery_cell_highlight.png"), {.at = ringCellPlace(0)});
    mLight->setVisible(false);
    mDrawsLeft = &content().add(make<Label>(), {.at = {620, 385}});
    mPrice = &content().add(make<Label>(), {.at = {620, 275}});

    observe<&DailyLotteryView::lotteryResponds>(DailyLotteryManager::kQueue);
    schedule<&DailyLotteryView::tick>(0.03f);
    DailyLotteryManager::shared().sendGetLotteryInfo();
}

void DailyLotteryView::close() {
    // The player can't close the window during a draw. The question sent here lets the hall bring
    // its icon up to date, through onOpen.
    if (mPhase != Phase::resting) return;
    DailyLotteryManager::shared().sendRequstLottery();
    dismiss();
}

// The server pays a prize out when it is told that the prize has been shown. So it is told even when a change of scenes
// closes the window during a draw.
void DailyLotteryView::dismiss() {
    if (std::exchange(mPhase, Phase::resting) != Phase::resting) DailyLotteryManager::shared().sendComplete();
    FramedPopup::dismiss();
}

void DailyLotteryView::recharge() {
    if (mPhase == Phase::resting) ChargeManager::shared().doCharge();
}

void DailyLotteryView::start() {
    auto& lottery = DailyLotteryManager::shared();
    // The button isn't disabled during a draw, so this check is what stops a second tap.
    if (mPhase != Phase::resting) return;
    if (ownPlayer().diamonds.amount < lottery.price)
        return PopHintBaseView::showMessage(text("TXT_MARRY_MARRY_CHONGZHI"));
    if (!lottery.sendStart()) return;
    mPhase = Phase::running;
    mSteps = 0;
    // The result of the last draw must go, or the light would stop at its cell before the new
    // answer has come.
    mResult = -1;
    mLight->setVisible(true);
}

void DailyLotteryView::lotteryResponds() {
    const auto& lottery = DailyLotteryManager::shared();
    if (lottery.lastCommand() == DailyLotteryManager::kState) {
        // During a draw the new state would give the result away.
        mHasNewState = true;
        if (mPhase == Phase::resting) showState();
    } else if (lottery.lastCommand() == DailyLotteryManager::kResult && mPhase == Phase::running) {
        // An award that is no prize gives the size of awardIds, which fails the second test below.
        // The first test rejects a prize beyond the twelve cells of the ring.
        mResult = lottery.awardId2Index(lottery.lastWinAwardId);
        if (mResult < kRingCells && mResult < std::ssize(lottery.awardIds)) return;
        // The prize has no cell, so the light has nowhere to stop.
        DailyLotteryManager::shared().sendComplete();
        rest();
    }
}

void DailyLotteryView::showState() {
    const auto& lottery = DailyLotteryManager::shared();
    mHasNewState = false;
    for (int cell = 0; cell < kRingCells && cell < std::ssize(lottery.awardIds); ++cell)
        showPrize(cell, lottery.awardIds[static_cast<std::size_t>(cell)],
                  std::ranges::count(lottery.wonIndexes, cell) > 0);
    showPrize(kCentreCell, lottery.lastWinAwardId, false);
    mStart->setEnabled(lottery.drawsLeft >= 1);
    mDrawsLeft->setText(std::to_string(lottery.drawsLeft));
    mPrice->setText(std::to_string(lottery.price));
}

void DailyLotteryView::showPrize(int cell, int awardId, bool isWon) {
    const ResPath pictures = images();
    const auto prize = make<PrizeCell>("lottery_cell_nor.png", awardId);
    if (isWon) prize->markTaken("lottery_cell_dis.png", {0.5f, 0.5f});
    mCells->addCell(prize, 0, cell);
}

void DailyLotteryView::tick() {
    if (mPhase == Phase::resting) return;
    ++mTicks;
    if (mPhase == Phase::running) return runOn();
    if (mPhase == Phase::slowing) return slowDown();
    // The ticks count from the light's last step, and nothing resets them after it. So the flash
    // begins at tick 10, 0.3 seconds after the stop, and its end is looked for at 20, 30 and so
    // on.
    if (mTicks % kPauseTicks != 0) return;
    if (mPhase == Phase::stopped) return flash();
    if (mFlash->isAnimOver()) finish();
}

void DailyLotteryView::runOn() {
    moveLight();
    auto& lottery = DailyLotteryManager::shared();
    // The draw was refused or never answered. The player may have won all the same: no further draw before the server
    // has told the state.
    if (mResult < 0 && !lottery.isDrawing()) {
        mStart->setEnabled(false);
        lottery.sendComplete();
        lottery.sendGetLotteryInfo();
        return rest();
    }
    // The slow phase makes 14 steps, so it must begin 14 cells before the result. For cell 5 that
    // is cell 3, since (3 + 14) % 12 = 5. While mResult is -1 this is never true, and the light
    // keeps running.
    const bool isSlowingPoint = (mLitCell + std::ssize(kSlowSteps)) % kRingCells == mResult;
    if (mSteps < kFewestSteps || !isSlowingPoint) return;
    mPhase = Phase::slowing;
    mSteps = 0;
}

void DailyLotteryView::slowDown() {
    // mSteps counts the slow steps already made and picks the rest before the next one. All 14
    // take 70 ticks, about 2.1 seconds. The phase changes right after the last step, so the index
    // never passes the end of the table.
    if (mTicks >= kSlowSteps[mSteps]) moveLight();
    if (mSteps == std::ssize(kSlowSteps)) mPhase = Phase::stopped;
}

void DailyLotteryView::flash() {
    mPhase = Phase::flashing;
    mFlash = &content().add(make<AnimationView>(loadSheet("gfx/Ui", "qianghua shanguang"), 0, Play::once),
                            {.at = ringCellPlace(mResult)});
    // The index is in range: lotteryResponds has checked mResult against awardIds, and readState
    // doesn't replace that list once it is filled.
    showPrize(kCentreCell, DailyLotteryManager::shared().awardIds[static_cast<std::size_t>(mResult)], false);
}

void DailyLotteryView::finish() {
    auto& lottery = DailyLotteryManager::shared();
    std::exchange(mFlash, nullptr)->remove();
    // The cell is marked here at once, without waiting for the server to list the win in a new
    // state.
    showPrize(mResult, lottery.awardIds[static_cast<std::size_t>(mResult)], true);
    lottery.sendComplete();
    rest();
}

void DailyLotteryView::rest() {
    mPhase = Phase::resting;
    mLight->setVisible(false);
    // The phase must be resting by now, for showState enables the start button again when draws
    // are left.
    if (mHasNewState) showState();
}

void DailyLotteryView::moveLight() {
    // The cell wraps from 11 to 0, so the light never enters the centre cell. It isn't reset
    // between draws: the next one goes on from where the light stopped.
    mLitCell = (mLitCell + 1) % kRingCells;
    mLight->setPosition(ringCellPlace(mLitCell));
    ++mSteps;
    mTicks = 0;
}

}  // namespace game
