/*
 * Plays the shop: it lists the limited sale and sells goods for the player's money. Both work on
 * shopOffers, which is built once, so what is listed can also be ordered by its sid. An order is
 * read into copies of those offers, tried out on a copy of the player, and taken over only when
 * every line could be paid and stored.
 */
#include <algorithm>
#include <optional>
#include <set>

#include "bag/buying/Goods.h"
#include "engine/base/Clock.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/SampleTable.h"

namespace game {
namespace {

constexpr int kGoodsSold = 125, kGoodsFindNoRoom = 26, kGoodsRefused = 0, kSecondsOfADay = 86400;

Goods saleOffer(int sid, int item, int discount, int remainCount, std::vector<Price> prices) {
    return {.sid = sid,
            .propId = item,
            .buyType = BuyType::point,
            .subLabel = GoodsShowLabel::limitedSale,
            .prices = std::move(prices),
            .discount = discount,
            .remainCount = remainCount};
}

// The table's, then those of the limited sale.
const std::vector<Goods>& shopOffers() {
    static const std::vector<Goods> all = [] {
        auto offers = Goods::loadFromFile(sampleTable("Goods.bin"));
        offers.push_back(saleOffer(901, sample::kPerfectStrongStone, 50, 5, {{80, Price::kForEver}}));
        offers.push_back(saleOffer(902, sample::kButterflyWings, 70, -1, {{120, 30}, {400, Price::kForEver}}));
        offers.push_back(saleOffer(903, sample::kAdventurerPack, 80, 1, {{150, Price::kForEver}}));
        return offers;
    }();
    return all;
}

// The sale began an hour ago and lasts two more days.
Replies listSale(Request&) {
    const int now = static_cast<int>(Clock::timeOfDay().seconds);
    // The count stands before the offers in the reply but is known only after the loop, so the
    // offers are gathered apart.
    int count = 0;
    Fields all{};
    for (const Goods& goods : shopOffers()) {
        if (!goods.isSaleGoods()) continue;
        ++count;
        all += {i16(goods.sid), goods.propId, i16(static_cast<int>(goods.buyType)), i8(0), i8(0), i16(0)};
        all += {i16(static_cast<int>(goods.subLabel)), i8(goods.canPresent), goods.sid, i16(0), 0};
        all += {now - 3600, now + 2 * kSecondsOfADay, i8(goods.discount), i8(sizeOf(goods.prices))};
        for (const Price& price : goods.prices) all += {i16(price.days), price.value};
        all += goods.remainCount;
    }
    return Reply{8558, i16(count), all};
}

// None when the shop has no such offer or option.
std::optional<Goods> readOrderedGoods(PackageUnit& in) {
    // All three numbers are read before any check, so that a refused line still uses up its own
    // fields and the next one starts at the right place.
    const int sid = in.readShort(), count = in.readShort(), days = in.readSignedShort();
    const auto found = std::ranges::find(shopOffers(), sid, &Goods::sid);
    if (found == shopOffers().end()) return std::nullopt;
    Goods goods = *found;
    const auto option = std::ranges::find(goods.prices, days, &Price::days);
    // One line may order at most one full stack of the item.
    if (option == goods.prices.end() || count < 1 || count > ServerItem{goods.propId}.kind().stack) return std::nullopt;
    goods.priceIndex = static_cast<int>(option - goods.prices.begin());
    goods.count = count;
    return goods;
}

// Goods for a limited time carry it in seconds: 30 days of the wings become 30 * 86400 = 2592000.
ServerItem boughtItem(const Goods& goods) {
    if (goods.getUintTime() == Price::kForEver) return {goods.propId, goods.count};
    return {.sid = goods.propId,
            .count = goods.count,
            .secondsLeft = goods.getUintTime() * kSecondsOfADay,
            .renewal = static_cast<int>(BuyType::giftsOrPoint)};
}

// All of the order or nothing. A present is paid for and goes nowhere.
Replies sellGoods(GameServer& server, Request& in) {
    ServerPlayer& player = server.player;
    const bool isPresent = in.command == 8521;
    const int command = isPresent ? 8531 : 8522;
    const auto order = readList(in, in.readShort(), readOrderedGoods);
    in.ignoreRest();

    // Payments and items go to this copy. A return from the loop below drops it together with the
    // replies gathered so far, and the real player stays as he was.
    ServerPlayer after = player;
    std::set<PackType> changed;
    Replies replies;
    for (const auto& goods : order) {
        // The money is what earlier lines have left: with 500, a first line of 300 leaves 200, and
        // a second of 300 refuses the whole order.
        if (!goods || goods->getTotalDiscountPrice() > after.money(goods->buyType))
            return Reply{command, i8(kGoodsRefused)};
        replies = std::move(replies) + after.pay(goods->buyType, static_cast<int>(goods->getTotalDiscountPrice()));
        if (isPresent) continue;
        const ServerItem item = boughtItem(*goods);
        if (!after.store(item)) return Reply{command, i8(kGoodsFindNoRoom)};
        // A set, so that a pack which receives several items is listed only once.
        changed.insert(item.kind().pack);
    }
    // The player has to be replaced before the lists and the purchase news are made, since both
    // are to tell his state after the purchase.
    player = std::move(after);
    for (const PackType pack : changed) replies.push_back(player.list(pack));
    // The first loop has returned on any empty entry, so each one here holds goods. The news comes
    // once per line of the order, whatever its count.
    for (const auto& goods : order) {
        const auto news = server.purchaseNews.find(goods->propId);
        if (news != server.purchaseNews.end()) replies = std::move(replies) + news->second();
    }
    return replies + Reply{command, i8(kGoodsSold)};
}

const GameAnswers goodsOfTheShop([](GameServer& server) {
    server.answer(8557, listSale);
    // Buying and giving share one function, which tells them apart by the command of the request.
    for (const int request : {8520, 8521}) {
        server.answer(request, [&server](Request& in) { return sellGoods(server, in); });
    }
});

}  // namespace
}  // namespace game
