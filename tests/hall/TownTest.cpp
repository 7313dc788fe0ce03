/*
 * Plays the town with its houses, icons and menu against a scripted server. Leaving it by a house
 * takes two steps: the tap sends request 22 with the number of a scene, and the change follows
 * when the server allows it. The fixture leaves 22 unanswered, which keeps the town open while
 * askedFor reads the numbers back. Other tests send the packets themselves, to see which of them
 * lead away, which hints they bring and how the icons and the task tip follow them. What the
 * player may do depends on his level, so enter sets that before the hall is built.
 */
#include "activities/daily/ExperienceView.h"
#include "activities/missions/DailyMissionPopView.h"
#include "activities/news/FlexibleChooseView.h"
#include "activities/tasks/TaskView.h"
#include "actors/players/PlayerManage.h"
#include "bag/cards/CardSkillView.h"
#include "bag/lock/SafetyPasswordView.h"
#include "core/Texts.h"
#include "core/Times.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/town/DashBoard.h"
#include "hall/town/GameHallControl.h"
#include "hall/town/HallIcons.h"
#include "hall/town/TownMap.h"
#include "login/account/MailBindDialog.h"
#include "sandbox/HallPlaces.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/ServerPlayer.h"
#include "session/CommonManage.h"
#include "session/GameRoom.h"
#include "session/guide/GuideManage.h"
#include "smithy/skills/SkillRefiningView.h"
#include "tests/support/GameTest.h"
#include "tests/support/Popups.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class TownTest : public GameTest {
  protected:
    static constexpr int kHall = kHallScene;
    using Scenes = std::vector<int>;

    TownTest() {
        server().ignore(22);
        server().ignore(5222);
        switcher().registerScene<GameHallControl>(kHall);
        // Bare nodes are enough where only the number of the new scene is checked.
        for (const int other : {2, 7, 13, 21, 22}) switcher().registerScene<Node>(other);
    }

    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }
    static void enter(int level = 30) {
        ownPlayer().level = level;
        switcher().switchScene(kHall);
    }

    // Looked up at each call, so that it also fits after the hall has been entered again. The cast
    // throws if the background hangs in anything but a TownMap.
    TownMap& town() { return dynamic_cast<TownMap&>(*find("ui_hall_bg.pvr.ccz")->parent()); }
    void tapHouse(House house) {
        // Brings the house towards the middle of the window, away from the icons and the chat at
        // its borders. The tap then goes by where the map really stands.
        town().moveTo(Point{640, 360} - placeOf(house));
        tap(town().toWindow(placeOf(house)));
    }
    // Gives the scenes in the order of the requests, for the whole test: entering the hall again
    // does not clear them.
    Scenes askedFor() {
        Scenes scenes;
        for (Request& request : received(22)) scenes.push_back(request.readShort());
        return scenes;
    }
};

TEST_F(TownTest, EachHouseAsksForItsSceneOrOpensItsWindow) {
    enter();
    for (int house = 0; house < 8; ++house) tapHouse(static_cast<House>(house));
    // Six of the eight houses ask for a scene; the others do without the server's permission.
    EXPECT_EQ(askedFor(), (Scenes{2, 3, 4, 6, 14, 18}));
    // Closes the window that the loop has left open, as it would cover the map.
    tap("bg_back_marry_nor.png");
    tapHouse(House::cards);
    awaitAnswers();
    EXPECT_TRUE(topPopup<CardSkillView>());
}

