#include "session/CommonManage.h"

#include <fmt/format.h>

#include "core/SceneSwitchSetManage.h"
#include "session/PropertyManage.h"
#include "tests/session/SessionTest.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class CommonManageTest : public SessionTest {
  protected:
    CommonManageTest() {
        owners().addSystemLine = [this](const std::string& line) { chat.push_back(line); };
        owners().setValue = [this](OwnValue value, int now, int change) {
            values += fmt::format("{}={}({}) ", static_cast<int>(value), now, change);
        };
    }
    CommonManage& common() { return CommonManage::shared(); }
    static void enterScene(int number) { SceneSwitchSetManage::shared().setCurrentScene(number); }

    std::vector<std::string> chat;
    std::string values;
};

class CommonView : public Object {
  public:
    CommonView() { observe<&CommonView::refresh>("commonRecvBuffer"); }
    std::vector<int> heard;

  private:
    void refresh() { heard.push_back(CommonManage::shared().lastCommand()); }
};

TEST_F(CommonManageTest, ViewsHearOfEachReplyOnceEvenWhenNobodyReadsIt) {
    const auto view = make<CommonView>();
    common();
    for (const int command : {5065, 5016}) server().push({command, i16(7)});
    run(0.21f);
    EXPECT_EQ(view->heard, std::vector{5065});
    run(1);
    EXPECT_EQ(view->heard, (std::vector{5065, 5016}));
    EXPECT_EQ(values, "0=7(0) ");
}

TEST_F(CommonManageTest, TheChatTellsWhatThePlayerWinsAndPays) {
    struct {
        Reply reply;
        std::string values;
        std::vector<std::string> chat;
    } cases[] = {
        {{5014, -5, 95, 0, 7, 3, 4, -1, 0},
         "3=95(-5) 4=7(0) 5=4(3) 6=0(-1) ",
         {"You paid 5 gold.", "<5 You got 3 medals.>", "<8 You paid 1 diamonds.>"}},
        {{5015, 10, 110}, "1=110(10) ", {}},
        {{5039, -2, 98}, "2=98(-2) ", {}},
        {{5046, 60, -4}, "7=60(-4) ", {}},
        // Experience, gold, gift coupons, merit and contribution: an award only tells of merit that is taken away.
        {{5017, i8(1), i8(4 | 2 | 8 | 32 | 64), 9, 19, -1, 1, 2, 2, -6, 54, 8},
         "1=19(9) 3=1(-1) 4=2(2) 7=54(-6) ",
         {"You got 9 experience.", "<4 You got 2 gift coupons.>", "You lost 6 merit.",
          "You got 8 contribution points."}},
    };
    for (const auto& row : cases) {
        chat.clear();
        values.clear();
        receive(row.reply);
        EXPECT_EQ(values, row.values);
        EXPECT_EQ(chat, row.chat) << row.values;
    }
}

// Items say what follows their number; until somebody reads it, the rest of the award is lost.
TEST_F(CommonManageTest, AwardedItemsAreKeptAndTold) {
    const auto award = Reply{5017, i8(3), i8(1 | 64), i16(2), i8(0), i16(5), 14501, "Cap", i8(1), i16(6), 77, "Gem", 8};
    receive(award);
    EXPECT_EQ(chat.size(), 0u);
    EXPECT_EQ(common().award.kind, 3);

    owners().readAwardItem = [](PackageUnit& in, HeldItem& item) {
        item.name = in.readString();
        item.color = 4;
        item.count = 2;
        return true;
    };
    receive(award);
    EXPECT_EQ(chat, (std::vector<std::string>{"You got <4 Cap> x 2", "You got <4 Gem> x 2",
                                              "You got 8 contribution points."}));
    ASSERT_EQ(common().award.items.size(), 2u);
    EXPECT_EQ(common().award.items[1].position, 6);
}

TEST_F(CommonManageTest, TheServerAnswersWhatIsAskedOfIt) {
    std::string signature;
    owners().setSignature = [&](const std::string& text) { signature = text; };
    common().sendAlterSignature("Good luck!");
    common().sendGetBuff();
    common().sendGetAwardRecords(1);
    common().requestServerTime();
    run(1);
    EXPECT_EQ(signature, "Good luck!");
    EXPECT_EQ(common().buffs.size(), 1u);
    EXPECT_EQ(common().lotteries[1].size(), 2u);
    EXPECT_TRUE(common().serverTime);
}

TEST_F(CommonManageTest, ResultsAndKindsHaveASign) {
    receive({5013, i8(-1), "Good luck!"});
    EXPECT_EQ(common().signatureResult, -1);
    receive({5017, i8(-2), i8(0)});
    EXPECT_EQ(common().award.kind, -2);
}

