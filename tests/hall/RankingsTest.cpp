/*
 * Plays the ranking scene against a scripted server and looks at what ends up on the screen.
 * Opening the scene asks for the page of its first list, and a tap on another group or button
 * leads to the next one. The tests decide whether a page is answered at once, late, with a refusal
 * or not at all, because a choice made while a page is awaited has to wait its turn. The preview
 * of a player depends on one more packet, his profile, which is asked for separately.
 */
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/rankings/RankingList2.h"
#include "hall/rankings/RankingParts.h"
#include "session/CommonManage.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class RankingsTest : public GameTest {
  protected:
    RankingsTest() {
        auto& switcher = SceneSwitchSetManage::shared();
        switcher.registerScene<RankingList2>(kRankingScene);
        for (const int other : {1, 3}) switcher.registerScene<Layer>(other);
    }
    void open() {
        SceneSwitchSetManage::shared().switchScene(kRankingScene);
        awaitAnswers();
    }
    void chooseGroup(const char* key) {
        tap("rank_drop_bg.png");
        tap(text(key));
    }
    // The value list shows the 7771 of this row and the level list its 9, as "09". A flag of 1 or
    // 125 can turn the name golden.
    static Fields basicRow(int vipFlag) { return {1, 2001, "Quyen", 7771, i8(9), i8(3), i8(vipFlag), 0}; }
};

TEST_F(RankingsTest, EveryListShowsItsRowsAndTheOwnPlace) {
    // The first byte tells whether the request was granted: 125 here, 0 in the refusals further
    // down.
    const Fields yes = i8(125), head{yes, 0, i8(1), 1};
    const Fields own{yes, 0, 4711, 1001, "Lan", 5551, i8(8), i8(0), i8(0), 0};
    // Without a group the entry stays in the one that the scene opens with, and without a button
    // in the first list of its group.
    const struct {
        const char *group, *button;
        int pageRequest, ownRequest;
        Reply page, standing;
        const char *value, *ownValue;
        bool isGolden;
    } lists[] = {
        {nullptr, nullptr, 9001, 9005, {9002, head, basicRow(1)}, {9006, own}, "7771", "5551", true},
        {nullptr, "rank_level_button_small.png", 9003, 9007, {9004, head, basicRow(0)}, {9008, own}, "09", "08", false},
        {nullptr, "rank_individual_button_small.png", 11015, 11017,
         Reply{11016, yes, 0, 1, 1 << 30, 11, 2001, "Quyen", 333, 0}, Reply{11018, 4711, 222}, "333", "222", false},
        {nullptr, "rank_individual_button_small.png", 11015, 11017,
         Reply{211, head, 1, 2001, "Quyen", i8(9), i8(0), i8(0), 0, 333}, Reply{213, 222, 4711}, "333", "222", true},
        {"TXT_MENU_TOP_TEXT_GUILD", nullptr, 9030, 9032, Reply{9031, head, basicRow(1), "Owls"},
         Reply{9033, own, "Larks"}, "Owls", "Larks", true},
        {"TXT_MENU_HUODONGBANG", nullptr, 9909, 9911, Reply{9910, head, basicRow(125), 333},
         Reply{9912, yes, 4711, 222}, "333", "222", true},
        {"TXT_CHAT_QUWEI_BANG", nullptr, 2001, 2002, Reply{2003, head, basicRow(125), 333}, Reply{2004, yes, 4711, 222},
         "333", "222", true},
        {"TXT_CHAT_SHITU_YOUHUA_BANG1", nullptr, 2005, 2006, Reply{2007, head, basicRow(1), 333},
         Reply{2008, yes, 0, 4711, 222}, "333", "222", false}};
    server().ignore(5008);
    for (const auto& list : lists) {
        SCOPED_TRACE(list.page.command());
        // Both answers are set before the scene opens, since opening it already sends 9001.
        server().answerOnce(list.pageRequest, list.page);
        server().answerOnce(list.ownRequest, list.standing);
        open();
        if (list.group) chooseGroup(list.group);
        if (list.button) tap(list.button);
        awaitAnswers();
        for (const char* shown : {list.value, list.ownValue, "4711"}) EXPECT_TRUE(find(shown)) << shown;
        ASSERT_TRUE(find("Quyen"));
        EXPECT_EQ(find("Quyen")->color() == kLeaderColor, list.isGolden);
    }
}

