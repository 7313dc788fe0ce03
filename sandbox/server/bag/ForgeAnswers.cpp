/*
 * Changes equipment at the smithy: strengthening, fusing, upgrading, refining, setting and
 * removing soul stones, and filling sockets. Each request reads its places, uses up materials from
 * the item pack, may draw a random number, and ends in a common result that sends the changed
 * lists and then the outcome. Chances, prices and target items come from the sample table, looked
 * up by sid. One random generator serves all requests, so the order of requests affects the
 * outcomes.
 */
#include <algorithm>
#include <cstdlib>
#include <map>
#include <memory>
#include <random>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/SampleTable.h"

namespace game {
namespace {

// The smithy: uses up the materials and changes the item. Its random numbers are the same in every run.
class Forge {
  public:
    explicit Forge(ServerPlayer& player) : mPlayer(player) {}

    // After each failure the soul stone has grown a little. When it is full-grown, strengthening can't fail.
    Replies strengthen(Request& in) {
        const Spot at{PackType::equipment, in.readSignedShort()};
        const std::vector<int> stones = readPositions(in, in.readByte());
        const int luckyAt = in.readSignedShort(), guardAt = in.readSignedShort();
        ServerItem* soul = find(at);
        if (!soul) return refusal();
        // Kept from before the change, because the price at the end belongs to the old item and
        // not to the one it turns into.
        const int sid = soul->sid, level = smithyNumber(sid, "level");
        const std::string column = "stp_" + std::to_string(level);
        double chance = 0;
        for (const int stone : stones) chance += smithyCell(useUp(stone), column);
        // The lucky stone multiplies the sum of the others: stones worth 0.2 and 0.3 with a bonus
        // of 0.1 give 0.5 * 1.1 = 0.55.
        chance *= 1 + smithyCell(useUp(luckyAt), "utps");
        // Below level 5 a failure never demotes the stone. From level 5 on, that takes a guard
        // stone made for this level.
        const bool isGuarded = smithyCell(useUp(guardAt), column) > 0 || level < 5;
        // Grows by 5 for each stone position sent, before the roll is judged, so this attempt
        // already counts towards the sure success.
        soul->soul.growth += 5 * sizeOf(stones);
        const bool works = roll(chance) || soul->soul.growth >= smithyNumber(sid, "growthValue");
        if (works) soul->soul.growth = 0;
        // Success leads to the next item and an unguarded failure to the lower one. A guarded
        // failure leaves the sid alone. The gold is paid in each case.
        if (works || !isGuarded) soul->sid = smithyNumber(sid, works ? "shTargetSid" : "demoteSid");
        return pay(sid, "shNeedMoney") + result(strengthening, works, at);
    }

    Replies fuse(Request& in) {
        int sid = 0;
        // All four are used up, and the sid of the last one decides the chance, the product and
        // the price.
        for (const int position : readPositions(in, 4)) sid = useUp(position);
        if (sid == 0) return refusal();
        // A failed roll and a store without a free place both leave this empty, so both are
        // reported as a failure at position -1.
        const auto made =
            roll(smithyCell(sid, "gp")) ? mPlayer.store({smithyNumber(sid, "groupTargetSid")}) : std::nullopt;
        return pay(sid, "gpNeedMoney") + result(fusion, made.has_value(), {PackType::items, made.value_or(-1)});
    }

    // Uses up as many stones of the stack as the next level needs.
    Replies upgrade(Request& in) {
        const Spot at = readSpot(in), stonesAt = readSpot(in);
        ServerItem* item = find(at);
        if (!item || !find(stonesAt)) return refusal();
        const int needed = smithyNumber(item->sid, "levelUpExp");
        // The stack is looked up anew each time, since take may have removed its last stone. The
        // loop ends when the item has enough or the stones run out.
        while (item->quenchExp < needed && find(stonesAt)) {
            item->quenchExp += smithyNumber(find(stonesAt)->sid, "levelUpExp");
            mPlayer.take(stonesAt.pack, stonesAt.position);
        }
        // What goes beyond the need is lost: if 100 are needed and each stone gives 30, four
        // stones make 120 and the count restarts at 0. If the stones run out early, the progress
        // stays for next time.
        if (item->quenchExp >= needed) {
            item->quenchExp = 0;
            item->sid = smithyNumber(item->sid, "levelUpSid");
        }
        return result(upgrading, true, at);
    }

    Replies refine(Request& in) {
        const Spot at{PackType::equipment, in.readSignedShort()};
        const int stone = useUp(in.readSignedShort());
        ServerItem* soul = find(at);
        if (!soul || stone == 0) return refusal();
        const int sid = soul->sid, better = smithyNumber(sid, "groupTargetSid");
        // A stone that matches the soul stone's quality tries to raise it to a better one. Any
        // other stone draws new values instead, with the chance and the price of the stone.
        if (smithyNumber(stone, "rfQuality") == smithyNumber(sid, "quality")) {
            // The roll comes first, so a number is drawn even if there is nothing better to reach.
            const bool works = roll(smithyCell(sid, "gp")) && better != 0;
            if (works) soul->sid = better;
            return pay(sid, "gpNeedMoney") + result(refining, works, at);
        }
        const bool works = roll(smithyCell(stone, "pfPro"));
        if (works) drawValues(soul->soul);
        return pay(stone, "pfNeedMoney") + result(refining, works, at);
    }

