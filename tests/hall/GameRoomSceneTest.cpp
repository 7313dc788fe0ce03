/*
 * Enters a sample room and plays the server's side by hand, checking seats, buttons, requests and
 * the scene that follows. The requests a room sends are ignored by the test server, so nothing
 * changes in answer to them until a test delivers a reply with receive. Replies passed together
 * arrive as one burst, which is how the tests try awkward orders. The room's data is shared and
 * outlives the scene, while the view belongs to the scene on screen, so several tests leave the
 * room and come back to see what was kept.
 */
#include "actors/players/PlayerManage.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/room/GameRoomControl.h"
#include "hall/room/GameRoomSettingView.h"
#include "hall/room/GameRoomView.h"
#include "items/cards/CardSkillControl.h"
#include "sandbox/SampleRoom.h"
#include "session/CommonManage.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

// The server says only what the test makes it say.
class RoomSceneTest : public GameTest {
  protected:
    RoomSceneTest() {
        // These requests get no automatic answer. That lets a test choose between agreement,
        // refusal and silence, and also the moment.
        for (const int request : {37, 40, 66, 68, 119, 121, 130, 132, 163, 164, 165, 171, 173, 177, 205, 8715, 13000}) {
            server().ignore(request);
        }
        // Plain layers stand in for the scenes a room leads to, so a switch can be read from the
        // scene number alone.
        for (const int number : {1, kArenaScene, 3, kFightScene, 14}) switcher().registerScene<Layer>(number);
    }

    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }
    static GameRoom& room() { return GameRoom::shared(); }
    // Valid only while the room scene is current: the cast throws if the first child is something
    // else. The view is looked up on each call because re-entering a room builds a new scene.
    GameRoomView& view() { return dynamic_cast<GameRoomControl&>(*scene().children().front()).view(); }
    int uidOn(int seat) {
        const Player* player = view().seat(seat)->player();
        // An empty seat reads as 0, so a test can compare uids without checking for a player
        // first.
        return player ? player->uid : 0;
    }
    // How many of these requests a tap sends.
    std::size_t sentBy(std::string_view button, int request) {
        // Only the difference counts, so earlier requests of the same kind don't matter. No time
        // passes after the tap, so the request has to leave at once.
        const std::size_t before = received(request).size();
        tap(button);
        return received(request).size() - before;
    }
};

TEST_F(RoomSceneTest, EveryTypeHasItsTitleAndItsLobby) {
    struct Case {
        int type;
        const char* title;
        int lobby;
    };
    // The title doesn't decide the lobby: types 3 and 4 share the task title but lead to 3 and 2.
    // The unlisted type 200 must still open and falls back to lobby 2.
    for (const auto& [type, title, lobby] : {Case{1, "arena", 2},
                                             {2, "arena", 2},
                                             {3, "task", 3},
                                             {4, "task", 2},
                                             {5, "union_war", 14},
                                             {6, "arena", 2},
                                             {7, "personal_war", 14},
                                             {8, nullptr, 2},
                                             {9, "heaven", 2},
                                             {10, "winner", 2},
                                             {11, nullptr, 2},
                                             {12, "task", 3},
                                             {13, "task", 3},
                                             {14, "task", 3},
                                             {15, nullptr, 2},
                                             {16, "card_skill", 2},
                                             {200, nullptr, 2}}) {
        SCOPED_TRACE(type);
        // The player sits in seat 1 with somebody else in seat 0, which makes him a guest. That is
        // why the ready button is looked for and not the start button.
        SampleRoom{.type = static_cast<RoomType>(type), .others = {{0, 2002}}, .ownSeat = 1}.enter();
        // A null title means that none is checked for this type, not that none may be shown.
        EXPECT_TRUE(!title || find(std::string(title) + "_room_title.png"));
        EXPECT_EQ(find("txt_ready_nor.png") != nullptr, type != 7);
        EXPECT_EQ(room().isRoomSceneOpen, type != 5);
        receive(Reply{128});
        EXPECT_EQ(switcher().currentScene(), lobby);
        // Leaving must also forget the other player, or he would turn up in a later room.
        EXPECT_FALSE(PlayerManage::shared().getPlayer(2002));
        EXPECT_FALSE(room().isRoomSceneOpen);
    }
}

