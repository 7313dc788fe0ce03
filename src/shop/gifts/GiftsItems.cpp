/*
 * Builds the pages of the gifts window and keeps their buttons in step with the player's progress.
 * The common base draws the background and the worth, and offers the bubble and the row of awards.
 * Earned gifts add a button and a mark that takes its place; their state follows from the player's
 * totals or level together with the server's list. The month card's page listens to
 * MonthCardManager instead. A claim only sends a request, and the page changes when the answer has
 * come.
 */
#include "shop/gifts/GiftsItems.h"

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/GoodsManage.h"
#include "bag/buying/Wallet.h"
#include "bag/details/AwardCell.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "items/model/PropKinds.h"
#include "items/model/PropManage.h"
#include "session/guide/GuideManage.h"
#include "shop/DiamondAmount.h"
#include "shop/gifts/MonthCardManager.h"
#include "shop/vip/VipManage.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

constexpr Point kTakeButtonPlace{760, 70};
constexpr Color kGiftHeadingColor{255, 214, 90};

// The month card that the mall sells; an empty row when it sells none.
const MonthCardPropRow& monthCardOnSale() {
    struct Listed {
        int sid = 0;
    };
    const Column<Listed> columns[] = {{"sid", &Listed::sid}};
    for (const auto [sid] : loadRows("MoonCard.bin", columns)) {
        const auto* card = PropManage::shared().find<MonthCardProp>(sid);
        // A listed sid counts only if it is a month card among the props and the mall has goods
        // for it. The first such card wins, so the order of the table matters.
        if (card && GoodsManage::shared().findGoodsByPropId(sid)) return card->row();
    }
    // Static, because the caller gets a reference that has to outlive this call.
    static const MonthCardPropRow none{};
    return none;
}

}  // namespace

GiftsItem::GiftsItem(int sid, int worth) : mSid(sid), mMenu(&add(make<Menu>(), {.order = 1})) {
    setSize(kSize);
    add(make<Sprite>("consume_recharge_role.png"), {.at = {800, 400}});
    add(make<Sprite>("consume_goods_bg.png"), {.at = {455, 203}});
    add(make<Sprite>("consume_goods_txt.png"), {.at = {135, 298}});

    add(make<Label>(text("TXT_VIP_JIAZHI"), TextStyle{.size = 24}), {.at = {150, 70}, .anchor = {1, 0.5f}});
    addDiamondAmount(*this, std::to_string(worth), {200, 70}, 24);
}

void GiftsItem::addBubble(std::string_view description, float width) {
    auto& bubble =
        add(make<NineSlice>("consume_bubble.png", Size{width, 108}), {.at = {715, 395}, .anchor = {1, 0.5f}});
    bubble.add(make<Label>(description, TextStyle{.color = {90, 50, 30}, .box = {width - 30, 0}}),
               {.at = {width / 2, 54}});
}

void GiftsItem::addAwards(const std::vector<AwardProp>& awards) {
    add(awardRow(awardCells(awards, RewardItemView::Style::large), {780, 150}, 156), {.at = {64, 125}});
}

void EarnedGiftsItem::addTakeButton(const Looks& looks, std::string_view takenMark) {
    // The tap goes through the virtual take(), so that a level gift checks the price before
    // anything is sent.
    mTake = &menu().addItem(looks, {.at = kTakeButtonPlace}, slot(this, [this] { take(); }));
    mTaken = &add(make<Sprite>(takenMark), {.at = kTakeButtonPlace});
    mTaken->setVisible(false);
}

// Needs addTakeButton() to have run. A gift that isn't reached shows a disabled button, whatever
// the server lists. One that is reached shows an enabled button while it is listed, and the mark
// in its place when it is not.
void EarnedGiftsItem::showState(bool reached, bool claimable) {
    const bool isTaken = reached && !claimable;
    mTake->setEnabled(reached);
    mTake->setVisible(!isTaken);
    mTaken->setVisible(isTaken);
}