TEST_F(TownTest, LevelsSwitchesAndTheBagLockKeepHousesShut) {
    // The player enters at level 30. The ranking opens at just this level, while the guild misses
    // it by one and the auction house by two.
    setSwitches({"unionOptNeedLevel|31", "auctionOptNeedLevel|32", "rankOptNeedLevel|30", "marryOptNeedLevel|99"});
    enter();
    for (const auto& [house, hint] : {std::pair(House::guild, "Guilds open at level 31."),
                                      {House::auction, "The auction house opens at level 32."}}) {
        tapHouse(house);
        run(0.1f);
        EXPECT_TRUE(find(hint)) << hint;
        run(4);
    }
    tapHouse(House::marriage);  // switched off
    EXPECT_FALSE(topPopup<PopViewBase>());
    tapHouse(House::ranking);

    // Locks the bag. At level 40 the auction house is open by its level, so only the lock can stop
    // the player now.
    receive(Reply{8552, i16(2)});
    for (const House house : {House::smithy, House::auction}) {
        enter(40);
        tapHouse(house);
        EXPECT_TRUE(topPopup<SafetyPasswordView>());
    }
    // The ranking, visited before the lock, is the only house that got as far as a request.
    EXPECT_EQ(askedFor(), Scenes{6});
}

TEST_F(TownTest, IconsAskForTheirScenesOnlyWhenThePlayerMayGoThere) {
    setSwitches({"unionOptNeedLevel|20", "pvpcup_open|21"});
    // Without a guild the treasures stay closed whatever the level is.
    ownPlayer().guildId = 0;
    enter(19);
    for (const auto& [icon, hint] : {std::pair("rankFight", "Guild wars open at level 20."),
                                     {"pvprank", "The solo cup opens at level 21."},
                                     {"crown", "Only guilds go for treasures."}}) {
        openHallIcon(icon);
        run(0.1f);
        EXPECT_TRUE(find(hint)) << hint;
        run(4);
    }
    EXPECT_EQ(askedFor(), Scenes{});

    ownPlayer().guildId = 1;
    // Level 21 meets both limits, 20 and 21, exactly.
    enter(21);
    // The last icon of the list is not known and gets reported, which is expected here.
    tolerate("hall icon unknown");
    for (const char* icon : {"rankFight", "pvprank", "crown", "unknown"}) openHallIcon(icon);
    EXPECT_EQ(askedFor(), (Scenes{14, 30, 31}));

    openHallIcon("weaponUp");
    EXPECT_TRUE(topPopup<SkillRefiningView>());
}

TEST_F(TownTest, TheIconsFollowTheMonthCardAndWhatThePlayerHasSeen) {
    writeTable("buttonConfig.bin",
               "name|imageName|canOpen|shouldIn|shouldHidden|isOpenAnimate|animateImageName|animateMaxIndex",
               {"consume|icon_consume|1|2|0|1|icon_shine|1", "experience|icon_experience|1|2|0"});
    logIn();
    enter();
    awaitAnswers();
    // Makes the icon shine; its picture is the animation's name with the frame number 01 behind
    // it.
    receive(Reply{8629, i8(1)});
    awaitAnswers();
    EXPECT_TRUE(find("icon_shine01.png"));
    // The card is bought, so there is nothing left to point out.
    receive(Reply{5099, i8(125)});
    EXPECT_FALSE(find("icon_shine01.png"));

    tap("icon_experience01.png");
    EXPECT_FALSE(find("icon_experience01.png"));
    // What has been seen is remembered beyond the visit, so a newly built hall leaves the icon out
    // too.
    enter();
    EXPECT_FALSE(find("icon_experience01.png"));
}

TEST_F(TownTest, TheTipNamesTheFirstTaskAndOpensTheWindowOnIt) {
    enter();
    receive(Reply{7501, i16(2), 201, i8(1), i8(0), i8(0), 101, i8(0), i8(0), i8(0)});
    EXPECT_FALSE(find("task_complete.png"));
    tap("Trouble on the meadow");
    EXPECT_TRUE(topPopup<TaskView>() && find("The farmers ask for help."));
    awaitAnswers();
    // Without tasks the tip has nothing to name and disappears.
    receive(Reply{7501, i16(0)});
    EXPECT_FALSE(find("btn_cur_task_tip.png"));
}