TEST_F(RoomSceneTest, OwnerStartsWhenBothTeamsAreThereAndReady) {
    SampleRoom{}.enter();
    receive({Reply{36, roomMember(1, 2002)}, Reply{38, 2002}});
    // The other player is ready but sits in seat 1, on the owner's own side, so there is nobody to
    // fight yet.
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 0u);
    receive(Reply{178, 2002, i8(4)});
    EXPECT_EQ(uidOn(1), 0);
    EXPECT_EQ(uidOn(4), 2002);
    // Reply 67 takes the readiness back. Now both sides are filled but one is not ready, which is
    // the other half of the condition.
    receive(Reply{67, 2002});
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 0u);
    receive(Reply{38, 2002});
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 1u);

    receive(Reply{41, i8(1), i8(1)});
    EXPECT_EQ(switcher().currentScene(), kFightScene);
    EXPECT_FALSE(CommonManage::shared().popupsAllowed);

    // Back from the fight, the seats are kept but the readiness is not, so the owner can't start
    // again until the guest has agreed anew.
    switcher().switchToRoom("GameRoom");
    EXPECT_EQ(uidOn(4), 2002);
    EXPECT_FALSE(find("ic_ready.png"));
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 0u);
}

TEST_F(RoomSceneTest, HeavenAndCupStartOnlyWithAllTheirPlayers) {
    for (const auto& [type, needed] : {std::pair{RoomType::heaven, 4}, {RoomType::corpsCup, 2}}) {
        SampleRoom{.type = type}.enter();
        // Start is tried before each arrival. For heaven that is with one, two and three players,
        // all refused, and only with four does a request go out.
        for (int seat = 1; seat < needed; ++seat) {
            EXPECT_EQ(sentBy("txt_start_nor.png", 40), 0u);
            receive({Reply{36, roomMember(seat, 2000 + seat)}, Reply{38, 2000 + seat}});
        }
        EXPECT_EQ(sentBy("txt_start_nor.png", 40), 1u);
    }
}

TEST_F(RoomSceneTest, OwnerOfAWinnerRoomWaitsOnlyForTheFirstFourSeats) {
    // The player in seat 4 never gets ready. Start depends only on the one in seat 1, whose
    // readiness arrives next.
    SampleRoom{.type = RoomType::winner, .others = {{1, 2002}, {4, 2003}}}.enter();
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 0u);
    receive(Reply{38, 2002});
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 1u);
}

TEST_F(RoomSceneTest, WhoComesAndGoesWithinOneBurstKeepsNoSeat) {
    SampleRoom{.type = RoomType::matchedArena}.enter();
    const int own = ownPlayer().uid;
    // Seat 3 changes state three times, one player comes and goes, and another leaves who was
    // never here. Nothing is drawn in between, so the view must end up with the final state and
    // not replay the arrival.
    receive({Reply{120, i8(3)}, Reply{131, i8(3)}, Reply{120, i8(3)}, Reply{36, roomMember(1, 2002)},
             Reply{129, 2002, own}, Reply{129, 2003, own}});
    run(1);
    EXPECT_EQ(uidOn(1), 0);
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 1u);

    // The seats have to be usable afterwards, the one left in the burst included.
    receive({Reply{36, roomMember(1, 2002)}, Reply{36, roomMember(2, 2003)}});
    EXPECT_EQ(uidOn(1), 2002);
    EXPECT_EQ(uidOn(2), 2003);
}

TEST_F(RoomSceneTest, RefusedStartAndExitLeaveARoomThatWorks) {
    SampleRoom{.type = RoomType::betting, .others = {{4, 2002}}}.enter();
    // A first byte of 0 in reply 41 refuses the start. The exit tapped next must still be sent, so
    // the refusal may not leave the buttons locked.
    receive({Reply{38, 2002}, Reply{41, i8(0)}});
    EXPECT_EQ(sentBy("ic_back_big_nor.png", 68), 1u);
    // The exit is refused as well, so the room keeps its number.
    receive(Reply{87, i8(0)});
    EXPECT_EQ(room().roomId, 127);
    run(3);  // until the hint has gone
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 1u);

    // Paying all but 499 leaves the owner 499 diamonds, too few to start here, though the same tap
    // went through just before.
    receive(server().player.pay(BuyType::point, server().player.diamonds - 499));
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 0u);

    // An agreed exit names the scene to go to. The room number is cleared, but the type stays
    // readable after leaving.
    receive(Reply{87, i8(1), i16(kArenaScene)});
    EXPECT_EQ(switcher().currentScene(), kArenaScene);
    EXPECT_EQ(room().roomId, 0);
    EXPECT_EQ(room().roomType, RoomType::betting);
}

