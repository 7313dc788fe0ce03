/*
 * Lays the manager's awards out in a row with arrows between them and the claim button below
 * today's. Everything is built once, in the constructor, so the manager must know the day before
 * the window is made. receive() sends the sign-in and closes the window without waiting for the
 * answer.
 */
#include "activities/daily/CheckInView.h"

#include "activities/daily/CheckInManager.h"
#include "bag/details/AwardCell.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Sprite.h"

namespace game {

namespace {

// The order of the tests is the order of precedence: with gifts = 5 and money = 100, only the 5
// coupons are shown.
Ref<RewardItemView> rewardCellOf(const CheckIn& day, bool isToday) {
    if (day.awardSid == 0) {
        if (day.medal != 0) return make<RewardItemView>(RewardCurrency::medals, day.medal, isToday);
        if (day.gifts != 0) return make<RewardItemView>(RewardCurrency::giftCoupons, day.gifts, isToday);
        if (day.money != 0) return make<RewardItemView>(RewardCurrency::gold, day.money, isToday);
    }
    return awardCell(day.awardSid, RewardItemView::Style::large, isToday);
}

}  // namespace

CheckInView::CheckInView()
    : FramedPopup(
          {.picture = "bg_check_in.png", .closeButton = "ic_back_big_nor.png", .folders = {"UI/Common", "UI/Vip"}}) {
    content().add(make<FontLabel>(text("TXT_VIP_CONTINUOUS_LOGIN") + ":", "ui_bmfont_24_nor.fnt"),
                  {.at = {34, 285}, .anchor = {0, 0.5f}});
    addRewards();
}

void CheckInView::addRewards() {
    const auto& awards = CheckInManager::shared().awards;
    const int today = CheckInManager::shared().day();
    if (awards.empty()) return gameLog.error("Error: CheckInView - rewards array is empty.");
    // Days count from 1, so a day of 0, when there is nothing to claim, ends here as well and
    // leaves the window without cells.
    if (today < 1 || today > std::ssize(awards)) return gameLog.error("Error: CheckInView - invalid day value.");

    const ResPath pictures = images();
    int day = 0;
    for (const CheckIn& award : awards) {
        // The position needs the index from 0, and the increment then makes day the number from 1
        // that the rest of the loop compares. Day 1 stands at x = 94 and day 2 at 253, with the
        // arrow between them at 174.
        const float x = 94 + 159 * static_cast<float>(day++);
        content().add(rewardCellOf(award, day == today), {.at = {x, 170}, .anchor = {0.5f, 0.5f}});
        if (day < std::ssize(awards))
            content().add(make<Sprite>("btn_check_in_right_arrow.png"), {.at = {x + 80, 170}});
        if (day == today) addButton("btn_check_in_receive_nor.png", {.at = {x, 60}}, slot<&CheckInView::receive>(this));
    }
}

void CheckInView::receive() {
    CheckInManager::shared().sendCheckIn();
    dismiss();
}

}  // namespace game
