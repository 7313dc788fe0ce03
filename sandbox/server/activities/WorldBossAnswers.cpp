/*
 * Runs one boss event for a server: the player enters a fight, may win or lose it, and then sees
 * the hall again. Both requests work on one shared object. Entering takes the price and starts a
 * match, but the outcome is only settled by the next request for the state, which finds the match
 * over, gives the prize or starts the wait, and forgets the match. Once a boss has fallen, the
 * state stays that way and nobody can enter.
 */
#include <algorithm>
#include <memory>

#include "engine/base/Clock.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/battle/Match.h"

namespace game {
namespace {

// Two bosses are open until one of them falls. A player who comes back without a victory has to wait, or to pay.
class ServerWorldBoss {
  public:
    explicit ServerWorldBoss(GameServer& server) : mServer(server) {}

    // The hall asks for the state, so the player is back from his fight.
    Replies state() {
        constexpr int kReviveSeconds = 30;
        Replies news;
        // Forgetting the match here makes sure that a victory is rewarded once, however often the
        // hall asks.
        if (const auto match = mMatch.lock(); match && match->waitsFor() == Match::Wait::over) {
            mMatch.reset();
            mHasFallen = match->isWon();
            if (mHasFallen) news = mServer.player.give({sample::kRoyalBox, 1}) + ranking();
            if (!mHasFallen) mFreeAt = Clock::timeOfDay().seconds + kReviveSeconds;
        }
        if (mHasFallen) return news + Reply{9904};
        return Reply{9901, i8(2), i8(2), i8(5), i16(secondsToWait())};
    }

    Replies enter(int boss, int style) {
        // As in the sample table "WbRelivePay".
        const int price = style == 1 ? 10 : style == 2 ? 30 : 0;
        if (const auto match = mMatch.lock(); match && match->waitsFor() == Match::Wait::skills) return {};
        // Paying skips the wait: style 1 costs 10, style 2 costs 30, and any other style is free
        // but has to wait.
        if (mHasFallen || price > mServer.player.diamonds || (price == 0 && secondsToWait() > 0))
            return Reply{9903, i8(0)};
        mBoss = boss;
        mFreeAt = 0;
        // Pushed here instead of returned, so that the payment and the acceptance go out before
        // the match starts.
        for (const Reply& reply : mServer.player.pay(BuyType::point, price) + Reply{9903, i8(1)}) mServer.push(reply);
        MatchPlan plan = MatchPlan::ofBossAlone(++mFights, boss);
        plan.ending = 9906;
        mMatch = Match::start(mServer, std::move(plan)).weak_from_this();
        return {};
    }

  private:
    int secondsToWait() const {
        return static_cast<int>(std::max<std::int64_t>(0, mFreeAt - Clock::timeOfDay().seconds));
    }

    Reply ranking() const {
        constexpr int kRanks = 20, kOwnRank = 4;
        const auto entry = [this](int rank) {
            const ServerPlayer player = rank == kOwnRank ? mServer.player : ServerPlayer::other(2000 + rank);
            // The damage falls with the rank: 7500 for rank 1, 3000 for the player's rank 4, 714
            // for rank 20.
            return Fields{rank, player.uid, player.name, 15000 / (rank + 1)};
        };
        Reply reply{9905, i8(1), i8(mBoss), kRanks};
        for (int rank = 1; rank <= kRanks; ++rank) reply.add(entry(rank));
        return reply.add(entry(kOwnRank), entry(kOwnRank));  // the player has also dealt the last hit
    }

    GameServer& mServer;
    std::weak_ptr<const Match> mMatch;
    std::uint32_t mFights = 0;
    int mBoss = 0;
    bool mHasFallen = false;
    std::int64_t mFreeAt = 0;
};

const GameAnswers worldBossAnswers([](GameServer& server) {
    const auto boss = std::make_shared<ServerWorldBoss>(server);
    server.answer(9913, [boss](Request&) { return boss->state(); });
    server.answer(9902, [boss](Request& in) {
        // Read in a statement of its own, since C++ doesn't fix the order in which two arguments
        // are evaluated.
        const int sid = in.readByte();
        return boss->enter(sid, in.readByte());
    });
});

}  // namespace
}  // namespace game
