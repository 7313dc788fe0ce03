/*
 * Plays the treasury event, which goes round through four phases. One shared desk holds the phase,
 * its end, a running repair and the current fight, and answers all the requests of the event. No
 * timer drives it: a phase that has run out, a finished repair or a won fight takes effect when
 * the player next asks for the matching state. Every change of phase goes through begin(), which
 * clears what belonged to the old one.
 */
#include "sandbox/server/activities/ServerTreasury.h"

#include <memory>
#include <optional>

#include "engine/base/Clock.h"
#include "sandbox/server/battle/Match.h"

namespace game {

namespace {

class ServerTreasury {
  public:
    ServerTreasury(GameServer& server, TreasuryState phase) : mServer(server) { begin(phase); }

    Replies state() {
        const auto match = mMatch.lock();
        // A won fight ends the phase early. The step goes from 1 to 2 and from 4 back to 1,
        // skipping the value 0. begin() also lets go of the match, so one victory advances the
        // phase once.
        if (now() >= mPhaseEnd || (match && match->isWon()))
            begin(static_cast<TreasuryState>(static_cast<int>(mPhase) % 4 + 1));
        return treasuryStateReply(mPhase, static_cast<int>(mPhaseEnd - now()), 1, mHasSentCatapult);
    }

    // Always seven eighths of the full health: 70000 of 80000.
    Replies health() { return Reply{8730, kFullHealth * 7 / 8, kFullHealth}; }

    Replies repairers() {
        constexpr int kRepairers = 17;
        Reply reply{8732, kFullHealth, i16(kRepairers)};
        // Dividing by the rank gives a falling list without sorting: 21000, 10500, 7000 and so on.
        for (int i = 1; i <= kRepairers; ++i) reply.add(ServerPlayer::other(2000 + i).name, 21000 / i);
        return reply;
    }

    Replies startRepair() {
        // A set end time doubles as the sign of a running repair, so a second start is refused
        // before any gold is taken.
        if (mRepairEnd) return Reply{8725, i8(0), "You are repairing already."};
        if (mServer.player.gold < kRepairGold) return Reply{8725, i8(0), "You have too little gold."};
        mRepairEnd = now() + kRepairSeconds;
        // The time sent is twice the real wait, 60 for 30 seconds. repairState() doubles the rest
        // in the same way, so the two replies agree.
        return mServer.player.pay(BuyType::gold, kRepairGold) + Reply{8725, i8(1), "", 0, 2 * kRepairSeconds};
    }

    Replies repairState() {
        if (!mRepairEnd) return Reply{8738, i8(0)};
        if (now() < *mRepairEnd) return Reply{8738, i8(1), 0, 2 * static_cast<int>(*mRepairEnd - now())};
        // The repair is over. The phase must change before state() is called, so that the reply
        // tells of the attack. begin() also clears the end time, so asking again gets the plain 0
        // above.
        begin(TreasuryState::attack);
        return Reply{8738, i8(0)} + state();
    }

    Replies finishRepair() {
        // Finishing for diamonds needs a repair that has been started.
        if (!mRepairEnd || mServer.player.diamonds < kFinishDiamonds) return Reply{8727, i8(0), "That can't be done."};
        begin(TreasuryState::attack);
        return mServer.player.pay(BuyType::point, kFinishDiamonds) + Reply{8727, i8(1), "The treasure stands again."} +
               state();
    }

    Replies sendCatapult() {
        // The flag lasts until the next phase. A second request in the same phase costs nothing.
        if (std::exchange(mHasSentCatapult, true)) return Reply{8723, i8(1), "The catapult has left already."};
        return mServer.player.pay(BuyType::point, kCatapultDiamonds) +
               Reply{8723, i8(1), "The catapult is on its way."};
    }

    Replies attack() {
        const auto match = mMatch.lock();
        // Attacks are accepted in the attack phase alone, and not while the last fight still waits
        // for skills. A match that no longer exists is no obstacle.
        if (mPhase != TreasuryState::attack || (match && match->waitsFor() == Match::Wait::skills))
            return Reply{8739, i8(0)};
        // Pushed at once instead of returned, so that the acceptance goes out before the match
        // starts. This is why the function returns no replies at its end.
        mServer.push({8739, i8(1)});
        MatchPlan plan = MatchPlan::ofBossAlone(++mFights, kStage);
        plan.roomType = RoomType::treasure;
        plan.ending = 8740;
        plan.nextScene = 31;
        mMatch = Match::start(mServer, std::move(plan)).weak_from_this();
        return {};
    }

    Replies ranking() {
        return Reply{8736, i16(2), 8400, "this week", i16(3), "Minh", 9650, mServer.player.name, 8400, "Bao", 7125};
    }

  private:
    // As in the sample table "GameTreasury".
    static constexpr int kRepairGold = 500, kRepairSeconds = 30, kFinishDiamonds = 5, kCatapultDiamonds = 50,
                         kStage = 2;
    static constexpr int kFullHealth = 80000, kPhaseSeconds = 7200;

    static std::int64_t now() { return Clock::milliseconds() / 1000; }

    // Sets up a phase from a clean state, also for the constructor. Whoever calls it must read
    // beforehand what it clears.
    void begin(TreasuryState phase) {
        mPhase = phase;
        mPhaseEnd = now() + kPhaseSeconds;
        mRepairEnd.reset();
        mMatch.reset();
        mHasSentCatapult = false;
    }

    GameServer& mServer;
    TreasuryState mPhase{};
    std::int64_t mPhaseEnd = 0;
    std::optional<std::int64_t> mRepairEnd;
    // Weak, so that the desk doesn't keep a fight alive.
    std::weak_ptr<const Match> mMatch;
    std::uint32_t mFights = 0;
    bool mHasSentCatapult = false;
};

const GameAnswers treasuryAnswers([](GameServer& server) { openTreasury(server, TreasuryState::repair); });

}  // namespace

Reply treasuryStateReply(TreasuryState phase, int seconds, int treasure, bool isCatapultAway) {
    using enum TreasuryState;
    constexpr const char* kTexts[] = {"", "The treasure lies in ruins. Repair it together!",
                                      "The treasure stands. Attack it!", "The treasure has fallen: the shop is open.",
                                      "The treasury is closed until the next event."};
    // The two flags together tell the phase: repair 1 and 1, attack 1 and 0, shop 0 and 1,
    // otherwise 0 and 0. The catapult's field exists only where the second flag is 0, so the
    // length of the reply depends on the phase.
    const bool firstFlag = phase == repair || phase == attack, secondFlag = phase == repair || phase == shop;
    return {8721,
            kTexts[static_cast<int>(phase)],
            i8(firstFlag),
            i8(secondFlag),
            secondFlag ? Fields{} : i8(isCatapultAway),
            seconds,
            i16(treasure)};
}

void openTreasury(GameServer& server, TreasuryState phase) {
    server.answerBy(std::make_shared<ServerTreasury>(server, phase), {{8720, &ServerTreasury::state},
                                                                      {8722, &ServerTreasury::sendCatapult},
                                                                      {8724, &ServerTreasury::startRepair},
                                                                      {8726, &ServerTreasury::finishRepair},
                                                                      {8728, &ServerTreasury::attack},
                                                                      {8729, &ServerTreasury::health},
                                                                      {8731, &ServerTreasury::repairers},
                                                                      {8735, &ServerTreasury::ranking},
                                                                      {8737, &ServerTreasury::repairState}});
}

}  // namespace game
