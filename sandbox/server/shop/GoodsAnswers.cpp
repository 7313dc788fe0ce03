/*
 * Sells the shop's goods in two ways. Ordinary orders and the two sale lists draw on one fixed
 * list of offers, and an order is tried on a copy of the player before it counts. The promotions
 * are two objects, each with its own offers and its own record of what is sold, but with a common
 * counter of refreshes. Both ways turn an offer into a bag item through boughtItem and report the
 * result in the same kind of packet.
 */
#include <algorithm>
#include <memory>
#include <optional>
#include <set>
#include <span>

#include "bag/Goods.h"
#include "core/Table.h"
#include "engine/base/Clock.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/SampleTable.h"

namespace game {
namespace {

// The first two are result codes, sent in the place where a successful purchase has kSuccess.
constexpr int kGoodsFindNoRoom = 26, kGoodsRefused = 0, kSecondsOfADay = 86400;

Goods saleOffer(int sid, int item, int discount, int remainCount, std::vector<Price> prices) {
    return {.sid = sid,
            .propId = item,
            .buyType = BuyType::point,
            .subLabel = GoodsShowLabel::limitedSale,
            .prices = std::move(prices),
            .discount = discount,
            .remainCount = remainCount};
}

// Starts as an offer of the limited sale with a single price, for ever, then replaces the label
// that would list it there.
Goods countedOffer(int sid, int item, int discount, int remainCount, int price) {
    Goods goods = saleOffer(sid, item, discount, remainCount, {{price, Price::kForEver}});
    goods.superLabel = GoodsShowLabel::countedSaleTab;
    goods.subLabel = GoodsShowLabel::countedSale;
    return goods;
}

// The offers of the tables, then those of the limited and of the counted sale.
const std::vector<Goods>& shopOffers() {
    // Built at the first call. Lookups by sid take the first match, so an offer from the tables
    // wins over a later one with the same sid.
    static const std::vector<Goods> all = [] {
        auto offers = Goods::loadFromFile(sampleTable("Goods.bin"));
        std::ranges::copy(Goods::loadFromFile(sampleTable("TreasuryGoods.bin")), std::back_inserter(offers));
        offers.push_back(saleOffer(901, sample::kPerfectStrongStone, 50, 5, {{80, Price::kForEver}}));
        offers.push_back(saleOffer(902, sample::kButterflyWings, 70, -1, {{120, 30}, {400, Price::kForEver}}));
        offers.push_back(saleOffer(903, sample::kAdventurerPack, 80, 1, {{150, Price::kForEver}}));
        offers.push_back(saleOffer(904, sample::kDivineRune, 60, 3, {{150, Price::kForEver}}));
        offers.push_back(countedOffer(911, sample::kFlawlessRuby, 75, 4, 120));
        offers.push_back(countedOffer(912, sample::kRoyalBox, 100, -1, 90));
        offers.push_back(countedOffer(913, sample::kGreatEnergyStone, 50, 10, 48));
        return offers;
    }();
    return all;
}

// The sale began an hour ago and lasts two days.
Reply listSale(int command, bool (Goods::*isListed)() const) {
    // Read anew for each request, so the sale has been on for an hour whenever the player looks.
    // At second 50000 it starts at 46400 and ends at 219200.
    const int start = static_cast<int>(Clock::timeOfDay().seconds) - 3600;
    int count = 0;
    Fields all{};
    for (const Goods& goods : shopOffers()) {
        if (!(goods.*isListed)()) continue;
        ++count;
        all += {i16(goods.sid), goods.propId, i16(static_cast<int>(goods.buyType)), i8(0), i8(0)};
        all += i16(static_cast<int>(goods.superLabel));
        all += {i16(static_cast<int>(goods.subLabel)), i8(goods.canPresent), goods.sid, i16(0), 0};
        // The number of prices must match the pairs that the next loop adds, since the client has
        // nothing else to tell where they end.
        all += {start, start + 2 * kSecondsOfADay, i8(goods.discount), i8(sizeOf(goods.prices))};
        for (const Price& price : goods.prices) all += {i16(price.days), price.value};
        all += goods.remainCount;
        // Offers of the counted sale are two numbers longer: 913 reports 3 of 100.
        if (goods.getIsNewCountedSale()) all += {goods.sid % 10, 100};  // how many have been bought, and of how many
    }
    return Reply{command, i16(count), all};
}

// An entry of an order; none when the shop has no such offer or option.
std::optional<Goods> readOrderedGoods(PackageUnit& in) {
    // All three numbers are read before any check, so that a refused entry leaves the request at
    // the start of the next one.
    const int sid = in.readShort(), count = in.readShort(), days = in.readSignedShort();
    const auto found = std::ranges::find(shopOffers(), sid, &Goods::sid);
    if (found == shopOffers().end()) return std::nullopt;
    Goods goods = *found;
    const auto option = std::ranges::find(goods.prices, days, &Price::days);
    // The days must match one of the offer's options, and one entry can't exceed a full stack of
    // the item.
    if (option == goods.prices.end() || count < 1 || count > ServerItem{goods.propId}.kind().stack) return std::nullopt;
    goods.priceIndex = static_cast<int>(option - goods.prices.begin());
    goods.count = count;
    return goods;
}

// An item bought for ever has no time limit; 30 days become 2592000 seconds.
ServerItem boughtItem(const Goods& goods) {
    if (goods.getUintTime() == Price::kForEver) return {goods.propId, goods.count};
    return {.sid = goods.propId,
            .count = goods.count,
            .secondsLeft = goods.getUintTime() * kSecondsOfADay,
            .renewal = static_cast<int>(BuyType::giftsOrPoint)};
}

// Sells the whole order or nothing. A present is paid for, but nobody gets it.
Replies sellGoods(GameServer& server, Request& in) {
    ServerPlayer& player = server.player;
    const bool isPresent = in.command == 8521;
    const int command = isPresent ? 8531 : 8522;
    const auto order = readList(in, in.readShort(), readOrderedGoods);
    in.ignoreRest();

    // Payments and items go to this copy. An early return drops it, so a failure at the last entry
    // leaves the player as he was.
    ServerPlayer after = player;
    std::set<PackType> changed;
    Replies replies;
    for (const auto& goods : order) {
        // Compares with the money that earlier entries have left: with 100 diamonds and two goods
        // at 60, the second finds 40 and the whole order is refused.
        if (!goods || goods->getTotalDiscountPrice() > after.money(goods->buyType))
            return Reply{command, i8(kGoodsRefused)};
        replies = std::move(replies) + after.pay(goods->buyType, static_cast<int>(goods->getTotalDiscountPrice()));
        if (isPresent) continue;
        const ServerItem item = boughtItem(*goods);
        if (!after.store(item)) return Reply{command, i8(kGoodsFindNoRoom)};
        // A set, so a pack that receives several goods is listed just once.
        changed.insert(item.kind().pack);
    }
    // Has to come before the lists and the news below, which should tell of the new state.
    player = std::move(after);
    for (const PackType pack : changed) replies.push_back(player.list(pack));
    for (const auto& goods : order) {
        const auto news = server.purchaseNews.find(goods->propId);
        if (news != server.purchaseNews.end()) replies = std::move(replies) + news->second();
    }
    return replies + Reply{command, i8(kSuccess)};
}

// The daily discounts or the offers for VIPs: the first rows of their table. A refresh shows others.
class ServerPromotions {
  public:
    ServerPromotions(const char* table, int command, std::shared_ptr<int> refreshes)
        : mCommand(command), mRefreshes(std::move(refreshes)) {
        const Column<Goods> columns[] = {{"sid", &Goods::sid},
                                         {"propSid", &Goods::propId},
                                         {"amount", &Goods::count},
                                         {"buyType", &Goods::buyType},
                                         priceOptionColumns("presentCost", &Goods::prices)};
        mOffers = loadRows(sampleTable(table), columns);
        // Shows the third offer as sold from the start, if the table has that many rows.
        if (mOffers.size() > 2) mSold = {mOffers[2].sid};
    }

