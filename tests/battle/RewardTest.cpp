/*
 * Drives the reward screen from outside: replies go in through the test server, taps and elapsed
 * time move the screen on, and pictures, sent requests or the current scene show the outcome. The
 * fixture makes the own player the owner of a stage room with teammate 2001. Most tests call
 * open(), which shows the screen, delivers a chosen set of replies and lets seconds pass. The
 * summary takes 6.2 of them, so tests of cards and offers run a little longer before they tap.
 */
#include "actors/players/PlayerManage.h"
#include "battle/field/MapView.h"
#include "battle/records/WayBack.h"
#include "battle/reward/FightReward.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "sandbox/server/battle/Rewards.h"
#include "session/GameRoom.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class RewardTest : public GameTest {
  protected:
    RewardTest() {
        for (const int number : {0, 1, 3, 13, 14}) switcher().registerScene<Layer>(number);
        GameRoom::shared().roomType = RoomType::stage;
        GameRoom::shared().ownerUid = ownPlayer().uid;
        meetPlayer(2001, PlayerType::teammate);
        // These requests stay unanswered by default, so each test decides what follows them. For
        // 117 some tests set an answer later.
        for (const int request : {82, 85, 117, 146, 183}) server().ignore(request);
    }
    ~RewardTest() override { SceneSwitchSetManage::release(); }

    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }
    static bool isInRoom() { return switcher().currentSceneName() == "GameRoom"; }
    static Point card(int index) {
        // Cards lie three in a row and count from 0: card 4 is column 1 of row 1, at 630 + 140 =
        // 770 and 570 - 220 = 350 in the view.
        return viewToWindow({static_cast<float>(630 + index % 3 * 140), static_cast<float>(570 - index / 3 * 220)});
    }
    // The results of a stage, whose summary ends 6.2 seconds after the screen has opened.
    static Replies results(int cards) {
        Reply values{86};
        for (int i = 0; i < 7; ++i) values.add(i16(i));
        values.add(21, i8(1), 2001, i16(777), i16(55));
        // Element 0 is reply 98 with the number of cards, element 1 is reply 86 with the values.
        // Tests index the result to leave one of them out.
        return Reply{98, i8(2), i8(cards), i8(1)} + values;
    }
    static Fields gold(int picker, int index) { return {picker, i8(index), i8(2), i16(100)}; }

    void tell(const Replies& replies) {
        server().tell([&] { return replies; });
    }
    void open(const Replies& replies, float seconds) {
        FightReward::open(true);
        tell(replies);
        run(seconds);
    }
};

TEST_F(RewardTest, ResultsAFreeCardAndAPaidOneThenTheRoom) {
    offerRewards(server(), {.others = {2001}});
    const int diamonds = ownPlayer().diamonds.amount;
    open({}, 7.2f);
    EXPECT_TRUE(ownPlayer().isOnRewardScreen);
    EXPECT_TRUE(find("FightRewardGeste.jpg"));
    // This tap picks nothing: the first pick sent below carries 4, not 0.
    tap(card(0));
    run(0.4f);
    EXPECT_FALSE(find("SelfResult.png"));

    tap(card(4));
    run(1);
    EXPECT_TRUE(find(ownPlayer().name));
    tap(card(4));
    tap(Point{300, 300});
    tap(card(2));
    run(0.5f);
    // Two picks from five taps, for card 4 and card 2. The repeated tap on card 4 and the one at
    // 300, 300 must send nothing.
    ASSERT_EQ(received(85).size(), 2u);
    // The body is one byte, the index from 0. Index 0 could not be expected this way, as a literal
    // that starts with a zero byte compares as empty.
    EXPECT_EQ(received(85)[0].body, "\x04");
    tap("btn_popview_ok_nor.png");
    ASSERT_EQ(received(146).size(), 1u);
    EXPECT_EQ(received(146)[0].body, "\x02");

    run(7);
    EXPECT_FALSE(isInRoom());
    run(1.2f);
    EXPECT_TRUE(isInRoom());
    EXPECT_EQ(ownPlayer().diamonds.amount, diamonds - 10);
    EXPECT_FALSE(ownPlayer().isOnRewardScreen);
}

