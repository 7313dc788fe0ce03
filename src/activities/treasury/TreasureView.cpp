/*
 * Builds the fixed parts of the treasury's scene once and swaps the panel on the right whenever
 * the server reports another phase. The constructor asks for the state, and treasureNoti() takes
 * the reply from TreasureManager: first text and countdown, then the phase, then the requests that
 * the repair needs. The panels of the repair and the attack work on their own from there. Between
 * replies the manager's countdown keeps the time labels moving.
 */
#include "activities/treasury/TreasureView.h"

#include <fmt/core.h>

#include "activities/treasury/TreasureAttackPanel.h"
#include "activities/treasury/TreasureRankView.h"
#include "activities/treasury/TreasureRepairPanel.h"
#include "activities/treasury/TreasureWidgets.h"
#include "bag/buying/MoneyLine.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/input/Menu.h"
#include "engine/scene/Sprite.h"
#include "session/Windows.h"
#include "social/chat/ChatView.h"
#include "ui/Layout.h"
#include "ui/popups/RuleView.h"

namespace game {

TreasureView::TreasureView() : SceneController({.posts = false}) {
    const TreasuryImages images;
    add(make<Sprite>("grid_bg.png"), {.at = {0, 0}, .anchor = {0, 0}});
    addLeftPanel();
    addRightPanel();
    // The labels, the buttons and the phase area must exist before these observers can run, since
    // the handlers use them without a check.
    observe<&TreasureView::treasureNoti>(TreasureManager::kQueue);
    observe<&TreasureView::showCountdown>(TreasureManager::kTimeChanged);
    TreasureManager::shared().requestTreasureState();
}

void TreasureView::onEntered() {
    windows().showMenuBar();
    ChatView::shared().displayChatViewPannel();
}

void TreasureView::addLeftPanel() {
    auto& panel = addPanel(*this, "treasure_ellipse_1.png", {15, 135, 430, 570});
    panel.add(make<Sprite>("treasure_poster.png"), {.at = {215, 555}, .anchor = {0.5f, 1}});
    mStateText = &panel.add(make<Label>("", TextStyle{.size = 22, .box = {390, 0}}), {.at = {215, 130}});
    auto& menu = panel.add(make<Menu>());
    menu.addItem("treasure_btn_rule.png", {.at = {115, 48}},
                 slot(this, [] { make<RuleView>(text("TXT_TREA_BAOKU_03"))->show(); }));
    mRank =
        &menu.addItem("treasure_btn_rank.png", {.at = {315, 48}}, slot(this, [] { make<TreasureRankView>()->show(); }));
    // The ranking belongs to the attack, so the button is hidden until showPhase() meets that
    // phase.
    mRank->setVisible(false);
}

void TreasureView::addRightPanel() {
    constexpr float kHeadY = 530;
    auto& panel = addPanel(*this, "treasure_ellipse_1.png", {455, 135, 810, 570});
    panel.add(make<Label>(text("TXT_TREA_BAOKU_01"), TextStyle{.size = 22}), {.at = {24, kHeadY}, .anchor = {0, 0.5f}});
    panel.add(make<Sprite>("treasure_time_bg.png"), {.at = {230, kHeadY}});
    mHours = &panel.add(make<Label>("", TextStyle{.size = 24}), {.at = {200, kHeadY}});
    mMinutes = &panel.add(make<Label>("", TextStyle{.size = 24}), {.at = {260, kHeadY}});
    addPanel(panel, "treasure_ellipse_8.png", {330, kHeadY - 22, 390, 44})
        .add(moneyLine({BuyType::gold, BuyType::point}, {180, 0}), {.at = {28, 22}});
    auto& menu = panel.add(make<Menu>());
    addRechargeButton(menu, {697, kHeadY});
    mBack = &menu.addItem("ic_back_big_nor.png", {.at = {768, kHeadY}}, slot(this, [] { requestScene(kHallScene); }));
    // Stays empty until the first state arrives.
    mPhaseArea = &panel.add(make<Node>());
}

void TreasureView::treasureNoti() {
    auto& manager = TreasureManager::shared();
    // The ranking's reply also changes the manager's stateText. Passing over other commands keeps
    // that text off the poster.
    if (manager.lastCommand() != TreasureManager::kState) return;
    mStateText->setText(manager.stateText);
    // kNoCountdown is negative and leaves the labels as they were.
    if (manager.countdownSeconds >= 0) showCountdown();
    // The panel is rebuilt just for a new phase. The same state can come many times during a
    // repair, and a new panel would forget the running one. mPhase begins as unknown, which no
    // reply gives, so the first state builds a panel.
    if (manager.treasuryState != mPhase) showPhase();
    if (mPhase != TreasuryState::repair) return;
    // These come after showPhase(), so that the repair panel is there for the answers. The last
    // one finds a repair that was begun before the scene was opened.
    manager.requestGetTreasureHP();
    manager.requestRepairList();
    manager.requestRepairState();
}

void TreasureView::showPhase() {
    // Must be set first, because makePhasePanel() chooses by it.
    mPhase = TreasureManager::shared().treasuryState;
    mPhaseArea->removeChildren();
    setTreasuryButtonEnabled(*mBack, true);  // a running repair had disabled it
    mPhaseArea->add(makePhasePanel());
    mRank->setVisible(mPhase == TreasuryState::attack);
}

Ref<Node> TreasureView::makePhasePanel() {
    if (mPhase == TreasuryState::repair) return make<TreasureRepairPanel>(*mBack);
    if (mPhase == TreasuryState::attack) return make<TreasureAttackPanel>();
    const TreasuryImages images;
    auto shop = make<Node>();
    shop->add(make<Sprite>("treasure_subtitle_bkjxg.png"), {.at = {405, 474}});
    // Both shop phases show the same goods, but in shopClosed they have no button to buy.
    shop->add(treasuryGoodsList(436, mPhase == TreasuryState::shop ? TreasuryShop::sells : TreasuryShop::shows),
              {.at = {23, 16}, .anchor = {0, 0}});
    return shop;
}

// A minute that has begun counts as a whole one.
void TreasureView::showCountdown() {
    const auto& manager = TreasureManager::shared();
    // For 3725 seconds this is 62 + 1 = 63 minutes, shown as 01 and 03. In the last minute it is
    // 00 and 01. Hours aren't cut at a day: 90000 seconds give 25 and 01.
    const int minutes = manager.countdownSeconds / 60 + 1;
    for (const auto& [label, value] : {std::pair(mHours, minutes / 60), std::pair(mMinutes, minutes % 60)}) {
        label->setText(fmt::format("{:02}", value));
        label->setColor(manager.isContested() ? Color{0, 255, 0} : Color{255, 0, 0});
    }
}

}  // namespace game