    Replies refineSuit(Request& in) {
        const Spot at{PackType::equipment, in.readSignedShort()};
        const int stone = useUp(in.readSignedShort());
        if (!find(at) || stone == 0) return refusal();
        ServerSoul& soul = find(at)->soul;
        const bool works = roll(0.4), raises = stone == sample::kSuitStar;
        // The suits go round: 0, 1, 2, 3 and then 1 again. A star chooses a suit only the first
        // time, which is why this has to look at the level before it's raised below.
        if (works && (!raises || soul.suitLevel == 0)) soul.suit = soul.suit % 3 + 1;
        if (works && raises) ++soul.suitLevel;
        return pay(stone, "reforgeNeedMoney") + result(refining, works, at);
    }

    Replies install(Request& in) {
        const Spot at = readSpot(in), stoneAt{PackType::equipment, in.readSignedShort()};
        ServerItem *item = find(at), *stone = find(stoneAt);
        if (!item || !stone) return refusal();
        // The sid and the values are copied into the item before the stone is taken from the bag,
        // as the pointer may not outlast that.
        item->soulStone = stone->sid;
        item->soul = stone->soul;
        mPlayer.take(stoneAt.pack, stoneAt.position);
        return result(assembly, true, at);
    }

    Replies uninstall(Request& in) {
        const Spot at = readSpot(in);
        ServerItem* item = find(at);
        if (!item || item->soulStone == 0) return refusal();
        // Stored before the item is cleared, so that a full bag leaves the soul stone where it is.
        const auto position = mPlayer.store({.sid = item->soulStone, .soul = item->soul});
        if (!position) return Reply{5018, "Your bag is full."};
        item->soulStone = 0;
        item->soul = {};
        return result(assembly, true, at, {PackType::equipment, *position});
    }

    Replies inlay(Request& in) {
        const Spot at = readSpot(in);
        const int gemAt = in.readSignedShort(), hole = in.readByte();
        ServerItem* item = find(at);
        // Everything is checked before useUp, so a refused inlay doesn't cost the gem.
        if (!item || hole >= sizeOf(item->holes) || !mPlayer.find(PackType::items, gemAt)) return refusal();
        if (item->holes[hole] == ServerItem::kLockedHole) return Reply{5018, "This socket has not been drilled yet."};
        item->holes[hole] = useUp(gemAt);
        return result(upgrading, true, at);
    }

    Replies recast(Request& in) {
        const Spot at{PackType::equipment, in.readSignedShort()};
        if (!find(at)) return refusal();
        drawValues(find(at)->soul);
        return result(refining, true, at);
    }

  private:
    // The numbers are sent to the client as they are, from 0 to 4, so the order must not change.
    enum Kind { strengthening, fusion, refining, assembly, upgrading };

    struct Spot {
        PackType pack;
        int position;
    };

    static Spot readSpot(Request& in) { return {static_cast<PackType>(in.readByte()), in.readSignedShort()}; }
    static std::vector<int> readPositions(Request& in, int count) {
        std::vector<int> positions(count);
        for (int& position : positions) position = in.readSignedShort();
        return positions;
    }
    static Replies refusal() { return Reply{5018, "This is not in your bag."}; }

    ServerItem* find(Spot spot) { return mPlayer.find(spot.pack, spot.position); }
    // Compares in thousandths: with 0.4 the draws from 0 to 399 succeed. A chance of 0 never
    // works, and one of 1 or more always does.
    bool roll(double chance) { return static_cast<double>(mLuck() % 1000) < chance * 1000; }
    Replies pay(int sid, const char* caption) { return mPlayer.pay(BuyType::gold, smithyNumber(sid, caption)); }

    // Uses up one piece in the item pack. Returns its sid, or 0 when nothing lies there.
    int useUp(int position) {
        const ServerItem* item = mPlayer.find(PackType::items, position);
        const int sid = item ? item->sid : 0;
        mPlayer.take(PackType::items, position);
        return sid;
    }

    void drawValues(ServerSoul& soul) {
        soul.values.resize(3);
        // Each of the three values gets a first number from 0 to 10 and a second from 10 to 29.
        // The braces fix the order of the two draws.
        for (auto& value : soul.values) value = {static_cast<int>(mLuck() % 11), static_cast<int>(10 + mLuck() % 20)};
    }

    // The lists are sent first, since the result only names places in them.
    Replies result(Kind kind, bool works, Spot made, Spot second = {PackType::items, -1}) {
        Replies lists = mPlayer.list(made.pack);
        // Equipment is changed with materials from the item pack, so that list goes along. For
        // worn items it depends on the work: assembly moves a soul stone to or from the equipment
        // pack, the rest uses items.
        if (made.pack == PackType::equipment || (made.pack == PackType::worn && kind != assembly))
            lists.push_back(mPlayer.list(PackType::items));
        if (made.pack == PackType::worn && kind == assembly) lists.push_back(mPlayer.list(PackType::equipment));
        Reply reply{8534, i8(kind), i8(works ? kSuccess : 0)};
        for (const Spot& spot : {made, second}) reply.add(i8(static_cast<int>(spot.pack)), i16(spot.position));
        return lists + reply;
    }

    ServerPlayer& mPlayer;
    // Every draw moves the sequence on, so adding or leaving out a roll anywhere changes all later
    // results.
    std::mt19937 mLuck{7};
};

const GameAnswers forging([](GameServer& server) {
    server.answerBy(std::make_shared<Forge>(server.player), {{8524, &Forge::fuse},
                                                             {8525, &Forge::strengthen},
                                                             {8526, &Forge::install},
                                                             {8528, &Forge::uninstall},
                                                             {8533, &Forge::refine},
                                                             {8536, &Forge::upgrade},
                                                             {8538, &Forge::refineSuit},
                                                             {8546, &Forge::inlay},
                                                             {8745, &Forge::recast}});
});

}  // namespace
}  // namespace game
