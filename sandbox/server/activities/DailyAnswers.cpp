/*
 * Answers the requests of the daily activities: two sign-ins, a supply gift, a ring lottery and a
 * turntable. Each GameAnswers object wraps a function that receives the server and registers
 * handlers by request number. The state of an activity is created when that function runs and is
 * held by shared pointers inside the handlers, so the handlers of one activity see each other's
 * changes. Where a handler takes a price or gives an award, those replies come first and the
 * activity's own reply follows.
 */
#include <array>
#include <memory>

#include "core/Table.h"
#include "engine/base/Clock.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleAwards.h"
#include "sandbox/server/SampleTable.h"

namespace game {

namespace {

// The monthly sign-in. It is July; the player has signed in four times and missed two days.
const GameAnswers calendar([](GameServer& server) {
    struct Month {
        int taken = 4, missed = 2, madeUp = 0;
        bool isSigned = false;

        // The day stays the same across the sign-in: with 4 taken it is 5 before (4 + 1), and 5
        // after (5 + 0). A made-up day raises it by one.
        Fields day() const { return i8(taken + !isSigned); }
        Fields counts() const { return {i8(taken), i8(missed), i8(madeUp)}; }
    };
    const auto month = std::make_shared<Month>();
    // The count before the increment is the row of the next award, so with 4 days taken row 4 is
    // given and the count becomes 5. Sign-in and make-up share this row order.
    const auto takeNext = [month, &server] {
        return giveAwards(server.player, {sampleNumber("Continuousloginaward.bin", month->taken++, 2)});
    };
    server.answer(5092, [=](Request&) {
        return Reply{5093, i8(month->isSigned), month->day(), i8(7), month->counts()};
    });
    server.answer(5094, [=](Request&) -> Replies {
        // The exchange tests and sets the flag in one step, so a repeated request gets this short
        // reply and no award.
        if (std::exchange(month->isSigned, true)) return Reply{5095, i8(1), i8(0)};
        // This needs a statement of its own: it raises the count that the reply below reads, and
        // the operands of + have no fixed order of evaluation.
        const Replies award = takeNext();
        return award + Reply{5095, i8(1), i8(1), i8(month->taken)};
    });
    server.answer(5101, [=, &server](Request&) {
        constexpr int kPrice = 10;
        Replies replies;
        // Without a missed day or enough diamonds nothing changes, and the reply repeats the
        // present state. Otherwise one day moves from missed to madeUp, from 2 and 0 to 1 and 1.
        if (month->missed > 0 && server.player.diamonds >= kPrice) {
            --month->missed;
            ++month->madeUp;
            replies = server.player.pay(BuyType::point, kPrice) + takeNext();
        }
        return replies + Reply{5102, month->day(), month->counts()};
    });
});

// The sign-in for days in a row. It is the player's third day.
const GameAnswers medalSignIn([](GameServer& server) {
    constexpr int kDay = 3;
    const auto isTaken = std::make_shared<bool>(false);
    server.answer(9028, [=](Request&) { return *isTaken ? Replies{} : Replies{Reply{9029, i8(kDay)}}; });
    server.answer(9026, [=, &server](Request&) -> Replies {
        if (std::exchange(*isTaken, true)) return Reply{9027, i8(0)};
        // Rows count from 0, so the third day is row 2.
        return server.player.award({.medals = sampleNumber("SignIn.bin", kDay - 1, 4)}) + Reply{9027, i8(kSuccess)};
    });
});

const GameAnswers supply([](GameServer& server) {
    const auto isTaken = std::make_shared<bool>(false);
    server.answer(5200, [=](Request&) { return Reply{5201, i8(*isTaken)}; });
    server.answer(5202, [=, &server](Request&) -> Replies {
        if (std::exchange(*isTaken, true)) return Reply{5201, i8(1)};
        // One band for ten levels, the last one open-ended: level 9 gives 1, level 25 gives 3,
        // level 30 and above give 4.
        const int band = std::min(server.player.level / 10, 3) + 1;
        return giveGift(server.player, "Checkin.bin", band) + Reply{5201, i8(1)};
    });
});

// The ring lottery. Its prizes are the first twelve awards, of which the player has won the first two.
const GameAnswers ringLottery([](GameServer& server) {
    static constexpr int kPrizes = 12, kPrice = 20, kDraws = 5;
    // The number of prizes won is also the number of the latest prize, because the prizes are
    // awards 1 to 12 won in order. The payout relies on this.
    const auto won = std::make_shared<int>(2);
    // Set between a draw and its payout. While it is set, no further draw is accepted.
    const auto isOwed = std::make_shared<bool>(false);
    const auto state = [won](Request&) {
        Reply reply{8612, i16(kPrizes)};
        for (int award = 1; award <= kPrizes; ++award) reply.add(i16(award));
        reply.add(i16(*won));
        for (int award = 1; award <= *won; ++award) reply.add(i16(award));
        return reply.add(i16(kDraws - *won), kPrice);
    };
    server.answer(8618, {8617, i8(1)});
    server.answer(8613, state);
    server.answer(8614, [=, &server](Request&) -> Replies {
        // The exchange must stay last: the tests before it end the condition early, so a draw
        // refused for its count or price doesn't mark a prize as owed.
        if (*won == kDraws || server.player.diamonds < kPrice || std::exchange(*isOwed, true)) return {};
        return server.player.pay(BuyType::point, kPrice) + Reply{8616, i16(++*won)};
    });
    server.answer(8615, [=, &server](Request& in) {
        // Clearing the flag here makes a second request bring the state alone, without another
        // prize.
        const Replies prize = std::exchange(*isOwed, false) ? giveAwards(server.player, {*won}) : Replies{};
        return prize + state(in);
    });
});

// The turntable's refreshes or draws of a day. One whose rule has a freeze time is free that long after the last one.
class TurntableTurns {
  public:
    // The column of the rules that has the freeze time. The next column has the price.
    explicit TurntableTurns(int freezeColumn) : mFreezeColumn(freezeColumn) {}

