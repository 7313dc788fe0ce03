/*
 * Shows what a new level brings and sends the player's claim. The constructor lays out the gains,
 * the award cells, the share box and the claim button. Taps on cells keep mChosen up to date and
 * try clothes on the figure; the claim button checks that choice, sends it, closes the window and
 * tells the owner through mOnClaimed. A selectCount of 0 means that there is nothing to choose,
 * and it passes through all these steps.
 */
#include "activities/tasks/UpgradeAwards.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "activities/tasks/TaskView.h"
#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "actors/tables/PlayerBasicInfoConfig.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/base/Notifications.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/system/Sound.h"
#include "items/views/ItemReward.h"
#include "session/guide/GuideManage.h"
#include "social/sharing/SocialManager.h"
#include "ui/animation/Actor.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/SpriteText.h"

namespace game {

UpgradeAwards::UpgradeAwards(LevelUpOffer offer, Callback<> onClaimed)
    : FramedPopup({.size = {640, 520},
                   .picture = "bg_background_upgrade.png",
                   .closeButton = {},
                   .folders = {"UI/upgrade", "UI/Common"}}),
      mOffer(std::move(offer)),
      mOnClaimed(std::move(onClaimed)),
      mIsGuided(GuideManage::shared().isGUide()) {
    const ResPath pictures = images();
    mFigure = &content().add(make<PlayerFigure>(ownPlayer(), FigureOptions{.extras = false}), {.at = {78, 430}});
    mEffect = &content().add(make<Actor>(loadSheet("gfx/Effect", "effect_upgrade"), 0, Play::once), {.at = {165, 340}});
    schedule<&UpgradeAwards::playEffect>(0.05f);
    content()
        .add(make<SpriteText>("levelFont", fmt::format("{:02}", mOffer.level)), {.at = {384, 488}, .anchor = {0, 0.5f}})
        .setScale(1.8f);
    addGains();
    addAwards();
    addShareBox();
    // The guide's arrow points at this place.
    addButton("btn_get_reward_nor.png", {.at = {450, 60}}, slot<&UpgradeAwards::clickGetRewards>(this));
}

// A gain is the difference between the row of the offer's sid and the row with the sid one lower,
// so the table must number its levels without gaps. If either row is missing, +0 is shown. Places
// fill two columns from the top: place 3 lands at x 262, y 184.
void UpgradeAwards::addGains() {
    constexpr int Attributes::*kShown[] = {&Attributes::life,     &Attributes::phyDef,      &Attributes::phyAttack,
                                           &Attributes::luck,     &Attributes::magicAttack, &Attributes::tenacity,
                                           &Attributes::magicDef, &Attributes::talent};
    const auto& levels = PlayerBasicInfoConfig::shared().levels;
    const auto *now = levels.find(mOffer.sid), *before = levels.find(mOffer.sid - 1);
    for (int place = 0; const auto attribute : kShown) {
        const std::int64_t gain = now && before ? std::int64_t{now->*attribute} - before->*attribute : 0;
        content().add(
            make<Label>(fmt::format("+{}", gain), TextStyle{.size = 18, .color = {0, 255, 0}}),
            {.at = {place % 2 == 0 ? 122.f : 262.f, 216 - 32.f * static_cast<float>(place / 2)}, .anchor = {0, 0.5f}});
        ++place;
    }
}

// Two awards share a row. Five awards need three rows, 360 high, which is more than the view's
// 280, so the list scrolls; four need 240 and stay still. Heights count from the bottom, so with
// five awards the first row is centred at 300 and the last at 60.
void UpgradeAwards::addAwards() {
    constexpr Size kView{260, 280};
    constexpr float kRowHeight = 120;
    content().add(make<Sprite>(mOffer.selectCount < 1 ? "bg_btn_regular.png" : "bg_btn_optional.png"),
                  {.at = {470, 414}});
    const int count = static_cast<int>(mOffer.awards.size());
    const float height = kRowHeight * static_cast<float>((count + 1) / 2);
    auto& list = content().add(make<ScrollView>(kView), {.at = {340, 110}});
    list.content().setSize({kView.width, height});
    list.setOffset(list.start());
    list.setScrollable(height > kView.height);
    for (int place = 0; place < count; ++place) {
        // An award that the table does not know still gets a cell, an empty one, so that tags and
        // places in the offer stay in step.
        const AwardProp* award = AwardTable::shared().find(mOffer.awards[place]);
        const float x = count == 1 ? 130 : place % 2 == 0 ? 70 : 190;
        auto& cell = list.content().add(make<RewardItemView>(RewardItemView::Style::smallWithName,
                                                             award ? rewardOf(*award) : ShownReward{}, count == 1),
                                        {.at = {x, height - kRowHeight * (static_cast<float>(place / 2) + 0.5f)},
                                         .anchor = {0.5f, 0.5f},
                                         .tag = place});
        cell.onTap(slot<&UpgradeAwards::clickRewards>(this));
        // A cell can be selected from the start. It must be in mChosen too, or the claim would be
        // refused although the award looks chosen.
        if (cell.isSelected()) mChosen.push_back(&cell);
    }
}

void UpgradeAwards::addShareBox() {
    const auto& sharing = SocialManager::shared();
    // Without a valid share the box stays null, which clickGetRewards has to check.
    if (!SocialManager::isOpen() || !sharing.isSidValid(sharing.levelUpShareSid)) return;
    mShareBox = &menu().addToggle({"checkbox_check.png", "checkbox_uncheck.png"}, {.at = {52, 58}});
    content().add(make<Label>(text("TXT_SHARE_SHARE_YOUJIANG")), {.at = {82, 58}, .anchor = {0, 0.5f}});
}

void UpgradeAwards::show() {
    FramedPopup::show();
    Sound::shared().playEffect("sfx_upgrade.ogg");
    if (!mIsGuided) return;
    GuideManage::shared().setLevelUpGuideLayer();
    // The guide's step lets only a tap on the claim button through, so it is hidden while an award has to be chosen.
    if (!isChoiceMade()) GuideManage::shared().hideArrow();
}

// Steps the animation until it is over, then removes it. The timer must stop in the same call,
// because mEffect is null from then on.
void UpgradeAwards::playEffect() {
    mEffect->updateAnimation();
    if (!mEffect->isAnimOver()) return;
    std::exchange(mEffect, nullptr)->remove();
    unschedule<&UpgradeAwards::playEffect>();
}

// When the player chooses more awards than he may, the earliest choice is dropped.
void UpgradeAwards::clickRewards(RewardItemView& cell) {
    // Tapping a chosen cell again does not deselect it: it leaves its old place and becomes the
    // latest choice. With A and B chosen, a tap on A gives B, A.
    std::erase(mChosen, &cell);
    // With two allowed and A, B chosen, a tap on C drops A. The minimum of 1 lets the player
    // highlight one award when he gets them all, and keeps front() from being called on an empty
    // list.
    if (std::ssize(mChosen) >= std::max(mOffer.selectCount, 1)) {
        mChosen.front()->setSelected(false);
        mChosen.erase(mChosen.begin());
    }
    mChosen.push_back(&cell);
    cell.setSelected(true);
    tryOn(mOffer.awards[cell.tag()]);
}

void UpgradeAwards::tryOn(int award) {
    const AwardProp* row = AwardTable::shared().find(award);
    const auto* item = dynamic_cast<const Equipment*>(row ? row->getProp() : nullptr);
    // A dynamic_cast of null gives null, so unknown awards and those that are not equipment also
    // end here, and the figure is left as it was.
    if (!item || item->row().propType != PropType::wear) return;
    mFigure->updatePlayerAllWear();
    mFigure->updatePlayerWear(*item);
}

// Sorts a copy, since the order of mChosen itself decides which choice is dropped next. With two
// to choose, taps on place 3 and then 1 give the awards of places 1 and 3. A highlighted cell does
// not count when selectCount is 0, so isChoiceMade is then true at once.
std::vector<int> UpgradeAwards::chosenAwards() const {
    if (mOffer.selectCount == 0) return {};
    auto cells = mChosen;
    std::ranges::sort(cells, {}, &Node::tag);
    std::vector<int> awards;
    for (const RewardItemView* cell : cells) awards.push_back(mOffer.awards[cell->tag()]);
    return awards;
}

void UpgradeAwards::clickGetRewards() {
    constexpr int kLevelOfTaskLead = 3, kFirstLevelWithWind = 10;
    if (!isChoiceMade()) return PopHintBaseView::showMessage(text("TXT_CHAT_WARN_CHOOSE_REWARD"));
    // Index 0 is the first picture of the toggle, the ticked box.
    if (mShareBox && mShareBox->index() == 0)
        SocialManager::shared().onShareCommand(SocialManager::shared().levelUpShareSid);
    SendablePack request(9994, 9019);
    // The count is followed by exactly that many awards, because isChoiceMade has compared the two
    // above; with 0, none follow.
    request.writeShort(mOffer.level).writeByte(mOffer.selectCount);
    for (const int award : chosenAwards()) request.writeShort(award);
    request.send();

    if (ownPlayer().level == kLevelOfTaskLead) post("TaskLeadChangeNotify");
    if (mOffer.level == kFirstLevelWithWind)
        PopHintBaseView::showMessage(fill(text("TXT_CHAT_TIPS_WIND_OPEN"), {{"/s", mOffer.level}}));
    // Members are still used after this call, so dismiss() must not destroy the window at once.
    // The callback has to follow in any case: until the owner ends the offer, its timer would open
    // a new window.
    dismiss();
    mOnClaimed();
    if (!mIsGuided) return;
    GuideManage::shared().setLastLevelUpGuideLayer();
    if (GuideManage::shared().hasOpenedTaskWindow) make<TaskView>()->show();
}

}  // namespace game