TEST_F(RoomSceneTest, MatchedRoomWaitsForOpponentsUntilCancelledOrFound) {
    SampleRoom{.type = RoomType::matchedArena}.enter();
    EXPECT_EQ(sentBy("btn_robot_mode_nor.png", 205), 1u);
    const Reply matching{41, i8(1), i8(2), i8(0)};
    // Here the match message comes before the one that starts the waiting, so it must not begin a
    // fight. Further down the same two arrive the other way round and do.
    receive({Reply{49, i8(1)}, matching});
    EXPECT_TRUE(find("ic_pvp_waiting.png"));
    // The way back is shut while the room waits. Only after the cancel has been confirmed by 133
    // does it send again.
    EXPECT_EQ(sentBy("ic_back_big_nor.png", 68), 0u);
    EXPECT_EQ(sentBy("txt_cancel_nor.png", 132), 1u);
    receive(Reply{133});
    EXPECT_FALSE(find("ic_pvp_waiting.png"));
    EXPECT_EQ(sentBy("ic_back_big_nor.png", 68), 1u);
    receive({matching, Reply{49, i8(1)}});
    EXPECT_EQ(switcher().currentScene(), kFightScene);
}

TEST_F(RoomSceneTest, ButtonsStayAsTheRoomStandsWhateverNewsComeLast) {
    const int own = ownPlayer().uid;
    // Paying nothing gives the purse messages without changing the balance, which is a way to make
    // the room refresh its buttons.
    const Replies purses = server().player.pay(BuyType::point, 0);
    SampleRoom{.type = RoomType::matchedArena}.enter();
    receive(Reply{41, i8(1), i8(2), i8(0)});
    for (const Replies& news :
         {Replies(Reply{36, roomMember(1, 2002)}), {Reply{134, i16(1)}}, {Reply{129, 2002, own}}, purses}) {
        // The news follows the waiting message in the same burst, so its refresh of the buttons
        // comes last. It must still leave cancel on and the way back shut.
        receive(Reply{41, i8(1), i8(2), i8(0)} + news);
        run(0.4f);
        EXPECT_EQ(sentBy("txt_cancel_nor.png", 132), 1u) << news[0].command();
        EXPECT_EQ(sentBy("ic_back_big_nor.png", 68), 0u);
    }

    SampleRoom{.type = RoomType::betting, .others = {{4, 2002}}}.enter();
    receive(purses);
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 0u) << "he is not ready";

    SampleRoom{.type = RoomType::betting, .others = {{0, 2002}}, .ownSeat = 4}.enter();
    // The same trap for a guest: the purse news must not turn his cancel button back into a ready
    // button.
    receive(Reply{38, own} + purses);
    EXPECT_EQ(sentBy("txt_cancel_nor.png", 66), 1u);

    SampleRoom{.type = RoomType::skillCards}.enter();
    // Waiting and its end arrive together. Afterwards the robot button must work, while the invite
    // button still sends nothing.
    receive({Reply{41, i8(1), i8(16), i8(0)}, Reply{133}});
    EXPECT_EQ(sentBy("txt_invite_mini.png", 135), 0u);
    EXPECT_EQ(sentBy("btn_robot_mode_nor.png", 205), 1u);
}

