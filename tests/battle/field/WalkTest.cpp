/*
 * Walks fighters tick by tick over ground that the tests shape themselves and compares places,
 * energy, animations and reported steps with worked numbers. A test presses a direction, lets
 * ticks pass and releases it, so whatever moves afterwards is a begun move being finished. The
 * fixture swaps the field's terrain mask in place, and every later step in that test meets the new
 * ground.
 */
#include "sandbox/SampleLooks.h"
#include "sandbox/package/tool/Bytes.h"
#include "sandbox/server/SampleItems.h"
#include "session/GameRoom.h"
#include "tests/battle/field/FightersTest.h"

namespace game {
namespace {

class WalkTest : public FightersTest {
  protected:
    // Walking needs the player's own turn: a begun move is dropped once the others act, as the
    // test of an ending turn shows.
    WalkTest() { state.phase = FightPhase::ownTurn; }

    void walk(Face direction, int ticks) {
        self().walk().startWalking(direction);
        tick(ticks);
        self().walk().stopWalking();
    }
    // A map whose ground at each x is free down to the given row.
    template <class Surface>
    void shapeGround(Surface surface) {
        // The bytes are width, height, then the rows from the bottom up as runs of a length and a
        // 0 or 1. With ledgeAt(402, 15), row 590 becomes 402 free points and 1198 of ground, and
        // row 700 one run of 1600.
        constexpr int kWidth = 1600, kHeight = 900;
        std::string file = int32Bytes(kWidth) + int32Bytes(kHeight);
        for (int y = kHeight - 1; y >= 0; --y) {
            for (int x = 0, run = 0; x < kWidth; x += run) {
                const bool isGround = y > surface(x);
                for (run = 1; x + run < kWidth && (y > surface(x + run)) == isGround;) ++run;
                file += int32Bytes(run) + static_cast<char>(isGround);
            }
        }
        const_cast<TerrainMask&>(field.mask()) = TerrainMask(file);
    }
    void ledgeAt(int edge, int height) {
        shapeGround([=](int x) { return x < edge ? 599 : 599 - height; });
    }
    // Reading does not use the steps up. The list grows through the whole test, so tests that loop
    // look at its end.
    std::vector<Point> reported() {
        std::vector<Point> places;
        for (Request& step : received(50)) places.push_back(readMapPoint(step));
        return places;
    }
};

TEST_F(WalkTest, ALongPressReportsAndPaysEverySecondStepAndABegunMoveIsFinished) {
    walk(Face::right, 8);
    EXPECT_EQ(self().fightAnim(), FightAnim::walk);
    tick(3);
    EXPECT_EQ(self().fightAnim(), FightAnim::stand);
    std::vector<Point> steps;
    // A step is 3 points. The first five are reported singly, then only every second one, at 421
    // and 427. Eight ticks reach 424 at most, so the step to 427 comes after the release. Nine
    // steps would cost 27, but only 24 is taken.
    for (const float x : {403, 406, 409, 412, 415, 421, 427}) steps.push_back({x, kMeadowSurface});
    EXPECT_EQ(reported(), steps);
    EXPECT_EQ(self().position(), steps.back());
    EXPECT_EQ(self().sp(), kSp - 5 * 3 - 6 - 3);
    EXPECT_EQ(listener.told.size(), steps.size());
}

TEST_F(WalkTest, StepCostsWhatRoomVipAndBuffAllow) {
    using enum RoomType;
    struct Case {
        RoomType room;
        int vipLevel;
        std::vector<int> buffs;
        int sp, allowance, cost, spAfter;
    };
    // A single step takes half of the cost in whole numbers: 3 of 6, 2 of 4, 1 of 3. Heaven
    // charges nothing, in skillCards the allowance is used first (3 less 2 leaves 1), and energy
    // below zero neither stops him nor sinks further.
    const Case cases[] = {{freeArena, 5, {}, 100, 0, 6, 97},   {stage, 4, {}, 100, 0, 6, 97},
                          {stage, 5, {}, 100, 0, 3, 99},       {freeArena, 0, {107}, 100, 0, 4, 98},
                          {heaven, 0, {}, 100, 0, 6, 100},     {skillCards, 0, {}, 100, 2, 6, 99},
                          {skillCards, 0, {}, 100, 9, 6, 100}, {freeArena, 0, {}, -100, 0, 6, -100}};
    for (const Case& one : cases) {
        GameRoom::shared().roomType = one.room;
        ownPlayer().vipLevel = one.vipLevel;
        ownPlayer().vipFlag = true;
        state.movementAllowance = one.allowance;
        enter(ownPlayer().uid, 400, Face::right).updateRoleSp(one.sp);
        self().setBufStates(one.buffs);
        walk(Face::right, 1);
        SCOPED_TRACE(&one - cases);
        EXPECT_EQ(self().walk().moveOneStepSp(), one.cost);
        EXPECT_EQ(self().position().x, 403);
        EXPECT_EQ(self().sp(), one.spAfter);
    }
}

TEST_F(WalkTest, EquipmentLightensHisStepsOnlyAgainstMonsters) {
    ownPlayer().wears = sample::playerWearing(1, {sample::equipment(sample::kStarStaff)})->wears;
    enter(ownPlayer().uid, 400, Face::right);
    EXPECT_EQ(self().walk().moveOneStepSp(), 6);
    GameRoom::shared().roomType = RoomType::tower;
    EXPECT_EQ(self().walk().moveOneStepSp(), 4);
}

TEST_F(WalkTest, WithoutEnergyHeOnlyTurnsUnlessHeIsNew) {
    // 5 is less than the cost of 6, so right is refused. Left is allowed because he faces right
    // and would only turn.
    self().updateRoleSp(5);
    EXPECT_FALSE(self().walk().isSelfPlayerCanMove(Face::right));
    EXPECT_TRUE(self().walk().isSelfPlayerCanMove(Face::left));
    walk(Face::left, 10);
    EXPECT_EQ(self().face(), Face::left);
    EXPECT_EQ(self().position().x, 400);

    tick(2);
    self().walk().setIsNewPlayer(true);
    walk(Face::left, 2);
    EXPECT_EQ(self().position().x, 394);
    EXPECT_EQ(self().sp(), 5);
}

TEST_F(WalkTest, HePausesAfterTurningAndStopsAtTheEdge) {
    self().setFightPos(groundAt(36));
    // Three ticks pass on the turn before he steps to 33 and 30, where he stands although the
    // direction is still pressed. The way back also turns for three ticks and steps in the fourth.
    self().walk().startWalking(Face::left);
    tick(3);
    EXPECT_EQ(self().position().x, 36);
    tick(10);
    EXPECT_EQ(self().position().x, 30);
    EXPECT_EQ(self().fightAnim(), FightAnim::stand);
    walk(Face::right, 4);
    EXPECT_EQ(self().position().x, 33);
}

TEST_F(WalkTest, FourteenPointsAreAStepAndFifteenAWall) {
    // The wall has to come first: it leaves him at 400, where the case of the lower ledge expects
    // him to start.
    for (const auto& [height, place] : {std::pair{15, Point{400, 599}}, std::pair{14, Point{403, 585}}}) {
        ledgeAt(402, height);
        EXPECT_EQ(self().walk().findNextPoint({400, 599}), height == 14);
        walk(Face::right, 1);
        EXPECT_EQ(self().position(), place);
    }
}

TEST_F(WalkTest, OfTwoTeammatesAtTheSameDistanceTheLaterIsTheNearest) {
    addPlayer(2001, PlayerType::opponent, 410);
    EXPECT_FALSE(fighters.getNearestPlayer());
    addPlayer(2002, PlayerType::teammate, 300);
    const PlayerFighter& later = addPlayer(2003, PlayerType::teammate, 500);
    addPlayer(2004, PlayerType::teammate, 600);
    EXPECT_EQ(fighters.getNearestPlayer(), &later);
}

TEST_F(WalkTest, TheServerHearsOfTheLastStepBeforeAWallWhereverInAMoveItComes) {
    // He stops at 436 before the first wall, between the regular reports at 433 and 439, so that
    // step needs a report of its own. Before the second wall he stops at 439, where a pair of
    // steps ends.
    for (const int wall : {438, 441}) {
        ledgeAt(wall, 15);
        self().setFightPos({400, 599});
        walk(Face::right, 20);
        EXPECT_EQ(reported().back(), self().position()) << wall;
    }
}

TEST_F(WalkTest, FallIsReportedWhenItBeginsAndEndsOnTheGroundOrBelowTheMap) {
    // He falls 14 points a tick: a drop of 44 is still under way after three ticks (42) and ends
    // in the fourth, one of 301 in the 22nd. Its surface at 900 lies below the last row, 899.
    for (const auto& [depth, ticks] : {std::pair{44, 3}, std::pair{301, 21}}) {
        ledgeAt(402, -depth);
        self().setFightPos({400, 599});
        walk(Face::right, 1);
        EXPECT_EQ(self().position(), (Point{403, 613}));
        tick();
        const Point landing{403, 599 + static_cast<float>(depth)};
        EXPECT_EQ(reported().back(), landing);
        EXPECT_FALSE(self().walk().isSelfPlayerCanMove(Face::left));
        tick(ticks - 2);
        EXPECT_TRUE(self().isFalling());
        tick();
        EXPECT_FALSE(self().isFalling());
        EXPECT_EQ(self().position(), landing);
    }
    EXPECT_EQ(reported().size(), 4u);
}

TEST_F(WalkTest, ATurnThatEndsLeavesHimNeitherAStepToMakeNorInTheAir) {
    const auto letOthersAct = [&] {
        state.phase = FightPhase::othersAct;
        tick(20);
        state.phase = FightPhase::ownTurn;
    };
    // In the first test this move went on to 427. Here the turn ends first, and he is left at 421,
    // the last place the server knows, even when his turn returns.
    walk(Face::right, 8);
    letOthersAct();
    const int sp = self().sp();
    tick(3);
    EXPECT_EQ(self().position().x, 421);
    EXPECT_EQ(self().position(), reported().back());
    EXPECT_EQ(self().sp(), sp);

    ledgeAt(426, -100);
    for (const int ticks : {2, 3}) {  // it ends as he steps over the edge, or as he falls
        self().setFightPos({421, 599});
        walk(Face::right, ticks);
        EXPECT_EQ(reported().back(), (Point{427, 699})) << "in his turn";
        letOthersAct();
        EXPECT_EQ(self().position(), reported().back());
        EXPECT_TRUE(self().walk().isSelfPlayerCanMove(Face::right));
    }
}

TEST_F(WalkTest, HeLeansWithTheSlopeWhicheverWayHeFacesAndHisMuzzleWithHim) {
    // Rows count downwards, so a positive slope falls to the right. The steepest is 76 degrees,
    // but the lean stops at about 60.
    const std::pair<float, float> degreesOfSlopes[] = {{0, 0}, {0.5f, 26.6f}, {-0.5f, -26.6f}, {4, 60}};
    for (const auto& [slope, degrees] : degreesOfSlopes) {
        shapeGround([slope = slope](int x) { return 599 + static_cast<int>(slope * static_cast<float>(x - 400)); });
        for (const Face face : {Face::left, Face::right}) {
            EXPECT_NEAR(enter(ownPlayer().uid, 400, face).tilt() / kRadiansPerDegree, degrees, 4) << slope;
        }
    }
    // The player looks down the steep slope, and shoots behind him when he is confused.
    EXPECT_NEAR((self().getShootPoint() - Point{431.7f, 603.8f}).length(), 0, 0.2);
    // In his leaning frame the muzzle is 20 points ahead and 25 up. At 60 degrees that is 10 +
    // 21.7 across and 17.3 - 12.5 down from (400, 599). Confusion reverses only the 20, giving
    // 21.7 - 10 across and 17.3 + 12.5 up.
    self().addFightRoleEftState(13);
    EXPECT_NEAR((self().getShootPoint() - Point{411.7f, 569.2f}).length(), 0, 0.2);
}

TEST_F(WalkTest, OthersGlideOverTheGroundAndStandAMomentLater) {
    ledgeAt(805, 10);
    PlayerFighter& other = addPlayer(2001, PlayerType::opponent, 800);
    other.setTargetPos({810, 589}, Face::right);
    // The last step is cut to 1 point so that he does not pass his target, and at 809 he still
    // counts as unsettled.
    for (const Point place : {Point{803, 599}, Point{806, 589}, Point{809, 589}, Point{810, 589}}) {
        EXPECT_FALSE(other.walk().hasSettled());
        tick();
        EXPECT_EQ(other.position(), place);
    }
    tick(7);
    EXPECT_EQ(other.fightAnim(), FightAnim::walk);
    tick();
    EXPECT_EQ(other.fightAnim(), FightAnim::stand);
    EXPECT_TRUE(reported().empty());
}

TEST_F(WalkTest, AKilledPlayerDiesOnceAtHisTargetOrAfterHalfASecondAndNobodyWaitsForHim) {
    // Nine points take three ticks at 3 a tick. 300 points would take a hundred, so there the
    // limit of 13 ticks comes first.
    for (const auto& [distance, ticks] : {std::pair{9.0f, 3}, std::pair{300.0f, 13}}) {
        PlayerFighter& other = addPlayer(2001, PlayerType::opponent, 800);
        listener.told.clear();
        other.setTargetPos(groundAt(800 + distance));
        other.setFightPlayerDead(true);
        other.walk().startDeadFallDown();
        tick(ticks - 1);
        EXPECT_TRUE(listener.told.empty());
        tick();
        EXPECT_EQ(other.hp(), 0);
        tick(5);
        EXPECT_EQ(listener.told, std::vector<std::string>{"roleFellDead 2001"});
        EXPECT_TRUE(other.walk().hasSettled());
    }
    PlayerFighter& lost = addPlayer(2002, PlayerType::opponent, 800);
    lost.setFightPos({800, 890});
    lost.setTargetPos({800, 2000});
    tick();
    EXPECT_TRUE(lost.walk().hasSettled());
}

}  // namespace
}  // namespace game