TEST_F(CommonManageTest, AnUnknownBuffDoesNotSpoilTheNextOnes) {
    owners().isBuff = [](int id) { return id != 99; };
    Reply reply{5021, i8(4)};
    for (const int id : {350, 99, 4, 6}) reply.add(i16(id), "3 days", id * 2);
    receive(reply);
    EXPECT_EQ(common().buffs.size(), 3u);
    EXPECT_EQ(common().findBuff(99), nullptr);
    EXPECT_EQ(common().findBuff(6)->value, 12);
    EXPECT_EQ(common().canUseBuff(4)->id, 6);
    EXPECT_EQ(common().canUseBuff(5)->id, 4);
}

TEST_F(CommonManageTest, ALotteryRemembersItsLastFiftyWinners) {
    Reply all{5032, i8(1), i8(50)};
    for (int i = 0; i < 50; ++i) all.add(std::to_string(i), "Gem");
    receive(all);
    receive({5030, i8(1), i8(0), "Lan", "Cap"});
    receive({5030, i8(2), i8(0), "Lan", "Cap"});
    const auto& list = common().lotteries[1];
    ASSERT_EQ(list.size(), 50u);
    EXPECT_EQ(list.front().heroName, "1");
    EXPECT_EQ(list.back().propName, "Cap");
    EXPECT_FALSE(list.back().flag);
    EXPECT_TRUE(common().lotteries[0].empty());
}

TEST_F(CommonManageTest, ANewFavorReachesTheViewsLikeTheWholeList) {
    receive({5220, 2, 7, 3, 8, 4});
    receive({5219, 7, 0});
    EXPECT_EQ(common().lastCommand(), 5219);
    EXPECT_EQ(common().favors, (std::map<int, int>{{7, 3}, {8, 4}}));
    receive({5219, 7, 5});
    EXPECT_EQ(common().lastCommand(), 5220);
    EXPECT_EQ(common().favors, (std::map<int, int>{{7, 5}, {8, 4}}));
}

Reply profile(int id) {
    Reply reply{5009, id, i16(20), "Lan", i8(1), 7};
    reply.add("Skylarks", 12, "Hello", 100, 900, i8(2));
    reply.add(-1, 55, i16(80), i16(100), i16(5), i16(50), 3210);
    reply.add(2520, 240);
    for (int i = 0; i < 10; ++i) reply.add(1000 + i);
    reply.add(i8(5));
    reply.add(i8(2), i16(1), 14501, i8(9), i16(14), i16(70), i8(9));
    for (int i = 0; i < 12; ++i) reply.add(i);
    reply.add(2, 1002);                                   // marriage
    reply.add(i16(31), i16(2), i16(30), i16(31), "Bao");  // titles
    reply.add(i16(4), i16(1), i16(4), 86400);             // frames
    // Training: a type that is not known has a value, too.
    reply.add(i8(4), i8(0), 50, i8(11), 1, i8(-1), 1, i8(10), 6);
    return reply.add(17);
}

TEST_F(CommonManageTest, TheProfileIsReadToItsEndAndTheOwnOneIsHandedOn) {
    owners().getSelfUid = [] { return 1001; };
    std::vector<int> own;
    owners().setProfile = [&own](const HeroProfile& hero) { own.push_back(hero.favor); };
    owners().readWornItem = [](PackageUnit& in, HeldItem&) { return in.readByte() == 9; };
    owners().readTitle = [](PackageUnit& in, HeldTitle& title) {
        if (title.sid == 31) title.text = in.readString();
        return true;
    };
    receive(profile(1002));
    EXPECT_TRUE(own.empty());
    const HeroProfile& hero = common().viewedHero;
    EXPECT_EQ(hero.guildName, "Skylarks");
    EXPECT_EQ(hero.vipSecondsLeft, -1);
    EXPECT_EQ(hero.extraStaminaCap, 50);
    EXPECT_EQ(hero.combat, 3210);
    EXPECT_EQ(hero.phyAttack, 1000);
    EXPECT_EQ(hero.decrDamage, 1009);
    ASSERT_EQ(hero.wears.size(), 2u);
    EXPECT_EQ(hero.wears[1].sid, 70);
    EXPECT_EQ(hero.statistics[11], 11);
    EXPECT_EQ(hero.partner, 1002);
    ASSERT_EQ(hero.titles.size(), 2u);
    EXPECT_EQ(hero.titles[1].text, "Bao");
    EXPECT_EQ(hero.frames, (std::map<int, int>{{4, 86400}}));
    EXPECT_EQ(hero.training.life, 50);
    EXPECT_EQ(hero.training.talent, 6);
    EXPECT_EQ(hero.favor, 17);

    receive(profile(1001));
    EXPECT_EQ(own, std::vector{17});
    owners().readTitle = {Owners::kNo};
    receive(profile(1003));
    EXPECT_EQ(hero.id, 1003);
    EXPECT_EQ(hero.partner, 1002);
    EXPECT_EQ(hero.favor, 0);

    server().ignore(5008);
    common().sendGetHeroInfo(1002);
    EXPECT_EQ(hero.id, 0);
    EXPECT_EQ(received(5008).size(), 1u);
}