TEST_F(RoomSceneTest, ModeChangesWithTheServersAnswerAndMovesTheRedTeam) {
    SampleRoom{.others = {{5, 2002}}, .closedSeats = {2}}.enter();
    // Tapping the mode that is already chosen sends nothing, so the first 171 below belongs to the
    // other button.
    EXPECT_EQ(sentBy("txt_free_sel.png", 171), 0u);
    tap("txt_random_nor.png");
    EXPECT_EQ(received(171).at(0).readByte(), 2);
    // The choice moves only with the server's answer; until then the old mode stays marked.
    EXPECT_TRUE(find("txt_free_sel.png"));
    receive(Reply{172, i8(2)});
    EXPECT_TRUE(find("txt_random_sel.png"));
    // In the new mode the opposing seats vanish, so their players move over: seat 5 becomes seat
    // 1. The player turns from opponent into teammate, and seat 2, closed before, is open again.
    EXPECT_EQ(uidOn(1), 2002);
    EXPECT_EQ(PlayerManage::shared().getPlayerType(2002), PlayerType::teammate);
    EXPECT_FALSE(view().seat(5)->isVisible());
    EXPECT_TRUE(view().seat(2)->isOpen());

    // Seat 1, where seat 5 would lead, is taken this time, so its player goes on to seat 2 and
    // nobody is overwritten.
    SampleRoom{.others = {{1, 2002}, {5, 2003}}}.enter();
    receive(Reply{172, i8(2)});
    EXPECT_EQ(uidOn(1), 2002);
    EXPECT_EQ(uidOn(2), 2003) << "the next free seat";

    // Posts what the settings view sends on confirmation, so the room's handling is tested without
    // the view.
    post(GameRoomSettingView::kConfirmed, box(RoomSettings{"Ours", true, "1234", 2}));
    EXPECT_EQ(received(164).at(0).readString(), "1234");
    EXPECT_TRUE(received(173).empty());
}

TEST_F(RoomSceneTest, ReadyGuestBecomesOwnerAndClosesSeats) {
    SampleRoom{.type = RoomType::matchedArena, .others = {{0, 2002}}, .ownSeat = 1}.enter();
    // A guest may not close seats. This tap is covered by the count of 119 requests at the end,
    // which allows only the owner's.
    tap(*view().seat(3));
    EXPECT_EQ(sentBy("txt_ready_nor.png", 37), 1u);
    // The button changes from ready to cancel under the finger, so it ignores taps for a moment.
    // The 0.4 seconds below outlast that.
    receive(Reply{38, ownPlayer().uid});
    EXPECT_EQ(sentBy("txt_cancel_nor.png", 66), 0u) << "the second half of a double tap";
    run(0.4f);
    EXPECT_EQ(sentBy("txt_cancel_nor.png", 66), 1u);

    // The last number names the new owner, here the player himself. His readiness as a guest must
    // go, since he now has a start button.
    receive(Reply{129, 2002, ownPlayer().uid});
    run(0.4f);
    EXPECT_EQ(uidOn(0), 0);
    EXPECT_FALSE(find("ic_ready.png"));
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 1u);
    tap(*view().seat(2));
    ASSERT_EQ(received(119).size(), 1u);
    EXPECT_EQ(received(119)[0].readByte(), 2);
    // The 119 request is never answered here, so the seat counts as closed as soon as it is
    // tapped.
    EXPECT_TRUE(room().isSeatClosed(2));
}

TEST_F(RoomSceneTest, KickNamesWhoWasTappedThoughAnotherHasTakenHisSeat) {
    SampleRoom{.others = {{2, 2002}}}.enter();
    tap(*view().seat(2));
    // The menu is already open when its player leaves and another sits down. It has to remember
    // the uid it was opened for, not the seat, or the newcomer would be sent away.
    receive(Reply{129, 2002, ownPlayer().uid});
    receive(Reply{36, roomMember(2, 2003)});
    tap("Send away");
    EXPECT_EQ(received(121).at(0).readInt(), 2002);
}

TEST_F(RoomSceneTest, InviteListOpensOnlyWhileASeatIsFreeAndGetsItsAnswer) {
    server().answer(135, Reply{150, i8(3), i8(1), 2003, "Minh", i16(20), i8(1), i8(2), i8(1), 860, 2700});
    SampleRoom{.type = RoomType::stageForOne}.enter();
    // A room for one never has a free seat, so the list isn't even asked for.
    EXPECT_EQ(sentBy("txt_invite_mini.png", 135), 0u);
    SampleRoom{.type = RoomType::stageForTwo}.enter();
    tap("txt_invite_mini.png");
    run(0.5f);
    EXPECT_TRUE(find("Minh"));
}

