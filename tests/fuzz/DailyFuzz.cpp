/*
 * Opens four daily activity windows together and sends them damaged replies, one example after
 * another. The windows are opened only once, so later replies also meet whatever earlier ones left
 * in them.
 */
#include "activities/daily/DailyCheckView.h"
#include "activities/lottery/DailyLotteryView.h"
#include "activities/lottery/NewDailyLotteryView.h"
#include "activities/practice/WarriorTrainingView.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using DailyFuzz = Fuzzing<GameTest>;

TEST_F(DailyFuzz, DamagedRepliesReachTheOpenWindows) {
    // Some replies carry counts before their entries, so damage can make a count disagree with
    // what follows.
    const Reply examples[] = {{5093, i8(0), i8(5), i8(2), i8(4), i8(2), i8(1)},
                              {8612, i16(2), i16(1), i16(2), i16(1), i16(2), i16(3), 20},
                              {8621, i8(2), i16(1), i8(0), i8(1), i16(9), i8(7), i8(0), i16(2), i16(4), 75, 0},
                              {8626, i8(1), i8(7)},
                              {6101, i8(4), 400, i16(1), i16(5), i8(2), i8(0), 640, i8(10), 60}};
    make<DailyCheckView>()->show();
    make<DailyLotteryView>()->show();
    make<NewDailyLotteryView>()->show();
    make<WarriorTrainingView>()->show();
    for (Fuzz fuzz(2 * std::size(examples)); fuzz.goesOn();) {
        receive(fuzz.damaged(fuzz.inTurn(examples)));
    }
}

}  // namespace
}  // namespace game
