/*
 * Turns an offer into what the player meets: the buy window or a hint, a countdown text, a price
 * label, a currency icon. The functions keep no state of their own: the player and the last bag
 * command are read at the moment of the call, and the caller passes in the time for the countdown.
 */
#include "shop/mall/Offers.h"

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/buying/BuyView.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "items/model/PropKinds.h"
#include "ui/Layout.h"
#include "ui/lists/TextDropList.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// The key of the hint that tells why the player may not buy the item; null when he may.
const char* whyNotFor(const Player& player, const Prop* item) {
    constexpr int kForGuildLeaders = 0, kForCouples = 1, kLeaderPost = 4;
    // The cast gives null for any other kind of item and for a null item, so those carry no
    // restriction here.
    const auto* social = dynamic_cast<const SocialProp*>(item);
    if (!social) return nullptr;
    if (social->row().buyType == kForCouples && player.spouseId <= 0) return "TXT_VIP_NOT_BUY_MARRY";
    if (social->row().buyType == kForGuildLeaders && player.guildPost != kLeaderPost) return "TXT_VIP_NOT_BUY_UNION";
    return nullptr;
}

// One line of the countdown table. It applies from fromMinutes upwards and has a text key for a
// sale still to come, one for a running sale, and the number put into the text.
struct CountdownStep {
    std::int64_t fromMinutes;
    const char *untilStart, *untilEnd;
    std::int64_t number;
};

}  // namespace

void buyOffer(const Goods& goods) {
    if (const char* hint = whyNotFor(ownPlayer(), goods.getProp())) return PopHintBaseView::showMessage(text(hint));
    make<BuyView>(goods)->show();
}

bool hasAnsweredOrder() {
    const int command = PackManage::shared().lastCommand();
    return command == PackManage::kBought || command == PackManage::kGiven;
}

std::string saleCountdown(const Goods& goods, std::int64_t now) {
    constexpr std::int64_t kHour = 60, kDay = 24 * kHour;
    constexpr const char *kStartDays = "TXT_MALL_SHANGCHENG_002", *kEndDays = "TXT_MALL_SHANGCHENG_007";
    constexpr const char *kStartHours = "TXT_MALL_SHANGCHENG_003", *kEndHours = "TXT_MALL_SHANGCHENG_008";
    constexpr const char *kStartMinutes = "TXT_MALL_SHANGCHENG_004", *kEndMinutes = "TXT_MALL_SHANGCHENG_009";
    const bool hasStarted = goods.startTime <= now;
    // Whole minutes, with the rest cut off: 119 seconds give 1. After the end the value is zero or
    // negative, so no step below matches.
    const std::int64_t minutes = ((hasStarted ? goods.endTime : goods.startTime) - now) / 60;
    const CountdownStep steps[] = {{6 * kDay, "TXT_MALL_SHANGCHENG_001", "TXT_MALL_SHANGCHENG_006", 6},
                                   {12 * kHour, kStartDays, kEndDays, minutes / kDay + 1},
                                   {6 * kHour, kStartHours, kEndHours, 12},
                                   {3 * kHour, kStartHours, kEndHours, 6},
                                   {30, kStartHours, kEndHours, minutes / kHour + 1},
                                   {15, kStartMinutes, kEndMinutes, 30},
                                   {10, kStartMinutes, kEndMinutes, 15},
                                   {1, "TXT_MALL_SHANGCHENG_005", "TXT_MALL_SHANGCHENG_010", minutes}};
    // The steps run from long to short and the first match wins, so their order matters. 1500
    // minutes miss 8640 but reach 720, which gives 1500 / 1440 + 1 = 2 days; 400 minutes give a
    // flat 12 hours; 150 give 150 / 60 + 1 = 3 hours.
    for (const auto& [fromMinutes, untilStart, untilEnd, number] : steps) {
        if (minutes >= fromMinutes) return fill(text(hasStarted ? untilEnd : untilStart), {{"/s", number}});
    }
    return text(hasStarted ? "TXT_UNION_SHANGCHENG_06" : "TXT_MENU_KAISHI");
}

Ref<Label> shopLabel(std::string_view words, float size, float room) {
    auto label = make<Label>(words, TextStyle{.size = size, .color = kShopTextColor});
    if (room > 0) shrinkToWidth(*label, room);
    return label;
}

Ref<Sprite> currencyIcon(BuyType currency, float scale) {
    const std::string_view picture = Wallet::iconOf(currency);
    auto icon = makeFrom<Sprite>("UI/Pack", picture.empty() ? Wallet::iconOf(BuyType::point) : picture);
    icon->setScale(scale);
    return icon;
}

void strikeThrough(Label& price, Size line, Color color) {
    // The offset between the two centres puts the line in the middle even where it is longer than
    // the price: 50 wide on a price of 30, it starts at x = 15 - 25 = -10.
    price.add(make<ColorLayer>(color, 255, line), {.at = Rect({}, price.size()).centre() - Rect({}, line).centre()});
}

Looks greyWhenDisabled(std::string_view picture) {
    const auto grey = make<Sprite>(picture);
    grey->setColor({110, 110, 110});
    return {picture, {}, grey};
}

}  // namespace game