TEST_F(RankingsTest, ALatePageGoesToItsOwnListAndAStrayPacketKeepsNobodyIn) {
    server().ignore(9001);
    open();
    tap("rank_level_button_small.png");
    // The page arrives when its list is no longer the chosen one. Its row must stay out of the
    // level list, whose own request goes out now.
    receive(Reply{9002, i8(125), 0, i8(1), 1, basicRow(0)});
    awaitAnswers();
    EXPECT_FALSE(find("Quyen"));
    EXPECT_EQ(received(9003).size(), 1u);
    EXPECT_TRUE(find("rank_no1.png")) << "the list that had to wait";
    // The late page was kept: its row is there without a second 9001.
    tap("rank_energy_button_small.png");
    EXPECT_TRUE(find("Quyen"));
    EXPECT_EQ(received(9001).size(), 1u);

    receive({Reply{150, i8(3), i8(0)}, Reply{23, i8(1), i16(3)}});
    tap("ic_back_big_nor.png");
    awaitAnswers();
    EXPECT_EQ(SceneSwitchSetManage::shared().currentScene(), 1);
}

TEST_F(RankingsTest, AGroupChosenWhileAPageIsAwaitedOpensWhenThatIsAnswered) {
    server().ignore(9001);
    open();
    chooseGroup("TXT_MENU_TOP_TEXT_GUILD");
    // The choice is only remembered so far; the title stays with the list that is awaited.
    EXPECT_TRUE(find("rank_title_energy.png"));
    server().answer(9030, {9031, i8(0)});
    receive(Reply{9002, i8(0)});
    awaitAnswers();
    EXPECT_TRUE(find("rank_title_union.png"));
    EXPECT_EQ(received(9030).size(), 1u) << "a refusal is not asked again by itself";
}

TEST_F(RankingsTest, ARefusedPageHoldsUpNeitherTheNextGroupNorItsOwnList) {
    server().ignore(9001);
    open();
    chooseGroup("TXT_MENU_TOP_TEXT_GUILD");
    EXPECT_TRUE(find("rank_title_energy.png"));
    // This refusal is a bare text instead of a page, and it too has to end the waiting.
    receive(Reply{5018, "Not now."});
    run(4);
    EXPECT_TRUE(find("rank_title_union.png") && find("rank_no1.png"));
    chooseGroup("TXT_MENU_TOP_TEXT_PERSONAL");
    EXPECT_EQ(received(9001).size(), 2u);
}

TEST_F(RankingsTest, AMaskedPlayerStaysMaskedInThePreviewButNotFromHimself) {
    const ServerPlayer& own = server().player;
    // The closing 1 of each row masks its player. The row in the first test ends in 0 and shows
    // the name.
    server().answer(11015, {11016, i8(125), 0, 2, 2, 1, 2001, "Quyen", 333, 1, 2, own.uid, own.name, 222, 1});
    open();
    // Forgets what opening the scene has sent, so that the 5008 counted below come from the
    // individual list.
    server().forgetRequests();
    tap("rank_individual_button_small.png");
    awaitAnswers();
    tap(text("TXT_MENU_TOP_EXAMINE"));
    EXPECT_FALSE(find("Quyen"));
    EXPECT_TRUE(received(5008).empty());
    tap(own.name);
    EXPECT_EQ(received(5008).size(), 1u);
}

TEST_F(RankingsTest, ThePreviewWaitsForTheProfileOfItsRow) {
    server().ignore(5008);
    open();
    const ServerPlayer first = ServerPlayer::other(ServerPlayer::kRanked + 1);
    // A profile has come, but that of another player, so the preview must not open with it.
    receive({Reply{5013, i8(125), "Hello"}, ServerPlayer::other(2002).profile()});
    tap(text("TXT_MENU_TOP_EXAMINE"));
    EXPECT_FALSE(find("btn_addfriends_nor.png"));
    receive(first.profile());

    // Another player's profile has been asked for since: the button asks for the first one again.
    CommonManage::shared().sendGetHeroInfo(2002);
    tap(text("TXT_MENU_TOP_EXAMINE"));
    EXPECT_EQ(received(5008).back().readInt(), first.uid);
    receive(first.profile());
    EXPECT_TRUE(find("btn_addfriends_nor.png"));
}

}  // namespace
}  // namespace game
