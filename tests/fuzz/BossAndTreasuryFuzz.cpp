/*
 * Feeds damaged treasury replies to two windows that stay in place for the whole run. Since
 * nothing is reset between rounds, each reply also meets the state left by those before it.
 */
#include "activities/treasury/TreasureRankView.h"
#include "activities/treasury/TreasureView.h"
#include "session/CommonManage.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using BossAndTreasuryFuzz = Fuzzing<GameTest>;

TEST_F(BossAndTreasuryFuzz, DamagedRepliesReachTheirWindows) {
    const Fields rank{1, 2001, "Minh", 900};
    const Reply examples[] = {{8721, "Repair it!", i8(1), i8(1), 3600, i16(1)},
                              {8725, i8(1), "", 0, 60},
                              {8730, 10, 100},
                              {8732, 100, i16(2), "Minh", 7, "Bao", 3},
                              {8738, i8(1), 20, 60},
                              {8727, i8(1), "Done."},
                              {8736, i16(2), 8, "today", i16(2), "Minh", 9, "Lan", 8},
                              {9905, i8(1), i8(2), 2, rank, rank, rank, rank},
                              {9901, i8(2), i8(2), i8(5), i16(30)}};
    CommonManage::shared().popupsAllowed = true;
    scene().add(make<TreasureView>());
    // The ranking isn't added to the scene, so this variable keeps it alive while the replies come
    // in.
    const auto ranking = make<TreasureRankView>();
    // The count grows with the table, so an added example doesn't take rounds from the others.
    for (Fuzz fuzz(3 * std::size(examples)); fuzz.goesOn();) {
        receive(fuzz.damaged(fuzz.inTurn(examples)));
    }
}

}  // namespace
}  // namespace game