TEST_F(RewardTest, AStageWithoutCardsEndsWithItsShorterSummary) {
    open(results(0), 6);
    EXPECT_TRUE(find("777"));
    EXPECT_FALSE(find("FightRewardGeste.jpg"));
    run(0.4f);
    EXPECT_TRUE(isInRoom());
}

TEST_F(RewardTest, CardsThatAreTurnedEarlyWaitForTheDrawAndRepeatedResultsChangeNothing) {
    // One entry names index 100, beyond the nine cards, and the last results speak of no cards at
    // all. Neither may disturb the draw.
    open(results(9) + Reply{99, i8(2), gold(0, 1), gold(0, 100)} + Reply{84, gold(ownPlayer().uid, 0)} + results(0), 6);
    EXPECT_FALSE(find("pack_gold.png"));
    run(1.5f);
    EXPECT_TRUE(find(ownPlayer().name));
    EXPECT_FALSE(find("SelfResult.png"));
    run(2);
    EXPECT_TRUE(isInRoom());
}

TEST_F(RewardTest, APickThatComesBeforeTheResultsDoesNotHoldThemUp) {
    open(Reply{84, gold(2001, 0)} + results(9), 6);
    EXPECT_TRUE(find("777"));
    EXPECT_FALSE(find("pack_gold.png"));
    run(1.7f);
    EXPECT_TRUE(find("pack_gold.png"));
}

TEST_F(RewardTest, ThePromptComesOnceAndSendsNothingForWhoCannotPay) {
    ownPlayer().diamonds.amount = 3;
    open(results(9), 6.5f);
    tell(Reply{145, i16(4)} + Reply{145, i16(4)});
    run(0.5f);
    // The prompt was told twice, yet one tap must leave none behind. The price of 4 exceeds his 3
    // diamonds, so a message appears instead of request 146.
    tap("btn_popview_ok_nor.png");
    run(0.1f);
    EXPECT_TRUE(find("You have only 3 diamonds."));
    EXPECT_FALSE(find("fightRewardPrompt.png"));
    EXPECT_TRUE(received(146).empty());
}

TEST_F(RewardTest, TheOwnerPaysForARefightAndReadsTheOutcomeInTheRoom) {
    server().answer(117, {118, i8(1)});
    open(results(9) + Reply{116, i16(30)} + Reply{84, gold(2001, 0)}, 6.5f);
    tap("btn_pve_pay_nor.png");
    run(0.6f);
    EXPECT_TRUE(isInRoom());
    EXPECT_TRUE(find("Once more!"));
    EXPECT_TRUE(received(183).empty());
}

TEST_F(RewardTest, ARefusedPaymentLeavesTheOfferStanding) {
    server().answerOnce(117, {5018, "Not now."});
    open(results(9) + Reply{116, i16(30)}, 6.5f);
    tap("btn_pve_pay_nor.png");
    run(4);
    EXPECT_TRUE(received(183).empty());
    // The first payment was refused and counts as one. The second gets no answer, so the second of
    // these taps must add nothing.
    tap("btn_pve_pay_nor.png");
    tap("btn_pve_pay_nor.png");
    EXPECT_EQ(received(117).size(), 2u);
}

TEST_F(RewardTest, ACardIsPickedOnceAndPaidAtThePriceThatThePlayerHasRead) {
    open(results(9), 6.5f);
    tap(card(1));
    tap(card(2));
    EXPECT_EQ(received(85).size(), 1u);
    tell(Reply{145, i16(2)});
    run(0.5f);
    tell(Reply{145, i16(4)});
    run(0.5f);
    tap("btn_popview_ok_nor.png");
    // The price rose from 2 to 4 while the prompt was up, so the first tap must not pay. The
    // second one agrees to 4.
    EXPECT_TRUE(received(146).empty());
    run(0.1f);
    tap("btn_popview_ok_nor.png");
    EXPECT_EQ(received(146).size(), 1u);

    // Card 1, which he had picked, goes to player 2001. He may then pick again and has to be
    // prompted anew.
    tell(Reply{84, gold(2001, 1)});
    run(0.5f);
    tap(card(2));
    tell(Reply{145, i16(4)});
    run(0.5f);
    EXPECT_TRUE(find("btn_popview_ok_nor.png")) << "somebody was quicker";
}

