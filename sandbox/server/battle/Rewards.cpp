/*
 * Runs the reward screen after a match: results, a draw of nine cards and, if offered, a paid
 * re-fight. offerRewards creates one RewardDraw and registers it for the screen's requests, and
 * the draw keeps track of what was told, picked and turned. When no re-fight is on offer, timers
 * started by the screen's first request let the other players pick and then turn the remaining
 * cards.
 */
#include "sandbox/server/battle/Rewards.h"

#include <array>
#include <memory>

#include "sandbox/server/SampleAwards.h"

namespace game {

namespace {

constexpr int kRewardCards = 9, kCardPrice = 10, kRefightPrice = 30, kGoldPrize = 2, kAwardPrize = 4;

struct Prize {
    int type, amount;  // of gold, or the number of an award in the sample table
};
constexpr Prize kPrizes[kRewardCards] = {{kGoldPrize, 120},  {kAwardPrize, 1},  {kGoldPrize, 300},
                                         {kAwardPrize, 9},   {kGoldPrize, 80},  {kAwardPrize, 4},
                                         {kGoldPrize, 1500}, {kAwardPrize, 14}, {kGoldPrize, 200}};

// Must be owned by a shared_ptr, because later() takes a weak pointer to it; so no timer may be
// started in the constructor.
class RewardDraw : public std::enable_shared_from_this<RewardDraw> {
  public:
    RewardDraw(GameServer& server, MatchOutcome outcome) : mServer(server), mOutcome(std::move(outcome)) {}

    Replies enter() {
        // The screen takes seven seconds for its summary, and then counts down from five.
        constexpr double kOthersPick = 9, kTimeOver = 14;
        if (std::exchange(mHasBegun, true)) return {};
        // While a re-fight is on offer, no timer turns cards.
        if (!mOutcome.refight) {
            later(kOthersPick, &RewardDraw::othersPick);
            later(kTimeOver, &RewardDraw::turnTheRest);
        }
        // Empty if the results were told at once. The timers have started all the same, which is
        // why beginning and telling have separate flags.
        return tellResults();
    }

    // The results are told once, whether or not the screen has asked.
    Replies tellResults() {
        if (std::exchange(mHasTold, true)) return {};
        const Replies results = Reply{98, i8(mOutcome.isStage ? 2 : 1), i8(kRewardCards), i8(1)} + resultsReply() +
                                mServer.fightNews(mOutcome.isWon, mOutcome.isStage);
        return mOutcome.refight ? results + Reply{116, i16(kRefightPrice)} : results;
    }

    Replies pick(int card) {
        // Checked before the free pick is used up, so a request for a turned card costs nothing.
        if (!isFaceDown(card)) return {};
        // From the second pick on, the reply names the price and the card stays face down until
        // buy().
        if (std::exchange(mHasPicked, true)) return Reply{145, i16(kCardPrice)};
        return take(card);
    }

    Replies buy(int card) {
        if (!isFaceDown(card) || mServer.player.diamonds < kCardPrice) return {};
        return mServer.player.pay(BuyType::point, kCardPrice) + take(card);
    }

    Replies answerRefight(bool wantsIt) {
        constexpr double kGetsReady = 1;
        // Taking the function out makes the offer good for one answer, even if that is a refusal
        // or the diamonds do not suffice.
        const auto refight = std::exchange(mOutcome.refight, nullptr);
        if (!refight) return {};
        if (!wantsIt) return Reply{118, i8(0)};
        if (mServer.player.diamonds < kRefightPrice) return Reply{118, i8(2)};
        mServer.after(kGetsReady, refight);
        return mServer.player.pay(BuyType::point, kRefightPrice) + Reply{118, i8(1)};
    }