TEST_F(RoomSceneTest, MembersChangeLevelAndWears) {
    SampleRoom{.others = {{1, 2002}}}.enter();
    // Taken before the replies, so the checks below hold only if the changes reach this same
    // object and it isn't replaced.
    const Player& member = *view().seat(1)->player();
    const Fields weapon = i16(static_cast<int>(WearType::weapon));
    // A 0 in place of an item takes the wear off. For the pet that number is a short one, so the
    // reader has to tell the two layouts apart by the wear type.
    receive({Reply{179, 2002, i16(41)}, Reply{185, 2002, weapon, 0}, Reply{185, ownPlayer().uid, weapon, 0},
             Reply{185, 2002, i16(static_cast<int>(WearType::pet)), i16(0)}});
    EXPECT_EQ(member.level, 41);
    EXPECT_FALSE(member.getEquipment(WearType::weapon));

    // The guest moves to the other side and is ready, which was enough to start in the owner's
    // test above. The missing weapons are what stops it here.
    receive({Reply{178, 2002, i8(4)}, Reply{38, 2002}});
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 0u) << "without a weapon";
}

TEST_F(RoomSceneTest, OddSeatsAndCutListsChangeNothing) {
    // The 13005 below is cut short on purpose: it announces three uids but brings one and half of
    // a second. The complaint about it is expected.
    tolerate("packet 13005");
    SampleRoom{.type = RoomType::stage, .others = {{1, 2002}, {2, 2003}}}.enter();
    // Seats 8 and 200 don't exist, and seat 5 is not used in a stage room. The player must stay in
    // seat 1 and the room must keep its type.
    receive({Reply{120, i8(8)}, Reply{120, i8(5)}, Reply{178, 2002, i8(200)}, Reply{172, i8(1)},
             Reply{13005, i8(3), ownPlayer().uid, i16(0)}});
    EXPECT_EQ(uidOn(1), 2002);
    EXPECT_FALSE(room().isSeatClosed(5));
    EXPECT_EQ(room().roomType, RoomType::stage);
}

TEST_F(RoomSceneTest, StageWarnsWhoIsAloneAndFindsHimATeam) {
    SampleRoom{.type = RoomType::stage, .map = 2}.enter();
    // Alone in a stage, the owner is first asked whether he means it. The request leaves only with
    // the second button.
    EXPECT_EQ(sentBy("txt_start_nor.png", 40), 0u);
    EXPECT_EQ(sentBy("btn_popview_ok_nor.png", 40), 1u);

    EXPECT_EQ(sentBy("btn_match_nor.png", 13000), 1u);
    receive({Reply{13001, i8(1)}, Reply{13004, i8(0), i16(5)}});
    EXPECT_TRUE(find("ic_pvp_waiting2.png"));
    EXPECT_TRUE(find("ic_room_player_pve_match.png"));
    EXPECT_EQ(sentBy("ic_back_big_nor.png", 68), 0u);
    // The final list holds only the player himself, so whoever joined meanwhile loses his seat and
    // the waiting ends.
    receive({Reply{36, roomMember(1, 2002)}, Reply{13005, i8(1), ownPlayer().uid}});
    EXPECT_EQ(uidOn(1), 0);
    EXPECT_TRUE(view().seat(3)->isOpen());
    EXPECT_FALSE(find("ic_pvp_waiting2.png"));
}

TEST_F(RoomSceneTest, FallenPlayerIsRevivedOnlyByHisOwnChoice) {
    const Reply fallen{8706, i8(1), 1000, 900, 0, -5, 7, i16(30), 2};
    SampleRoom{.type = RoomType::guildWar}.enter();
    // No reply 8707 has come yet, so the attack button has nothing to send.
    EXPECT_EQ(sentBy("txt_attack_nor.png", 8715), 0u) << "before the war";
    run(3);
    receive({Reply{8707}, fallen});
    EXPECT_TRUE(find("Contribution -5"));
    // The two results are shown one after the other: contribution first, merit only after a while.
    run(2.5f);
    EXPECT_TRUE(find("Merit +7"));

    // While fallen, this button opens the choice of revivals and doesn't send anything yet.
    tap("txt_attack_nor.png");
    tap("btn_unionwar_unionRelive.png");
    EXPECT_EQ(received(8715).at(0).readByte(), 1);

    receive(Reply{5018, "Not now."} + fallen);
    run(4);
    tap("txt_attack_nor.png");
    ASSERT_TRUE(find("btn_unionwar_unionRelive.png"));
    // The room closes while the choice is still open. The count of 8715 stays at one, so closing
    // must not be taken for a choice.
    receive(Reply{128});
    EXPECT_NE(switcher().currentScene(), kRoomScene);
    EXPECT_EQ(received(8715).size(), 1u);
}

