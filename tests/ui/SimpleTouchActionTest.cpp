/*
 * Feeds touches straight into a SimpleTouchAction, with simulated time between press and lift, and
 * compares the gestures it tells, spelled as letters, with those expected.
 */
#include "tests/support/EngineTest.h"
#include "ui/lists/SimpleTouchAction.h"

namespace game {
namespace {

using SimpleTouchActionTest = EngineTest;

TEST_F(SimpleTouchActionTest, TapsPressesAndSwipesAreToldApart) {
    struct Press {
        Point at;
        float seconds = 0.1f;
        int moves = 0;  // of the finger, each 5 points to the right
    };
    // The second press makes a double tap when it lies 14 points off on both axes, but not when it
    // is 15 off on one. A finger that slides 4 * 5 = 20 points still taps; 7 * 5 = 35 points make
    // a swipe, even after 1.1 seconds.
    const struct {
        std::vector<Press> presses;
        std::string told;
    } cases[] = {{{{{0, 0}}}, "t"},        {{{{0, 0}}, {{14, 14}}}, "d"}, {{{{0, 0}}, {{0, 15}}}, "t"},
                 {{{{0, 0}, 1.1f}}, "[]"}, {{{{0, 0}, 0.1f, 4}}, "t"},    {{{{0, 0}, 1.1f, 7}}, "r"}};
    for (const auto& test : cases) {
        std::string told;
        const auto action = make<SimpleTouchAction>();
        // The value of the gesture picks the letter, so "d" stands for both 1 and 5.
        action->onGesture = slot(action.get(), [&](Gesture gesture) { told += "tdrlud"[static_cast<int>(gesture)]; });
        action->onLongPress = slot(action.get(), [&](bool began) { told += began ? '[' : ']'; });
        for (int id = 0; const Press& press : test.presses) {
            Touch touch{++id, press.at, press.at, press.at};
            action->touchBegan(touch);
            for (int move = 0; move < press.moves; ++move) {
                touch.now.x += 5;
                action->touchMoved(touch);
            }
            run(press.seconds);
            action->touchEnded(touch);
        }
        // A tap is held back until no second one can follow, so it needs time to be told.
        run(1.5f);
        EXPECT_EQ(told, test.told);
    }
}

}  // namespace
}  // namespace game
