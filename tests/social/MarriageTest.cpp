/*
 * Sends proposals, endings and the ceremony to the client and checks the heart, the letter, the
 * answers that go back under 5057 and the state of the own player. A proposal first shows a heart,
 * and a tap on it opens the letter with the answer buttons. The constructor opens the gate for
 * popups, which the first test closes again to see proposals wait. One test goes the other way and
 * writes a proposal to send.
 */
#include <fstream>

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/system/Sound.h"
#include "sandbox/server/SampleItems.h"
#include "session/CommonManage.h"
#include "social/marriage/HeartBeatView.h"
#include "social/marriage/MarriageControl.h"
#include "tests/support/GameTest.h"
#include "tests/support/TablesTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class MarriageTest : public GameTest {
  protected:
    static constexpr Point kHeart{640, 360}, kFirstItem{356, 400}, kLetterBody{640, 390};
    // A letter of this kind can be answered as soon as it is open, while kind 1 has an animation
    // over its buttons for a while.
    static constexpr int kNoEffect = 5;

    MarriageTest() { CommonManage::shared().popupsAllowed = true; }

    static Reply proposal(int kind, int proposer) { return {5056, i16(kind), proposer, "Linh", "Marry me!"}; }
    static bool showsHeart() { return dynamic_cast<HeartBeatView*>(PopViewManager::shared().getCurPopView()); }
    std::string lastSent(int request) { return received(request).empty() ? "" : received(request).back().body; }
    void expectHint(const char* key) {
        EXPECT_TRUE(find(text(key))) << key;
        run(3);
    }
};

TEST_F(MarriageTest, ProposalsWaitForTheGateAndForEachOtherAndOutliveAChangeOfScenes) {
    CommonManage::shared().popupsAllowed = false;
    server().push(proposal(kNoEffect, 2002));
    server().push(proposal(1, 2004));
    run(1);
    EXPECT_FALSE(showsHeart());
    CommonManage::shared().popupsAllowed = true;
    run(1);
    SceneSwitchSetManage::shared().switchScene(make<Scene>(), "");
    EXPECT_FALSE(showsHeart());
    run(1);
    // Neither a tap beside the heart nor a drag that starts on it opens the letter.
    tap(Point{500, 360});
    drag(kHeart, kHeart + Point{20, 0});
    ASSERT_TRUE(showsHeart());
    tap(kHeart);
    EXPECT_TRUE(find("Marry me!"));
    // Going back is a refusal, and it lets the second proposal come up.
    tap("bg_back_marry_nor.png");
    EXPECT_EQ(lastSent(5057), (Fields{2002, i8(0)}.bytes));

    run(0.5f);
    tap(kHeart);
    tap("txt_marry_argee.png");  // still covered by the animation
    EXPECT_EQ(received(5057).size(), 1u);
    run(2);
    tap("txt_marry_argee.png");
    EXPECT_EQ(lastSent(5057), (Fields{2004, i8(1)}.bytes));
    awaitAnswers();
    EXPECT_EQ(ownPlayer().fianceId, 2004);
}

TEST_F(MarriageTest, AnAnswerIsToTheOpenLetterThoughAnotherProposalComesUnderTheFinger) {
    receive(proposal(kNoEffect, 2002));
    tap(kHeart);
    const Point agree = find("txt_marry_argee.png")->windowBox().centre();
    press(agree);
    // The second proposal comes between press and release, and the release must still count for
    // the letter on which the press began.
    receive(proposal(kNoEffect, 2004));
    lift(agree);
    EXPECT_EQ(lastSent(5057), (Fields{2002, i8(1)}.bytes));
}

TEST_F(MarriageTest, AnEffectThatCannotBeLoadedDoesNotLockTheLetter) {
    tolerate("effect_propose_art");
    const std::string broken = getResourcesPath() + std::string(kResourceTree) + "gfx/marryEffect/";
    Files::makeFolders(broken);
    // An output stream makes no folders, so they are made first. The temporary is closed at the
    // end of the statement, which puts the broken file in place before the proposal needs it.
    std::ofstream(broken + "effect_propose_art.bsprite") << "broken";
    receive(proposal(3, 2002));
    tap(kHeart);
    tap("txt_marry_refuse.png");
    EXPECT_EQ(lastSent(5057), (Fields{2002, i8(0)}.bytes));
}

