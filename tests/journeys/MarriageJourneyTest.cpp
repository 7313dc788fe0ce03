/*
 * Plays a proposal, its acceptance and the wedding, and then leaves the chapel for the mall. The
 * letter can be sent only after it has been bought, and the wedding needs the friend's yes.
 */
#include "actors/players/PlayerManage.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

class MarriageJourneyTest : public PlayTest {
  protected:
    void enterChapel() {
        drag({640, 560}, {640, 160});
        // The hall must stand still before the tap, whose point is worked out from where the hall
        // is now.
        run(1);
        tapHouse(House::marriage);
    }
};

TEST_F(MarriageJourneyTest, FromTheProposalToTheWedding) {
    logIn();
    enterChapel();
    await("Bouquet");
    tap("Bouquet");
    tap("txt_marry_letter.png");
    tap("Confirm");
    await("TXT_MALL_BUYSUC");
    awaitPopups(1);
    tap("txt_marry_letter.png");
    run(1.5f);
    tap("btn_marry_friend_list.png");
    tap("Linh");
    run(0.2f);
    tap("txt_marry_send.png");
    await("Linh has said yes!");
    awaitPopups(0);

    enterChapel();
    await("btn_marry_wedding_nor.png");
    tap("btn_marry_wedding_nor.png");
    awaitPopups(1);
    tap(Point{640, 360});  // the heart
    await("bg_marry_church.jpg");
    EXPECT_FALSE(find("ic_back_big_nor_2.png"));
    // The ceremony leads back to the hall without a tap.
    await(kTown);
    EXPECT_EQ(ownPlayer().getCurrentTitle(), "Linh's husband");

    awaitPopups(0);
    enterChapel();
    await("ic_back_big_nor_2.png");
    tapMenu(EMenuType::mall);
    tap(kOk);
    await("mall_title.png");
}

}  // namespace
}  // namespace game
