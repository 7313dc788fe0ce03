// Expeditions, the race on a stage, and the experience that gathers while the player is away.
#include <memory>
#include <utility>

#include "sandbox/server/GameServers.h"

namespace game {

namespace {

const GameAnswers expeditions([](GameServer& server) {
    static constexpr int kSeconds = 20;  // in the table it is hours, which nobody would wait here
    // The sid of the expedition under way, or 0 when there is none.
    const auto running = std::make_shared<int>(0);
    server.answer(5207, [running](Request& in) { return Reply{5209, *running = in.readInt(), kSeconds}; });
    server.answer(5219, [running](Request&) { return Reply{5209, *running = 0, 0}; });
    server.answer(5210, [running, &server](Request&) {
        // Taking the sid out lets an expedition pay once: sid 2 gives 1600 gold and 2 medals, and
        // a repeated request multiplies by 0.
        const int sid = std::exchange(*running, 0);
        return server.player.award({.gold = 800 * sid, .medals = sid}) + Reply{5209, 0, 0};
    });
    server.greetWith([] { return Reply{5213, 2, i8(1)}; });
});

class OfflineExperience {
  public:
    explicit OfflineExperience(ServerPlayer& player) : mPlayer(player) {}

    Replies data(Request&) {
        Reply reply{9012, i8(kSuccess), i16(mPoints), mPoints * kWorth, mStored};
        for (const auto& [price, currency] : kOffers) reply.add(price, i8(currency == BuyType::gold ? 1 : 2));
        return reply;
    }

    Replies exchange(Request& in) {
        const int points = in.readShort();
        // The clamp keeps the index below within the five offers, whatever number is sent.
        const int times = std::clamp(in.readByte(), 1, 5);
        const auto [price, currency] = kOffers[times - 1];
        const bool isGold = currency == BuyType::gold;
        // The player must name the points that the server holds, and there must be some. Both
        // refusals come before any payment, so they leave points and money untouched.
        if (points != mPoints || points == 0) return Reply{9014, i8(0), i8(1)};
        if (mPlayer.money(currency) < price) return Reply{9014, i8(0), i8(isGold ? 5 : 6)};
        // With 36 points and times 3 this is 36 * 10 * 3 = 1080 experience, for 10 diamonds. The
        // points are used up whole.
        const int gained = std::exchange(mPoints, 0) * kWorth * times;
        const Replies paid = mPlayer.pay(currency, price);
        return paid + mPlayer.award({.experience = gained}) +
               Reply{9014, i8(kSuccess), i16(0), price, i8(isGold ? 1 : 2), gained};
    }

    Replies collect(Request&) {
        // Emptied before the award, so collecting again gives 0.
        const int stored = std::exchange(mStored, 0);
        return mPlayer.award({.experience = stored}) + Reply{9016, i8(kSuccess), stored};
    }

  private:
    static constexpr int kWorth = 10;
    // The place in this list is the multiplier less one: single experience costs 500 gold,
    // fivefold costs 50 diamonds.
    static constexpr std::pair<int, BuyType> kOffers[] = {
        {500, BuyType::gold}, {2000, BuyType::gold}, {10, BuyType::point}, {25, BuyType::point}, {50, BuyType::point}};

    ServerPlayer& mPlayer;
    int mPoints = 36, mStored = 1280;
};

const GameAnswers offlineExperience([](GameServer& server) {
    server.answerBy(
        std::make_shared<OfflineExperience>(server.player),
        {{9011, &OfflineExperience::data}, {9013, &OfflineExperience::exchange}, {9015, &OfflineExperience::collect}});
});

}  // namespace

}  // namespace game
