/*
 * Plays the card window and the box opening against the test server, comparing request bodies and
 * counting requests. The window fixture opens the view and waits for its lists, so its tests start
 * with loaded cards. The box tests take the server's part themselves once stopAnswering() has
 * silenced it, which lets them choose the order in which cards and bag arrive.
 */
#include "bag/buying/BuyView.h"
#include "bag/cards/CardSkillInfoView.h"
#include "bag/cards/CardSkillOpenBoxView.h"
#include "bag/cards/CardSkillView.h"
#include "items/cards/CardSkillControl.h"
#include "sandbox/server/SampleItems.h"
#include "tests/bag/BagTest.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

class CardWindowTest : public BagTest {
  protected:
    CardWindowTest() {
        server().ignore(32);
        make<CardSkillView>()->show();
        awaitAnswers();
    }

    // Gives "none" when nothing was sent, so a missing request fails the comparison instead of
    // reading the back of an empty list.
    std::string lastBody(int request) {
        const auto requests = received(request);
        return requests.empty() ? "none" : requests.back().body;
    }
    // Groups count from 0 and their tabs are 72 apart, so group 1 is tapped at x 952.
    void tapGroup(int group) { tap(Point{880 + 72 * static_cast<float>(group), 607}); }
};

TEST_F(CardWindowTest, ACardGoesIntoTheFreeSlotAndOutAgainAndOnlyAFullGroupFights) {
    EXPECT_FALSE(LoadingPopView::isLoading());
    EXPECT_TRUE(find("25 / 30 + 10"));
    tap("card_wildfire.png");
    tap("btn_use_skill_nor.png");
    EXPECT_EQ(lastBody(13402), (Fields{i16(0), 301}.bytes));
    awaitAnswers();
    EXPECT_TRUE(find("btn_use_skill_dis.png")) << "the group has it now";

    tap("btn_enter_skill_battle_nor.png");
    EXPECT_EQ(lastBody(32), i16(16).bytes);

    tap(Point{994, 276});
    tap("btn_remove_skill.png");
    EXPECT_EQ(lastBody(13404), (Fields{i16(0), 301}.bytes));
    awaitAnswers();
    tap("btn_enter_skill_battle_nor.png");
    EXPECT_TRUE(takeHint("A battle needs a card in every slot."));
    // Still the one request from the full group; the tap after the removal gave only the hint.
    EXPECT_EQ(received(32).size(), 1u);
}

TEST_F(CardWindowTest, AFullGroupTakesNoCardAndARefusedGroupCanBeChosenAgain) {
    // The first choice is refused and must not stay as the current group, or the second tap would
    // send nothing. The third tap finds group 1 current already, hence two requests for three
    // taps.
    server().answerOnce(13406, Reply{13407, i8(0)});
    for (int tries = 0; tries < 3; ++tries) {
        tapGroup(1);
        awaitAnswers();
    }
    EXPECT_EQ(received(13406).size(), 2u);
    EXPECT_EQ(CardSkillControl::shared().currentGroup, 1);

    tap("card_twin_rockets.png");
    tap("btn_use_skill_nor.png");
    EXPECT_TRUE(takeHint("This group is full. Take a card out first."));
    EXPECT_TRUE(received(13402).empty());
}

TEST_F(CardWindowTest, NothingIsSentForAGroupThatIsNotThere) {
    receive(Reply{13403, 3, i16(1), i16(1), 101});
    tap("card_wildfire.png");
    tap("btn_use_skill_nor.png");
    tap("btn_enter_skill_battle_nor.png");
    EXPECT_TRUE(received(13402).empty() && received(32).empty());
}

TEST_F(CardWindowTest, SuggestionsWrapAndShowWhatThePlayerHasAndHisListKeepsUpMeanwhile) {
    tap("btn_referSkill_tab_nor.png");
    EXPECT_TRUE(find("LV3")) << "his own level of the first card";
    // Going up from the first suggestion lands on the last, and the next step leads back to the
    // first.
    tap("btn_upper_Group.png");
    EXPECT_TRUE(find("Trickster"));
    tap("card_deep_freeze.png");
    EXPECT_TRUE(find("btn_not_have_dis.png"));
    tap("btn_next_group.png");
    EXPECT_TRUE(find("All-out Assault") && find("btn_skill_info_dis.png"));

    // This list arrives while the suggestions are in front. The player's tab must show it once
    // opened: the 7 for card 502 appears as 7/8.
    receive(Reply{13405, 2, 502, 7, 99999, 1});
    tap("btn_skill_tab_nor.png");
    EXPECT_TRUE(find("7/8") && !find("LV3"));
}

