/*
 * Offers the ways back into the fight as a row of buttons, one for each style, above a bar with
 * the diamonds and the countdown. A click runs through onLogicBtnClick(), directly or by way of a
 * ConsumeAlert, to enterFight(), which passes boss and style to WorldBossManager. What can be
 * pressed is decided in updateButtons() alone, from the manager's isEntering() and from
 * mIsTimeOver. It runs after a click, at the end of the countdown and when a pending request ends.
 */
#include "activities/boss/WorldBossRealiveView.h"

#include "activities/boss/WorldBossManager.h"
#include "bag/buying/ConsumeAlert.h"
#include "bag/buying/MoneyLine.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "shop/mall/Offers.h"
#include "ui/Layout.h"

namespace game {

WorldBossRealiveView::WorldBossRealiveView(const WorldBossConfig& boss)
    : WorldBossPopup({522, 502}, "bg_ellipse_10.png", {500, 418}, {"UI/Common", "UI/WorldBoss", "UI/experience"}),
      mBossSid(boss.sid) {
    const ResPath pictures = images();
    const TextStyle story{.size = 16, .color = kPopupTextColor, .box = {350, 80}, .align = Align::left};
    content()
        .add(bossBanner(boss), {.at = {21, 285}})
        .add(make<Label>(boss.description, story), {.at = {118, 16}, .anchor = {0, 0}});
    content().add(make<NineSlice>("bg_ellipse_12.png", Size{480, 68}), {.at = {261, 245}});
    content().add(
        make<Label>(text("TXT_GAMEMODE_MOFANG_BUFANGQI"), TextStyle{.size = 18, .color = kTipColor, .box = {460, 0}}),
        {.at = {261, 245}});
    // The order counts: updateButtons() works on the buttons that initFuncBtnArea() collects, and
    // the timer writes to the label that initMoneyBar() creates.
    initFuncBtnArea();
    initMoneyBar();
    updateButtons();
    schedule<&WorldBossRealiveView::updateCountDown>(0.5f);
    observe<&WorldBossRealiveView::updateButtons>(PendingRequest::kEnded);
}

void WorldBossRealiveView::initMoneyBar() {
    content().add(make<NineSlice>("bg_ellipse_3.png", Size{482, 46}), {.at = {261, 44}});
    content().add(make<NineSlice>("bg_ellipse_6.png", Size{194, 40}), {.at = {121, 44}});
    content().add(make<Sprite>("diamond_small.png"), {.at = {44, 44}}).setScale(0.5f);
    content().add(make<MoneyLabel>(BuyType::point), {.at = {60, 44}, .anchor = {0, 0.5f}});
    addRechargeButton(menu(), {198, 44});
    // The caption stands alone at first; updateCountDown() writes it again with the time left
    // behind it.
    mCountdown = &content().add(make<Label>(text("TXT_GAMEMODE_FUHUO"), TextStyle{.color = kTipColor}),
                                {.at = {250, 44}, .anchor = {0, 0.5f}});
}

void WorldBossRealiveView::initFuncBtnArea() {
    auto& area = addPanel(content(), "bg_ellipse_13.png", {21, 75, 480, 128});
    auto& buttons = area.add(make<Menu>());
    // Each style takes 164 of the panel's 480, so three fit, with their buttons at x = 76, 240 and
    // 404.
    for (float x = 0; const auto& style : WorldBossManager::shared().getRealiveConfigs()) {
        // The handler keeps its own copy of the style. The button's place in mStyleButtons must
        // match the style's place in the config list, since updateButtons() pairs them by index.
        mStyleButtons.push_back(&buttons.addItem(greyWhenDisabled(style.buttonImage), {.at = {76 + x, 75}},
                                                 slot(this, [this, style] { onLogicBtnClick(style); })));
        area.add(make<Sprite>("diamond_small.png"), {.at = {47 + x, 22}}).setScale(0.5f);
        area.add(make<Label>("X " + style.cost), {.at = {70 + x, 22}, .anchor = {0, 0.5f}});
        x += 164;
    }
}

void WorldBossRealiveView::updateCountDown() {
    // An empty string counts as the end of the wait. The timer then stops, and mIsTimeOver stays
    // true for the rest of the window's life.
    const std::string left = WorldBossManager::shared().getRealiveCountDownStr();
    if (!left.empty()) return mCountdown->setText(text("TXT_GAMEMODE_FUHUO") + left);
    unschedule<&WorldBossRealiveView::updateCountDown>();
    mIsTimeOver = true;
    updateButtons();
}

void WorldBossRealiveView::onLogicBtnClick(const WorldBossRealiveStyleConfig& style) {
    // Style 0 enters without a question, 1 and 2 ask for their cost first, and any other sid is
    // ignored.
    constexpr int kFree = 0, kFirstPaid = 1, kSecondPaid = 2;
    if (style.sid == kFree) return enterFight(kFree);
    if (style.sid != kFirstPaid && style.sid != kSecondPaid) return;
    // The player answers later, so the callback holds the sid by value and not the reference to
    // the style.
    make<ConsumeAlert>(toInt(style.cost), slot(this, [this, sid = style.sid] { enterFight(sid); }))->show();
}

void WorldBossRealiveView::enterFight(int styleSid) {
    WorldBossManager::shared().enterFight(mBossSid, styleSid);
    // Run at once, so that the buttons go grey as soon as the manager reports the entry.
    updateButtons();
}

// While an entry is pending, no button works: the change to the fight closes the window. If no fight comes, the player
// may choose again or leave. Of the styles that cost nothing only the first is ever offered.
void WorldBossRealiveView::updateButtons() {
    const bool isEntering = WorldBossManager::shared().isEntering();
    closeButton()->setEnabled(!isEntering);
    const auto& styles = WorldBossManager::shared().getRealiveConfigs();
    bool offersFree = mIsTimeOver;
    for (std::size_t i = 0; i < mStyleButtons.size(); ++i) {
        // A style with a cost passes on the left and leaves offersFree untouched. With the time
        // over and costs of 0, 10 and 0, the first 0 takes the flag and is offered, 10 is offered,
        // and the last 0 is not.
        const bool isOffered = toInt(styles[i].cost) != 0 || std::exchange(offersFree, false);
        mStyleButtons[i]->setEnabled(isOffered && !isEntering);
    }
}

}  // namespace game
