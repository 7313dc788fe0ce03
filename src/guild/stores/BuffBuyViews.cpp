/*
 * Runs two popups in which the player buys from the guild's shop: all buffs at once for a number
 * of days, or a single item. The first keeps the guild's level and discount from its opening and
 * works out the cost from them and the buffs' prices. In both, exchange() stops while the same
 * purchase is pending, checks the player's means, sends the order and closes the popup. The first
 * also starts afresh if the guild's level has changed meanwhile.
 */
#include "guild/stores/BuffBuyViews.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Sprite.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "guild/stores/DonatePopView.h"
#include "guild/stores/UnionGoodsItemView.h"
#include "items/model/Amounts.h"
#include "ui/Layout.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// Whether the player can pay the price. The guild's shop takes contribution and merit; a player who has too little of
// it gets a hint.
bool canPayInGuild(BuyType currency, std::int64_t price) {
    // In any other currency only a price of zero or less passes, and a refusal shows no hint.
    if (currency != BuyType::contribution && currency != BuyType::feat) return price <= 0;
    const bool isFeat = currency == BuyType::feat;
    if (price <= (isFeat ? ownPlayer().merit : ownPlayer().contribution)) return true;
    PopHintBaseView::showMessage(text(isFeat ? "TXT_UNION_GUILD_GLORY_NOT" : "TXT_UNION_GUILD_CONTRIBUTION_NOT"));
    return false;
}

}  // namespace

BuffBuyAllView::BuffBuyAllView()
    : FramedPopup(unionFrame({620, 590}, "TXT_MENU_DUIHUAN")), mLevel(UnionManage::shared().myUnion().level) {
    const ResPath images(kUnionImages, "UI/Mall", "UI/Icon");
    const auto& guilds = UnionManage::shared();
    // The level itself is the index, so the array needs an entry for it.
    const UnionLevel& level = guilds.unionLevelArray()[mLevel];
    mDiscount = level.discount;
    reloadBuffs();

    const auto boxOf = [](float width) {
        return TextStyle{.size = 24, .box = {width, 48}, .vertical = AlignVertical::centre};
    };
    Node& bar = addPanel(content(), "union_strore_buybg.png", {{40, 96}, {540, 116}});
    mDaysLabel = &bar.add(make<Label>("", boxOf(240)), {.at = {270, 84}});
    mCost = &bar.add(make<Label>("", boxOf(216)), {.at = {270, 32}});
    bar.add(make<Label>(level.discountDes, boxOf(120)), {.at = {450, 32}}).setColor({255, 127, 0});
    addButton("btn_decrease_small_nor.png", {.at = {166, 180}}, slot(this, [this] { setCurrentNum(mDays - 1); }));
    addButton("btn_add_small_nor.png", {.at = {454, 180}}, slot(this, [this] { setCurrentNum(mDays + 1); }));
    addButton("btn_union_donatelarge_nor.png", {.at = {200, 52}}, slot(this, [] { DonatePopView::open(); }));
    addButton("btn_union_exchange_nor.png", {.at = {420, 52}}, slot<&BuffBuyAllView::exchange>(this));
    // This comes last, because it writes to both labels and needs the discount and the price of a
    // day, which are set above.
    setCurrentNum(1);
}

// Meant to run once for each popup: it adds its panel and cells to what is there, and adds to
// mPriceOfDay without resetting it, so a second call would count the buffs twice.
void BuffBuyAllView::reloadBuffs() {
    constexpr std::size_t kColumns = 3, kFewestCells = 9;
    constexpr Size kCell{80, 80}, kPitch{168, 90};
    addPanel(content(), "shadow_background.png", {{40, 222}, {540, 294}});
    const auto& guilds = UnionManage::shared();
    auto buffs = guilds.getGoodsBeforelevel(mLevel, UnionGoods::kBuff);
    // Only goods marked for the one-key exchange remain, and the same list supplies both the icons
    // and the price.
    std::erase_if(buffs, [](const UnionGoods& goods) { return !goods.onekeyExchange; });
    if (buffs.empty()) return;

    // There are at least 9 cells, and the rows are rounded up. Nine cells make 3 rows with a
    // height of 286, just what the view shows; 10 buffs make 4 rows with a height of 376, which
    // has to be scrolled.
    const std::size_t cells = std::max(kFewestCells, buffs.size()), rows = (cells + kColumns - 1) / kColumns;
    const float height = kPitch.height * static_cast<float>(rows) + 16;
    auto& scroll = content().add(make<ScrollView>(Size{532, 286}), {.at = {44, 226}});
    scroll.content().setSize({532, height});
    for (std::size_t i = 0; i < cells; ++i) {
        // y grows upwards, so the rows are counted down from the top. At a height of 286 their
        // middles lie at 233, 143 and 53, and the columns at 98, 266 and 434.
        const Place place{.at = {98 + kPitch.width * static_cast<float>(i % kColumns),
                                 height - 53 - kPitch.height * static_cast<float>(i / kColumns)}};
        const std::string icon = i < buffs.size() ? buffs[i].getIcon() : "";
        // A buff that has no icon also gets the empty frame, but its price still counts below.
        if (icon.empty()) {
            scroll.content().add(make<NineSlice>("com_editbox_bg.png", kCell), place);
        } else {
            scroll.content().add(make<Sprite>(icon), place).scaleTo(kCell);
        }
    }
    scroll.setOffset(scroll.start());
    for (const UnionGoods& buff : buffs) mPriceOfDay += buff.getUnitPrice();
}