    int next() const { return mMade + 1; }
    int secondsUntilFree() const { return static_cast<int>(std::max<std::int64_t>(0, mFreeAt - now())); }
    // A freeze time of 0 means that the turn is never free. Otherwise it costs nothing once the
    // wait is over, which holds from the start because mFreeAt begins at 0.
    int price() const { return rule(mFreezeColumn) != 0 && secondsUntilFree() == 0 ? 0 : rule(mFreezeColumn + 1); }
    void count() {
        // The count goes up first, so the freeze time comes from the rule of the coming turn, the
        // same rule that price() will then read.
        ++mMade;
        mFreeAt = now() + rule(mFreezeColumn);
    }

  private:
    static constexpr int kRules = 4;

    static std::int64_t now() { return Clock::milliseconds() / 1000; }
    // Turns beyond the last rule keep using it: the fifth turn and later ones read row 3.
    int rule(int column) const { return sampleNumber("TableRule.bin", std::min(mMade, kRules - 1), column); }

    int mFreezeColumn, mMade = 0;
    std::int64_t mFreeAt = 0;
};

// Eight slots with prizes that can be locked, refreshed and drawn. Refreshes and draws have
// separate turn counters but share charge(). A draw only remembers its prize in mWonPrize;
// payOut() hands it over.
class TurntableDesk {
  public:
    explicit TurntableDesk(GameServer& server) : mServer(server) {}

    Replies open(Request&) { return state(); }

    Replies refresh(Request&) {
        Replies replies;
        if (!charge(mRefreshes, replies)) return state();
        for (Slot& slot : mSlots) {
            // The counter runs through prizes 1 to 15 in a circle: 9 gives 10, 14 gives 15, 15
            // gives 1. A locked slot takes no number from it.
            if (!slot.isLocked) slot.prize = mNextPrize++ % kPrizes + 1;
        }
        return replies + state();
    }

    Replies lock(Request& in) {
        const int position = in.readByte();
        if (position >= sizeOf(mSlots)) return Reply{8626, i8(0)};
        mSlots[static_cast<std::size_t>(position)].isLocked ^= true;
        return Reply{8626, i8(1), i8(position)};
    }

    Replies draw(Request&) {
        Replies replies;
        // Slots are emptied in this fixed order. The charge comes after a filled slot is found, so
        // an empty turntable costs nothing.
        for (const int position : {2, 5, 0, 3, 6, 1, 4, 7}) {
            Slot& slot = mSlots[static_cast<std::size_t>(position)];
            if (slot.prize == 0) continue;
            if (!charge(mDraws, replies)) break;
            // Replacing the whole slot removes its lock too, so the next refresh can fill it.
            mWonPrize = std::exchange(slot, {}).prize;
            return replies + Reply{8627, i8(1), i8(position)};
        }
        return Reply{8627, i8(0)};
    }

    // Gives the player the prize of his last draw. If he draws again before he asks for it, the prize is lost.
    Replies payOut(Request&) {
        const int prize = std::exchange(mWonPrize, 0);
        return prize == 0 ? Replies{} : giveAwards(mServer.player, {sampleNumber("TurnTableProp.bin", prize - 1, 1)});
    }

  private:
    static constexpr int kPrizes = 15;
    struct Slot {
        int prize = 0;
        bool isLocked = false;
    };

    Reply state() const {
        Fields slots{};
        int count = 0;
        for (int position = 0; const Slot& slot : mSlots) {
            // Empty slots are left out, which is why each entry carries its position and the count
            // is sent ahead.
            if (slot.prize != 0) slots += {i16(slot.prize), i8(position), i8(slot.isLocked)};
            count += slot.prize != 0;
            ++position;
        }
        const Fields turns{i16(mRefreshes.next()), i16(mDraws.next())};
        return {8621, i8(count), slots, turns, mRefreshes.secondsUntilFree(), mDraws.secondsUntilFree()};
    }

    // Takes the price of a turn and counts it. On false nothing has changed. The price must be
    // read before count(), which moves on to the next rule; a free turn leaves the replies as they
    // were.
    bool charge(TurntableTurns& turns, Replies& replies) {
        const int price = turns.price();
        if (mServer.player.diamonds < price) return false;
        if (price > 0) replies = mServer.player.pay(BuyType::point, price);
        turns.count();
        return true;
    }

    GameServer& mServer;
    std::array<Slot, 8> mSlots{{{1}, {2}, {3}, {4}, {5}, {6}, {7}, {9}}};
    int mNextPrize = 9, mWonPrize = 0;
    // Freeze times are in columns 2 and 4, prices therefore in 3 and 5.
    TurntableTurns mRefreshes{2}, mDraws{4};
};

const GameAnswers turntable([](GameServer& server) {
    const auto desk = std::make_shared<TurntableDesk>(server);
    server.answer(8622, std::bind_front(&TurntableDesk::open, desk));
    server.answer(8623, std::bind_front(&TurntableDesk::draw, desk));
    server.answer(8624, std::bind_front(&TurntableDesk::refresh, desk));
    server.answer(8625, std::bind_front(&TurntableDesk::lock, desk));
    server.answer(8628, std::bind_front(&TurntableDesk::payOut, desk));
});

}  // namespace

}  // namespace game
