// From the room through the fight and its reward, when the server says in one piece all that it knows already.
#include "actors/players/PlayerManage.h"
#include "sandbox/SampleRoom.h"
#include "tests/battle/FightSceneTest.h"

namespace game {
namespace {

// Replies are joined with + and told in one piece, so packets meant for a later scene arrive while
// an earlier one is still shown.
class HastyRepliesTest : public FightSceneTest {
  protected:
    static constexpr int kFriend = 2002;

    HastyRepliesTest() {
        for (const int request : {82, 117, 196}) server().ignore(request);
        SampleRoom{.type = RoomType::stage, .others = {{1, kFriend}}, .map = 2}.enter();
    }

    Replies start() const {
        // Uid, place, a byte, HP 1000, a short, a byte, and 0 as the count of an empty list.
        const auto fighter = [](int uid, int x) {
            return Fields{uid, i16(x), i16(599), i8(1), 1000, i16(240), i8(2), i8(0)};
        };
        return Reply{41, i8(1), i8(3)} + Reply{48, i8(2), fighter(ownPlayer().uid, 400), fighter(kFriend, 100), i16(1)};
    }
    Replies leave() const { return Reply{153, kFriend} + Reply{129, kFriend, ownPlayer().uid}; }
    static Replies results() {
        // As 98 opens with 2, no five extra shorts follow the int 21 here; the closing 0 is the
        // count of an empty list.
        Reply values{86};
        for (int i = 0; i < 7; ++i) values.add(i16(i));
        return Reply{98, i8(2), i8(0)} + values.add(21, i8(0));
    }
    void sendAtOnce(const Replies& replies) {
        server().tell([&] { return replies; });
    }
    bool isIn(int scene) {
        return tickUntil([&] { return switcher().currentScene() == scene; });
    }
    // The room has read all that waited for it.
    bool isAloneInRoom() {
        tick(50);
        // The team's size also catches a seat left over by somebody else, such as the newcomer in
        // a later test.
        return !PlayerManage::shared().getPlayer(kFriend) && PlayerManage::shared().getBlueTeamPlayers().size() == 1;
    }
};

TEST_F(HastyRepliesTest, WhoLeavesAtTheStartIsStillInTheRoster) {
    sendAtOnce(start() + leave());
    ASSERT_TRUE(tickUntil([&] { return fight() && fight()->state.isCanParseFightCommand(); }));
    EXPECT_EQ(count(151), 0);
    EXPECT_FALSE(fight()->fighters.getPlayer(kFriend));
    sendAtOnce(Reply{216, i8(1)});
    ASSERT_TRUE(isIn(kRoom));
    EXPECT_TRUE(isAloneInRoom());
}

TEST_F(HastyRepliesTest, TheResultsMayWaitBehindTheEndAndTheNextFightBehindItsPrice) {
    sendAtOnce(start() + Reply{57, i8(0)} + results() + Reply{116, i16(30)});
    ASSERT_TRUE(isIn(kReward));
    ASSERT_TRUE(tickUntil([&] { return find("btn_pve_pay_nor.png"); }));
    sendAtOnce(Reply{118, i8(1)} + start() + leave());
    ASSERT_TRUE(tickUntil([&] { return fight() && fight()->state.isCanParseFightCommand(); }));
    // A fight sends 196 once for its roster, so the second shows that the next fight has loaded
    // too.
    EXPECT_EQ(count(196), 2);
}

TEST_F(HastyRepliesTest, TheNextFightMayBeginWhileTheEndOfTheLastIsShown) {
    sendAtOnce(start());
    ASSERT_TRUE(tickUntil([&] { return fight() && fight()->state.isCanParseFightCommand(); }));
    sendAtOnce(Reply{216, i8(1)} + start());
    EXPECT_TRUE(tickUntil([&] { return count(196) == 2; }));
}

TEST_F(HastyRepliesTest, ResultsThatComeTooLateAreNotThoseOfTheNextFight) {
    // 27 seconds at 25 ticks each, time enough for the reward scene to repeat its unanswered
    // request 82.
    constexpr int kUntilAskedAgain = 27 * 25;
    sendAtOnce(Reply{41, i8(1), i8(3)});
    ASSERT_TRUE(tickUntil([&] { return fight() != nullptr; }));
    // These results come ahead of the roster, so they cannot be this fight's; the reward scene
    // must drop them and go on asking.
    sendAtOnce(results() + start() + Reply{57, i8(1)});
    ASSERT_TRUE(isIn(kReward));
    tick(kUntilAskedAgain);
    EXPECT_GT(count(82), 1);
}

TEST_F(HastyRepliesTest, WhoLeavesAfterTheFightKeepsNoSeat) {
    constexpr int kNewcomer = 2003;
    sendAtOnce(start());
    ASSERT_TRUE(tickUntil([&] { return fight() && fight()->state.isCanParseFightCommand(); }));
    sendAtOnce(Reply{57, i8(1)} + leave());
    ASSERT_TRUE(isIn(kReward));
    // The newcomer comes and goes while the reward is shown, so the room learns of both only when
    // it opens.
    sendAtOnce(results() + Reply{36, roomMember(2, kNewcomer)} + Reply{129, kNewcomer, ownPlayer().uid});
    ASSERT_TRUE(isIn(kRoom));
    EXPECT_TRUE(isAloneInRoom());
}

// The stand-in's own manner: it takes a second between its answers.
TEST_F(HastyRepliesTest, ALostStageIsFoughtAgainForItsPrice) {
    constexpr int kLevel = 2;
    server().player.openStage = 1;
    // So little life that the stage is lost without a turn played by the test.
    server().player.attributes.life = 20;
    SendablePack(3004, 32).writeShort(kLevel).send();
    tick(100);  // the friend comes and gets ready
    SendablePack(3004, 40).send();
    // One wait may run out before the stage is lost, so up to ten are made, ending with the first
    // that succeeds.
    for (int minute = 0; minute < 10 && !isIn(kReward);) ++minute;
    ASSERT_TRUE(tickUntil([&] { return find("btn_pve_pay_nor.png"); }));
    tap("btn_pve_pay_nor.png");
    EXPECT_TRUE(tickUntil([&] { return count(196) == 2; }));
}

}  // namespace
}  // namespace game
