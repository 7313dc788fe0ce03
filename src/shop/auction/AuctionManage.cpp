/*
 * Keeps the lots that the server has listed, by shelf, bids and sales, and sends the requests of
 * the auction house. A reply replaces its list as a whole, after readLots() has parsed and sorted
 * it. Lists are also counted, when asked for and when read, because a bid or withdrawal is settled
 * only by a list requested after it. sendChange() notes the number of that list, and countList()
 * drops the change once it has come.
 */
#include "shop/auction/AuctionManage.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>
#include <tuple>

#include "bag/PackManage.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/network/SendablePack.h"

namespace game {

namespace {

constexpr int kAuctionModule = 8800;

SendablePack requestForLot(int request, const AuctionProp& lot) {
    return SendablePack(kAuctionModule, request).writeByte(lot.prop->row().shelfType).writeInt(lot.auctionId);
}

// The length of an unknown item's record is not known, so the list ends there.
AuctionProps readLots(PackageUnit& in, int count) {
    // The loop stops at the count or at the end of the packet, whichever comes first. A count of 0
    // or less gives an empty list.
    AuctionProps lots;
    for (; count > 0 && in.hasMore(); --count) {
        AuctionProp lot;
        lot.auctionId = in.readInt();
        lot.prop = readHeldProp(in, in.readInt());
        if (!lot.prop) break;
        lot.sellerId = in.readInt();
        lot.sellerName = in.readString();
        lot.bidderId = in.readInt();
        lot.bidderName = in.readString();
        lot.currentPrice = in.readInt();
        lot.flatlyPrice = in.readInt();
        lot.basePrice = in.readInt();
        lot.remainingTime = in.readInt();
        // A record that the packet's end has cut off would have wrong values in its last fields,
        // so it is left out.
        if (!in.isCut()) lots.push_back(std::move(lot));
    }
    // The colours are swapped between the two sides, which sorts them downwards while time and
    // price go upwards: colour 5 comes before colour 3, and within a colour 60 seconds before 90.
    // Equal lots keep the server's order.
    std::ranges::stable_sort(lots, [](const AuctionProp& one, const AuctionProp& other) {
        return std::tuple(other.prop->getColor(), one.remainingTime, one.flatlyPrice) <
               std::tuple(one.prop->getColor(), other.remainingTime, other.flatlyPrice);
    });
    return lots;
}

}  // namespace

// Seconds are cut to whole minutes: 3725 gives "1 : 02". The lowest minute is 1, so 30 seconds
// give "0 : 01" and exactly two hours give "2 : 01".
std::string AuctionProp::remainingTime2String() const {
    const int minutes = std::max(remainingTime, 0) / 60;
    return fmt::format("{} : {:02}", minutes / 60, std::max(minutes % 60, 1));
}

int AuctionProp::nextBid() const {
    if (currentPrice == 0) return basePrice;
    // In whole numbers: as a float, 100 times 1.05 is less than 105.
    constexpr std::int64_t kParts = 10'000;
    const float factor = toFloat(ServerSwitches::getValueByKey("Auction_Bid_Up"));
    // A factor of 1.05 becomes 10500 parts. The limit of 1000 keeps the product below within 64
    // bits, even for the highest int price.
    const std::int64_t parts = factor > 0 ? std::llround(std::min(factor, 1000.0f) * kParts) : 0;
    // The division rounds down and the 1 lifts the bid above that: 100 gives 105 + 1 = 106, and 99
    // gives 103 + 1 = 104. The flat price is the ceiling.
    return static_cast<int>(std::min<std::int64_t>(std::max(currentPrice, 0) * parts / kParts + 1, flatlyPrice));
}

AuctionManage::AuctionManage()
    : Keeper(kQueue, {.takesAll = true}),
      mPutUp(make<PendingRequest>(8809, PackManage::kItemPack, PackManage::kEquipmentPack)) {
    on<&AuctionManage::readShelf>(kShelfReply);
    on<&AuctionManage::readSales>(kSalesReply);
    on<&AuctionManage::readBids>(kBidsReply);
}

// The result is the same list that searchResult() returns, and the next search overwrites it. An
// empty piece matches every lot of the shelf.
const AuctionProps& AuctionManage::search(std::string_view piece, AuctionShelfType shelf) {
    mSearchResult.clear();
    for (const AuctionProp& lot : shelfList(shelf)) {
        if (lot.prop->name().find(piece) != std::string::npos) mSearchResult.push_back(lot);
    }
    return mSearchResult;
}

void AuctionManage::reset() {
    mShelves = {};
    mBids = mSales = mSearchResult = {};
    // Lists still on their way are written off by levelling the counters. The pending changes are
    // left for countList() to clear.
    mListsRead = mListsAskedFor;
}

// ---- requests

void AuctionManage::askForList(const SendablePack& request) {
    ++mListsAskedFor;
    request.send();
}

void AuctionManage::sendGetAuctionList(AuctionShelfType shelf) {
    askForList(SendablePack(kAuctionModule, 8801).writeByte(static_cast<int>(shelf)));
}
void AuctionManage::sendGetSaleAuctionList() {
    askForList(SendablePack(kAuctionModule, 8803));
}
void AuctionManage::sendGetBidAuctionList() {
    askForList(SendablePack(kAuctionModule, 8805));
}

void AuctionManage::sendGetAuctionProp(const AuctionProp& lot) {
    requestForLot(8807, lot).send();
}

void AuctionManage::sendAuctionProp(const PackageProp& held, int basePrice, int flatlyPrice) {
    SendablePack request(kAuctionModule, 8809);
    request.writeByte(static_cast<int>(held.pack)).writeShort(held.position).writeShort(held.prop->count);
    mPutUp->send(request.writeInt(basePrice).writeInt(flatlyPrice));
}

void AuctionManage::sendCancelAuctionProp(int auctionId) {
    sendChange(auctionId, SendablePack(kAuctionModule, 8810).writeInt(auctionId));
}

void AuctionManage::sendBidProp(const AuctionProp& lot, int price) {
    sendChange(lot.auctionId, requestForLot(8811, lot).writeInt(price));
}

// Bid and withdrawal share one request per lot, so either blocks the other, while other lots stay
// free. If 4 lists have been asked for, the change waits for number 5, since list 4 may have been
// made before it.
void AuctionManage::sendChange(int auctionId, const SendablePack& request) {
    auto& [pending, firstList] = mChanges[auctionId];
    if (!pending) pending = make<PendingRequest>(8810, 8811);
    if (pending->send(request)) firstList = mListsAskedFor + 1;
}

bool AuctionManage::isChanging(const AuctionProp& lot) const {
    const auto change = mChanges.find(lot.auctionId);
    return change != mChanges.end() && change->second.request->isPending();
}

// ---- replies

void AuctionManage::countList() {
    // The limit keeps a list that nobody asked for from pushing the count ahead, which would
    // settle later changes too early.
    mListsRead = std::min(mListsRead + 1, mListsAskedFor);
    std::erase_if(mChanges, [this](const auto& change) { return change.second.firstList <= mListsRead; });
}

void AuctionManage::readShelf(PackageUnit& in) {
    // Counting comes before the check of the shelf, because even a reply that is thrown away
    // answers a request.
    countList();
    const auto shelf = static_cast<std::size_t>(in.readByte());
    if (shelf >= mShelves.size()) return gameLog.error("the auction house has no shelf {}", shelf);
    mShelves[shelf] = readLots(in, in.readInt());
}

void AuctionManage::readSales(PackageUnit& in) {
    countList();
    // The count of sales is a signed byte, unlike the int of the other two lists.
    mSales = readLots(in, in.readSignedByte());
}

void AuctionManage::readBids(PackageUnit& in) {
    countList();
    mBids = readLots(in, in.readInt());
}

}  // namespace game
