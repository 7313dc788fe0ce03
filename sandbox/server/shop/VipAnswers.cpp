/*
 * Answers the requests about VIP time and VIP level, and hands out the gifts that the player can
 * claim. One VipDesk serves all handlers below and remembers which gifts are unclaimed and how far
 * the online gift has come, while diamonds, level, points and time left belong to the
 * ServerPlayer. Each request is checked first, and a failed check costs the player nothing. After
 * a purchase, the replies carry the payment, then the result, then the new state.
 */
#include <algorithm>
#include <memory>
#include <set>
#include <utility>

#include "engine/base/Clock.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleAwards.h"

namespace game {
namespace {

// The player's VIP state and his gifts. Prices and times are those of the sample package's tables.
class VipDesk {
  public:
    explicit VipDesk(ServerPlayer& player) : mPlayer(player) {}

    Replies state(Request&) { return mPlayer.vipState(); }
    Replies gifts(Request&) { return giftsReply(); }
    Replies onlineGift(Request&) { return onlineReply(); }

    Replies buyTime(Request& in) {
        constexpr int kPresent = 2, kNoSuchPlayer = 1;
        constexpr Price kTypes[] = {{100, 7}, {300, 30}, {850, 90}, {1600, 180}, {3000, 365}};
        // Types count from 1. The clamp turns a byte outside the table into its nearest end: 0
        // buys 7 days for 100 diamonds, 9 buys 365 days for 3000.
        const Price price = kTypes[std::clamp(in.readByte(), 1, 5) - 1];
        const bool isPresent = in.readByte() == kPresent;
        // Without a present, the kind is 1 if VIP time is still running and 0 if not, so it must
        // be fixed before the purchase adds time.
        const Fields kind = i8(isPresent ? kPresent : mPlayer.vipSecondsLeft > 0);
        const bool hasReceiver = !isPresent || in.readInt() > 0;
        in.ignoreRest();
        if (!hasReceiver) return Reply{8602, kind, i8(kNoSuchPlayer)};
        if (mPlayer.diamonds < price.value) return Reply{8602, kind, i8(0)};
        if (!isPresent) {
            mPlayer.vipLevel = std::max(mPlayer.vipLevel, 1);
            // Limiting the old time to 3650 days keeps the sum within an int: with 365 days more
            // it is at most 346896000 seconds. Time below zero counts as none.
            mPlayer.vipSecondsLeft = std::clamp(mPlayer.vipSecondsLeft, 0, 3650 * 86400) + price.days * 86400;
        }
        return mPlayer.pay(BuyType::point, price.value) + Reply{8602, kind, i8(kSuccess)} + mPlayer.vipState();
    }

    Replies rise(Request&) {
        constexpr int kTopLevel = 6;
        // Two diamonds for each point missing from 150 * level * level: level 2 with 100 points
        // pays 2 * (600 - 100) = 1000.
        const int price = 2 * (150 * mPlayer.vipLevel * mPlayer.vipLevel - mPlayer.vipPoints);
        if (mPlayer.vipLevel < 1 || mPlayer.vipLevel >= kTopLevel || mPlayer.diamonds < price)
            return Reply{8607, i8(0)};
        ++mPlayer.vipLevel;
        mPlayer.vipPoints = 0;
        return mPlayer.pay(BuyType::point, price) + Reply{8607, i8(kSuccess)} + mPlayer.vipState();
    }

    Replies weeklyAward(Request&) {
        // Reading and clearing the flag in one step makes a second request fail.
        if (!std::exchange(mPlayer.hasVipAward, false)) return Reply{8608, i8(0)};
        const int level = mPlayer.vipLevel;
        const Replies award = mPlayer.award({.gold = 2000 * level,
                                             .coupons = 20 * level,
                                             .medals = 5 * level,
                                             .items = sampleGift("Vip.bin", level).items});
        return award + Reply{8608, i8(kSuccess)} + mPlayer.vipState();
    }

    Replies claim(Request& in) {
        const int sid = in.readShort();
        if (sid == mOnlineGift) return claimOnlineGift();
        const char* table = sid < 200 ? "ChargeGifts.bin" : sid < 300 ? "ConsumeGifts.bin" : "LevelGifts.bin";
        const SampleGift gift = sampleGift(table, sid);
        // The price is checked before the erase, so a gift that is too dear stays claimable. A sid
        // that is unknown or already claimed costs nothing.
        if (mPlayer.diamonds < gift.price || mUnclaimed.erase(sid) == 0) return giftsReply();
        const Replies paid = gift.price > 0 ? mPlayer.pay(BuyType::point, gift.price) : Replies{};
        return paid + mPlayer.award({.items = gift.items}) + giftsReply();
    }

  private:
    Replies claimOnlineGift() {
        if (secondsLeft() > 0) return onlineReply();
        const Replies award = giveGift(mPlayer, "OnlineGifts.bin", mOnlineGift);
        mOnlineGift = mOnlineGift < 4 ? mOnlineGift + 1 : -1;
        // 0 means that the wait has not begun. If a gift is left, onlineReply() starts its wait at
        // once by asking secondsLeft().
        mOnlineSince = 0;
        return award + onlineReply();
    }

    Reply giftsReply() const {
        Reply reply{8609, mPlayer.diamondsRecharged, mPlayer.diamondsSpent, i8(sizeOf(mUnclaimed))};
        for (const int sid : mUnclaimed) reply.add(i16(sid));
        return reply;
    }

    Reply onlineReply() { return {8619, i16(mOnlineGift), secondsLeft()}; }

    // Until the online gift can be claimed. Its time runs from the first question for it.
    int secondsLeft() {
        constexpr int kSeconds[] = {60, 300, 900, 1800};
        if (mOnlineGift < 1) return 0;
        const std::int64_t now = Clock::timeOfDay().seconds;
        if (mOnlineSince == 0) mOnlineSince = now;
        // For gift 2, 100 seconds after the start: 300 - 100 = 200.
        return std::max(0, kSeconds[mOnlineGift - 1] - static_cast<int>(now - mOnlineSince));
    }

    ServerPlayer& mPlayer;
    std::set<int> mUnclaimed{102, 103, 104, 202, 203, 301, 302, 303};
    int mOnlineGift = 1;
    std::int64_t mOnlineSince = 0;
};

const GameAnswers vip([](GameServer& server) {
    server.answerBy(std::make_shared<VipDesk>(server.player), {{8601, &VipDesk::buyTime},
                                                               {8603, &VipDesk::state},
                                                               {8605, &VipDesk::weeklyAward},
                                                               {8606, &VipDesk::rise},
                                                               {8610, &VipDesk::claim},
                                                               {8611, &VipDesk::gifts},
                                                               {8620, &VipDesk::onlineGift}});
});

}  // namespace
}  // namespace game
