/*
 * Checks the favor window and the bonus text of a single favor. Taps select favors by name, and
 * which of the two buttons is present, use or combine, tells what the selection allows. Requests
 * are then compared by the favor ids in their bodies, and replies 5216 change the state under an
 * open window.
 */
#include "actors/players/Favors.h"
#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "social/profile/FavorView.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

// The sample player owns six favors of the first kind and three of the second, and uses 102, which belongs with 202.
class FavorTest : public GameTest {
  protected:
    FavorTest() { make<FavorView>()->show(); }

    void tapFavor(int sid) { tap(FavorCfgManager::shared().getFavorBySid(sid)->name); }
    bool canCombine() { return find("favor_merge.png"); }
    bool canUse() { return find("favor_use.png"); }
};

TEST_F(FavorTest, AFavorShowsItsDisplayNumberOrElseItsFirstBonus) {
    Favor favor;
    EXPECT_EQ(favor.getAddAttr(), "");
    // Luck comes before critical, and a display number overrides both. Only %s is filled in; %n
    // and the last percent sign stay as they are.
    favor.critical = 7;
    favor.luck = 5;
    EXPECT_EQ(favor.getAddAttr(), "Luck+5");
    favor.displayNumber = 3;
    Utils::addResourceText("TXT_TREA_FAVOR_UI_02", "%n all +%s%");
    EXPECT_EQ(favor.getAddAttr(), "%n all +3%");
}

TEST_F(FavorTest, OneSelectionIsUsedAndOnlyAMatchingPairIsCombined) {
    EXPECT_TRUE(canUse() && !canCombine());
    // The selection begins with 102, the favor in use. Tapping 201 adds a partner that does not
    // match, and 202 then replaces it. A second tap on 102 or 202 takes it out again, until
    // nothing is selected.
    tap("favor_use.png");
    tapFavor(201);
    EXPECT_FALSE(canUse() || canCombine());
    tapFavor(202);
    EXPECT_TRUE(canCombine() && !canUse());
    tapFavor(102);
    tap("favor_use.png");
    const auto uses = received(5218);
    ASSERT_EQ(uses.size(), 2u);
    EXPECT_EQ(uses[0].body + uses[1].body, (Fields{102, 202}.bytes));
    tapFavor(202);
    EXPECT_FALSE(canUse() || canCombine());
}

TEST_F(FavorTest, OnlyTheFirstCombinationOfAPairIsAskedAbout) {
    tapFavor(202);
    tap("favor_merge.png");
    EXPECT_TRUE(find("Join these two for 10 medals?"));
    // The request must wait until the player has agreed to the price.
    EXPECT_TRUE(received(5217).empty());
    tap("favor_confirm.png");
    awaitAnswers();
    EXPECT_EQ(received(5217).at(0).body, (Fields{102, 202}.bytes));
    EXPECT_EQ(ownPlayer().getFavorIcon(), "honor_medal_2.png");

    run(4);  // until the hint with the price has gone
    tap("favor_merge.png");
    EXPECT_FALSE(find("favor_confirm.png"));
    // The second request goes out without a question.
    EXPECT_EQ(received(5217).size(), 2u);
}

TEST_F(FavorTest, NewsAreShownAtOnceAndAWindowOpensOnTheCombinationInUse) {
    EXPECT_TRUE(find("870/1200"));
    receive(Reply{5216, 3, 206, 101, 201, 0, 30, 40, -1, 1});
    EXPECT_TRUE(find("30/200") && find("First stage") && find(text("TXT_TREA_FAVOR_REPORT_03")));
    EXPECT_FALSE(canCombine());
    tap("btn_back_small_nor.png");
    // The open window keeps its selection when the news arrive; only a new one starts with the
    // pair in use.
    make<FavorView>()->show();
    EXPECT_TRUE(canCombine());

    // With no favor left in use, the icon is empty too.
    receive(Reply{5216, 0, 0, 30, 40, -1, -1});
    EXPECT_TRUE(find("0/1"));
    EXPECT_EQ(ownPlayer().getFavorIcon(), "");
}

}  // namespace
}  // namespace game