TEST_F(RoomSceneTest, ARevivalIsPaidForOnceAndAskedForAnewAfterARefusal) {
    constexpr const char* kPay = "btn_unionwar_diamondRelive.png";
    SampleRoom{.type = RoomType::guildWar, .others = {{0, 2002}, {2, 2003}}, .ownSeat = 1}.enter();
    receive({Reply{8707}, Reply{8706, i8(1), 1000, 900, 0, 0, 0, i16(30), 0}});
    tap("txt_ready_nor.png");
    EXPECT_EQ(sentBy(kPay, 8715), 1u);
    // Readiness of another player doesn't settle the player's own revival. The request is still
    // open, so a tap may not pay a second time.
    receive(Reply{38, 2003});
    run(1);
    EXPECT_EQ(sentBy("txt_ready_nor.png", 8715), 0u) << "that was somebody else";
    // The refusal frees the request. The next tap only opens the choice again, and payment needs
    // its own button, which is why the counts are 0 and then 1.
    receive(Reply{5018, "You can't pay."});
    run(4);
    EXPECT_EQ(sentBy("txt_ready_nor.png", 8715), 0u);
    EXPECT_EQ(sentBy(kPay, 8715), 1u);
    // His own readiness is what ends the revival, and the button then turns to cancel.
    receive(Reply{38, ownPlayer().uid});
    run(0.4f);
    EXPECT_EQ(sentBy("txt_cancel_nor.png", 66), 1u);
}

TEST_F(RoomSceneTest, EndOfTheWarHoldsPopupsBackAndLeavesOnlyTheWayOut) {
    SampleRoom{.type = RoomType::guildWar}.enter();
    receive({Reply{8707}, Reply{41}, Reply{8708, i8(3), 0, i16(10)}});
    EXPECT_FALSE(CommonManage::shared().popupsAllowed);
    // Popups are held back for about five seconds after the end; the extra tenth steps just past
    // that.
    run(5.1f);
    EXPECT_TRUE(CommonManage::shared().popupsAllowed);
    EXPECT_EQ(sentBy("txt_attack_dis.png", 8715), 0u);
    EXPECT_EQ(sentBy("ic_back_big_nor.png", 68), 1u);
}

TEST_F(RoomSceneTest, TheEnemysNameOutlastsAFight) {
    SampleRoom{.type = RoomType::guildWar}.enter();
    receive(Reply{8709, "Nightowls", i8(1)});
    // The name was sent once and isn't repeated, so the rebuilt scene has to find it in data that
    // outlives the view.
    switcher().switchToRoom("GameRoom");
    EXPECT_TRUE(find("Nightowls"));
}

TEST_F(RoomSceneTest, CardGroupIsAskedForUnlessItIsTheCurrentOne) {
    SampleRoom{.type = RoomType::skillCards}.enter();
    awaitAnswers();
    EXPECT_EQ(sentBy("btn_num_bg_sel.png", 13406), 0u);
    tap("2");
    awaitAnswers();
    // Groups count from 0 while the buttons count from 1, so button 2 gives group 1. A second tap
    // on it sends nothing.
    EXPECT_EQ(CardSkillControl::shared().currentGroup, 1);
    EXPECT_EQ(sentBy("2", 13406), 0u);
}

TEST_F(RoomSceneTest, PersonalWarCountsDownToItsFight) {
    SampleRoom{.type = RoomType::personalWar}.enter();
    receive(Reply{215, i16(126)});
    run(0.5f);
    // 126 seconds less half a second leaves 125.5, which is shown rounded down as 2 minutes and 5
    // seconds.
    EXPECT_TRUE(find("02:05"));
    receive(Reply{49, i8(1)});
    EXPECT_EQ(switcher().currentScene(), kFightScene);
}

}  // namespace
}  // namespace game
