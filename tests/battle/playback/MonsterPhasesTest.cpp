/*
 * Plays what happens around the monsters' turns: monsters that appear, a boss who summons others,
 * and the events before a role's turn. The helpers build a packet, let its reader turn it into a
 * record and hand that to `phases`, and ticks then drive the playback. playToTheEnd runs what is
 * left and returns how many completions were reported since its last call, so 1 stands for a
 * playback the server hears about and 0 for none.
 */
#include "tests/battle/playback/MonstersTest.h"

namespace game {
namespace {

class MonsterPhasesTest : public MonstersTest {
  protected:
    static Fields newcomer(int uid, int sid, int x, int monsterClass = 1) {
        // After uid, sid and place come the face, where 1 is left, and 700 points of blood. The
        // reader must use the fields to the last byte, so their widths and order matter.
        return {uid, i16(sid), i16(x), i16(599), i8(1), 700, i8(monsterClass)};
    }
    void appear(const Fields& fields) { phases.parseMonsterAppear(readWhole(fields, readAppearances)); }
    void summon(int boss) {
        const Fields fields{boss, "TXT_PVE_MONSTER_KING", i8(1), newcomer(5, sample::kSlime, 800)};
        phases.addBossCallUp(readWhole(fields, readSummons));
    }
    void beforeTurn(const Fields& fields) { phases.startRolePreEvent(readWhole(fields, readPreEvents)); }
};

// Seen from 800, the newcomers at 700 and 900 are both 100 away and the one at 500 is 300 away.
// The tie goes to the later one, so the camera centres on 900.
TEST_F(MonsterPhasesTest, TheCameraVisitsTheLastOfTheNearestNewcomers) {
    self().setFightPos(groundAt(800));
    appear(
        {i8(3), newcomer(1, sample::kSlime, 500), newcomer(2, sample::kGhost, 700), newcomer(3, sample::kSlime, 900)});
    const Monster& ghost = *fighters.getMonster(2);
    EXPECT_EQ(ghost.position(), groundAt(700));
    EXPECT_EQ(ghost.face(), Face::left);
    EXPECT_EQ(ghost.maxHp(), 700);
    tick(39);
    EXPECT_EQ(state.process(), FightProcess::appearance);
    EXPECT_NEAR(field.toScreen(groundAt(900)).x, viewToWindow({512, 0}).x, 2);
    tick(3);
    EXPECT_EQ(state.process(), FightProcess::idle);
    EXPECT_EQ(playToTheEnd(), 1);
}

TEST_F(MonsterPhasesTest, ABossIsBornAndLookedAtForASecond) {
    appear({i8(1), newcomer(1, sample::kMushroomKing, 900, 4)});
    EXPECT_EQ(listener.told, std::vector<std::string>{"bossAppeared 1"});
    EXPECT_EQ(fighters.getMonster(1)->animation(), MonsterAnim::kBorn);
    ASSERT_TRUE(tickUntil([&] { return fighters.getMonster(1)->animation() == MonsterAnim::kStand; }));
    tick(24);
    EXPECT_EQ(state.process(), FightProcess::appearance);
    EXPECT_EQ(playToTheEnd(), 1);
}

TEST_F(MonsterPhasesTest, SomeMonstersAreBornInWaysOfTheirOwn) {
    knowOddMonsters();
    // The place matters as well as the sid: 1114 is born with animation 0 at 1610 but with 46 at
    // 1611, while 1176 keeps 0 there. 1300, whose birth row holds 2 instead of 1, stands from the
    // start.
    const struct {
        int sid, x, first, last;
    } cases[] = {{1114, 1610, 0, 1}, {1114, 1611, 46, 1}, {1120, 900, 47, 1}, {1176, 1611, 0, 1},
                 {1130, 900, 0, 54}, {1131, 900, 0, 54},  {1300, 900, 1, 1}};
    for (const auto& [sid, x, first, last] : cases) {
        SCOPED_TRACE(sid);
        appear({i8(1), newcomer(1, sid, x)});
        EXPECT_EQ(fighters.getMonster(1)->animation(), first);
        EXPECT_EQ(playToTheEnd(), 1);
        EXPECT_EQ(fighters.getMonster(1)->animation(), last);
    }
}

TEST_F(MonsterPhasesTest, AnAppearanceEndsWithoutMonstersToo) {
    appear(i8(0));
    EXPECT_EQ(playToTheEnd(), 1);
    appear({i8(1), newcomer(1, 999, 900)});
    EXPECT_EQ(playToTheEnd(), 1);
    appear({i8(1), newcomer(1, sample::kMushroomKing, 900)});
    fighters.monsters().removeMonster(1);
    EXPECT_EQ(playToTheEnd(), 1);
}

TEST_F(MonsterPhasesTest, ABossSummonsAfterTwoSecondsAndOneThatIsGoneAtOnce) {
    const Monster& king = addMonster(1, sample::kMushroomKing, 1000);
    summon(1);
    tick(49);
    EXPECT_EQ(king.animation(), MonsterAnim::kStand);
    tick(3);
    EXPECT_EQ(king.animation(), 9);
    EXPECT_FALSE(fighters.getMonster(5));
    ASSERT_TRUE(tickUntil([&] { return state.process() == FightProcess::appearance; }));
    EXPECT_TRUE(fighters.getMonster(5));
    EXPECT_EQ(king.animation(), MonsterAnim::kStand);
    EXPECT_EQ(playToTheEnd(), 1);

    // Monster 5 has to go first, or the check below would find the one from the first summons.
    // Nobody has uid 2, so there is no boss to wait for.
    fighters.monsters().removeMonster(5);
    summon(2);
    tick();
    EXPECT_TRUE(fighters.getMonster(5));
    EXPECT_EQ(playToTheEnd(), 1);
}

TEST_F(MonsterPhasesTest, ASummonsOutsideAPlaybackWaitsForTheBossAndTellsNobody) {
    Monster& king = addMonster(1, sample::kMushroomKing, 1000);
    king.setMonsterAnimType(9);
    fighters.monsters().setBossCallUpID(1);
    fighters.monsters().addMonsterCallUpInfo({.uid = 5, .sid = sample::kGhost, .place = groundAt(800), .hp = 70});
    tick();
    EXPECT_FALSE(fighters.getMonster(5));
    ASSERT_TRUE(tickUntil([&] { return fighters.getMonster(5) != nullptr; }));
    EXPECT_EQ(fighters.getMonster(5)->hp(), 70);
    EXPECT_EQ(king.animation(), MonsterAnim::kStand);
    EXPECT_EQ(playToTheEnd(), 0);
}

TEST_F(MonsterPhasesTest, StatesHurtHealAndWearOffBeforeATurn) {
    const int own = self().uid();
    Monster& slime = addMonster(1, sample::kSlime, 900);
    slime.updateRoleBlood(500);
    self().addFightRoleEftState(1);
    // Four events, each a uid and a kind. Kind 2 takes blood, so 80 hurts, while -50 brings the
    // slime from 500 to 550; kind 1 ends a state; kind 9 has no further fields.
    beforeTurn({i8(4), own, i8(2), i16(80), i8(1), own, i8(1), i16(1), own, i8(9), 1, i8(2), i16(-50), i8(1)});
    tick(25);
    EXPECT_EQ(self().hp(), kHp);
    EXPECT_EQ(playToTheEnd(), 1);
    EXPECT_EQ(self().hp(), kHp - 80);
    EXPECT_FALSE(self().states().isHaveState(1));
    EXPECT_EQ(slime.hp(), 550);

    // An event for a fighter who has left is answered, too.
    beforeTurn({i8(1), 2999, i8(2), i16(80), i8(1)});
    EXPECT_EQ(playToTheEnd(), 1);
}

TEST_F(MonsterPhasesTest, OwnCoolDownsFreeTheirButtonsWithoutAPlayback) {
    const int own = self().uid();
    // These are of the same kind 1 that ends a state, but 10 and 17 reach the listener at once and
    // leave nothing to play.
    beforeTurn({i8(2), own, i8(1), i16(10), own, i8(1), i16(17)});
    EXPECT_EQ(listener.told, (std::vector<std::string>{"ownFlightCooledDown", "ownAssistantCooledDown"}));
    EXPECT_EQ(playToTheEnd(), 0);
}

}  // namespace
}  // namespace game