  private:
    Reply resultsReply() const {
        const int experience = mOutcome.isWon ? 180 : 60, geste = mOutcome.isWon ? 24 : 6;
        Reply reply{86};
        // The shares add up to six sixths: 180 splits into 90, 30, 0, 30, 0, 0 and 30. Both totals
        // should stay multiples of 6, or the rounded parts no longer make up the sum.
        for (const int sixths : {3, 1, 0, 1, 0, 0, 1}) reply.add(i16(experience * sixths / 6));
        reply.add(experience);
        if (!mOutcome.isStage) {
            for (const int sixths : {1, 1, 0, 1, 3}) reply.add(i16(geste * sixths / 6));
        }
        reply.add(i8(sizeOf(mOutcome.others) + 1), mServer.player.uid, i16(experience), i16(geste));
        // Derived from the uid, so a player's figures are the same each time: uid 10 gets 90 + 3 *
        // 15 = 135 and 8 + 0 = 8.
        for (const int uid : mOutcome.others) reply.add(uid, i16(90 + uid % 7 * 15), i16(8 + uid % 5 * 3));
        return reply;
    }

    void later(double seconds, Replies (RewardDraw::*news)()) {
        // A weak pointer, so that a waiting timer does not keep the draw alive; if the draw is
        // gone by then, nothing is told.
        mServer.after(seconds, [weak = weak_from_this(), news] {
            if (const auto draw = weak.lock()) draw->mServer.tell([&] { return (*draw.*news)(); });
        });
    }

    bool isFaceDown(int card) const { return card < kRewardCards && !mIsTurned[static_cast<std::size_t>(card)]; }
    const Prize& prizeOf(int card) const {
        // The seed shifts the start in the prize table: with seed 7, card 5 has index 12 % 9 = 3,
        // which is award 9.
        return kPrizes[(mOutcome.seed + static_cast<unsigned>(card)) % kRewardCards];
    }

    // Callers check isFaceDown first. A picker of 0 stands for a card that nobody took.
    Fields turn(int card, int picker) {
        mIsTurned[static_cast<std::size_t>(card)] = true;
        return {picker, i8(card), i8(prizeOf(card).type), i16(prizeOf(card).amount)};
    }

    Replies take(int card) {
        ServerPlayer& player = mServer.player;
        const Prize& prize = prizeOf(card);
        return Reply{84, turn(card, player.uid)} + (prize.type == kGoldPrize
                                                        ? player.earn(BuyType::gold, prize.amount)
                                                        : player.give(itemsOfAwards({prize.amount}).at(0)));
    }

    // The others pick three cards at most, so that the own player still has a choice.
    Replies othersPick() {
        Replies picks;
        // The others try cards 7, 4 and 1 in turn; a fourth would get -2 and is passed over.
        // Whoever finds his card turned gets none.
        for (int card = kRewardCards - 2; const int uid : mOutcome.others) {
            if (card > 0 && isFaceDown(card)) picks.push_back({84, turn(card, uid)});
            card -= 3;
        }
        return picks;
    }

    Replies turnTheRest() {
        // Counted before the loop, because turn() changes the flags that are counted.
        Reply rest{99, i8(static_cast<int>(std::ranges::count(mIsTurned, false)))};
        for (int card = 0; card < kRewardCards; ++card) {
            if (isFaceDown(card)) rest.add(turn(card, 0));
        }
        return rest;
    }

    GameServer& mServer;
    MatchOutcome mOutcome;
    std::array<bool, kRewardCards> mIsTurned{};
    bool mHasBegun = false, mHasTold = false, mHasPicked = false;
};

}  // namespace

void offerRewards(GameServer& server, MatchOutcome outcome) {
    // Read now, as the outcome is moved away on the next line.
    const bool tellsAtOnce = outcome.tellsAtOnce;
    const auto draw = std::make_shared<RewardDraw>(server, std::move(outcome));
    // Each of these answers holds the shared pointer, and this is what keeps the draw alive after
    // the function returns.
    server.answer(82, [=](Request&) { return draw->enter(); });
    server.answer(85, [=](Request& in) { return draw->pick(in.readByte()); });
    server.answer(146, [=](Request& in) { return draw->buy(in.readByte()); });
    server.answer(117, [=](Request&) { return draw->answerRefight(true); });
    server.answer(183, [=](Request&) { return draw->answerRefight(false); });
    if (tellsAtOnce) server.tell([&] { return draw->tellResults(); });
}

}  // namespace game
