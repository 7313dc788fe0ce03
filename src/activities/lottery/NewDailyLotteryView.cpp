#include "activities/lottery/NewDailyLotteryView.h"

#include <fmt/format.h>

#include "activities/daily/PrizeCell.h"
#include "activities/lottery/DailyLotteryManager.h"
#include "activities/lottery/Turntable.h"
#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "ui/popups/RuleView.h"
#include "ui/text/CountdownLabel.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

namespace {

const Column<TabelProp> kTabelPropColumns[] = {{"sid", &TabelProp::sid}, {"awardPropId", &TabelProp::awardId}};
const Column<TabelRule> kTabelRuleColumns[] = {{"sid", &TabelRule::sid},
                                               {"refreshFreezeTime", &TabelRule::refreshFreezeTime},
                                               {"refreshNeedDiamond", &TabelRule::refreshNeedDiamond},
                                               {"drawFreezeTime", &TabelRule::drawFreezeTime},
                                               {"drawNeedDiamond", &TabelRule::drawNeedDiamond}};

std::string untilFreeText(int seconds) {
    return fill(text("TXT_GAMEMODE_ZHUANPAN_3"), {{"/d", fmt::format("{:02}:{:02}", seconds / 60, seconds % 60)}});
}

}  // namespace

// The two lines under the refresh and the draw button: what the next turn costs, and when it will be free.
class TurnPrice : public Node {
  public:
    TurnPrice(const std::vector<TabelRule>& rules, int TabelRule::*freezeTime, Callback<> onFree)
        : mFreeCount(std::ranges::count_if(rules, [=](const TabelRule& rule) { return rule.*freezeTime != 0; })),
          mOnFree(std::move(onFree)),
          mTimer(add(make<CountdownLabel>(TextStyle{.size = 18, .box = {150, 22}}, untilFreeText), {.at = {0, -24}})),
          mPrice(add(make<Label>("", TextStyle{.size = 18, .box = {110, 22}}))),
          mDiamond(add(make<Sprite>("diamond_small.png"), {.at = {-34, 0}})) {
        mDiamond.scaleTo({22, 0});
        mDiamond.setVisible(false);
        mTimer.onEnd(slot<&TurnPrice::becomeFree>(this));
    }

    // `turn` is the number of the day's next refresh or draw, from 1.
    void show(int turn, int diamonds, int secondsUntilFree) {
        mFreeLeft = mFreeCount - turn + 1;
        mDiamonds = diamonds;
        mPrice.setText(std::to_string(diamonds));
        mDiamond.setVisible(true);
        mTimer.stop();
        mTimer.setText("");
        if (mFreeLeft <= 0) return;
        secondsUntilFree > 0 ? mTimer.start(secondsUntilFree) : becomeFree();
    }

    bool isAffordable() const { return mDiamonds == 0 || ownPlayer().diamonds.amount >= mDiamonds; }

  private:
    void becomeFree() {
        mDiamonds = 0;
        mDiamond.setVisible(false);
        mPrice.setText(text("TXT_GAMEMODE_ZHUANPAN_1"));
        mTimer.setText(fill(text("TXT_GAMEMODE_ZHUANPAN_2"), {{"/d", fmt::format("{}/{}", mFreeLeft, mFreeCount)}}));
        mOnFree();
    }

    const std::int64_t mFreeCount;
    std::int64_t mFreeLeft = 0;
    int mDiamonds = 0;
    Callback<> mOnFree;
    CountdownLabel& mTimer;
    Label& mPrice;
    Node& mDiamond;
};

NewDailyLotteryView::NewDailyLotteryView()
    : QueueKeeper("newDailyLotteryRecvBuffer", {.posts = false},
                  PopupFrame{.picture = "daily_lottery_bg.png",
                             .closeButton = "ic_back_big_nor_2.png",
                             .folders = {"UI/DailyLottery", "UI/Commom", "UI/Common"}}),
      mPrizes(loadTable("TurnTableProp.bin", SameKey::earlierWins, kTabelPropColumns)),
      mRules(loadRows("TableRule.bin", kTabelRuleColumns)) {
    const ResPath pictures = images();
    addPrizeGrid();
    mWheel = &content().add(
        make<Turntable>(slot(this, [](int position) { SendablePack(8600, 8625).writeByte(position).send(); })));
    addButton("btn_help_nor.png", {.at = {68, 482}}, slot<&NewDailyLotteryView::showHelp>(this)).setScale(0.8f);
    mRefresh = &addButton({"daily_lottery_refresh_nor.png", {}, "daily_lottery_refresh_dis.png"}, {.at = {140, 96}},
                          slot<&NewDailyLotteryView::refreshLottery>(this));
    mDraw = &addButton({"daily_lottery_start_nor.png", {}, "daily_lottery_start_dis.png"}, {.at = {404, 96}},
                       slot<&NewDailyLotteryView::startLottery>(this));
    const Callback<> onFree = slot<&NewDailyLotteryView::resetButtonStatus>(this);
    mRefreshPrice = &content().add(make<TurnPrice>(mRules, &TabelRule::refreshFreezeTime, onFree), {.at = {140, 55}});
    mDrawPrice = &content().add(make<TurnPrice>(mRules, &TabelRule::drawFreezeTime, onFree), {.at = {404, 55}});
    on<&NewDailyLotteryView::readState>(8621);
    on<&NewDailyLotteryView::readLockResult>(8626);
    on<&NewDailyLotteryView::readDrawResult>(DailyLotteryManager::kTableResult);
    observe<&NewDailyLotteryView::requestEnded>(PendingRequest::kEnded);
    askForState();
}

