/*
 * Walks a fighter tick by tick and compares the places reported in request 50 with his position,
 * animation and energy.
 */
#include "actors/looks/PetSprite.h"
#include "session/GameRoom.h"
#include "tests/battle/FightersTest.h"

namespace game {
namespace {

class WalkTest : public FightersTest {
  protected:
    WalkTest() { state.phase = FightPhase::ownTurn; }

    void walk(Face direction, int ticks) {
        self().walk().startWalking(direction);
        tick(ticks);
        self().walk().stopWalking();
    }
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
    for (const float x : {403, 406, 409, 412, 415, 421, 427}) steps.push_back({x, kMeadowSurface});
    EXPECT_EQ(reported(), steps);
    EXPECT_EQ(self().position(), steps.back());
    // The first five steps of 3 are paid singly. The report at 421 covers two steps and costs 6,
    // the one at 427 costs 3, so 24 energy is gone in all.
    EXPECT_EQ(self().sp(), kSp - 5 * 3 - 6 - 3);
    EXPECT_EQ(listener.told.size(), steps.size());
}

}  // namespace
}  // namespace game
