#include "shop/auction/AuctionManage.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>
#include <tuple>

#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/network/SendablePack.h"

namespace game {

namespace {

constexpr int kAuctionModule = 8800;

SendablePack requestForLot(int request, const AuctionProp& lot) {
    return SendablePack(kAuctionModule, request).writeByte(lot.prop->row().shelfType).writeInt(lot.auctionId);
}

// After an unknown item nobody knows where the next field begins: the list ends there.
AuctionProps readLots(PackageUnit& in, int count) {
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
        if (!in.isCut()) lots.push_back(std::move(lot));
    }
    std::ranges::stable_sort(lots, [](const AuctionProp& one, const AuctionProp& other) {
        return std::tuple(other.prop->getColor(), one.remainingTime, one.flatlyPrice) <
               std::tuple(one.prop->getColor(), other.remainingTime, other.flatlyPrice);
    });
    return lots;
}

}  // namespace

std::string AuctionProp::remainingTime2String() const {
    const int minutes = std::max(remainingTime, 0) / 60;
    return fmt::format("{} : {:02}", minutes / 60, std::max(minutes % 60, 1));
}

int AuctionProp::nextBid() const {
    if (currentPrice == 0) return basePrice;
    // In whole numbers: as a float, 100 times 1.05 is less than 105.
    constexpr std::int64_t kParts = 10'000;
    const float factor = toFloat(ServerSwitches::getValueByKey("Auction_Bid_Up"));
    const std::int64_t parts = factor > 0 ? std::llround(std::min(factor, 1000.0f) * kParts) : 0;
    return static_cast<int>(std::min<std::int64_t>(std::max(currentPrice, 0) * parts / kParts + 1, flatlyPrice));
}

AuctionManage::AuctionManage() : Keeper(kQueue, {.takesAll = true}) {
    on<&AuctionManage::readShelf>(kShelfReply);
    on<&AuctionManage::readSales>(kSalesReply);
    on<&AuctionManage::readBids>(kBidsReply);
}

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
}

// ---- requests

void AuctionManage::sendGetAuctionList(AuctionShelfType shelf) {
    SendablePack(kAuctionModule, 8801).writeByte(static_cast<int>(shelf)).send();
}
void AuctionManage::sendGetSaleAuctionList() {
    SendablePack(kAuctionModule, 8803).send();
}
void AuctionManage::sendGetBidAuctionList() {
    SendablePack(kAuctionModule, 8805).send();
}

void AuctionManage::sendGetAuctionProp(const AuctionProp& lot) {
    requestForLot(8807, lot).send();
}

void AuctionManage::sendAuctionProp(const PackageProp& held, int basePrice, int flatlyPrice) {
    SendablePack request(kAuctionModule, 8809);
    request.writeByte(static_cast<int>(held.pack)).writeShort(held.position).writeShort(held.prop->count);
    request.writeInt(basePrice).writeInt(flatlyPrice).send();
}

void AuctionManage::sendCancelAuctionProp(int auctionId) {
    SendablePack(kAuctionModule, 8810).writeInt(auctionId).send();
}
void AuctionManage::sendBidProp(const AuctionProp& lot, int price) {
    requestForLot(8811, lot).writeInt(price).send();
}

// ---- replies

void AuctionManage::readShelf(PackageUnit& in) {
    const auto shelf = static_cast<std::size_t>(in.readByte());
    if (shelf >= mShelves.size()) return gameLog.error("the auction house has no shelf {}", shelf);
    mShelves[shelf] = readLots(in, in.readInt());
}

void AuctionManage::readSales(PackageUnit& in) {
    mSales = readLots(in, in.readSignedByte());
}

void AuctionManage::readBids(PackageUnit& in) {
    mBids = readLots(in, in.readInt());
}

}  // namespace game
