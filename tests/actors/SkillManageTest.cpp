/*
 * Checks how SkillManage fills its fight slots, sends them to the server and forgets them at a
 * login, and which cost and icon it gives a skill.
 */
#include "actors/players/SkillManage.h"
#include "sandbox/server/SampleItems.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using SkillManageTest = GameTest;

// Buttons count from 1, slots from 0. The indices -1 and 8 are refused, 0, 2 and 7 fill the three
// slots, and 1 finds none free. Button 2 is then emptied and 9 replaces the 5 in the first slot,
// so 9, 0 and 12 are sent.
TEST_F(SkillManageTest, ThreeSlotsAreFilledFromTheFirstAndSentWithZeroForNone) {
    auto& skills = SkillManage::shared();
    for (const int index : {-1, 8, 0, 2, 7, 1}) skills.addFightSkill(index);
    for (const int slotIndex : {-1, 3}) skills.addFightSkillByID(9, slotIndex);
    EXPECT_EQ(std::tuple(skills.getSkillFromBtn(1), skills.getSkillFromBtn(3), skills.getSkillFromBtn(4)),
              std::tuple(5, 12, -1));
    EXPECT_EQ(skills.getFightSkillBtnEmpty(), -1);
    skills.removeFightSkill(2);
    EXPECT_EQ(skills.getFightSkillBtnEmpty(), 2);
    skills.addFightSkillByID(9, 0);
    skills.sendChooseFightSkill();
    const Request sent = received(196).at(0);
    EXPECT_EQ(std::pair(sent.module, sent.body), std::pair(3006, Fields({i16(9), i16(0), i16(12)}).bytes));

    logIn();
    EXPECT_EQ(SkillManage::shared().getSkillFromBtn(1), -1);
}

TEST_F(SkillManageTest, APetsSkillHasTheCostAndIconOfItsRow) {
    // The ids 14 and -1 cost 0 instead of failing.
    const std::pair<int, int> costs[] = {
        {1, 100}, {4, 140}, {9, 50}, {13, 100}, {14, 0}, {-1, 0}, {sample::kFireBreath, 60}};
    for (const auto& [skill, cost] : costs) EXPECT_EQ(SkillManage::getSkillMana(skill), cost) << skill;
    EXPECT_EQ(SkillManage::getSkillIconNorName(sample::kFireBreath), "SkillIcon_8.png");
    EXPECT_EQ(SkillManage::getSkillIconDsbName(7), "SkillIconUnUse_7.png");
    EXPECT_EQ(SkillManage::getSkillIconFromIndex(1), "SkillIcon_6.png");
}

}  // namespace
}  // namespace game