TEST_F(RewardTest, AGuestsOfferDeclinesByItselfAtTheSixteenthSecond) {
    const Reply ownerLeaves{129, 2001, 2002};
    meetPlayer(2002, PlayerType::teammate);
    // Reply 129 makes 2002 the owner and the own player a guest. The offer starts after the
    // summary, so it ends at 6.2 + 16 = 22.2 seconds: nothing is sent by 22, one request by 22.5.
    open(results(9) + Reply{116, i16(30)} + ownerLeaves, 22);
    EXPECT_EQ(GameRoom::shared().ownerUid, 2002);
    EXPECT_FALSE(find("btn_pve_pay_nor.png"));
    EXPECT_TRUE(received(183).empty());
    run(0.5f);
    EXPECT_EQ(received(183).size(), 1u);
}

TEST_F(RewardTest, AnOfferThatIsSettledEarlyGivesWayToTheCards) {
    open(results(9) + Reply{116, i16(30)} + Reply{118, i8(0)}, 6.5f);
    EXPECT_TRUE(find("GameBalance.png"));
}

TEST_F(RewardTest, AMissingKindOfResultIsAskedForOnceASecond) {
    // Only reply 86 arrives. Request 82 goes unanswered and is repeated each second, 1 + 3 = 4,
    // until reply 98 completes the results.
    open(results(9)[1], 24.5f);
    EXPECT_EQ(received(82).size(), 1u);
    run(3);
    EXPECT_EQ(received(82).size(), 4u);
    tell(results(9)[0]);
    run(3);
    EXPECT_TRUE(find("777"));
    EXPECT_EQ(received(82).size(), 4u);
}

TEST_F(RewardTest, NoMissingReplyKeepsThePlayerForEver) {
    const Replies cases[] = {{}, results(9)[0], results(9)[1], results(9), results(9) + Reply{116, i16(30)}};
    for (const Replies& replies : cases) {
        open(replies, 7);
        EXPECT_FALSE(isInRoom());
        engine().runUnseen(FightReward::kPatience);
        EXPECT_TRUE(isInRoom());
    }
}

TEST_F(RewardTest, ALogoutLeadsToTheLogin) {
    open(results(9) + Reply{116, i16(30)}, 6.5f);
    post("QuitSceneStartNotify");
    run(0.1f);
    EXPECT_EQ(switcher().currentSceneName(), "Login");
    EXPECT_FALSE(find("btn_pve_pay_nor.png"));
}

TEST_F(RewardTest, EveryWayBackEndsInAScene) {
    // From 13 the room type decides where he lands, while 30 and 7 lead to the hall.
    const std::tuple<int, int, const char*> cases[] = {{13, 0, "GameTaskLobby"},
                                                       {13, 1, "GameRoom"},
                                                       {13, 9, "GameRoom"},
                                                       {13, 16, "GameRoom"},
                                                       {13, 5, "SCENE_UNION_WAR_ROOM_NAME"},
                                                       {13, 7, "SCENE_UNION_WAR_ROOM_NAME"},
                                                       {13, 15, "SCENE_2V2_RANK_NAME"},
                                                       {13, 11, "GameHall"},
                                                       {13, 17, "GameHall"},
                                                       {16, 5, "GameUnionWar"},
                                                       {30, 1, "GameHall"},
                                                       {7, 1, "GameHall"}};
    for (const auto& [number, roomType, name] : cases) {
        // Starting from scene 0 keeps the scene of the case before from passing for this result.
        switcher().switchScene(0);
        GameRoom::shared().roomType = static_cast<RoomType>(roomType);
        goBackTo(number);
        EXPECT_EQ(switcher().currentSceneName(), name) << number << " from " << roomType;
    }
}

}  // namespace
}  // namespace game
