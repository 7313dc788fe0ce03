/*
 * Feeds hand-written packages to the readers of attacks, pet attacks, monsters' turns and
 * appearances and compares the records field by field. The packages hold optional parts both
 * present and absent, because a reader that takes or skips one wrongly shifts everything behind
 * it. So each record is read through one helper that also checks that the bytes come out even.
 */
#include "battle/records/AttackInfo.h"

#include "tests/battle/playback/AttackPackets.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class AttackInfoTest : public GameTest {
  protected:
    static auto readWhole(const Fields& fields, auto read) {
        PackageUnit in(55, fields.bytes);
        auto record = read(in);
        // The reader must use up exactly the bytes given. Bytes left over mean a field was
        // skipped, a cut package that one too many was read.
        EXPECT_FALSE(in.hasMore() || in.isCut());
        return record;
    }
    static std::vector<int> numbersOf(const Hit& hit) {
        return {hit.uid,
                static_cast<int>(hit.place.x),
                static_cast<int>(hit.place.y),
                hit.hurtState,
                hit.critical,
                hit.value,
                hit.activeState,
                hit.passiveState,
                hit.power};
    }
};

using Numbers = std::vector<int>;

TEST_F(AttackInfoTest, APlayersShotIsReadToItsLastField) {
    const AttackInfo attack = readWhole(fullAttackOfPlayer(), readAttackInfo);
    EXPECT_EQ((Numbers{attack.attacker, attack.face == Face::left, attack.mirrorsBullets, attack.attackType,
                       attack.nextCamera, attack.power}),
              (Numbers{2001, 1, 1, 1, 1001, 40}));
    ASSERT_EQ(attack.rounds.size(), 2u);
    const AttackRound& round = attack.rounds[0];
    ASSERT_EQ((Numbers{round.bulletSid, round.bombId, round.cardSkill, sizeOf(round.bullets)}),
              (Numbers{3, 4, 301, 2}));

    const BulletRecord& bullet = round.bullets[0];
    ASSERT_EQ((Numbers{sizeOf(bullet.track), sizeOf(bullet.hits), sizeOf(bullet.boxes)}), (Numbers{2, 2, 1}));
    EXPECT_EQ(bullet.track[0].place, (Point{800, -40}));
    // The keep id is in the bytes of this bullet, whose extra type is 2. The lost bullet has extra
    // type 0 and goes straight on to its hits.
    EXPECT_EQ((Numbers{bullet.track[0].angle, bullet.explodes(), bullet.extraType, bullet.keepId}),
              (Numbers{-135, 1, 2, 77}));
    // The power is written as one byte and must come back as 200, so it is unsigned, while the
    // slot of the box below keeps its -1.
    EXPECT_EQ(numbersOf(bullet.hits[0]), (Numbers{1001, 410, -5, 1, 1, 120, 2, 4, 200}));
    EXPECT_EQ(bullet.hits[0].removedStates, (Numbers{1, 5}));
    EXPECT_EQ(bullet.hits[1].speech, "TXT_OUCH");
    // Two events were written, but the first is of another kind and has no body, so a single box
    // remains.
    const BulletRecord::BoxHit& box = bullet.boxes[0];
    EXPECT_EQ((Numbers{box.pointIndex, box.box, box.rewardKind, box.slot, box.skill}), (Numbers{1, 9, 3, -1, 12}));
    EXPECT_TRUE(round.bullets[1].vanishes());

    const BulletRecord& carrier = attack.rounds[1].bullets.at(0);
    EXPECT_EQ(carrier.landing, (Point{300, 900}));
    EXPECT_FALSE(carrier.landsAlive);
    ASSERT_EQ(attack.shootInfos.size(), 2u);
    const auto& infos = attack.shootInfos;
    // Only the first info, of type 73, is followed by a uid and a heal. The second ends after its
    // type 3.
    EXPECT_EQ((Numbers{infos[0].uid, infos[0].heal, infos[1].round, infos[1].effectType}), (Numbers{2001, 55, 1, 3}));
}

TEST_F(AttackInfoTest, APetsHitsHaveTheirPlaceFirst) {
    const auto attacks = readWhole(twoPetAttacks(), readPetAttacks);
    ASSERT_EQ(attacks.size(), 2u);
    ASSERT_EQ((Numbers{attacks[0].skill, sizeOf(attacks[0].hits), attacks[1].skill, sizeOf(attacks[1].hits)}),
              (Numbers{201, 0, 202, 2}));
    // In these bytes the place comes right after the uid, while in a bullet's hit it follows the
    // states. Mixing up the two layouts would show in these numbers.
    EXPECT_EQ(numbersOf(attacks[1].hits[0]), (Numbers{1001, 400, 599, 1, 2, 33, 1, 4, 60}));
    EXPECT_EQ(attacks[1].hits[1].speech, "TXT_OUCH");
}

TEST_F(AttackInfoTest, MonstersOrdersCarryPathCraterAndShotOnlyWhereTheirKindsSaySo) {
    const MonstersTurn turn = readWhole(turnOfTwoMonsters(), readMonstersTurn);
    ASSERT_EQ(turn.orders.size(), 2u);
    const MonsterOrders& climber = turn.orders[0];
    EXPECT_EQ(climber.line, "TXT_GRR");
    // The climber's bytes hold a path and a crater and end with a 0 for no shot. The shooter's
    // have neither path nor crater and end with a 1.
    EXPECT_EQ((Numbers{climber.assistKind, climber.path.at(1).flags, climber.skill, climber.hole.type,
                       climber.hits.at(0).value, climber.shot.has_value()}),
              (Numbers{2, 6, 101, 2, 25, 0}));
    EXPECT_EQ(climber.hole.place, (Point{410, 605}));
    EXPECT_EQ(turn.orders[1].shot.value().rounds.at(0).bulletSid, 2);
    EXPECT_EQ(turn.orders[1].shot->nextCamera, 1001);

    const MonsterAppearance boss = readWhole(twoAppearances(), readAppearances).at(1);
    EXPECT_EQ((Numbers{boss.uid, boss.sid, boss.hp, boss.monsterClass}), (Numbers{8, 3, 9000, 4}));
}

TEST_F(AttackInfoTest, TheShotsOfMonstersFollowBehindAllOrders) {
    const Fields shots{shotOfMonster(8), 1001, shotOfMonster(9), 2001}, two{ordersOfShooter(8), ordersOfShooter(9)};
    // In the first case the climber, who does not shoot, is last, and the turn's own camera 2002
    // stands between the orders and the shots. In the second a shooter is last, that field is
    // absent and reads as 0. Each shot is followed by its own camera.
    const std::tuple<Fields, std::size_t, int> cases[] = {{{i8(3), two, ordersOfClimber(), 2002, shots}, 1, 2002},
                                                          {{i8(3), ordersOfClimber(), two, shots}, 2, 0}};
    for (const auto& [fields, second, nextCamera] : cases) {
        const MonstersTurn turn = readWhole(fields, readMonstersTurn);
        ASSERT_EQ(turn.orders.size(), 3u);
        const AttackInfo &shot = turn.orders[second - 1].shot.value(), &other = turn.orders[second].shot.value();
        EXPECT_EQ((Numbers{shot.attacker, shot.nextCamera, other.attacker, other.nextCamera, turn.nextCamera}),
                  (Numbers{8, 1001, 9, 2001, nextCamera}));
    }
}

}  // namespace
}  // namespace game
