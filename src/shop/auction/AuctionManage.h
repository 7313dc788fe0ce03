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

// The shelves, in the order in which the item tables and the packets number them.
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
    // The time that is left, in hours and minutes. The minutes never read 0.
    std::string remainingTime2String() const;
    // The price that the next bid has to offer.
    int nextBid() const;

    int auctionId = 0;
    Ref<const Prop> prop;
    int sellerId = 0, bidderId = 0;
    std::string sellerName, bidderName;
    int currentPrice = 0;  // the best bid, 0 without one
    int flatlyPrice = 0;   // for this price the lot is sold at once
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

    // The shelf's lots whose item has this piece in its name. Capitals count.
    const AuctionProps& search(std::string_view piece, AuctionShelfType shelf);
    void reset();

    void sendGetAuctionList(AuctionShelfType shelf);
    void sendGetSaleAuctionList();
    void sendGetBidAuctionList();
    // Asks for a single lot. No window does so, and the answer changes no list.
    void sendGetAuctionProp(const AuctionProp& lot);
    // Puts the whole stack up for sale. Nothing is sent until the previous sale has changed the bag.
    void sendAuctionProp(const PackageProp& held, int basePrice, int flatlyPrice);
    // Neither is sent while the lot is changing.
    void sendCancelAuctionProp(int auctionId);
    void sendBidProp(const AuctionProp& lot, int price);
    // True from a bid or a withdrawal until a list has come that shows what became of it.
    bool isChanging(const AuctionProp& lot) const;

  private:
    struct Change {
        Ref<PendingRequest> request;
        int firstList = 0;  // the number of the first list asked for after the request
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
