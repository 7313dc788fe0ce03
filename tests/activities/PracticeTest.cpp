/*
 * Tests how practice awards and titles are loaded, described, received and worn. Table rows are
 * checked through the config manager and descriptions on awards built by hand, while the network
 * tests send a request, take the reply from its queue and hand it to a parser themselves. What the
 * parsers store belongs to the session: a new reply replaces it and a login empties it.
 */
#include "activities/practice/PracticeNetwork.h"
#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "tests/support/GameTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

using PracticeTablesTest = TablesTest;

// Of the row's cells, 0, -2 and the blank one are dropped, and so is the 7 under a column named
// other. The cell 3;0 stays although its second part is 0, because it has two parts.
TEST_F(PracticeTablesTest, AnAwardHoldsItsPositiveAndTwoPartCellsInTheOrderOfTheFile) {
    table("AttributeAward.bin", "sid|addPveDamagePct|luck|life|damage|talent|addPvpExpPct|other",
          {"1|3;0|5|0|-2||0.05|7"});
    std::string kept;
    for (const auto& [key, value] : AttributeAwardConfigManage::shared().getAwardBySid(1)->attributes) {
        kept += key + '=' + value + ' ';
    }
    EXPECT_EQ(kept, "addPveDamagePct=3;0 luck=5 addPvpExpPct=0.05 ");
}

class PracticeTest : public GameTest {
  protected:
    static PracticeNetwork& practice() { return PracticeNetwork::shared(); }
    // Takes the latest reply from its queue, as the practice window does.
    PackageUnit takeReply() {
        settle();
        constexpr const char* kQueue = "PRACTICE_RECV_BUFFER_IDENTIFY";
        // Copies the unit before its queue entry is deleted, so the caller owns the reply. One
        // must be waiting by now, since the result is dereferenced at once.
        PackageUnit reply = *NetWork::shared().getUnitForBuf(kQueue);
        NetWork::shared().deleteUnitForBuf(kQueue);
        return reply;
    }
};

TEST_F(PracticeTest, BonusesAreDescribedAndShortOnesPairUp) {
    const std::string meadow = text("TXT_PVE_STAGE_MEADOW");
    // Short bonuses share a line in twos, four spaces apart: speed has no description and takes no
    // place, so Luck + 5 pairs with Talent + 6 and the third starts a new line. A percentage does
    // not pair: 0.125 becomes 12.50%. In 1;0.05 the first part picks the stage and the second is
    // the share; the unknown stage 999 leaves the name blank, and a lone 1 adds nothing.
    const std::pair<std::vector<AttributeAward::Bonus>, std::string> cases[] = {
        {{}, ""},
        {{{"luck", "5"}, {"speed", "1"}, {"talent", "6"}, {"luck", "7"}}, "Luck + 5    Talent + 6\nLuck + 7"},
        {{{"luck", "5"}, {"addPvpExpPct", "0.125"}}, "Luck + 5\nExperience in fights + 12.50%"},
        {{{"addPveMoneyPct", "0.05"}, {"luck", "5"}}, "Gold on stages + 5.00%Luck + 5"},
        {{{"addPveDamagePct", "1;0.05"}}, "Damage in " + meadow + " +5.00%"},
        {{{"addPveDecrDamagePct", "999;0"}, {"addPveDamagePct", "1"}}, "Protection in  +0.00%"}};
    for (const auto& [bonuses, description] : cases) {
        EXPECT_EQ(AttributeAward({.attributes = bonuses}).getAwardDescription(), description);
    }
}

TEST_F(PracticeTest, RepliesReplaceWhatIsOwnedUntilTheNextLogin) {
    practice().sendGetAttributesAwards();
    PackageUnit reply = takeReply();
    practice().parseAttributesAwards(reply);
    EXPECT_EQ(practice().receivedAwards().size(), 2u);
    // Two sids follow the count, but 999 is not in the tables, so one award is left in place of
    // the earlier two.
    reply = PackageUnit(7521, Fields{i16(2), i16(999), i16(2)}.bytes);
    practice().parseAttributesAwards(reply);
    ASSERT_EQ(practice().receivedAwards().size(), 1u);
    EXPECT_EQ(practice().receivedAwards()[0].sid, 2);

    // The worn title comes as an int with a bit set above the low sixteen, 65536 + 1001, and a
    // title must still be found for it.
    reply = PackageUnit(7523, Fields{0x10000 + 1001, i16(2), i16(999), i16(1001)}.bytes);
    practice().parseTitleAwards(reply);
    EXPECT_EQ(ownPlayer().getPracticeTitle()->titleName, "Veteran");
    EXPECT_FALSE(practice().isPossessTitle(999));
    const auto titles = practice().filterPracticeTitleByCategory(1);
    ASSERT_EQ(titles.size(), 2u);
    EXPECT_EQ(std::tuple(titles[0].sid, titles[0].animationName, titles[0].animationIndex),
              std::tuple(1002, "title_arena", 1));

    logIn();
    EXPECT_FALSE(practice().isPossessTitle(1001));
    EXPECT_TRUE(practice().receivedAwards().empty());
}

TEST_F(PracticeTest, ATitleIsWornAndTakenOffWithoutWaiting) {
    practice().sendSetTitle(1003);
    EXPECT_EQ(ownPlayer().wornTitle, 1003);
    EXPECT_EQ(takeReply().command, 7525);
    practice().sendGetTitleAwards();
    EXPECT_EQ(takeReply().readInt(), 1003);

    // Zero means no title in the request, while the player's own field holds -1 for it. Both
    // change without a reply being parsed.
    practice().sendSetTitle(0);
    EXPECT_EQ(ownPlayer().wornTitle, -1);
    EXPECT_FALSE(ownPlayer().getPracticeTitle());
    EXPECT_EQ(received(7524).back().body, i16(0).bytes);
}

}  // namespace
}  // namespace game