TEST_F(CommonManageTest, MessagesOfTheServerAreShownAndEndTheWaitForTheLogin) {
    const auto shown = [] { return PopViewManager::shared().getCurPopView(); };
    enterScene(1);
    LoadingPopView::showLoading();
    receive({5018, "No such name"});
    EXPECT_TRUE(LoadingPopView::isLoading());
    EXPECT_TRUE(dynamic_cast<PopHintBaseView*>(shown()));
    enterScene(0);
    receive({5019, "Try later"});
    EXPECT_FALSE(LoadingPopView::isLoading());
    EXPECT_TRUE(dynamic_cast<AlertView*>(shown()));
    PopViewManager::shared().dismissAllPopView();

    receive({5023, "Server news"});
    EXPECT_EQ(chat, std::vector<std::string>{"Server news"});
    EXPECT_EQ(shown(), nullptr);
    run(0.5f);
    EXPECT_TRUE(dynamic_cast<PopHintBaseView*>(shown()));
}

TEST_F(CommonManageTest, TheMallAsksForThePasswordOfALockedBag) {
    bool isLocked = true;
    owners().askForBagPassword = [&isLocked] { return isLocked; };
    common().sendEnterMall();
    EXPECT_TRUE(received(22).empty());
    isLocked = false;
    common().sendEnterMall();
    ASSERT_EQ(received(22).size(), 1u);
    EXPECT_EQ(received(22)[0].readShort(), 5);
}

TEST_F(CommonManageTest, TheServersClockGoesOnAndItsLimitsHold) {
    receive({5049, "2024-03-05", 5000});
    run(10);
    EXPECT_EQ(common().serverTime->now(), 5010);

    receive({8747, i8(1), 0, 20, i8(1), 3, 9, i8(0), 0, 0});
    EXPECT_TRUE(common().strengthening.isUsedUp());
    EXPECT_FALSE(common().refining.isUsedUp());
    EXPECT_EQ(common().refining.toText(), "Attempts left today: 3 of 9");
    EXPECT_FALSE(common().skillRefining.isUsedUp());
}

TEST_F(CommonManageTest, InvitationsArriveWhereThePlayerIsFree) {
    std::vector<Invitation> shown;
    enterScene(1);
    bool isGuide = false;
    owners().showInvitation = [&shown](const Invitation& invitation) { shown.push_back(invitation); };
    owners().isGuide = [&isGuide] { return isGuide; };
    const auto invite = [](int command) { return Reply{command, 1002, "Bao", i8(0), i8(2), i8(1), 99}; };
    const auto room = [&](int type) { return invite(149).add(i16(21), i8(type), "Come!", 500); };
    receive(invite(148).add(i16(15), i16(20), "Come!"));
    receive(room(6));
    receive(room(1));
    for (const int busy : {0, 5, 7, 13}) {
        enterScene(busy);
        receive(room(1));
    }
    enterScene(32);
    isGuide = true;
    receive(room(1));
    isGuide = false;
    run(1);

    ASSERT_EQ(shown.size(), 3u);
    struct {
        int type, room, map, bet;
    } wanted[] = {{3, 20, 15, 0}, {6, 21, 0, 500}, {1, 21, 0, 0}};
    for (std::size_t i = 0; i < shown.size(); ++i) {
        EXPECT_EQ(shown[i].roomType, wanted[i].type);
        EXPECT_EQ(shown[i].room, wanted[i].room);
        EXPECT_EQ(shown[i].map, wanted[i].map);
        EXPECT_EQ(shown[i].bet, wanted[i].bet);
        EXPECT_EQ(shown[i].text, "Come!");
        EXPECT_TRUE(shown[i].inviter.isVip());
    }
}

TEST_F(CommonManageTest, NewHousesOpenAfterTheSecondLevel) {
    class Hall : public Object {
      public:
        Hall() { observe<&Hall::open>("OpenHousePKNotify"); }
        int opened = 0;

      private:
        void open() { ++opened; }
    };
    struct {
        int before, after, opened;
        bool showsLead;
    } cases[] = {{-1, 12, 0, false}, {1, 2, 0, false}, {2, 3, 1, false},
                 {2, 4, 1, true},    {3, 4, 0, true},  {4, 5, 0, false}};
    for (const auto& row : cases) {
        const auto hall = make<Hall>();
        int level = row.before;
        owners().getSelfLevel = [&level] { return level; };
        PropertyManage::release();
        auto& property = PropertyManage::shared();
        run(2.1f);
        level = row.after;
        run(2);
        EXPECT_EQ(hall->opened, row.opened) << row.before;
        EXPECT_EQ(property.isShowEndLead, row.showsLead) << row.before;
        EXPECT_EQ(property.lastLevel(), row.after);
    }
}

}  // namespace
}  // namespace game
