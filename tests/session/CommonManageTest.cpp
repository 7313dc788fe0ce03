/*
 * Gives CommonManage hand-made replies and checks what becomes of them in the own player's record,
 * the chat, the windows and the notifications to views. A Reply is a command number followed by
 * fields, whose order and width must be those that the reader expects; i8 and i16 mark the narrow
 * ones. Replies joined with + arrive together, and receive() delivers them before the checks.
 * Several tests cut a reply short or name unknown things, to show what is kept and what is left
 * alone.
 */
#include "session/CommonManage.h"

#include "actors/players/ActiveBuffs.h"
#include "actors/players/PlayerManage.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "sandbox/server/SampleItems.h"
#include "session/PropertyManage.h"
#include "tests/support/GameTest.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

// Collects the lines sent to the system chat, in order, for as long as it lives.
class SystemChat : public Object {
  public:
    SystemChat() { observe<&SystemChat::add>(CommonManage::kSystemChatLine); }
    std::vector<std::string> lines;

  private:
    void add(Object* line) { lines.push_back(*unbox<std::string>(line)); }
};

class CommonManageTest : public GameTest {
  protected:
    CommonManage& common() { return CommonManage::shared(); }
    static void enterScene(int number) { SceneSwitchSetManage::shared().setCurrentScene(number); }

    // Must be declared before chat, which refers to its lines: members are initialised in the
    // order of their declaration.
    const Ref<SystemChat> listener = make<SystemChat>();
    std::vector<std::string>& chat = listener->lines;
};

// Notes which command was the last one at each notification, so a reply told twice or not at all
// shows up in the list.
class CommonView : public Object {
  public:
    CommonView() { observe<&CommonView::refresh>("commonRecvBuffer"); }
    std::vector<int> heard;

  private:
    void refresh() { heard.push_back(CommonManage::shared().lastCommand()); }
};

TEST_F(CommonManageTest, ViewsHearOfEachReplyOnceEvenWhenNobodyReadsIt) {
    const auto view = make<CommonView>();
    for (const int command : {5065, 5016}) server().push({command, i16(7)});
    // Both replies are queued, but after this wait only the first has been told. The second must
    // get its own notification and not be merged into the first.
    awaitAnswers(1);
    EXPECT_EQ(view->heard, std::vector{5065});
    run(1);
    EXPECT_EQ(view->heard, (std::vector{5065, 5016}));
    EXPECT_EQ(ownPlayer().level, 7);
}

TEST_F(CommonManageTest, WhatThePlayerWinsAndPaysIsInHisRecordAndInTheChat) {
    Player& self = ownPlayer();
    // The pointers in the rows lead into the own player's record, so that record must stay the
    // same object through all rows.
    struct {
        // In 5014 the numbers come in pairs of change and new total: -5 and 95 for gold, then gift
        // coupons, medals and diamonds. 5046 has them the other way round, the total of 60 before
        // the change of -4.
        Reply reply;
        std::map<const int*, int> values;
        // A change of 0 gives no line: in the first row the coupons become 7 in silence. In the
        // award the loss of 1 gold is not told either.
        std::vector<std::string> chat;
    } cases[] = {
        {{5014, -5, 95, 0, 7, 3, 4, -1, 0},
         {{&self.gold.amount, 95},
          {&self.gold.change, -5},
          {&self.gifts.amount, 7},
          {&self.medals.amount, 4},
          {&self.diamonds.amount, 0}},
         {"You paid 5 gold.", "<5 You got 3 medals.>", "<8 You paid 1 diamonds.>"}},
        {{5015, 10, 110}, {{&self.experience, 110}}, {}},
        {{5039, -2, 98}, {{&self.stamina, 98}}, {}},
        {{5046, 60, -4}, {{&self.merit, 60}}, {}},
        // Experience, gold, gift coupons, merit and contribution: an award only tells of merit that is taken away.
        {{5017, i8(1), i8(4 | 2 | 8 | 32 | 64), 9, 19, -1, 1, 2, 2, -6, 54, 8},
         {{&self.experience, 19}, {&self.gold.amount, 1}, {&self.gifts.amount, 2}, {&self.merit, 54}},
         {"You got 9 experience.", "<4 You got 2 gift coupons.>", "You lost 6 merit.",
          "You got 8 contribution points."}},
    };
    for (const auto& row : cases) {
        // Each row is compared with its own lines only.
        chat.clear();
        receive(row.reply);
        SCOPED_TRACE(common().lastCommand());
        for (const auto& [kept, value] : row.values) EXPECT_EQ(*kept, value);
        EXPECT_EQ(chat, row.chat);
    }
}

