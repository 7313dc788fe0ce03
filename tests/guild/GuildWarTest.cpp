/*
 * Feeds hand-made packets to the guild war's popups and checks what they show, then that a new
 * login resets the war's state. The own record opens the ranking, whose entries can come in
 * several replies.
 */
#include "guild/war/UnionWarGuildRecordView.h"
#include "guild/war/UnionWarRecordView.h"
#include "guild/war/UnionWarRoom.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class GuildWarTest : public GameTest {
  protected:
    static Reply ranking(int rank, const char* name) { return Reply{8712, i16(1), i16(rank), 7, name, 300, i16(4)}; }
};

TEST_F(GuildWarTest, TheOwnRecordTellsTheResultAndLeadsToTheRanking) {
    for (const auto& [result, picture] :
         {std::pair{2, "fightResultFail.png"}, {4, "fightResultDraw.png"}, {1, "fightResultSuccess.png"}}) {
        PackageUnit in(8710, Fields{-1, 12, 13, 14, 15, i16(16), 17, i16(18), i8(result)}.bytes);
        make<UnionWarRecordView>(RecordPlayer::readOwn(in))->show();
        EXPECT_TRUE(find(picture)) << picture;
    }
    // The first field, sent as -1, is read without a sign and shows as 4294967295.
    for (const char* number : {"4294967295", "12", "13", "15", "16", "17", "18"}) EXPECT_TRUE(find(number)) << number;
    EXPECT_FALSE(find("14"));

    server().answer(8711, ranking(0, "Bao"));
    tap("btn_union_check_nor.png");
    awaitAnswers();
    // A second reply adds to the ranking instead of replacing it. Rank 0 gets the picture of the
    // first place.
    receive(ranking(3, "Minh"));
    EXPECT_TRUE(find("Bao") && find("rank_no1.png") && find("Minh") && find("rank_no3.png"));
    EXPECT_FALSE(find("loading1.png"));
}

TEST_F(GuildWarTest, ALateRankingDoesNotHoldBackTheOwnRecord) {
    server().answer(8711, [](Request&) {
        return ranking(1, "Bao") + Reply{8710, 11, 12, 13, 14, 15, i16(16), 17, i16(18), i8(1)};
    });
    make<UnionWarGuildRecordView>()->show();
    // The ranking is closed before its reply comes; the own record that arrives with it must still
    // open.
    tap("btn_back_normal_nor.png");
    run(1);
    EXPECT_TRUE(find("fightResultSuccess.png"));
}

TEST_F(GuildWarTest, TheNextPlayerDoesNotInheritTheWar) {
    UnionWarRoom::shared().warState = WarState::fighting;
    logIn();
    EXPECT_EQ(UnionWarRoom::shared().warState, WarState::notStarted);
}

}  // namespace
}  // namespace game
