/*
 * Opens the skill refining window once and sends it damaged copies of three packets, round after
 * round. The window is never rebuilt, so each round starts from whatever the earlier damage has
 * left in it.
 */
#include "smithy/skills/SkillRefiningView.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using RefiningFuzz = Fuzzing<GameTest>;

TEST_F(RefiningFuzz, DamagedSlotsLogsAndQuenchesAreShown) {
    constexpr Point kSecondWeapon{199, 602};
    const Fields skillSlot{i16(3), i16(250), 80, i8(2), i8(2), i16(4), i16(6)};
    const std::pair<int, Fields> examples[] = {{8541, {i8(1), i16(1), skillSlot, skillSlot}},
                                               {8545, {i8(2), i8(0), 4, i8(2), 50}},
                                               {8561, {i8(1), i8(1), i16(1)}}};
    SkillRefiningView::open();
    tap(kSecondWeapon);
    tap(kSecondWeapon);
    for (Fuzz fuzz(15); fuzz.goesOn();) {
        for (const auto& [command, example] : examples) {
            receive(fuzz.damaged(Reply{command, example}));
        }
        // The frame comes after all three packets, so it draws their combined effect.
        run(Engine::kFrame);
    }
}

}  // namespace
}  // namespace game