TEST_F(CommonManageTest, ACutReplyTakesNothingFromThePlayer) {
    // These are the commands that arrive cut further down.
    for (const int cut : {5013, 5014, 5016, 5017, 5046, 5049, 5216, 5219, 8747}) {
        tolerate("packet " + std::to_string(cut));
    }
    const Player& self = ownPlayer();
    // Gold is left out on purpose: its pair arrives whole in the cut 5014 and does change.
    const auto figures = [&self] {
        return std::tuple(self.gifts.amount, self.diamonds.amount, self.experience, self.merit, self.level);
    };
    const auto before = figures();
    const std::string signature = self.signature;
    // A whole reply first, so that the cut one for the same player has a value it could spoil.
    receive(Reply{5219, 7, 3});
    receive(Reply{5219, 7} + Reply{5216, 0, 0, 1} + Reply{5013, i8(4)} + Reply{8747, i8(1), 0} + Reply{5049, "noon"});
    EXPECT_EQ(common().favors.at(7), 3);
    EXPECT_EQ(self.favor, 0);
    EXPECT_EQ(self.signature, signature);
    // The result arrived before the cut and is kept, while the signature, whose text is missing,
    // stays as it was.
    EXPECT_EQ(common().signatureResult, 4);
    EXPECT_FALSE(common().strengthening.isUsedUp());
    EXPECT_FALSE(common().serverTime);

    // After the gold pair comes a lone 3, the change of the coupons without their total. Gold is
    // taken and told, the coupons are not.
    receive(Reply{5014, -5, 95, 3} + Reply{5017, i8(1)} + Reply{5016} + Reply{5046});
    // The last of the joined replies was reached, so a cut one does not hold up those behind it.
    EXPECT_EQ(common().lastCommand(), 5046);
    EXPECT_EQ(self.gold.amount, 95);
    EXPECT_EQ(figures(), before);
    EXPECT_EQ(chat, std::vector<std::string>{"You paid 5 gold."});
}

// For a pet the award holds only the sid. After an unknown item the rest of the award is lost.
TEST_F(CommonManageTest, AwardedItemsAreKeptAndTold) {
    const auto award = [](int lastSid) {
        // The flags 1 and 64 announce items and contribution points. Three items follow, each with
        // pack, position and sid, and the owl ends there without a record.
        Reply reply{5017, i8(3), i8(1 | 64), i16(3), i8(4), i16(0), sample::kOwl};
        reply.add(i8(0), i16(5), sample::kRuby, ServerItem{sample::kRuby, 2}.record());
        // The 8 behind the last item is the contribution. It can only be found if the record
        // before it was read to its end.
        return reply.add(i8(1), i16(6), lastSid, ServerItem{sample::kStarStaff}.record(), 8);
    };
    receive(award(sample::kStarStaff));
    // A reference, so after the second award it shows the new list.
    const Slots& items = common().award.items;
    ASSERT_EQ(items.size(), 3u);
    EXPECT_EQ(std::tie(items[2]->pack, items[2]->position), std::tuple(PackType::equipment, 6));
    // Three items and the contribution make four lines.
    ASSERT_EQ(chat.size(), 4u);
    const Prop& ruby = *items[1]->prop;
    EXPECT_EQ(chat[1], "You got <" + std::to_string(ruby.getColor()) + " " + ruby.name() + "> x 2");
    EXPECT_EQ(chat[3], "You got 8 contribution points.");

    chat.clear();
    receive(award(sample::kUnknownItem));
    // The owl and the ruby came before the unknown sid and are kept. Its record has no known
    // length, so the contribution behind it is lost, and two lines remain.
    EXPECT_EQ(items.size(), 2u);
    EXPECT_EQ(chat.size(), 2u);
}