TEST_F(TownTest, IconsAndTheMenuLeadToNewsMissionsAndTheWayOut) {
    enter();
    tap("icon_notice01.png");
    EXPECT_TRUE(topPopup<FlexibleChooseView>());
    // Each window is closed before the next icon is tapped, since it would catch the tap.
    tap("btn_chat_close_nor.png");
    tap("icon_daily_mission01.png");
    EXPECT_TRUE(topPopup<DailyMissionPopView>());
    tap("ic_back_big_nor.png");
    tap("btn_menu_setting_nor.png");
    tap("btn_exit_nor.png");
    EXPECT_TRUE(topPopup<ExperienceView>() && find("Leave"));
}

TEST_F(TownTest, TheIconsFollowGuildWarVipAwardOnlineGiftAndBag) {
    writeTable("buttonConfig.bin",
               "name|imageName|canOpen|shouldIn|shouldHidden|isOpenAnimate|animateImageName|animateMaxIndex",
               {"rankFight|icon_rankFight|1|1", "VIP|icon_VIP|1|2|0|1|icon_shine|1",
                "online|icon_online|1|2|0|1|icon_shine|1", "practiceEntrance|icon_pet|1|1|0|1|icon_shine|1"});
    // Keeps the sandbox from answering these two, so that the steps below alone decide about the
    // icons.
    server().ignore(8603);
    server().ignore(8620);
    logIn();
    enter();
    awaitAnswers();
    const auto vipState = [](int hasAward) { return Reply{8604, i8(1), 0, 0, 9, i8(hasAward), i16(0)}; };
    constexpr const char* kShine = "icon_shine01.png";
    const struct {
        Reply reply;
        const char* shown;
        bool isShown;
    } steps[] = {
        {{218, i8(0)}, "icon_rankFight01.png", false},
        {{218, i8(1)}, "icon_rankFight01.png", true},
        {vipState(1), kShine, true},
        {vipState(0), kShine, false},
        {{8619, i16(3), 0}, kShine, true},
        {{8619, i16(0), 0}, kShine, false},
        {{8619, i16(-1), 0}, "icon_online01.png", false},
        {{8619, i16(4), 90}, "icon_online01.png", true},
    };
    for (const auto& [reply, shown, isShown] : steps) {
        receive(reply);
        EXPECT_EQ(find(shown) != nullptr, isShown) << shown;
    }
    // One of the 90 seconds has passed, so the countdown shows 89. While it runs, the icon does
    // not shine.
    run(1);
    EXPECT_TRUE(find(Utils::formatTimeWithSecToHMS(89)));
    EXPECT_FALSE(find(kShine));

    // The switch names the item that makes the pet icon shine as long as it is in the bag.
    setSwitches({"TRAIN_ATTRIBUTE_SENIOR_PROP_SID|" + std::to_string(sample::kRuby)});
    ServerPlayer player;
    receive(player.give({sample::kRuby, 1}));
    EXPECT_TRUE(find(kShine));
    player.items.clear();
    receive(player.list(PackType::items));
    EXPECT_FALSE(find(kShine));
}

TEST_F(TownTest, TheMapFollowsTheFingerToItsEdgesAndADragIsNoTap) {
    enter();
    const Point arena = town().toWindow(placeOf(House::arena));
    drag(arena, arena + Point{50, 40});
    // The map rests at -115, -110, and the drag adds 50 and 40.
    EXPECT_NEAR(town().position().x, -65, 0.01);
    EXPECT_NEAR(town().position().y, -70, 0.01);
    drag({300, 200}, {1200, 700});
    EXPECT_EQ(town().position(), (Point{0, 0}));

    press({700, 130});
    // The finger is too low here, so the map does not follow yet.
    move({600, 90});
    EXPECT_EQ(town().position(), (Point{0, 0})) << "under the chat";
    move({600, 100});
    // The way is counted from where the finger was put down, 700, 130, including the stretch in
    // which the map stood still.
    EXPECT_EQ(town().position(), (Point{-100, -30}));
    lift({600, 100});

    // A drag that begins as high as 700 belongs to the icons; from 600 it moves the map.
    drag({1200, 700}, {100, 120});
    EXPECT_EQ(town().position(), (Point{-100, -30})) << "among the icons";
    drag({1200, 600}, {100, 120});
    // The finger went 1100 to the left and 480 down, but the map ends at -220, -240.
    EXPECT_EQ(town().position(), (Point{-220, -240}));
    EXPECT_EQ(askedFor(), Scenes{});
}

