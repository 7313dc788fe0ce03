#include "hall/room/Invitations.h"

#include "actors/players/PlayerManage.h"
#include "core/SceneSwitchSetManage.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class InvitationsTest : public GameTest {
  protected:
    static void enterScene(int number) { SceneSwitchSetManage::shared().setCurrentScene(number); }
};

TEST_F(InvitationsTest, TheyArriveWhereThePlayerIsFree) {
    std::vector<Invitation> shown;
    enterScene(1);
    Invitations::shared().onInvitation = slot(&scene(), [&shown](const Invitation& one) { shown.push_back(one); });
    ownPlayer().level = 11;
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
    ownPlayer().level = 10;  // the guide runs
    receive(room(1));
    ownPlayer().level = 11;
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

}  // namespace
}  // namespace game
