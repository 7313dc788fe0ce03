/*
 * Damages the bytes of battle packets, reads them and plays the results until the battle comes to
 * rest. Oversized lists and distant places are cut down after reading, so the readers still meet
 * the full damage while playback stays short enough for the waiting limit. The first test covers a
 * player's shot with pet attacks after it, the second the appearances, events and turns of
 * monsters.
 */
#include <cmath>

#include "tests/battle/playback/AttackPackets.h"
#include "tests/battle/playback/MonstersTest.h"
#include "tests/fuzz/Fuzz.h"

namespace game {
namespace {

using AttacksFuzz = Fuzzing<MonstersTest>;

TEST_F(AttacksFuzz, ADamagedShotIsPlayedToItsEnd) {
    for (Fuzz fuzz(2); fuzz.goesOn();) {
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
        // Both conditions are needed: the pets act after the shot, and the state may still owe a
        // completion when they are done.
        EXPECT_TRUE(tickUntil([&] { return !petActions.isBusy() && !state.owesCompletion(); }));
    }
}

TEST_F(AttacksFuzz, DamagedPhasesOfMonstersArePlayedToTheirEnd) {
    const auto comesToRest = [&] { return tickUntil([&] { return !phases.isBusy() && !state.owesCompletion(); }); };
    // Keeps the remainder, so 5000 across becomes 200. The sign stays, so a place left of zero
    // remains there, less than 1600 away.
    const auto onMap = [](Point& place) { place = {std::fmod(place.x, 1600.0f), std::fmod(place.y, 900.0f)}; };
    for (Fuzz fuzz(2); fuzz.goesOn();) {
        PackageUnit born(89, fuzz.damaged(twoAppearances().bytes)), orders(97, fuzz.damaged(turnOfTwoMonsters().bytes));
        PackageUnit events(101, fuzz.damaged(Fields{i8(2), 7, i8(2), i16(80), i8(1), 8, i8(1), i16(1)}.bytes));
        phases.parseMonsterAppear(readAppearances(born));
        EXPECT_TRUE(comesToRest());
        phases.startRolePreEvent(readPreEvents(events));
        EXPECT_TRUE(comesToRest());

        // Damaged appearances can leave monsters behind, so the field is cleared before 7 and 8
        // are placed for the turn. Asking for the first one each time avoids walking through a
        // collection while it shrinks.
        while (const Monster* monster = fighters.monsters().getFirstMonster()) {
            fighters.monsters().removeMonster(monster->uid());
        }
        addMonster(7, sample::kMushroomKing, 700);
        addMonster(8, sample::kSlime, 900);
        enter(ownPlayer().uid, 400, Face::right);
        MonstersTurn turn = readMonstersTurn(orders);
        for (MonsterOrders& one : turn.orders) {
            // The kind is drawn anew, so that more kinds of attack are tried than the sample
            // packet contains.
            one.attackKind = static_cast<int>(fuzz.upTo(20));
            // Longer ways would only take longer than the test waits.
            onMap(one.target);
            one.path.resize(std::min<std::size_t>(one.path.size(), 2));
            for (auto& point : one.path) onMap(point.place);
            one.hits.resize(std::min<std::size_t>(one.hits.size(), 3));
            // Sets exactly one round: a longer shot is cut, and one without rounds gets a default
            // round.
            if (one.shot) one.shot->rounds.resize(1);
        }
        turns.play(std::move(turn));
        EXPECT_TRUE(comesToRest());
    }
}

}  // namespace
}  // namespace game
