/*
 * Applies damaged copies of good fight packets straight to the commands of a running sample fight,
 * with no link between them. The command number of an example stays whole and only its field bytes
 * are damaged. All rounds share the one fight, so whatever a packet leaves behind is still there
 * when the next one comes.
 */
#include "battle/fight/FightCommands.h"
#include "sandbox/SampleFight.h"
#include "tests/battle/FightSceneTest.h"
#include "tests/fuzz/Fuzz.h"

namespace game {
namespace {

using FightFuzz = Fuzzing<FightSceneTest>;

TEST_F(FightFuzz, RostersSkillsCardsAndSmallCommands) {
    startSampleFight(server(), MatchPlan::ofMonsters(1));
    ASSERT_TRUE(tickUntil([&] { return phase() == FightPhase::othersAct; }));

    const Fields place{i16(400), i16(599)}, stand{place, i8(1), 1000}, used{i8(1), 1001, 101, i16(50), i8(100)};
    const Fields stranger{2001, ServerPlayer::other(2001).otherRecord(), stand, i16(200), i8(1), i8(1), i16(107)};
    const std::pair<int, Fields> examples[] = {
        {48, {i8(2), stranger, 3, i16(3), stand, 4000, i8(4), i16(1)}},
        {52, {place, i16(90)}},
        {53, {1001, i16(240), i8(100), i8(-20)}},
        {70, {1001, 6, i8(1), i16(300), i8(2), 1001, 2002}},
        {70, {2002, 10, i8(1), i8(1), 2002}},
        {102, {i8(1), i8(1), i8(7), place}},
        {107, {used, i16(0), 500, 599, 2, 2002, place, i8(1), i8(1), 40, 3, place, i8(0), i8(0), -5}},
        {107, {used, i16(14), i16(80), 0}},
        {107, {used, i16(10), 30, 0}},
        {108, {i8(1), 101, i16(40), i8(1), 201, i16(30)}},
        {154, 2002},
        {2009, {i8(2), 1001, 2002}},
        {2836, {3, i16(101)}},
        {2900, {i8(1), 1001, i8(1), i16(107)}},
        {3734, {2002, stand, i16(100), i8(0), i8(0)}},
        {9907, {3, 10, 20}}};
    FightCommands commands(*fight());
    // There are 16 examples and inTurn() goes round them, so 30 * 16 = 480 rounds damage each of
    // them 30 times.
    for (Fuzz fuzz(30 * std::size(examples)); fuzz.goesOn();) {
        const auto& [command, fields] = fuzz.inTurn(examples);
        PackageUnit in(command, fuzz.damaged(fields.bytes));
        // Command 48 has an entry of its own beside apply(). The tick that follows makes the fight
        // work with the changed state before the next packet.
        command == 48 ? commands.applyRoster(in) : commands.apply(in);
        fight()->tick();
    }
}

}  // namespace
}  // namespace game
