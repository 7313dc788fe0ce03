#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "bag/Goods.h"
#include "core/Keeper.h"
#include "core/Table.h"
#include "core/network/PendingRequest.h"

namespace game {

// One of the daily discounts or of the offers for VIPs: some pieces for one price.
struct PromotionGoods {
    // The offer as the buy window takes it.
    Goods toGoods() const;

    int sid = 0, propId = 0, amount = 0;
    BuyType buyType{};
    Price listedPrice;
    std::vector<Price> prices;
    std::optional<int> vipRank;
    bool isSold = false;
};

// The two lists whose offers the server renews by itself.
enum class RefreshType { vip, promotion };

// The tables from which the server takes the offers of those lists.
class PromotionGoodsManage : public Keeper<PromotionGoodsManage> {
  public:
    PromotionGoodsManage();

    // Null when there is no such row.
    const PromotionGoods* find(RefreshType list, int sid) const;

  private:
    Table<PromotionGoods> mDaily, mVip;
};

// The requests of the sale window, and what their answers said. Offers without a row, an item or a price are left out.
class SalePromotionNetwork : public Keeper<SalePromotionNetwork> {
  public:
    static constexpr int kPromotions = 8635, kVipOffers = 8636, kCountedSales = 8638;

    struct List {
        std::vector<PromotionGoods> offers;
        int countdown = -1;  // seconds until the server renews the list; -1 until it has told
    };

    // Both cover the screen until the answer comes.
    void sendGetGoods(RefreshType list);
    void sendGetCountedSaleList();
    // Nothing is sent while an earlier refresh of either list is pending.
    void sendRefreshGoods(RefreshType list);
    bool isRefreshing() const { return mRefresh->isPending(); }

    void parseGoods(RefreshType list, PackageUnit& in);
    void parseCountedSaleList(PackageUnit& in);

    const List& list(RefreshType type) const { return mLists[static_cast<int>(type)]; }
    const std::vector<Goods>& getCountedSaleGoodsArray() const { return mCountedSales; }
    void clearLists();
    // To be called each second.
    void countDown();

    // Whether the number of today's refreshes, of both lists together, is known. After a refresh that was never
    // answered it is unknown until the next list comes.
    bool knowsRefreshes() const { return mRefreshes >= 0 && !mRefresh->wasSilent(); }
    static int freeRefreshes();
    int freeRefreshesLeft() const;
    // The price of the next refresh, in diamonds.
    std::int64_t getRefreshCost() const;

  private:
    List mLists[2];
    std::vector<Goods> mCountedSales;
    int mRefreshes = -1;
    const Ref<PendingRequest> mListRequests[2] = {make<PendingRequest>(kVipOffers), make<PendingRequest>(kPromotions)};
    const Ref<PendingRequest> mSalesRequest = make<PendingRequest>(kCountedSales);
    const Ref<PendingRequest> mRefresh = make<PendingRequest>(kPromotions, kVipOffers);
};

}  // namespace game