TEST_F(CardWindowTest, ALevelNeedsEnoughCopiesAndTheHighestHasNoButtons) {
    CardSkillInfoView::createWithIdANumAIsUse(103, 50)->show();
    tap("btn_card_skill_full_lv.png");
    tap("btn_use_skill_dis.png");
    tap("btn_card_skill_back.png");

    tap("card_bullseye.png");
    tap("btn_skill_info_nor.png");
    tap("btn_card_skill_lv_up.png");
    awaitAnswers();
    EXPECT_TRUE(find("2/8"));
    EXPECT_TRUE(takeHint("The card has gone up a level!"));

    CardSkillInfoView::createWithIdANumAIsUse(301, 2)->show();
    tap("btn_card_skill_lv_up.png");
    EXPECT_FALSE(find("btn_card_skill_lv_up.png"));
    EXPECT_TRUE(takeHint("You need more copies of this card."));
    // The last level request is still that for 601, so the tap on 301 with too few copies sent
    // nothing.
    EXPECT_EQ(lastBody(13408), Fields(601).bytes);
    EXPECT_TRUE(received(13402).empty());
}

// The player has three boxes.
class CardBoxTest : public BagTest {
  protected:
    // Showing the view already asks for the first box; the tick makes the others follow without
    // further taps.
    void openBoxes() {
        make<CardSkillOpenBoxView>(sample::kSkillCardBox)->show();
        tap("btn_check_nor.png");
    }
    // Opening may use either request, so both are counted together.
    std::size_t requests() { return received(8505).size() + received(8515).size(); }
    void stopAnswering() {
        for (const int use : {8505, 8515}) server().ignore(use);
    }
    // Takes one box from the server's bag and returns the reply that tells the client. A box must
    // be left, since its position is dereferenced unchecked.
    Reply takeBox() {
        return server().player.take(PackType::items, *server().player.positionOf(sample::kSkillCardBox));
    }
    bool isIdle() { return find("btn_open_skillBox_nor.png") && find("btn_check_nor.png"); }

    const Reply mCards{13412, 0, 2, 501, 4, i8(1), 99999, 1, i8(0)};
};

TEST_F(CardBoxTest, ContinuousOpeningEndsWithTheLastBoxAndThenTheShopHasMore) {
    openBoxes();
    ASSERT_TRUE(runUntil([this] { return find("You have no boxes left."); }));
    EXPECT_EQ(requests(), 3u);
    EXPECT_TRUE(isIdle() && find("X3"));

    run(4);
    tap("btn_check_nor.png");
    tap("btn_open_skillBox_nor.png");
    EXPECT_TRUE(dynamic_cast<BuyView*>(PopViewManager::shared().getCurPopView()));
    EXPECT_TRUE(find("btn_open_skillBox_nor.png"));
}

TEST_F(CardBoxTest, TheNextBoxWaitsForBothCardsAndBagInAnyOrder) {
    stopAnswering();
    openBoxes();
    // The cards are there, but this list still holds all three boxes, so it doesn't prove that the
    // opened one is gone. Only takeBox() completes the pair and lets the second request go.
    receive({server().player.list(PackType::items), mCards});
    run(3);
    EXPECT_TRUE(find("X4") && find("tips_new_txt.png"));
    EXPECT_EQ(requests(), 1u) << "the list was an old one";
    receive(takeBox());
    run(0.4f);
    EXPECT_EQ(requests(), 2u);

    // Now the other order: the bag changes first and the opening has to wait for the cards.
    receive(takeBox());
    run(3);
    EXPECT_EQ(requests(), 2u);
    receive(mCards);
    tap("btn_card_skill_back.png");
    // Stopping after both halves have come keeps the third box closed.
    tap("btn_stop_skillBox_nor.png");
    run(3);
    EXPECT_EQ(requests(), 2u);
    EXPECT_TRUE(isIdle());
}

TEST_F(CardBoxTest, ImpatientTapsOpenOneBox) {
    make<CardSkillOpenBoxView>(sample::kSkillCardBox)->show();
    run(3);
    // The place is taken once, so each tap lands there whatever the view shows meanwhile. Two
    // requests are right: one from showing the view and one for all five taps.
    const Point open = find("btn_open_skillBox_nor.png")->windowBox().centre();
    for (int taps = 0; taps < 5; ++taps) {
        tap(open);
        run(0.1f);
    }
    run(3);
    EXPECT_EQ(requests(), 2u);
}

TEST_F(CardBoxTest, ARefusalOrSilenceEndsTheOpening) {
    stopAnswering();
    // Each ending has the seconds after which the view must be idle again. Cards alone run into
    // the same 15 s limit as silence, because the change of the bag is still awaited.
    const std::pair<Replies, float> endings[] = {
        {Reply{8506, i8(0)}, 0}, {Reply{8555}, 0}, {Reply{5018, "Not now."}, 1}, {{}, 15}, {mCards, 15}};
    for (std::size_t asked = 0; const auto& [answers, seconds] : endings) {
        openBoxes();
        receive(answers);
        run(seconds + 0.5f);
        EXPECT_TRUE(isIdle());
        EXPECT_EQ(requests(), ++asked);
        PopViewManager::shared().dismissAllPopView();
    }
}

}  // namespace
}  // namespace game