void EarnedGiftsItem::take() {
    VipManage::shared().sendGetGifts(getSid());
}

ConsumeGiftsItem::ConsumeGiftsItem(const ConsumeGifts& gift, EItemType type)
    : EarnedGiftsItem(gift.sid, gift.value), mType(type), mAmount(gift.amount) {
    addHeading();
    addBubble(gift.description, 275);
    mProgress = &add(make<ProgressView>("consume_progress_bg.png", "consume_progress_bar.png", TextStyle{.size = 22}),
                     {.at = {30, 383}});
    mProgress->setMaxValue(mAmount);
    addAwards(gift.awards);
    addTakeButton({"btn_consume_get_nor.png", {}, "btn_consume_get_dis.png"}, "btn_consume_hasget_nor.png");
    menu()
        .addItem("btn_consume_recharge_nor.png", {.at = {350, 418}},
                 slot(this, [] { ChargeManager::shared().doCharge(); }))
        .setVisible(ChargeManager::isOpenCharge());
}

// Reads mType and mAmount, which the constructor has set before its body runs.
void ConsumeGiftsItem::addHeading() {
    constexpr float kLine = 475;
    const bool isRecharge = mType == EItemType::recharge;
    add(make<Sprite>("consume_arrow.png"), {.at = {18, kLine}});
    float x = 35;
    // Sets the labels one after another, whatever their length in the player's language. If the
    // first is 100 wide, the second begins at 35 + 100 + 14 = 149.
    const auto append = [&](const char* key, const TextStyle& style) {
        x += add(make<Label>(text(key), style), {.at = {x, kLine}, .anchor = {0, 0.5f}}).size().width + 14;
    };
    append(isRecharge ? "TXT_VIP_CHONGZHILIBAO" : "TXT_VIP_XIAOFEILIBAO", {.size = 26, .color = kGiftHeadingColor});
    append(isRecharge ? "TXT_VIP_CHONGZHILIBAO0" : "TXT_VIP_XIAOFEILIBAO0", {.size = 22});
    mRemaining = &addDiamondAmount(*this, std::to_string(mAmount), {x + 30, kLine}, 22);
}

void ConsumeGiftsItem::updateState(bool claimable) {
    const int total = mType == EItemType::recharge ? ownPlayer().chargeTotal : ownPlayer().consumeTotal;
    const bool reached = total >= mAmount;
    showState(reached, claimable);
    // The bar stops at its maximum. For an amount of 1000, a total of 300 gives a bar of 300 and
    // 700 remaining; a total of 1200 gives a full bar and a dash.
    mProgress->setCurValue(std::min(total, mAmount));
    // Taken in 64 bits, so that the difference can't overflow.
    mRemaining->setText(reached ? "-" : std::to_string(std::int64_t{mAmount} - total));
}

LevelGiftsItem::LevelGiftsItem(const LevelGifts& gift)
    : EarnedGiftsItem(gift.sid, gift.costPrice), mLevel(gift.level), mSalePrice(gift.salePrice) {
    add(make<Sprite>("consume_gifts_bg.png"), {.at = {110, 440}});
    add(make<Sprite>(gift.icon), {.at = {110, 440}});
    add(make<Label>(gift.name, TextStyle{.size = 22, .color = kGiftHeadingColor, .box = {200, 0}}),
        {.at = {110, 380}, .anchor = {0.5f, 1}});
    addBubble(gift.description, 480);
    add(make<Sprite>("consume_price_bg.png"), {.at = {490, 70}});
    // This is the price that take() compares with the balance. The costPrice went to the base,
    // which shows it as the gift's worth.
    addDiamondAmount(*this, std::to_string(mSalePrice), {530, 70}, 28);
    addAwards(gift.awards);
    addTakeButton({"btn_consume_buy_nor.png", {}, "btn_consume_buy_dis.png"}, "btn_consume_hasbuy_nor.png");
}

void LevelGiftsItem::updateState(bool claimable) {
    showState(ownPlayer().level >= mLevel, claimable);
}

