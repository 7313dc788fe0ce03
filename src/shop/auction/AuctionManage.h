#pragma once

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "items/model/PackageProp.h"

namespace game {

// As the item tables and the packets number them.
enum class AuctionShelfType {
    arms,
    clothes,
    hats,
    wings,
    accessories,
    hair,
    expressions,
    faces,
    glasses,
    suits,
    forge,
    function,
    aid,
    other
};

// A lot of the auction house. Its prices are diamonds.
struct AuctionProp {
    // Hours and minutes; the minutes never read 0.
    std::string remainingTime2String() const;
    // What the next bid has to offer.
    int nextBid() const;

    int auctionId = 0;
    Ref<const Prop> prop;
    int sellerId = 0, bidderId = 0;
    std::string sellerName, bidderName;
    int currentPrice = 0;  // the best bid, 0 without one
    int flatlyPrice = 0;   // buys it at once
    int basePrice = 0;
    int remainingTime = 0;  // in seconds
};

using AuctionProps = std::vector<AuctionProp>;

// The lots as the server has listed them last: the best quality first, then what ends soonest, then the cheapest. Bids,
// sales and withdrawals get no answer of their own: the next list shows what came of them.
class AuctionManage : public Keeper<AuctionManage, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "auctionRecvBuffer";
    static constexpr int kShelfReply = 8802, kSalesReply = 8804, kBidsReply = 8806;

    AuctionManage();

    const AuctionProps& shelfList(AuctionShelfType shelf) const { return mShelves[static_cast<std::size_t>(shelf)]; }
    const AuctionProps& bidList() const { return mBids; }
    const AuctionProps& saleList() const { return mSales; }
    const AuctionProps& searchResult() const { return mSearchResult; }

    // By a piece of the item's name, as it is written.
    const AuctionProps& search(std::string_view piece, AuctionShelfType shelf);
    void reset();

    void sendGetAuctionList(AuctionShelfType shelf);
    void sendGetSaleAuctionList();
    void sendGetBidAuctionList();
    // Its answer changes no list.
    void sendGetAuctionProp(const AuctionProp& lot);
    // The whole stack. Nothing until the bag has changed by the one before.
    void sendAuctionProp(const PackageProp& held, int basePrice, int flatlyPrice);
    // Nothing while the lot is changing.
    void sendCancelAuctionProp(int auctionId);
    void sendBidProp(const AuctionProp& lot, int price);
    // From a bid or a withdrawal to the first list that shows what came of it.
    bool isChanging(const AuctionProp& lot) const;

  private:
    struct Change {
        Ref<PendingRequest> request;
        int firstList = 0;  // that was asked for after it
    };

    void readShelf(PackageUnit& in);
    void readSales(PackageUnit& in);
    void readBids(PackageUnit& in);
    void askForList(const SendablePack& request);
    void countList();
    void sendChange(int auctionId, const SendablePack& request);

    std::array<AuctionProps, static_cast<std::size_t>(AuctionShelfType::other) + 1> mShelves;
    AuctionProps mBids, mSales, mSearchResult;
    const Ref<PendingRequest> mPutUp;
    std::map<int, Change> mChanges;  // by the lot's id
    int mListsAskedFor = 0, mListsRead = 0;
};

}  // namespace game
