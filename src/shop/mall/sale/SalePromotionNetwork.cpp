/*
 * Asks the server for the lists of the sale window, keeps what the replies say, and works out the
 * price of the next refresh. A reply gives a daily or VIP offer as a sid and a sold flag; its
 * item, amount and prices come from the local table of that list. Counted sales are read in full
 * from their reply instead. The two renewed lists are told apart by RefreshType, but share one
 * refresh counter.
 */
#include "shop/mall/sale/SalePromotionNetwork.h"

#include <algorithm>

#include "core/ServerSwitches.h"
#include "core/network/PackageUnit.h"
#include "core/network/SendablePack.h"
#include "ui/popups/LoadingPopView.h"

namespace game {

namespace {

const Column<PromotionGoods> kPromotionColumns[] = {
    {"sid", &PromotionGoods::sid},           {"propSid", &PromotionGoods::propId},
    {"amount", &PromotionGoods::amount},     {"buyType", &PromotionGoods::buyType},
    {"price", &PromotionGoods::listedPrice}, priceOptionColumns("presentCost", &PromotionGoods::prices)};
const Column<PromotionGoods> kVipRankColumn[] = {
    {"vipRank", [](PromotionGoods& offer, std::string_view cell) { offer.vipRank = toInt(cell); }}};

int refreshSwitch(const char* key) {
    return toInt(ServerSwitches::getValueByKey(key));
}

// Sent even when an earlier request is pending: the player may have left the list and come back.
void askForList(const Ref<PendingRequest>& request, int number) {
    request->begin();
    SendablePack(8500, number).send();
    LoadingPopView::showWhile(request);
}

bool cannotBeSold(const Goods& goods) {
    return goods.prices.empty() || !goods.getProp();
}

Goods readCountedSale(PackageUnit& in) {
    Goods goods = Goods::readFromUnit(in);
    goods.countedBought = in.readInt();
    goods.countedTotal = in.readInt();
    return goods;
}

}  // namespace

Goods PromotionGoods::toGoods() const {
    return {.sid = sid,
            .propId = propId,
            .buyType = buyType,
            .canPresent = false,
            .isPromotion = true,
            .prices = prices,
            .count = amount};
}

// The vipRank column is read from the VIP table alone, so the rank of a daily offer stays empty.
PromotionGoodsManage::PromotionGoodsManage()
    : mDaily(loadTable("EveryDayGoods.bin", kPromotionColumns)),
      mVip(loadTable("VipGoods.bin", kPromotionColumns, kVipRankColumn)) {}

const PromotionGoods* PromotionGoodsManage::find(RefreshType list, int sid) const {
    return (list == RefreshType::vip ? mVip : mDaily).find(sid);
}

// ---- requests

void SalePromotionNetwork::sendGetGoods(RefreshType list) {
    askForList(mListRequests[static_cast<int>(list)], list == RefreshType::vip ? 8632 : 8631);
}

void SalePromotionNetwork::sendRefreshGoods(RefreshType list) {
    if (mRefresh->send(SendablePack(8500, list == RefreshType::vip ? 8634 : 8633))) LoadingPopView::showWhile(mRefresh);
}

void SalePromotionNetwork::sendGetCountedSaleList() {
    askForList(mSalesRequest, 8637);
}

// ---- replies

void SalePromotionNetwork::parseGoods(RefreshType list, PackageUnit& in) {
    // The braces make the two reads run from left to right. In the parentheses of a call their
    // order would be unspecified.
    const auto readEntry = [](PackageUnit& entry) { return std::pair{entry.readShort(), entry.readByte() == 1}; };
    auto& [offers, countdown] = mLists[static_cast<int>(list)];
    offers.clear();
    for (const auto& [sid, isSold] : readList(in, in.readInt(), readEntry)) {
        const PromotionGoods* row = PromotionGoodsManage::shared().find(list, sid);
        // emplace_back copies the row, so the sold flag is set on the copy and the shared table
        // stays as it was loaded.
        if (row && !cannotBeSold(row->toGoods())) offers.emplace_back(*row).isSold = isSold;
    }
    countdown = in.readInt();
    mRefreshes = in.readInt();
}

void SalePromotionNetwork::parseCountedSaleList(PackageUnit& in) {
    mCountedSales = readList(in, in.readShort(), readCountedSale);
    std::erase_if(mCountedSales, cannotBeSold);
}

void SalePromotionNetwork::clearLists() {
    // Assigning {} also puts the countdown back to -1, so countDown() leaves it alone until a
    // reply sets it.
    for (List& one : mLists) one = {};
    mCountedSales.clear();
}

void SalePromotionNetwork::countDown() {
    for (List& one : mLists) {
        if (one.countdown > 0) --one.countdown;
    }
}

// ---- what a refresh costs

int SalePromotionNetwork::freeRefreshes() {
    return refreshSwitch("freeRefreshTimes");
}

int SalePromotionNetwork::freeRefreshesLeft() const {
    // With 3 free refreshes and 1 made, 2 are left. An unknown count of -1 is taken as 0 here,
    // which gives 3.
    return mRefreshes < freeRefreshes() ? freeRefreshes() - std::max(mRefreshes, 0) : 0;
}

std::int64_t SalePromotionNetwork::getRefreshCost() const {
    // With 3 free refreshes and 5 made, 2 were paid before, so the price is the base plus 2
    // increases, or fewer if the maximum is lower. The early return also keeps the upper bound of
    // the clamp from falling below its lower bound of 0, which std::clamp requires.
    const std::int64_t paidBefore = std::int64_t{mRefreshes} - freeRefreshes();
    if (paidBefore < 0) return 0;
    const std::int64_t increases = std::clamp<std::int64_t>(refreshSwitch("maximumIncreaseTimes"), 0, paidBefore);
    return refreshSwitch("primeRefreshCost") + increases * refreshSwitch("increaseRefreshCost");
}

}  // namespace game