TEST_F(CommonManageTest, TheServerAnswersWhatIsAskedOfIt) {
    common().sendAlterSignature("Good luck!");
    common().sendGetBuff();
    common().sendGetAwardRecords(1);
    common().requestServerTime();
    // Gives the answers to all four requests time to arrive.
    run(1);
    EXPECT_EQ(ownPlayer().signature, "Good luck!");
    EXPECT_EQ(ActiveBuffs::shared().all().size(), 1u);
    EXPECT_EQ(common().lotteries[1].size(), 2u);
    EXPECT_TRUE(common().serverTime);
}

TEST_F(CommonManageTest, ResultsAndKindsHaveASign) {
    // The byte is read as signed: -1 must not become 255.
    receive(Reply{5013, i8(-1), "Good luck!"});
    EXPECT_EQ(common().signatureResult, -1);
    receive(Reply{5017, i8(-2), i8(0)});
    EXPECT_EQ(common().award.kind, -2);
}

TEST_F(CommonManageTest, AnUnknownBuffDoesNotSpoilTheNextOnes) {
    const ActiveBuffs& buffs = ActiveBuffs::shared();
    Reply reply{5021, i8(4)};
    // Each entry is an id, a text and a value of twice the id, so buff 5 must have 10. Only 99 is
    // unknown, and the reader must still step over its text and value to find 4 and 5.
    for (const int id : {350, 99, 4, 5}) reply.add(i16(id), "3 days", id * 2);
    receive(reply);
    EXPECT_EQ(buffs.all().size(), 3u);
    EXPECT_EQ(buffs.findBuff(99), nullptr);
    EXPECT_EQ(buffs.findBuff(5)->value, 10);
    // Asked about 4 it gives 5, and asked about 5 it gives 4: the answer is another active buff,
    // not the one asked about.
    EXPECT_EQ(buffs.canUseBuff(4)->sid, 5);
    EXPECT_EQ(buffs.canUseBuff(5)->sid, 4);
}

TEST_F(CommonManageTest, ALotteryRemembersItsLastFiftyWinners) {
    Reply all{5032, i8(1), i8(50)};
    for (int i = 0; i < 50; ++i) all.add(std::to_string(i), "Gem");
    receive(all);
    // The list is full, so the newcomer pushes out winner "0", and "1" is now at the front.
    receive(Reply{5030, i8(1), i8(0), "Lan", "Cap"});
    // This one belongs to another lottery and must not show up in list 1, nor in list 0.
    receive(Reply{5030, i8(2), i8(0), "Lan", "Cap"});
    const auto& list = common().lotteries[1];
    ASSERT_EQ(list.size(), 50u);
    EXPECT_EQ(list.front().heroName, "1");
    EXPECT_EQ(list.back().propName, "Cap");
    EXPECT_FALSE(list.back().flag);
    EXPECT_TRUE(common().lotteries[0].empty());
}

TEST_F(CommonManageTest, ANewFavorReachesTheViewsLikeTheWholeList) {
    receive(Reply{5220, 2, 7, 3, 8, 4});
    // A favor of 0 leaves the 3 in place, and the command stays 5219.
    receive(Reply{5219, 7, 0});
    EXPECT_EQ(common().lastCommand(), 5219);
    EXPECT_EQ(common().favors, (std::map<int, int>{{7, 3}, {8, 4}}));
    receive(Reply{5219, 7, 5});
    // After a real change the last command reads 5220, the number of the whole list, so views that
    // wait for that list notice it.
    EXPECT_EQ(common().lastCommand(), 5220);
    EXPECT_EQ(common().favors, (std::map<int, int>{{7, 5}, {8, 4}}));
}

