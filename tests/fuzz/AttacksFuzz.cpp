#include "engine/base/Log.h"
#include "tests/battle/AttackPackets.h"
#include "tests/battle/ShotsTest.h"
#include "tests/fuzz/Fuzz.h"

namespace game {
namespace {

using AttacksFuzz = ShotsTest;

TEST_F(AttacksFuzz, ADamagedShotIsPlayedToItsEnd) {
    setLogSink([](auto&&...) {});
    tolerate(kAnyFinding);
    for (Fuzz fuzz; fuzz.goesOn();) {
        addPlayer(2001, PlayerType::opponent, 800);
        addMonster(7, sample::kSlime, 700);
        PackageUnit shot(55, fuzz.damaged(fullAttackOfPlayer().bytes)), pets(55, fuzz.damaged(twoPetAttacks().bytes));
        AttackInfo attack = readAttackInfo(shot);
        // More would only take longer than the test waits.
        attack.rounds.resize(std::min<std::size_t>(attack.rounds.size(), 5));
        for (AttackRound& round : attack.rounds) {
            for (BulletRecord& bullet : round.bullets)
                bullet.track.resize(std::min<std::size_t>(bullet.track.size(), 99));
        }
        auto petAttacks = readPetAttacks(pets);
        petAttacks.resize(std::min<std::size_t>(petAttacks.size(), 5));
        bullets.playAttack(std::move(attack));
        petActions.appendAfterShot(ownPlayer().uid, std::move(petAttacks));
        EXPECT_TRUE(tickUntil([&] { return !petActions.isBusy() && !state.owesCompletion(); }));

        PackageUnit turn(97, fuzz.damaged(turnOfTwoMonsters().bytes)), born(89, fuzz.damaged(twoAppearances().bytes));
        readMonstersTurn(turn);
        readAppearances(born);
    }
    setLogSink({});
}

}  // namespace
}  // namespace game
