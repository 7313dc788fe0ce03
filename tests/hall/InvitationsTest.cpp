/*
 * Sends room and stage invitations to the player and checks when they pop up, what the buttons
 * send and how they close. The fixture starts in a free scene and leaves the two join requests
 * unanswered, so an accepted invitation stays pending until a test refuses it. Invitations stack
 * with the newest on top, so a tap reaches the last one received first.
 */
#include "hall/room/invitations/Invitations.h"

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/room/invitations/InvitePopView.h"
#include "session/updates/ResourceUpdateManager.h"
#include "tests/support/GameTest.h"
#include "tests/support/Popups.h"
#include "tests/support/ResourceOffer.h"

namespace game {
namespace {

class InvitationsTest : public GameTest {
  protected:
    static constexpr const char* kAccept = "btn_accept_nor.png";

    InvitationsTest() {
        enterScene(1);
        server().ignore(137);
        server().ignore(144);
    }

    static void enterScene(int number) { SceneSwitchSetManage::shared().setCurrentScene(number); }
    // The part both kinds share. Sent without more fields it is an invitation cut short, which one
    // test uses.
    static Reply from(int command) { return Reply{command, 1002, "Bao", i8(0), i8(2), i8(1), 99}; }
    static Reply toStage(int stage) { return from(148).add(i16(stage), i16(20), "Come!"); }
    static Reply toRoom(int type) { return from(149).add(i16(21), i8(type), "Come!", 500); }
};

TEST_F(InvitationsTest, TheyArriveWhereThePlayerIsFree) {
    for (const int busy : {0, 5, 7, 13}) {
        enterScene(busy);
        receive(toRoom(1));
    }
    enterScene(32);
    receive(from(149));      // cut short
    ownPlayer().level = 10;  // at which the guide still runs
    receive(toRoom(1));
    ownPlayer().level = 4;
    // Shown directly, without a packet, so the view itself has to refuse at this low level.
    make<InvitePopView>(Invitation{})->show();
    tolerate("packet 149");
    EXPECT_EQ(popupCount(), 0u);

    // One level above the last at which the guide held invitations back.
    ownPlayer().level = 11;
    receive(toRoom(6));
    EXPECT_EQ(popupCount(), 1u);
    EXPECT_TRUE(find(" Bao") && find("Come!") && find(" 500") && find("txt_mode_betting.png"));
}

TEST_F(InvitationsTest, AcceptingAsksToJoinAndRefusingSendsNothing) {
    // The taps meet them in reverse: type 1 is refused, type 5 is accepted and sends 137, and
    // stage 15 has to wait while that request is open. The server's refusal then frees the way,
    // and the stage sends 144.
    receive(toStage(15) + toRoom(5) + toRoom(1));
    tap("btn_back_normal_nor.png");
    tap(kAccept);
    tap(kAccept);
    EXPECT_EQ(popupCount(), 1u) << "one room at a time";
    receive(Reply{5018, "This room is full."});
    run(4);
    tap(kAccept);
    EXPECT_EQ(popupCount(), 0u);
    ASSERT_EQ(received(137).size(), 1u);
    // The type comes before the room number here, the reverse of their order in the invitation.
    EXPECT_EQ(received(137)[0].body, (Fields{i8(5), i16(21)}.bytes));
    ASSERT_EQ(received(144).size(), 1u);
    EXPECT_EQ(received(144)[0].body, (Fields{i16(15), i16(20)}.bytes));
}

TEST_F(InvitationsTest, SeveralCascadeAndGoWithTheScene) {
    receive(toRoom(1));
    const Point first = find(kAccept)->windowBox().centre();
    receive(toRoom(2) + toRoom(15));
    // An invitation on top of another is shifted right and down, so the one beneath can still be
    // seen.
    EXPECT_EQ(find(kAccept)->windowBox().centre(), (first + Point{50, -40}));
    SceneSwitchSetManage::shared().switchScene(make<Scene>(), "next");
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(InvitationsTest, OneClosesASecondAfterItHasShownZero) {
    make<InvitePopView>(Invitation{})->show();
    // The countdown starts at 15, so after 1.1 seconds it shows 14. At 15.6 seconds it shows 0,
    // and at 16.2 the popup has gone: zero stays for a second of its own.
    run(1.1f);
    EXPECT_TRUE(find(fill(text("TXT_MENU_INVITE_TIPS"), {{"/s", 14}})));
    run(14.5f);
    EXPECT_TRUE(find(fill(text("TXT_MENU_INVITE_TIPS"), {{"/s", 0}})));
    run(0.6f);
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(InvitationsTest, ALaterStageOffersItsDownloadFirst) {
    ResourceOffer offers;
    offers.switchOn();
    offers.offer({{2, "UI/Boss", "boss.png", "a boss"}});
    bool isKnown = false;
    ResourceUpdateManager::shared().checkUpdateInfo(slot(&scene(), [&isKnown] { isKnown = true; }));
    // The offer has to be known before the invitations come, or the later stage would be joined
    // without asking.
    ASSERT_TRUE(runUntil([&isKnown] { return isKnown; }));

    // Stage 14 is on top and is joined at once. Stage 15 asks about the download instead, so there
    // is still only one 144.
    receive(toStage(15) + toStage(14));
    tap(kAccept);
    tap(kAccept);
    EXPECT_EQ(received(144).size(), 1u);
    tap("btn_popview_cancel_nor.png");
    // Declining the download keeps the invitation, so it can be accepted again below.
    EXPECT_EQ(popupCount(), 1u);

    SceneSwitchSetManage::shared().registerScene(23, [](const SceneOrder&) { return make<Scene>(); });
    tap(kAccept);
    tap("btn_popview_ok_nor.png");
    EXPECT_EQ(SceneSwitchSetManage::shared().currentScene(), 23);
}

}  // namespace
}  // namespace game
