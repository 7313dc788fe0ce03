/*
 * Runs an auction house in memory, with the lots in a map by id and the terms of the items from
 * the sample tables. Three requests list the lots that pass a filter; three others move items
 * between the player's bag and the map and take his payments. All work on one ServerAuction, which
 * the answers share, so a sale or a bid shows in the next list.
 */
#include <memory>

#include "core/Table.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/SampleTable.h"

namespace game {
namespace {

struct AuctionTerms {
    int sid = 0, shelf = 0, deposit = 0;
};
const Column<AuctionTerms> kAuctionTermColumns[] = {
    {"sid", &AuctionTerms::sid}, {"shelfType", &AuctionTerms::shelf}, {"deposit", &AuctionTerms::deposit}};

// The shelf and the deposit of an item. One that none of these tables has lies on the last shelf and needs no deposit.
AuctionTerms auctionTermsOf(int sid) {
    // Built at the first call. A sid that occurs in several tables keeps the terms of the last
    // one.
    static const std::map<int, AuctionTerms> all = [] {
        std::map<int, AuctionTerms> terms;
        for (const char* table : {"Weapon.bin", "Equipment.bin", "AidProp.bin", "StrongStone.bin", "Gem.bin",
                                  "GodRune.bin", "LuckyRune.bin", "Prop.bin", "Speaker.bin"}) {
            for (const AuctionTerms& row : loadRows(sampleTable(table), kAuctionTermColumns)) terms[row.sid] = row;
        }
        return terms;
    }();
    return all.contains(sid) ? all.at(sid) : AuctionTerms{sid, 13};
}

// A bidder of 0 means that nobody has bid. The constructor fills lots by position, so the order of
// the fields matters.
struct ServerLot {
    ServerItem item;
    int seller = 0, basePrice = 0, flatlyPrice = 0, minutesLeft = 0;
    int bidder = 0, bid = 0;
    bool hasOwnBid = false;  // also when somebody has bid more since
};

// What the player buys or withdraws goes straight into his bag. The lots' time doesn't run.
class ServerAuction {
  public:
    explicit ServerAuction(ServerPlayer& player) : mPlayer(player) {
        using namespace sample;
        // These lots cover the special cases. In the second the player has been outbid by 2006 but
        // still finds it among his bids; in the fourth his own 56 is the highest bid; the seventh
        // is his own lot, with a bid of 12 from 2002.
        const ServerLot lots[] = {{{kPerfectStrongStone, 2}, 2002, 120, 300, 95},
                                  {{kFlawlessRuby, 3}, 2004, 60, 180, 610, 2006, 90, true},
                                  {{kRoughStrongStone, 40}, 2001, 20, 45, 2},
                                  {{kFineStrongStone, 12}, 2006, 50, 140, 1340, mPlayer.uid, 56, true},
                                  {{kGuardianRune}, 2010, 30, 48, 305},
                                  {{kSapphire, 5}, 2003, 25, 80, 47},
                                  {{kTopaz, 2}, mPlayer.uid, 10, 35, 720, 2002, 12},
                                  {{kLuckyClover, 9}, 2008, 9000, 999999, 2875}};
        for (const ServerLot& lot : lots) mLots[++mLastId] = lot;
        for (const int sid :
             {kStarStaff, kFrostCrossbow, kKnightArmour, kWitchHat, kPhoenixWings, kKnightRing, kTwinTails, kCheekyWink,
              kCarnivalMask, kSunglasses, kBearCostume, kGoldenKey, kFirstAidKit, kScrapIron}) {
            // Follows the eight lots above, so these get the ids 9 to 22. Everything derives from
            // the id: lot 9 has seller 2010, base price 90, flat price 225 and 873 minutes left.
            const int id = ++mLastId;
            mLots[id] = {{sid}, 2001 + id % 10, 10 * id, 25 * id, 97 * id};
        }
    }

    Replies shelf(Request& in) {
        const int shelf = in.readByte();
        return Reply{8802, i8(shelf),
                     list(4, [shelf](const ServerLot& lot) { return auctionTermsOf(lot.item.sid).shelf == shelf; })};
    }
    Replies sales(Request&) {
        return Reply{8804, list(1, [this](const ServerLot& lot) { return lot.seller == mPlayer.uid; })};
    }
    Replies bids(Request&) {
        return Reply{8806, list(4, [](const ServerLot& lot) { return lot.hasOwnBid; })};
    }