void NewDailyLotteryView::dismiss() {
    finishDraw();
    QueueKeeper::dismiss();
}

void NewDailyLotteryView::addPrizeGrid() {
    const Tiles tiles{static_cast<int>(mPrizes.size()), 3, {104, 104}, {6, 6}};
    auto& grid = content().add(make<TiledScrollView>(Size{330, 430}, tiles), {.at = {530, 60}});
    for (int index = 0; const TabelProp& prize : mPrizes)
        grid.tiles().addCell(make<PrizeCell>("lottery_cell_nor.png", prize.awardId), 0, index++);
    showDetailsOnTap(grid.tiles());
}

void NewDailyLotteryView::showHelp() {
    make<RuleDescriptionView>(text("TXT_UNION_ZHUANPAN_001"), text("TXT_UNION_ZHUANPAN_002"))->show();
}

void NewDailyLotteryView::refreshLottery() {
    if (!mIsStateKnown) return askForState();
    DailyLotteryManager::shared().tableRefresh->send(SendablePack(8600, 8624));
    resetButtonStatus();
}

void NewDailyLotteryView::startLottery() {
    if (!DailyLotteryManager::shared().tableDraw->send(SendablePack(8600, 8623))) return;
    mIsDrawOpen = true;
    mWheel->spin();
    resetButtonStatus();
}

void NewDailyLotteryView::animationFinish() {
    finishDraw();
    askForState();
}

// The buttons are disabled until the state has come: the player must not pay a price that he hasn't seen.
void NewDailyLotteryView::askForState() {
    mStateRequest->begin();
    SendablePack(8600, 8622).send();
    mIsStateKnown = false;
    resetButtonStatus();
}

// Tells the server that the prize has been shown, for only then it is paid out. Also sent when the window closes early.
void NewDailyLotteryView::finishDraw() {
    if (std::exchange(mIsDrawOpen, false)) SendablePack(8600, 8628).send();
}

void NewDailyLotteryView::requestEnded(Object* ended) {
    const auto& lottery = DailyLotteryManager::shared();
    resetButtonStatus();
    // In the next frame the answer to the draw, if there is one, has been read.
    if (ended == lottery.tableDraw.get()) scheduleOnce<&NewDailyLotteryView::stopUnansweredDraw>();
    if (ended == lottery.tableRefresh.get() && lottery.tableRefresh->wasSilent()) askForState();
}

void NewDailyLotteryView::stopUnansweredDraw() {
    const auto& draw = DailyLotteryManager::shared().tableDraw;
    if (mWheel->isStill() || mWheel->isShowingResult() || draw->isAwaited()) return;
    mWheel->stop();
    animationFinish();  // the player may have won, even if the server has sent an error
}

void NewDailyLotteryView::readState(PackageUnit& in) {
    // The state answers a question for it and also a refresh. Each state that comes ends one of the two.
    (mStateRequest->isAwaited() ? mStateRequest : DailyLotteryManager::shared().tableRefresh)->answer();
    mIsStateKnown = true;
    mWheel->show(readList(in, in.readByte(), [this](PackageUnit& entry) {
        return TurntableSlot{mPrizes[entry.readShort()].awardId, entry.readByte(), entry.readByte() != 0};
    }));
    const TabelRule refresh = getRuleById(in.readSignedShort());
    const TabelRule draw = getRuleById(in.readSignedShort());
    mRefreshPrice->show(refresh.sid, refresh.refreshNeedDiamond, in.readInt());
    mDrawPrice->show(draw.sid, draw.drawNeedDiamond, in.readInt());
    resetButtonStatus();
}

void NewDailyLotteryView::readLockResult(PackageUnit& in) {
    if (in.readByte() == 0) return;
    mWheel->flipLock(in.readByte());
    resetButtonStatus();
}

void NewDailyLotteryView::readDrawResult(PackageUnit& in) {
    // The reply may be left over from a window that was closed during its draw.
    if (!mIsDrawOpen) return;
    if (in.readByte() == 0) {
        mIsDrawOpen = false;
        mWheel->stop();
        return resetButtonStatus();
    }
    mWheel->stopAt(in.readByte(), slot<&NewDailyLotteryView::animationFinish>(this));
}

TabelRule NewDailyLotteryView::getRuleById(int id) const {
    if (mRules.empty()) return {.sid = 1};
    return mRules[std::min(static_cast<std::size_t>(std::max(id, 1)), mRules.size()) - 1];
}

void NewDailyLotteryView::resetButtonStatus() {
    // Also called when a countdown runs out or a lock's answer comes late: then a turning wheel must not be disturbed.
    const auto& lottery = DailyLotteryManager::shared();
    const bool isFree =
        mIsStateKnown && mWheel->isStill() && !lottery.tableRefresh->isAwaited() && !lottery.tableDraw->isAwaited();
    mDraw->setEnabled(isFree && mWheel->hasGoods() && mDrawPrice->isAffordable());
    // While the state is unknown, the refresh button asks for it again.
    const bool canAskAgain = !mIsStateKnown && !mStateRequest->isAwaited() && mWheel->isStill();
    mRefresh->setEnabled(canAskAgain || (isFree && !mWheel->isAllLocked() && mRefreshPrice->isAffordable()));
    mWheel->setTouchable(isFree);
}

}  // namespace game