void BuffBuyAllView::setCurrentNum(int days) {
    constexpr int kMostDays = 999;
    // The number goes round at both ends: one less than 1 gives 999, and one more than 999 gives
    // 1.
    mDays = days < 1 ? kMostDays : days > kMostDays ? 1 : days;
    mCost->setText(std::to_string(cost()) + " " + text("TXT_UNION_PLAYERCONTRIBUTION"));
    mDaysLabel->setText(std::to_string(mDays) + " " + text("TXT_UNION_GUILD_DAY"));
}

std::int64_t BuffBuyAllView::cost() const {
    // The discount is a factor on the whole sum: 7 days at 100 a day with a factor of 0.8 cost
    // about 560.
    return toLargeAmount(static_cast<float>(mDays * mPriceOfDay) * mDiscount);
}

void BuffBuyAllView::exchange() {
    auto& guilds = UnionManage::shared();
    if (guilds.isPending(UnionManage::kBought, UnionManage::kAllBuffs)) return;
    // The cost on show was worked out for mLevel. If the guild has another level by now, nothing
    // is bought, and the player has to confirm again in the new popup.
    if (guilds.myUnion().level != mLevel) {
        dismiss();
        return make<BuffBuyAllView>()->show();  // with the buffs and the price of the new level
    }
    if (!canPayInGuild(BuyType::contribution, cost())) return;
    guilds.sendBuyAllBuffs(mDays);
    dismiss();
}

BuffBuySingleView::BuffBuySingleView(const UnionGoods& goods)
    : FramedPopup(unionFrame({560, 320}, "TXT_MENU_DUIHUAN")) {
    const ResPath images(kUnionImages);
    // Donating is offered only where contribution is the currency. The two buttons then stand at
    // 170 and 390, evenly about the middle of the popup, 280; otherwise the exchange button stands
    // there alone.
    const bool offersDonation = goods.buyType == BuyType::contribution;
    MenuItem* underDropList = &addButton("btn_union_exchange_nor.png", {.at = {offersDonation ? 170.0f : 280.0f, 56}},
                                         slot<&BuffBuySingleView::exchange>(this));
    if (offersDonation) {
        underDropList =
            &addButton("btn_union_donatelarge_nor.png", {.at = {390, 56}}, slot(this, [] { DonatePopView::open(); }));
    }
    mItem = &content().add(make<UnionGoodsItemView>(goods), {.at = {31, 112}, .order = 2});
    // The open drop list reaches over one button, the donation if there is one and else the
    // exchange. That button is disabled meanwhile, so that a tap on the list cannot press it.
    mItem->onDropListShow = slot(this, [underDropList](bool isShown) { underDropList->setEnabled(!isShown); });
}

void BuffBuySingleView::exchange() {
    auto& guilds = UnionManage::shared();
    // The goods are read from the item view at the moment of the tap, so the check and the order
    // use the same state. They may belong to that view, a child of this popup, so dismiss() has to
    // come after their last use.
    const UnionGoods& goods = mItem->goods();
    if (guilds.isPending(UnionManage::kBought, goods.sid)) return;
    if (!canPayInGuild(goods.buyType, goods.getTotalPrice())) return;
    guilds.sendBuyUnionGoods(goods);
    dismiss();
}

}  // namespace game