    Reply list() const {
        constexpr int kSecondsToRenewal = 5 * 3600 + 42 * 60;
        // Leaves out the last two rows: of 10, 8 are shown. Raising the size to at least 2 first
        // keeps the unsigned subtraction from wrapping round in a shorter table.
        const auto shown = std::span(mOffers).first(std::max(mOffers.size(), kHidden) - kHidden);
        Reply reply{mCommand, sizeOf(shown)};
        for (const Goods& goods : shown) {
            reply.add(i16(goods.sid), i8(mSold.contains(goods.sid)));
        }
        return reply.add(kSecondsToRenewal, *mRefreshes);
    }

    // As in the sample's switches: three refreshes are free, later ones cost 10 to 30 diamonds.
    Replies refresh(ServerPlayer& player) {
        // Takes the count before this refresh. The fourth finds 3 and gets 0, which costs 10; the
        // fifth costs 15, and from the eighth on the price stays at 30.
        const int paidBefore = (*mRefreshes)++ - 3;
        // Moves the first three rows to the end, so hidden rows come into view. With three rows or
        // fewer the order stays as it is.
        std::ranges::rotate(mOffers, mOffers.begin() + std::min(sizeOf(mOffers), 3));
        // A refresh makes sold offers available again.
        mSold.clear();
        if (paidBefore < 0) return list();
        return player.pay(BuyType::point, 10 + 5 * std::min(paidBefore, 4)) + list();
    }

