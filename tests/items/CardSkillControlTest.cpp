/*
 * Drives the shared card control with tables of the test's own and with hand-made server replies,
 * then checks its sorted lists, its slots and which requests it lets out. State lives in that one
 * shared object, so the last test logs in a second time to see that nothing is left over.
 */
#include "items/cards/CardSkillControl.h"

#include "tests/support/GameTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class CardSkillControlTest : public GameTest {
  protected:
    static CardSkillControl& cards() { return CardSkillControl::shared(); }
    static std::vector<int> slots() { return {cards().currentSlots().begin(), cards().currentSlots().end()}; }
};

TEST_F(CardSkillControlTest, TypesAndTemplatesAreSortedFromHighToLowAndEqualOnesKeepTheirOrder) {
    writeTable("SkillCardIndex.bin", "sid|IndexNum", {"1|5", "2|5", "3|7"});
    // Sequence 9 puts template 2 at index 0, and its card columns 101, 0, empty and 102 give just
    // 101 and 102.
    writeTable("CardTemplate.bin", "sid|sequence|card|card|card|card", {"1|1|301", "2|9|101|0||102"});
    logIn();

    std::vector<int> order;
    for (const auto& type : cards().types()) order.push_back(type.sid);
    EXPECT_EQ(order, (std::vector{3, 1, 2}));
    EXPECT_EQ(cards().getCardSkillGroupByIdx(0)->cards, (std::vector{101, 102}));
    EXPECT_FALSE(cards().getCardSkillGroupByIdx(-1) || cards().getCardSkillGroupByIdx(2));
    EXPECT_EQ(cards().getCardSkillBySid(201)->skillRejectType, (std::vector{1, 3}));
}

TEST_F(CardSkillControlTest, AGroupThatThePlayerDoesNotHaveHasNoSlotsAndTakesNoCards) {
    cards().requestAddCardSkill(cards().currentGroup, 101);
    // One negative, one small and one huge number, each unknown as a group.
    for (const int group : {-7, 1, 1 << 30}) {
        receive(Reply{13403, group, i16(1), i16(2), 101, 0});
        EXPECT_TRUE(slots().empty());
        cards().requestAddCardSkill(group, 101);
        cards().requestRemoveCardSkill(group, 101);
    }
    EXPECT_TRUE(received(13402).empty() && received(13404).empty());

    // Only the first of these choices counts: the second is refused, the third cut off.
    tolerate("packet 13407");
    receive({Reply{13407, i8(1), i16(0)}, Reply{13407, i8(0)}, Reply{13407, i8(1)}});
    EXPECT_EQ(slots(), (std::vector{101, 0}));
}

TEST_F(CardSkillControlTest, TheNextPlayerSeesNothingOfTheCards) {
    cards().requestCardSkillInfo();
    // The cards arrive with the replies, so without this wait the check below would find nothing
    // to lose.
    awaitAnswers();
    ASSERT_TRUE(cards().findOwned(103) && !slots().empty() && !cards().boxes().empty());

    logIn();
    EXPECT_TRUE(cards().ownedCards().empty() && !cards().hasGroup(0) && cards().boxes().empty());
    EXPECT_EQ(cards().currentGroup, -1);
}

}  // namespace
}  // namespace game