// Builds a profile in the order of the reader. Many values are counted up, so a field that is read
// one place off shows a wrong number.
Reply profile(int id, const Fields& wears = i8(0)) {
    Reply reply{5009, id, i16(20), "Lan", i8(1), 7};
    reply.add("Skylarks", 12, "Hello", 100, 900, i8(2));
    reply.add(-1, 55, i16(80), i16(100), i16(5), i16(50), 3210);
    reply.add(2520, 240);
    // Ten values from 1000 to 1009; the test checks the first as phyAttack and the last as
    // decrDamage.
    for (int i = 0; i < 10; ++i) reply.add(1000 + i);
    reply.add(i8(5));
    reply.add(wears);
    // Twelve values from 0 to 11. The losses are 3, and the entry 7 of the battle record is the
    // final 11.
    for (int i = 0; i < 12; ++i) reply.add(i);
    reply.add(2, 1002);                                    // marriage
    reply.add(i16(201), i16(2), i16(1), i16(201), "Bao");  // titles
    reply.add(i16(4), i16(1), i16(4), 86400);              // frames
    // Training: a type that is not known has a value, too.
    reply.add(i8(4), i8(0), 50, i8(11), 1, i8(-1), 1, i8(10), 6);
    // The favor comes last, so 17 arrives only if every field before it was read at its right
    // width.
    return reply.add(17);
}

TEST_F(CommonManageTest, AProfileIsReadToItsEnd) {
    receive(profile(1002));
    // Holds its own reference, which keeps this record alive when the next profile replaces it.
    const Ref<Player> hero = common().viewedHero;
    EXPECT_EQ(hero->guildName, "Skylarks");
    EXPECT_TRUE(hero->getIsVip());
    EXPECT_EQ(hero->extraStaminaCap, 50);
    EXPECT_EQ(hero->totals.combat, 3210);
    EXPECT_EQ(hero->totals.phyAttack, 1000);
    EXPECT_EQ(hero->totals.decrDamage, 1009);
    EXPECT_EQ(hero->losses, 3);
    EXPECT_EQ(hero->battleRecord[7], 11);
    EXPECT_EQ(hero->spouseId, 1002);
    EXPECT_EQ(hero->getCurrentTitle(), "Bao");
    EXPECT_EQ(hero->frames, (std::map<int, int>{{4, 86400}}));
    EXPECT_EQ(hero->training.life, 50);
    EXPECT_EQ(hero->training.talent, 6);
    EXPECT_EQ(hero->favor, 17);
    EXPECT_EQ(ownPlayer().favor, 0);

    // A window that shows a player keeps his record, whoever's profile comes next. After an unknown item nothing can be
    // read.
    receive(profile(1003, {i8(1), i16(0), sample::kUnknownItem}));
    EXPECT_EQ(hero->uid, 1002);
    // The combat value stands before the wears and was read; the losses stand behind them and keep
    // their 0.
    EXPECT_EQ(common().viewedHero->totals.combat, 3210);
    EXPECT_EQ(common().viewedHero->losses, 0);

    // Without an answer the record can only show what the request itself did: it empties the
    // viewed hero at once.
    server().ignore(5008);
    common().sendGetHeroInfo(1002);
    EXPECT_EQ(common().viewedHero->uid, 0);
    EXPECT_EQ(received(5008).size(), 1u);
}