    // No reply for an offer of another list.
    Replies sell(ServerPlayer& player, int sid, int days) {
        const auto found = std::ranges::find(mOffers, sid, &Goods::sid);
        if (found == mOffers.end()) return {};
        Goods goods = *found;
        // Unknown days give an index equal to the number of prices. The next line catches that
        // before the price is asked for.
        goods.priceIndex = static_cast<int>(std::ranges::find(goods.prices, days, &Price::days) - goods.prices.begin());
        const bool isOffered = goods.priceIndex < sizeOf(goods.prices) && !mSold.contains(sid);
        if (!isOffered || goods.getUintPrice() > player.money(goods.buyType)) return Reply{8522, i8(kGoodsRefused)};
        const ServerItem item = boughtItem(goods);
        // Comes before the payment, so a full bag costs nothing.
        if (!player.store(item)) return Reply{8522, i8(kGoodsFindNoRoom)};
        // Marked before list() runs, so the list in the reply already shows the offer as sold.
        mSold.insert(sid);
        return player.pay(goods.buyType, goods.getUintPrice()) + player.list(item.kind().pack) +
               Reply{8522, i8(kSuccess)} + list();
    }

  private:
    static constexpr std::size_t kHidden = 2;  // rows that only the next refresh shows

    int mCommand;
    std::shared_ptr<int> mRefreshes;  // of both lists
    std::vector<Goods> mOffers;
    std::set<int> mSold;
};

const GameAnswers promotionsOfTheShop([](GameServer& server) {
    // One counter for both lists: a refresh of either uses up the free ones and raises the price
    // for the other.
    const auto refreshes = std::make_shared<int>(0);
    const auto daily = std::make_shared<ServerPromotions>("EveryDayGoods.bin", 8635, refreshes);
    const auto forVips = std::make_shared<ServerPromotions>("VipGoods.bin", 8636, refreshes);
    server.answer(8631, [daily](Request&) { return daily->list(); });
    server.answer(8632, [forVips](Request&) { return forVips->list(); });
    server.answer(8633, [daily, &server](Request&) { return daily->refresh(server.player); });
    server.answer(8634, [forVips, &server](Request&) { return forVips->refresh(server.player); });
    server.answer(8563, [daily, forVips, &server](Request& in) {
        in.readShort();  // how many offers: the window buys one at a time
        const int sid = in.readShort(), days = in.readSignedShort();
        // Each list gives an empty reply for a sid that it doesn't have, so the sum is the answer
        // of the list that does. This relies on the two tables having different sids.
        return daily->sell(server.player, sid, days) + forVips->sell(server.player, sid, days);
    });
});

const GameAnswers goodsOfTheShop([](GameServer& server) {
    server.answer(8557, [](Request&) { return listSale(8558, &Goods::isSaleGoods); });
    server.answer(8637, [](Request&) { return listSale(8638, &Goods::getIsNewCountedSale); });
    // Purchases and presents share a handler; sellGoods tells them apart by the request's command.
    for (const int request : {8520, 8521}) {
        server.answer(request, [&server](Request& in) { return sellGoods(server, in); });
    }
});

}  // namespace
}  // namespace game
