/*
 * Follows a player through the list of guilds and the screen of his own guild. The tests for the
 * list begin with a visit or with a member who goes there; those for the own guild begin with
 * becomeMember(), after the sample guild has been arranged. Replies are often pushed while a
 * popup, a question or a text field is open, because what the player has begun must then still
 * apply to the right member, text or scene. Requests are counted as well as read, so that one too
 * many is noticed.
 */
#include "core/scenes/SceneNumbers.h"
#include "guild/management/UnionManageItems.h"
#include "guild/screens/UnionMemberList.h"
#include "sandbox/server/SampleItems.h"
#include "tests/guild/GuildTest.h"

namespace game {
namespace {

using GuildListTest = GuildTest;
using OwnGuildTest = GuildTest;

constexpr Point kIntroductionField{700, 550}, kDeclarationField{700, 394};
constexpr Point kIntroductionOk{1226, 580}, kDeclarationOk{1226, 424}, kDeclarationCancel{1226, 366};

TEST_F(GuildListTest, HeAppliesToTheGuildThatHeHasFoundAndChosen) {
    constexpr Point kSearchBox{688, 620};
    visit();
    EXPECT_TRUE(find(guilds().find(1)->introduction));
    tap(kSearchBox);
    // The line break ends the typing and starts the search. A search without a result must first
    // be left with the back button before another can be tried.
    type("moon\n");
    EXPECT_TRUE(takeHint(text("TXT_MALL_PROMPT_NOT_SEARCH_RESULT")));
    tap("btn_union_back_nor.png");
    tap(kSearchBox);
    type("Comet\n");
    EXPECT_FALSE(find("Iron Anchors"));
    // Nothing is chosen in the new result yet, so joining sends no request.
    tap("btn_join_nor.png");
    EXPECT_TRUE(received(8012).empty());

    tap("Red Comets");
    // The same guild is applied to twice. Both requests go out, and only the answer tells that the
    // second was needless.
    for (const char* hint : {"TXT_UNION_APPLY_SUCCESS", "TXT_UNION_WARN_APPLIED"}) {
        tap("btn_join_nor.png");
        awaitAnswers();
        EXPECT_TRUE(takeHint(text(hint)));
    }
    EXPECT_EQ(bodies(8012).back(), Fields(2).bytes);
    // The empty list takes the chosen guild away, so the next tap must not send a third request.
    receive(Reply{8003, i16(0)});
    tap("btn_join_nor.png");
    EXPECT_EQ(received(8012).size(), 2u);
}

TEST_F(GuildListTest, AnApplicationThatIsGrantedLeadsIntoTheGuild) {
    visit();
    tap("Tea and Shot");
    tap("btn_join_nor.png");
    awaitAnswers();
    // The guild takes him in some time after the application has been answered, so waiting for the
    // answer alone would be too short.
    run(13);
    EXPECT_EQ(switcher().currentScene(), kOwnGuildScene);
    EXPECT_EQ(ownPlayer().guildName, "Tea and Shot");
}

TEST_F(GuildListTest, WhoIsExpelledHereStaysAndCanApplyAgain) {
    becomeMember(0);
    tap("All guilds");
    awaitAnswers(1);
    // Both packets arrive together and the expulsion comes last, so the guild that the first one
    // has just delivered must be dropped again.
    receive({guilds().ownGuild(skylarks()), Reply{UnionManage::kExpelled, 0, "Skylarks"}});
    run(2);
    EXPECT_EQ(switcher().currentScene(), kGuildListScene);
    EXPECT_TRUE(find("btn_join_nor.png") && find("btn_createunion_nor.png"));
    EXPECT_FALSE(find("btn_myunion_nor.png"));
}

TEST_F(GuildListTest, FoundingTellsTheFirstThingThatIsMissing) {
    const auto confirmShows = [this](const std::string& words) {
        tap("Confirm");
        return takeHint(words);
    };
    visit();
    Player& player = ownPlayer();
    // Level, gold and diamonds are each one short, so the order of the hints shows the order of
    // the checks. Each step then mends only what the last hint named.
    player.level = 11;
    player.gold.amount = 19999;
    player.diamonds.amount = 199;
    tap("btn_createunion_nor.png");
    tap(Point{640, 463});
    tap("Confirm");
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 2u);
    EXPECT_TRUE(takeHint(text("TXT_UNION_INPUTNAME")));
    tap(Point{640, 463});
    type("Iron Anchors II");
    EXPECT_TRUE(confirmShows("You need level 12 for this."));
    player.level = 12;
    EXPECT_TRUE(confirmShows(text("TXT_UNION_POINTNOTENOUGH")));
    // The charter takes the place of the missing diamonds: they stay at 199, yet the next hint is
    // about gold.
    receive(server().player.give({sample::kGuildCharter}));
    EXPECT_TRUE(confirmShows(text("TXT_UNION_GOLDNOTENOUGH")));
    EXPECT_TRUE(received(8006).empty());