    // Puts a whole stack up for sale. There is no reply if the position holds nothing, the item is
    // bound or the count differs from the stack's.
    Replies sell(Request& in) {
        const auto pack = static_cast<PackType>(in.readByte());
        const int position = in.readShort();
        const int count = in.readShort();
        // The initializers run in the order written, which is the order of the two prices in the
        // request. The time starts a minute short of 48 hours, at 2879.
        ServerLot lot{
            .seller = mPlayer.uid, .basePrice = in.readInt(), .flatlyPrice = in.readInt(), .minutesLeft = 48 * 60 - 1};
        const ServerItem* item = mPlayer.find(pack, position);
        if (!item || item->bound || item->count != count) return {};
        // Copied before take() removes the stack that the pointer refers to.
        lot.item = *item;
        mLots[++mLastId] = lot;
        return mPlayer.pay(BuyType::gold, auctionTermsOf(lot.item.sid).deposit * count) +
               mPlayer.take(pack, position, count);
    }

    Replies withdraw(Request& in) {
        const auto lot = mLots.find(in.readInt());
        if (lot == mLots.end() || lot->second.seller != mPlayer.uid) return {};
        // Extracting the node removes the lot from the map and keeps its item to hand over.
        return mPlayer.give(mLots.extract(lot).mapped().item);
    }

    // Takes a bid that is higher than the last one, at least the base price and within the
    // player's diamonds. A bid that reaches the flat price buys the lot at once.
    Replies bid(Request& in) {
        in.readByte();
        const auto found = mLots.find(in.readInt());
        const int price = in.readInt();
        if (found == mLots.end()) return {};
        ServerLot& lot = found->second;
        if (price <= lot.bid || price < lot.basePrice || price > mPlayer.diamonds) return {};
        // Whoever raises his own highest bid pays just the difference: from 56 to 70 costs 14.
        // This has to precede the next line, which destroys the lot that the reference points to.
        const Replies paid = mPlayer.pay(BuyType::point, price - (lot.bidder == mPlayer.uid ? lot.bid : 0));
        if (price >= lot.flatlyPrice) return paid + mPlayer.give(mLots.extract(found).mapped().item);
        lot.bidder = mPlayer.uid;
        lot.bid = price;
        lot.hasOwnBid = true;
        return paid;
    }

  private:
    std::string nameOf(int uid) const {
        return uid == mPlayer.uid ? mPlayer.name : uid ? ServerPlayer::other(uid).name : "";
    }

    // Collects the lots that the filter accepts, in order of their ids. The count goes in front of
    // them but is known only after the loop, so the two are joined at the end; countWidth differs
    // between the packets.
    template <class IsListed>
    Fields list(int countWidth, IsListed isListed) const {
        Fields lots{};
        int count = 0;
        for (const auto& [id, lot] : mLots) {
            if (!isListed(lot)) continue;
            ++count;
            lots +=
                {id, lot.item.sid, lot.item.record(), lot.seller, nameOf(lot.seller), lot.bidder, nameOf(lot.bidder)};
            // The time is kept in minutes and sent in seconds: 95 becomes 5700.
            lots += {lot.bid, lot.flatlyPrice, lot.basePrice, lot.minutesLeft * 60};
        }
        return {Fields(count, countWidth), lots};
    }

    // Refers to the server's own player, so payments and items reach him directly and he must
    // outlive the auction.
    ServerPlayer& mPlayer;
    std::map<int, ServerLot> mLots;
    // Only rises, so the id of a lot that is gone isn't given out again.
    int mLastId = 0;
};

const GameAnswers auctionHouse([](GameServer& server) {
    server.answerBy(std::make_shared<ServerAuction>(server.player), {{8801, &ServerAuction::shelf},
                                                                     {8803, &ServerAuction::sales},
                                                                     {8805, &ServerAuction::bids},
                                                                     {8809, &ServerAuction::sell},
                                                                     {8810, &ServerAuction::withdraw},
                                                                     {8811, &ServerAuction::bid}});
});

}  // namespace
}  // namespace game
