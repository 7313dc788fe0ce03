/*
 * Checks the shared menu bar as it follows the player from scene to scene: its sub menus, the mall
 * question and the flickering marks. Each test starts in the hall, and goTo changes to an empty
 * scene of a given name and shows the bar there. The name matters, because the bar behaves
 * differently in the hall and in a room. The bar, the tasks and the switches are shared objects,
 * so what one scene sets is what the next one shows.
 */
#include "activities/tasks/TaskManage.h"
#include "core/Texts.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/MenuView.h"
#include "sandbox/HallPlaces.h"
#include "sandbox/server/social/ServerGuilds.h"
#include "session/GameSettingCtrl.h"
#include "social/friends/FriendView.h"
#include "social/profile/FavorView.h"
#include "tests/support/GameTest.h"
#include "tests/support/Popups.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class MenuBarTest : public GameTest {
  protected:
    MenuBarTest() { goTo("GameHall"); }

    static void goTo(std::string_view name) {
        SceneSwitchSetManage::shared().switchScene(make<Scene>(), name);
        MenuView::shared().showMenuPanel();
    }
    // Items are tapped by place and not by picture, since a flickering item doesn't always show
    // its normal one.
    void tapItem(EMenuType item) { tap(placeOf(item)); }
};

TEST_F(MenuBarTest, TheMallAsksFirstAnywhereButInTheHall) {
    tapItem(EMenuType::mall);
    EXPECT_EQ(received(22).size(), 1u);

    goTo("GameRoom");
    tapItem(EMenuType::mall);
    EXPECT_TRUE(find(text("TXT_MALL_WARN_INTO_MALL")));
    goTo("GameArena");  // closes the question
    tapItem(EMenuType::mall);
    // Still the single request from the hall: elsewhere the tap only brings up the question, and
    // confirming it sends the second.
    EXPECT_EQ(received(22).size(), 1u);
    tap("btn_popview_ok_nor.png");
    ASSERT_EQ(received(22).size(), 2u);
    EXPECT_EQ(received(22)[1].readShort(), 5);
}

TEST_F(MenuBarTest, SubMenusCloseByTheirItemTheirButtonsAndTheNextScene) {
    // The item opens and closes its sub menu in turn. The third tap leaves it open, so the
    // community item below is tapped with another menu showing.
    for (const bool isShown : {true, false, true}) {
        tapItem(EMenuType::system);
        EXPECT_EQ(find("btn_exchange_gift_nor.png") != nullptr, isShown);
    }
    tapItem(EMenuType::community);
    goTo("GameArena");
    EXPECT_FALSE(find("btn_set_nor.png") || find("btn_favor_nor.png"));

    tapItem(EMenuType::community);
    tap("btn_favor_nor.png");
    EXPECT_TRUE(topPopup<FavorView>() && !find("btn_favor_nor.png"));
    goTo("GameHall");
    tapItem(EMenuType::system);
    tap("btn_set_nor.png");
    EXPECT_TRUE(topPopup<GameSettingCtrl>() && !find("btn_set_nor.png"));
}

TEST_F(MenuBarTest, TheOperatorsCanSwitchOffHonoursAndGiftCodes) {
    setSwitches({"FAVOR_OFF_ON|0"});
    tapItem(EMenuType::system);
    EXPECT_TRUE(find("btn_set_nor.png") && !find("btn_exchange_gift_nor.png"));
    // With honours off, the sub menu has nothing left to choose from, so the item opens the
    // friends directly.
    tapItem(EMenuType::community);
    EXPECT_TRUE(topPopup<FriendView>());
    EXPECT_EQ(received(6501).size(), 1u);
}

TEST_F(MenuBarTest, TheFriendListShowsTheGuildsMembersAsTheyArriveOnAnyScene) {
    ServerGuilds& guilds = *server().guilds;
    guilds.admit(ServerGuilds::kSkylarks, 0);
    receive(Reply{8052, ServerGuilds::kSkylarks, "Skylarks"});
    // With both requests unanswered, the member list can come only from the 8048 sent below, after
    // its tab has been opened.
    for (const int request : {6501, 8047}) server().ignore(request);
    goTo("GameArena");
    tapItem(EMenuType::community);
    tap("btn_menu_community_nor.png");
    EXPECT_EQ(received(8047).size(), 1u);
    tap("btn_tab_my_union_nor.png");
    EXPECT_FALSE(find("Hoa"));
    receive(Reply{8048, guilds.members(*guilds.own())});
    EXPECT_TRUE(find("Hoa"));
}

TEST_F(MenuBarTest, MarksFollowMailAndTasksFromSceneToSceneButNotWhileDisabled) {
    const auto flickers = [this](const std::string& item) {
        // A mark swaps the item's normal picture away for part of the time, and 0.3 seconds is a
        // moment at which it is gone. A longer or shorter wait could hit the other half.
        run(0.3f);
        return !find("btn_menu_" + item + "_nor.png");
    };
    EXPECT_FALSE(flickers("mail"));
    receive(Reply{7005});
    awaitAnswers();
    EXPECT_TRUE(flickers("mail"));

    auto& tasks = TaskManage::shared();
    tasks.hasCompletedPractice = true;
    tasks.newTaskCount = 3;
    post("menuMarksChanged");
    EXPECT_TRUE(flickers("task") && find("3"));
    // Disabling hides the mark without clearing it. The next scene shows the item enabled again,
    // and the mark returns.
    MenuView::shared().setMenuItemEnabled(EMenuType::task, false);
    EXPECT_FALSE(flickers("task"));
    goTo("GameArena");
    EXPECT_TRUE(flickers("task"));

    // Switched to directly, so the bar isn't shown in the fight, and nothing is posted about the
    // changes. The bar must read the marks afresh when it appears in the room.
    SceneSwitchSetManage::shared().switchScene(make<Scene>(), "GameFight");
    tasks.hasCompletedTask = tasks.hasCompletedPractice = false;
    tasks.newTaskCount = 0;
    goTo("GameRoom");
    EXPECT_FALSE(flickers("task") || find("3"));

    tasks.hasMallNews = true;
    post("menuMarksChanged");
    EXPECT_TRUE(flickers("mall"));
    // Opening the mall counts as having seen its news, so the mark ends without another post.
    tap(placeOf(EMenuType::mall));
    EXPECT_FALSE(flickers("mall"));
}

}  // namespace
}  // namespace game