TEST_F(TownTest, TheServerSaysWhenAndWhereToItIsLeft) {
    // One of the packets 33 below breaks off before the room's type, which is reported and
    // expected.
    tolerate("packet 33");
    const struct {
        Reply reply;
        int scene;
        const char* hint = nullptr;
    } cases[] = {
        {{23, i8(1), i16(2)}, 2},
        {{23, i8(0)}, kHall},
        {{23, i8(1), i16(4)}, kHall},
        {{23, i8(1), i16(11)}, kHall},
        {{23, i8(1), i16(7)}, 7},
        {{33, i16(77), i8(1)}, 13},
        {{33, i16(77), i8(10)}, 21},
        {{33, i16(77)}, kHall},
        {{35, i8(1), i16(77), i8(2)}, 13},
        {{35, i8(0), i8(1)}, kHall, "TXT_CHAT_SYS_FIGHTR"},
        {{35, i8(0), i8(2)}, kHall, "TXT_CHAT_ROOM_ENOUGH"},
    };
    for (const auto& [reply, scene, hint] : cases) {
        // Starts each case in the hall again, because the one before may have left it.
        enter();
        receive(reply);
        run(0.1f);
        EXPECT_EQ(switcher().currentScene(), scene);
        // Scene 7 is the only one of these places that keeps popups back.
        EXPECT_EQ(CommonManage::shared().popupsAllowed, scene != 7);
        EXPECT_TRUE(!hint || find(text(hint))) << hint;
    }
    EXPECT_EQ(GameRoom::shared().roomId, 77);

    receive(Reply{33, i16(77)});
    EXPECT_EQ(GameRoom::shared().roomType, RoomType::matchedArena);

    enter();
    const Scene* hall = &scene();
    // Being allowed into the scene where the player already is must not build it anew, so the
    // address stays the same. Scene 99 was never registered, and only that is reported.
    receive({Reply{23, i8(1), i16(1)}, {23, i8(1), i16(99)}});
    EXPECT_EQ(&scene(), hall);
    EXPECT_EQ(findings().take(), std::vector<std::string>{"no scene 99"});
}

TEST_F(TownTest, FightsAndCardsThatAreAnnouncedComeAfterAMoment) {
    for (const auto& [news, scene] : {std::pair("NewPlayerTaskNotify", 22), {"game_hall_join_world_boss_fight", 7}}) {
        enter();
        post(news);
        // The change comes about a second after the news: not yet at 0.9, but by 1.1.
        run(0.9f);
        EXPECT_EQ(switcher().currentScene(), kHall);
        run(0.2f);
        EXPECT_EQ(switcher().currentScene(), scene);
    }
    enter();
    receive(Reply{13410});
    run(0.9f);
    EXPECT_FALSE(topPopup<CardSkillView>());
    run(0.5f);
    EXPECT_TRUE(topPopup<CardSkillView>());
}

TEST_F(TownTest, OnlyTheFirstVisitBringsAnnouncementAndPlayTime) {
    // Arrives before the hall is there and has to be kept until the first visit.
    receive(Reply{5050, "https://news.example.com"});
    for (int visit = 0; visit < 2; ++visit) {
        enter();
        switcher().switchScene(2);
    }
    EXPECT_EQ(device.takeCalls("showAnnounceWebView").size(), 1u);
    // The button follows every visit, unlike the announcement and request 5222, which come once.
    EXPECT_EQ(device.takeCalls("setFloatButtonVisible"), (std::vector<std::string>{"yes", "no", "yes", "no"}));
    EXPECT_EQ(received(5222).size(), 1u);

    enter();
    // In the open hall an announcement is shown at once. The two replies come joined, and the
    // second has to be read as well.
    receive(Reply{5050, "https://later.example.com"} + Reply{5065});
    EXPECT_EQ(device.takeCalls("showAnnounceWebView"), std::vector<std::string>{"https://later.example.com"});
    EXPECT_TRUE(topPopup<MailBindDialog>());
}