void LevelGiftsItem::take() {
    // A balance equal to the price is enough. With 99 points for a price of 100, the message
    // appears and no request is sent. The qualified call reaches the base's version; a plain
    // take() would call this method again without end.
    if (Wallet::balance(BuyType::point) >= mSalePrice) return EarnedGiftsItem::take();
    PopHintBaseView::showMessage(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH"));
    // The guide would wait for the purchase for ever. Instead it goes on and shows the way out.
    if (GuideManage::shared().isGUide()) GuideManage::shared().getNextGuideLayer();
}

// Looks the card up once, so that worth, days and rewards come from the same row. If the mall
// sells no card, they come from the empty row.
MonthGiftsItem::MonthGiftsItem() : MonthGiftsItem(monthCardOnSale()) {}

// The sid is 0 because this gift isn't claimed by sid but through MonthCardManager. The page
// doesn't override updateState(), so the list of claimable gifts has no effect on it.
MonthGiftsItem::MonthGiftsItem(const MonthCardPropRow& card) : GiftsItem(0, card.referencePrice) {
    const MonthCardInfo& own = MonthCardInfo::shared();
    add(make<Sprite>("consume_monthcard_icon.png"), {.at = {120, 420}});
    addBubble(text("TXT_VIP_YUEKA_01"), 480);
    mDays =
        &add(make<ProgressView>("consume_progress_bar_v2_bg.png", "consume_progress_bar_v2.png", TextStyle{.size = 20}),
             {.at = {460, 72}, .anchor = {0.5f, 0.5f}});
    mDays->setMaxValue(card.useDay);
    mDays->setCurValue(card.useDay - own.days);
    mNoCard = &add(make<Label>(text("TXT_VIP_YUEKA_06"), TextStyle{.size = 22, .box = {340, 0}}), {.at = {470, 72}});
    mClaim = &menu().addItem({"btn_consume_getit.png", {}, "btn_consume_hasget_nor.png"}, {.at = kTakeButtonPlace},
                             slot(this, [] { MonthCardManager::shared().sendGetTodayReward(); }));
    addRewards(card.rewards);
    showCard(own.isOwned && !own.isTakenToday);

    observe<&MonthGiftsItem::onRecord>(MonthCardManager::kRecordArrived);
    observe<&MonthGiftsItem::onRewardGranted>(MonthCardManager::kRewardGranted);
    // Sent after the observers are in place, so that the answer finds them. A player without a
    // card gets no answer, and the page stays as the constructor has set it up.
    MonthCardManager::shared().sendGetTodayRewardRecord();
}

void MonthGiftsItem::addRewards(const std::vector<int>& awardIds) {
    constexpr std::size_t kScrollsFrom = 5;
    std::vector<AwardProp> awards;
    for (const int id : awardIds) AwardTable::shared().append(id, awards);
    // Counts the awards collected from all the ids. Up to four stay still; from the fifth on the
    // row can be swiped.
    add(awardRow(awardCells(awards, RewardItemView::Style::large), {780, 160}, 152), {.at = {70, 119}})
        .setScrollable(awards.size() >= kScrollsFrom);
}

// Shows either the bar of days or the text in its place. The claim button doesn't depend on the
// argument: it is disabled only for an owned card whose reward has been taken today.
void MonthGiftsItem::showCard(bool showsDays) {
    const MonthCardInfo& own = MonthCardInfo::shared();
    mDays->setVisible(showsDays);
    mNoCard->setVisible(!showsDays);
    mClaim->setEnabled(!(own.isOwned && own.isTakenToday));
}

void MonthGiftsItem::onRecord() {
    showCard(MonthCardInfo::shared().isOwned);
}

void MonthGiftsItem::onRewardGranted() {
    // Set directly, because the grant leaves MonthCardInfo as it was and showCard() would not see
    // the claim there.
    mClaim->setEnabled(false);
}

}  // namespace game