    ++player.gold.amount;
    tap("Confirm");
    awaitAnswers();
    // The name was cut to twelve characters, from "Iron Anchors II" to "Iron Anchors", which a
    // guild already bears.
    EXPECT_EQ(bodies(8006), once("Iron Anchors"));
    EXPECT_TRUE(takeHint(text("TXT_UNION_NAMEEXIST")));

    tap("btn_createunion_nor.png");
    tap(Point{640, 463});
    type("Night Owls");
    tap("Confirm");
    awaitAnswers();
    // Before founding he held 20000 gold and 199 diamonds here. The higher amounts show that the
    // server's own figures have replaced them.
    EXPECT_EQ(std::pair(player.gold.amount, player.diamonds.amount), std::pair(30000, 1800));
}

TEST_F(OwnGuildTest, AQuestionActsOnTheMemberThatItNamed) {
    const auto askToExpel = [this](const char* name) {
        tap(name);
        tap("Expel");
    };
    skylarks().members = {{2016, 0}, {2003, 0}, {2005, 0}};
    becomeMember(kChairman);
    tap("btn_union_members_nor.png");
    tap(Point{400, 600 - 54 - 20});  // the player's own row
    EXPECT_FALSE(find("Profile"));

    askToExpel("Thuy");
    // New data about the guild arrives while the question is open. The answer must still go to
    // 2016, whatever has become of the list behind it.
    skylarks().members.front().offlineSeconds = 60;
    receive(guilds().ownGuild(skylarks()));
    tap(kOk);
    awaitAnswers();
    EXPECT_EQ(bodies(8023), once(2016));
    EXPECT_TRUE(takeHint(text("TXT_UNION_TIPS_ACTION_SUCCESS")));

    askToExpel("Khoa");
    // Khoa leaves before the question is answered, so OK has nobody to act on and the count of
    // requests stays at one.
    skylarks().members.pop_back();
    receive(guilds().ownGuild(skylarks()));
    tap(kOk);
    EXPECT_EQ(received(8023).size(), 1u);

    for (const char* entry : {"Promote", "Demote", "Make chairman"}) {
        tap("Minh");
        tap(entry);
        tap(kOk);
        awaitAnswers();
        takeHint(text("TXT_UNION_TIPS_ACTION_SUCCESS"));
    }
    EXPECT_EQ(bodies(8026), (std::vector{Fields{i8(1), 2003}.bytes, Fields{i8(0), 2003}.bytes}));
    EXPECT_EQ(bodies(8050), once(2003));
    // He has just handed over the chairmanship, so he may no longer ask for the applicants.
    tap("Recruit");
    EXPECT_TRUE(received(8037).empty());
}

TEST_F(OwnGuildTest, TheWarSignAndThePositionsNamesNeedNoRefreshOfTheWholeGuild) {
    becomeMember(0);
    tap("btn_union_members_nor.png");
    EXPECT_FALSE(find("beizhan.png"));
    skylarks().posts[kChairman] = "Captain";
    // Two small packets bring the news; the whole guild is not sent again, and the open screen has
    // to take up both by itself.
    receive({Reply{8059, i8(1)}, guilds().posts(skylarks())});
    EXPECT_TRUE(find("beizhan.png"));
    EXPECT_TRUE(find("Captain"));
}

TEST_F(OwnGuildTest, ADeputyWritesOnlyTheDeclaration) {
    const std::string start(298, 'a');
    skylarks().declaration = start;
    becomeMember(3);
    tap(kIntroductionField);
    EXPECT_FALSE(TextField::withKeyboard());

    tap(kDeclarationField);
    type("x");
    tap(kDeclarationCancel);
    tap(kDeclarationField);
    // The text may hold 299 bytes. The letter é takes two in UTF-8 and would make 300 out of 298,
    // so it is not taken; the text stays unchanged and OK sends nothing. The single "b" further
    // down just fits.
    type("é");
    tap(kDeclarationOk);
    EXPECT_TRUE(received(8010).empty());

    tap(kDeclarationField);
    // An emptied text is not sent either, and the old one comes back.
    type(std::string(298, '\b'));
    tap(kDeclarationOk);
    EXPECT_TRUE(find(start));
    EXPECT_TRUE(received(8010).empty());

    tap(kDeclarationField);
    type("b");
    // A second tap on the open field must not throw away what has been typed.
    tap(kDeclarationField);
    tap(kDeclarationOk);
    EXPECT_EQ(bodies(8010), once(start + "b"));
}

TEST_F(OwnGuildTest, ARefusedTextGivesWayToTheOldOne) {
    becomeMember(kChairman);
    server().answer(8008, Reply{8009, i8(4)});
    tap(kIntroductionField);
    type("!");
    tap(kIntroductionOk);
    // The new text is shown at once, before the server has agreed. The refusal then has to bring
    // the old one back.
    EXPECT_FALSE(find(skylarks().introduction));
    awaitAnswers();
    EXPECT_TRUE(find(text("TXT_UNION_TIPS_MODIFY_FAILED_CHAR")));
    EXPECT_TRUE(find(skylarks().introduction));
}

TEST_F(OwnGuildTest, WhoIsExpelledUnderAPopupEndsAtTheListWhetherItFollowsOrNot) {
    for (const bool listFollows : {true, false}) {
        becomeMember(1);
        tap("Donate");
        // The server must forget his guild too, or its later answers would still treat him as a
        // member.
        server().player.guild = 0;
        receive(Reply{8025, 0, "Skylarks"});
        if (listFollows) receive(guilds().list());
        EXPECT_TRUE(find("You were expelled from Skylarks."));
        // He stays for a moment to read the message, and the scene changes only during the second
        // second.
        run(1);
        EXPECT_EQ(switcher().currentScene(), kOwnGuildScene);
        run(1);
        EXPECT_TRUE(find("btn_join_nor.png"));
        EXPECT_FALSE(find("Confirm"));
        // The list is asked for only if it has not come by itself, and then just once.
        EXPECT_EQ(received(8034).size(), listFollows ? 0u : 1u);
    }
}

TEST_F(OwnGuildTest, TheListOfGuildsOpensAtOnceWhenHeAsksAndLeadsBack) {
    becomeMember(0);
    receive(Reply{23, i8(1), i16(kGuildListScene)});
    tap("All guilds");
    awaitAnswers(1);
    // A member gets no button for joining here, but one that leads back to his own guild.
    EXPECT_FALSE(find("btn_join_nor.png"));
    tap("btn_myunion_nor.png");
    EXPECT_TRUE(find("10/30"));
}

TEST_F(OwnGuildTest, WarLevelAndLeavingFollowPositionAndWealth) {
    using enum UnionManageItem;
    struct Case {
        UnionManageItem item;
        int position, level, wealth, others;
        std::string shown;
        int request;  // that goes out when the question is answered with OK; 0: none
    };
    // The cases lie on both sides of each limit: war is refused at 999 wealth and sent at 1000.
    // Raising the level still puts its question at 19999, but OK then sends nothing. A chairman
    // can leave only when no other member remains.
    const Case cases[] = {{war, 3, 2, 5000, 1, text("TXT_UNION_HUIZHAN_YOUHUA4"), 0},
                          {war, 4, 2, 999, 1, "A guild needs 1000 wealth to go to war.", 0},
                          {war, 4, 2, 1000, 1, text("TXT_UNION_HUIZHAN_YOUHUA5"), 8058},
                          {levelUp, 3, 2, 20000, 1, text("TXT_UNION_GUILD_LEVEL_UP"), 0},
                          {levelUp, 4, 5, 20000, 1, text("TXT_UNION_GUILD_LEVEL_HIGHEST"), 0},
                          {levelUp, 4, 2, 19999, 1, "Raise the guild's level for 20000 wealth?", 0},
                          {levelUp, 4, 2, 20000, 1, "Raise the guild's level for 20000 wealth?", 8053},
                          {levelUp, 4, 9, 20000, 1, "Skylarks", 0},
                          {leave, 4, 2, 0, 1, text("TXT_UNION_WARN_OWER_RESIGN"), 0},
                          {leave, 4, 2, 0, 0, text("TXT_UNION_TIPS_EXIT_UNION_ONLY"), 8021},
                          {leave, 0, 2, 0, 1, "Do you want to leave Skylarks?", 8021}};
    constexpr int kRequests[] = {8021, 8053, 8058};
    for (const int request : kRequests) server().ignore(request);
    for (const Case& test : cases) {
        SCOPED_TRACE(test.shown);
        skylarks().level = test.level;
        skylarks().wealth = test.wealth;
        // Growing from nobody adds 2016 as the other member; the case after the one with an empty
        // guild depends on this.
        skylarks().members.resize(static_cast<std::size_t>(test.others), {2016, kChairman});
        becomeMember(test.position);
        // Joining may send requests of its own, so counting starts only after it.
        server().forgetRequests();
        unionManageSelect(test.item);
        EXPECT_TRUE(find(test.shown));
        if (find(kOk)) tap(kOk);
        // All three numbers are counted, so a wrong request fails the case just as a missing one
        // does.
        for (const int request : kRequests) EXPECT_EQ(received(request).size(), request == test.request ? 1u : 0u);
    }
}

TEST_F(OwnGuildTest, AnAbsenceIsToldInItsLargestUnit) {
    // Units are rounded down, but to no less than one minute: 59 seconds give 1 min, 3599 give 59
    // min. A month is 30 days, or 2592000 seconds; one second less is still 29 d. A negative
    // number means that he is online.
    for (const auto& [seconds, words] : {std::pair(-1, "Online"),
                                         {59, "1 min ago"},
                                         {3599, "59 min ago"},
                                         {3600, "1 h ago"},
                                         {2591999, "29 d ago"},
                                         {2592000, "Over 1 month"}}) {
        EXPECT_EQ(textFromOnline(seconds), words);
    }
}

}  // namespace
}  // namespace game
