/*
 * Drives the skill refining view through taps and drags against a sandbox server, then checks the
 * requests that arrive there and the words and hints on the screen. The constructor opens the
 * view; a test then chooses a weapon and either waits for the server's own answers or feeds a
 * made-up slot state with tellPassiveSlot. The sandbox player is shared state: tests change his
 * diamonds and equipment directly and read the outcome of a refinement from him. What a test
 * expects to be refused is proved by a hint or by a request that never arrives.
 */
#include "core/Texts.h"
#include "items/model/PropManage.h"
#include "sandbox/server/SampleItems.h"
#include "session/CommonManage.h"
#include "smithy/skills/SkillRefiningView.h"
#include "tests/bag/BagTest.h"

namespace game {
namespace {

// The points are fixed places on the screen, so a change of the view's layout breaks these tests
// even where its behaviour stays the same.
class SkillRefiningTest : public BagTest {
  protected:
    // The cannon has no skills. The tube lies at place 1 of the equipment pack.
    static constexpr Point kCannon{95, 602}, kTube{199, 602}, kSelection{95, 406}, kActiveSlot{95, 141};
    static constexpr Point kFirstCandidate{645, 598}, kSecondCandidate{770, 598};
    static constexpr int kRarePassive = 3, kEpicPassive = 4;

    SkillRefiningTest() { SkillRefiningView::open(); }