TEST_F(TownTest, TheGuideOpensTheTownStepByStepAndWholeWhereverItEnds) {
    auto& guide = GuideManage::shared();
    for (const bool endsInHall : {true, false}) {
        // The requests add up over both rounds, so each one counts from here.
        const std::size_t asked = askedFor().size();
        enter(2);
        // Takes the guide's arrow away, so that it does not catch the touches meant for the town.
        guide.hideArrow();
        EXPECT_FALSE(find("btn_menu_pack_nor.png") || find("btn_menu_mall_nor.png") || find("btn_chat_home_nor.png"));
        drag({700, 200}, {760, 200});
        // The map has not moved from its resting place: at this step it cannot be dragged.
        EXPECT_EQ(town().position(), (Point{-115, -110}));
        tapHouse(House::stages);
        EXPECT_EQ(askedFor().size(), asked);

        // The first step brings the bag's button and the second opens the house of the stages, to
        // which the map moves by itself.
        for (const char* step : {"Pack", "PVE"}) post(GuideManage::kStateUpdated, box(std::string(step)));
        guide.hideArrow();
        EXPECT_TRUE(find("btn_menu_pack_nor.png"));
        EXPECT_EQ(town().position(), (Point{0, -238}));
        tapHouse(House::stages);

        ownPlayer().level = 11;
        // The guide ends either under the player's eyes or elsewhere, so that he finds the town
        // whole when he comes back.
        endsInHall ? post(GuideManage::kStateUpdated, box(std::string(GuideManage::kGuideEnd))) : enter(11);
        EXPECT_TRUE(find("btn_menu_mall_nor.png") && find("btn_chat_home_nor.png"));
        tapHouse(House::arena);
        // One request is from the stages after their step, the other from the arena. The early tap
        // on the stages sent none.
        EXPECT_EQ(askedFor().size(), asked + 2);
    }
}

TEST_F(TownTest, AnIdleBeginnerIsPointedAtHisTasksUntilHeTouches) {
    enter(12);
    // The pointer is added beside the map, so a larger number of nodes there gives it away.
    const auto nodes = [this] { return town().parent()->children().size(); };
    const std::size_t atRest = nodes();
    engine().runUnseen(19, 0.5f);
    EXPECT_EQ(nodes(), atRest);
    // The pointer comes between the 19 that have passed and the 21 reached here.
    engine().runUnseen(2, 0.5f);
    EXPECT_GT(nodes(), atRest);
    tap(Point{160, 420});
    EXPECT_EQ(nodes(), atRest);
}

TEST_F(TownTest, TheNoticeBadgeGrowsWithItsCountAndGoesAtZero) {
    auto& sign = scene().add(make<DashBoard>());
    // 9 is the last number for the small badge, and 10 the first that needs the large one.
    for (const int count : {9, 10, 0}) {
        sign.updateNoticeNum(count);
        run(1.1f);
        EXPECT_EQ(find("ic_notification_s.png") != nullptr, count == 9);
        EXPECT_EQ(find("ic_notification_l.png") && find("10"), count == 10);
    }
}

TEST_F(TownTest, TheDiamondsLeadToTheRechargeOnlyWhileItIsOpen) {
    for (const bool isOn : {true, false}) {
        setSwitches({isOn ? "BUY_SWITCH|1" : "BUY_SWITCH|0"});
        enter();
        EXPECT_EQ(find("btn_addGem.png") != nullptr, isOn);
        tap("diamond_small.png");
        // The calls are taken out in each round, so the second counts only its own. With the
        // recharge closed the diamonds are still there, but a tap on them does nothing.
        EXPECT_EQ(device.takeCalls("receiveJNICallPurshase").size(), isOn ? 1u : 0u);
    }
}

}  // namespace
}  // namespace game