TEST_F(MarriageTest, TheKindIsTheItemsRowAndTheLetterNeedsAReceiver) {
    server().player.items = {{0, {sample::kBouquet}}};
    logIn();
    // An unknown item, one that the player has, and one that is not on sale.
    writeTable("EngageInfo.bin", "needPropSid", {"29999", "25252", "25002"});
    MarriageControl::shared().entrance();
    tap("txt_marry_letter.png");
    expectHint("TXT_MARRY_MARRY_DAOJU");
    tap("txt_propose_rule.png");
    run(0.6f);
    tap(kFirstItem);
    tap("bg_back_marry_nor.png");
    run(0.6f);
    EXPECT_TRUE(find(text("TXT_MARRY_MARRY_QIUHUN")) && !find("bg_marry_rules.png"));

    // These taps come too late for a double tap, which counts from the first of them. The fourth begins a new count.
    for (const float pause : {0.7f, 0.2f, 0.3f, 0.3f}) {
        tap(kFirstItem);
        run(pause);
        ASSERT_TRUE(find("txt_marry_letter.png"));
    }
    // This fifth tap comes 0.3 seconds after the fourth and completes a double tap, which opens
    // the letter.
    tap(kFirstItem);
    run(2);
    tap("txt_marry_send.png");
    expectHint("TXT_MARRY_MARRY_DUIXIANG");
    tap("btn_marry_friend_list.png");
    tap(kLetterBody);
    EXPECT_FALSE(find("Linh"));
    type(std::string(150, 'x'));
    tap("btn_marry_friend_list.png");
    tap("Linh");
    run(0.2f);
    tap("txt_marry_send.png");
    // 25252 stands in the second row and is sent as 2: the unknown item above it still counts,
    // though the window shows this one first. The text is cut from 150 to 100 characters.
    EXPECT_EQ(lastSent(5055), (Fields{i16(2), 2002, std::string(100, 'x')}.bytes));
    EXPECT_TRUE(PopViewManager::shared().shownPopups().empty());
}

TEST_F(MarriageTest, TheServerEndsEngagementsAndMarriages) {
    const std::tuple<Reply, int, int, bool> cases[] = {
        {{5068}, 0, 2, true}, {{5069, ""}, 0, 2, false}, {{5070}, 1, 0, false}, {{5071}, 0, 0, false}};
    for (const auto& [reply, fiance, spouse, staysOpen] : cases) {
        Player& player = ownPlayer();
        player.fianceId = 1;
        player.spouseId = 0;
        MarriageControl::shared().entrance();
        player.spouseId = 2;
        player.titles = {{.sid = 101, .kind = TitleConfig::Kind::marriage}};
        player.wornTitle = 101;
        receive(reply);
        // The marriage title goes with the spouse: 5068 and 5069 end only the engagement, 5070
        // only the marriage, and 5071 both.
        EXPECT_EQ(std::tuple(player.fianceId, player.spouseId, player.wornTitle),
                  std::tuple(fiance, spouse, spouse ? 101 : 0));
        EXPECT_EQ(find("txt_marry_wedding_hall.png") != nullptr, staysOpen);
        expectHint(spouse ? "TXT_MARRY_PROMPT_END_PROPOSE_SUCCESS" : "TXT_MARRY_PROMPT_END_MARRY_SUCCESS");
    }
}

TEST_F(MarriageTest, TheCeremonyOpensAlsoForAnUnknownTitleAndGivesTheVolumeBack) {
    Sound::shared().setEffectsVolume(0.8f);
    const std::size_t titles = ownPlayer().titles.size();
    receive(Reply{5063, 2002, "", i16(999), ""});
    EXPECT_EQ(std::tuple(ownPlayer().spouseId, ownPlayer().wornTitle, ownPlayer().titles.size()),
              std::tuple(2002, 999, titles));
    engine().runUnseen(9.9f, 0.1f);
    // The volume drops somewhere between 9.9 and 11.9 seconds. Leaving the scene after that must
    // bring back the 0.8 that was set before, not full volume.
    EXPECT_EQ(Sound::shared().effectsVolume(), 0.8f);
    engine().runUnseen(2, 0.1f);
    EXPECT_EQ(Sound::shared().effectsVolume(), 0.15f);
    SceneSwitchSetManage::shared().switchScene(make<Scene>(), "");
    EXPECT_EQ(Sound::shared().effectsVolume(), 0.8f);
    Sound::shared().setEffectsVolume(1);
}

}  // namespace
}  // namespace game