    void chooseTube() {
        doubleTap(kTube);
        awaitAnswers();
    }
    // Plays the server's part and puts a passive slot into a chosen state: its skill (0 for none),
    // its grade and the candidates on offer. The reply opens with the same i8(1), i16(1) as the
    // requests that expectSent checks, so it concerns the weapon at place 1, and the candidates
    // follow behind their count.
    void tellPassiveSlot(int skill, const std::vector<int>& candidates, int grade = 1) {
        Reply reply{8541, i8(1), i16(1), i16(0), i16(0), 0, i8(1), i8(0)};
        reply.add(i16(skill), i16(1000), 40, i8(grade), i8(sizeOf(candidates)));
        for (const int sid : candidates) reply.add(i16(sid));
        receive(reply);
    }
    // Demands exactly one request of this number since the test began, so it also proves that a
    // second tap sent nothing. Once a second request is due it can no longer be used.
    void expectSent(int number, const Fields& rest) {
        const auto requests = received(number);
        ASSERT_EQ(requests.size(), 1u) << number;
        EXPECT_EQ(requests[0].body, (Fields{i8(1), i16(1), rest}.bytes)) << number;
    }
    // The four seconds at the end let the hint go, so that a later check cannot find it by
    // mistake.
    void expectHint(std::string_view button, std::string_view key) {
        tap(button);
        run(Engine::kFrame);
        EXPECT_TRUE(find(text(key))) << key;
        run(4);
    }
};

TEST_F(SkillRefiningTest, ADraggedWeaponIsRefinedOnceForADoubleTapAndTakesItsNewSkill) {
    carry(kTube, kSelection);
    awaitAnswers();
    expectSent(8540, {});
    tap(kActiveSlot);
    run(0.2f);
    // Both taps come before the server's answer, and expectSent lets only one request pass.
    tap("btn_refine_nor.png");
    tap("btn_refine_nor.png");
    expectSent(8542, {i8(0), i8(0)});
    awaitAnswers();
    EXPECT_TRUE(find("11"));  // stones

    doubleTap(kFirstCandidate);
    tap("btn_popview_ok_nor.png");
    awaitAnswers();
    // The skill is read from the server's player, so the test holds whichever one the refinement
    // gave.
    const int skill = server().player.equipment[1].refinedSkills[0];
    EXPECT_NE(skill, 0);
    expectSent(8543, {i8(0), i16(skill), i8(0)});

    // The weapon and its slot are still selected.
    tap("btn_refine_batch_nor.png");
    // By now 8542 has gone out twice, which rules out expectSent; the last body is compared
    // instead. It still ends in i8(0), the active slot chosen above.
    EXPECT_EQ(received(8542).back().body, (Fields{i8(1), i16(1), i8(2), i8(0)}.bytes));

    awaitAnswers();
    tap(kSelection);
    run(0.2f);
    const EquipSkill& taken = *PropManage::shared().equipmentSkillWithSkillID(skill);
    EXPECT_TRUE(find(taken.name + ":" + taken.description));
}

TEST_F(SkillRefiningTest, ABatchNeedsRoomForAllThatItFindsAndItsWholePrice) {
    constexpr int kPrice = 90, kGradeWithTwoMore = 4;
    auto& player = server().player;
    chooseTube();
    // Pays away all but 90 diamonds, the exact price of one batch, so the balance must be 0
    // afterwards.
    receive(player.pay(BuyType::point, player.diamonds - kPrice));
    // At this grade 89 waiting candidates are too many for another batch, while 88 still leave
    // room.
    tellPassiveSlot(0, std::vector(89, kRarePassive), kGradeWithTwoMore);
    expectHint("btn_refine_batch_nor.png", "TXT_VIP_SHULIANGSHANGXIAN");
    tellPassiveSlot(0, std::vector(88, kRarePassive), kGradeWithTwoMore);
    tap("btn_refine_batch_nor.png");
    awaitAnswers();
    EXPECT_EQ(player.diamonds, 0);

    // With nothing left to pay, the tap offers a recharge, and expectSent still finds only the
    // first request.
    tap("btn_refine_batch_nor.png");
    EXPECT_TRUE(find("btn_recharge_small_nor.png"));
    expectSent(8542, {i8(2), i8(1)});
}

TEST_F(SkillRefiningTest, SwallowingAsksOnlyAboutSkillsAsGoodAsTheSlots) {
    chooseTube();
    // Without an answer the slot keeps the state that the test gives it.
    server().ignore(8556);
    tellPassiveSlot(kEpicPassive, {kEpicPassive, kRarePassive});
    EXPECT_TRUE(find("+10.00%(MAX)"));
    EXPECT_TRUE(find("Experience: 40 / 200"));
    tap(kSecondCandidate);
    run(0.2f);
    tap("btn_special_swallow_nor.png");
    // The first tap sent the rare skill without a question, as it is below the epic one in the
    // slot. The second brings the hint that also appears when no candidate is chosen, and sends
    // nothing.
    expectHint("btn_special_swallow_nor.png", "TXT_VIP_ZHUANHUAJINENGSHIBAI");
    expectSent(8556, {i16(1), i16(1), i16(kRarePassive), i8(1)});

    tellPassiveSlot(kEpicPassive, {kEpicPassive, kRarePassive});
    // The candidates change while the player is asked: what he agrees to is no longer what would be swallowed.
    tap("btn_all_swallow_nor.png");
    tellPassiveSlot(kEpicPassive, {kEpicPassive, 6});
    tap("btn_popview_ok_nor.png");
    EXPECT_TRUE(received(8544).empty());

    // Asked anew about the changed list, the player's consent counts, and one request goes out.
    tap("btn_all_swallow_nor.png");
    tap("btn_popview_ok_nor.png");
    expectSent(8544, i8(1));
}

TEST_F(SkillRefiningTest, WhatCannotBeRefinedIsRefused) {
    expectHint("btn_refine_nor.png", "TXT_UNION_XILIANTIPS8");
    doubleTap(kCannon);
    awaitAnswers();
    expectHint("btn_refine_batch_nor.png", "TXT_UNION_XILIANTIPS17");
    chooseTube();
    expectHint("btn_all_swallow_nor.png", "TXT_UNION_XILIANTIPS2");
    tellPassiveSlot(0, std::vector(91, kRarePassive));
    expectHint("btn_special_swallow_nor.png", "TXT_VIP_ZHUANHUAJINENGSHIBAI");
    expectHint("btn_refine_batch_nor.png", "TXT_VIP_SHULIANGSHANGXIAN");
    // Neither button may send anything here; the last line of the test checks this for all the
    // taps before it.
    tellPassiveSlot(0, {}, 9);  // a grade that no table has
    tap("btn_refine_nor.png");
    tap("btn_refine_batch_nor.png");
    tellPassiveSlot(0, {});
    CommonManage::shared().skillRefining = {true, 0, 20};
    expectHint("btn_refine_nor.png", "TXT_VIP_NOT_REMAINING_TIMES");

    CommonManage::shared().skillRefining = {};
    server().player.equipment[1] = {sample::kStarStaff};
    receive(server().player.list(PackType::equipment));
    tap("btn_refine_nor.png");
    EXPECT_TRUE(received(8542).empty());
}

TEST_F(SkillRefiningTest, NeitherARefusalNorSilenceShutsThePlayerIn) {
    chooseTube();
    // After a refusal the button must work again, hence two requests in all. The second stays
    // unanswered, and after a little over fifteen seconds the back button must still close the
    // view.
    server().answer(8542, Reply{5018, "No."});
    tap("btn_refine_nor.png");
    run(4);
    server().ignore(8542);
    tap("btn_refine_nor.png");
    EXPECT_EQ(received(8542).size(), 2u);
    run(15.1f);
    tap("btn_back_normal_nor.png");
    EXPECT_FALSE(find("btn_refine_nor.png"));
}

TEST_F(SkillRefiningTest, TheLogDropsUnknownKindsAndOneOldEntryAReply) {
    Reply many{8545, i8(99)};
    for (int i = 0; i < 99; ++i) many.add(i8(2), i);
    // 103 entries arrive: 99 with the values 0 to 98, then four more. 101 remain and the first has
    // value 1, so the oldest has made way and one other was not taken.
    receive({many, Reply{8545, i8(4), i8(0), 1, i8(5), 2, i8(1), 999, i8(2), 4}});
    const auto& logs = SkillRefiningManager::shared().logs();
    ASSERT_EQ(logs.size(), 101u);
    EXPECT_EQ(logs.front().value, 1);
    logIn();
    EXPECT_TRUE(SkillRefiningManager::shared().logs().empty());
}

}  // namespace
}  // namespace game