TEST_F(CommonManageTest, TheOwnProfileAddsToTheOwnRecordUnlessItIsCut) {
    tolerate("packet 5009");
    const int gold = ownPlayer().gold.amount;
    Reply cut = profile(ownPlayer().uid);
    // Takes the end off the body. The own level must still be that of the server's player
    // afterwards.
    cut.cutBody(5);
    receive(cut);
    EXPECT_EQ(ownPlayer().level, server().player.level);

    receive(profile(ownPlayer().uid));
    EXPECT_EQ(ownPlayer().favor, 17);
    EXPECT_EQ(ownPlayer().experienceCap, 900);
    // The profile brings new values such as the favor and the experience cap, but the own gold is
    // not among them and must survive.
    EXPECT_EQ(ownPlayer().gold.amount, gold);
}

TEST_F(CommonManageTest, MessagesOfTheServerAreShownAndEndTheWaitForTheLogin) {
    const auto shown = [] { return PopViewManager::shared().getCurPopView(); };
    enterScene(1);
    LoadingPopView::showLoading();
    receive(Reply{5018, "No such name"});
    // In scene 1 the message leaves the loading view up and shows a hint. Below, in scene 0, the
    // message ends the wait and shows an alert.
    EXPECT_TRUE(LoadingPopView::isLoading());
    EXPECT_TRUE(dynamic_cast<PopHintBaseView*>(shown()));
    enterScene(0);
    receive(Reply{5019, "Try later"});
    EXPECT_FALSE(LoadingPopView::isLoading());
    EXPECT_TRUE(dynamic_cast<AlertView*>(shown()));
    // Clears the windows, so that the next check can tell that none is open yet.
    PopViewManager::shared().dismissAllPopView();

    receive(Reply{5023, "Server news"});
    EXPECT_EQ(chat, std::vector<std::string>{"Server news"});
    // The news is in the chat at once, but its window opens only a little later, hence the run
    // before the next check.
    EXPECT_EQ(shown(), nullptr);
    run(0.5f);
    EXPECT_TRUE(dynamic_cast<PopHintBaseView*>(shown()));
}

TEST_F(CommonManageTest, TheServersClockGoesOnAndItsLimitsHold) {
    receive(Reply{5049, "2024-03-05", 5000});
    run(10);
    // The reply gave 5000, and ten seconds have passed.
    EXPECT_EQ(common().serverTime->now(), 5010);

    // Three groups of a flag, the attempts left and the limit. The first has none left of 20 and
    // is used up. The third has 0 as well, but its flag is off, so no limit holds.
    receive(Reply{8747, i8(1), 0, 20, i8(1), 3, 9, i8(0), 0, 0});
    EXPECT_TRUE(common().strengthening.isUsedUp());
    EXPECT_FALSE(common().refining.isUsedUp());
    EXPECT_EQ(common().refining.toText(), "Attempts left today: 3 of 9");
    EXPECT_FALSE(common().skillRefining.isUsedUp());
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
        // The houses open when the level rises from 2, whether to 3 or 4. A level of -1 is no
        // rise, even when 12 follows.
        int before, after, opened;
        // The lead is shown on reaching 4 from 2 or 3, but not on going from 4 to 5.
        bool showsLead;
    } cases[] = {{-1, 12, 0, false}, {1, 2, 0, false}, {2, 3, 1, false},
                 {2, 4, 1, true},    {3, 4, 0, true},  {4, 5, 0, false}};
    for (const auto& row : cases) {
        const auto hall = make<Hall>();
        // Each row starts with fresh managers, so nothing from the row before counts. The level is
        // set before PropertyManage is made.
        PlayerManage::release();
        // Refers to the level in the new record, so the later assignment changes the player
        // himself.
        int& level = ownPlayer().level = row.before;
        PropertyManage::release();
        auto& property = PropertyManage::shared();
        // Lets the starting level be noticed first; only then can the next value count as a rise.
        run(2.1f);
        level = row.after;
        run(2);
        EXPECT_EQ(hall->opened, row.opened) << row.before;
        EXPECT_EQ(property.isShowEndLead, row.showsLead) << row.before;
        EXPECT_EQ(ownPlayer().lastLevel, row.after);
    }
}

}  // namespace
}  // namespace game
