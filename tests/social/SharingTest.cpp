/*
 * Takes share offers from the server through the choice of a platform and the post to the report
 * that earns the reward. Offer 5064 opens a window, the device is asked to start and then to post,
 * and EVENT_GAME_SHARE_RESULT brings its states back. Successful posts are reported with request
 * 5058. Offers queue up behind the current share, and the chosen platform is remembered, so later
 * shares go straight to the text.
 */
#include "actors/players/PlayerManage.h"
#include "core/GameData.h"
#include "core/Texts.h"
#include "session/CommonManage.h"
#include "social/sharing/EditionShares.h"
#include "social/sharing/SocialManager.h"
#include "tests/support/GameTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class SharingTest : public GameTest {
  protected:
    using Texts = std::vector<std::string>;
    static constexpr const char *kStart = "receiveJNICallSocialRequest", *kPost = "receiveJNICallSocialPostMessage";

    // Offers wait while this gate is closed, so it is opened for the tests that do not deal with
    // it.
    SharingTest() { CommonManage::shared().popupsAllowed = true; }

    void offer(int sid) {
        receive(Reply{5064, i16(sid)});
        run(0.2f);
    }
    void choose(std::string_view button) {
        tap(button);
        run(0.2f);
    }
    // States of one call arrive together, before the next frame runs. Separate calls put frames
    // between them.
    void report(std::initializer_list<int> states) {
        for (const int state : states) post("EVENT_GAME_SHARE_RESULT", box(state));
        run(0.2f);
    }
    Texts reportedShares() {
        Texts bodies;
        for (const Request& request : received(5058)) bodies.push_back(request.body);
        return bodies;
    }
    static std::string shareOf(int sid, int platform) { return Fields{i16(sid), i8(platform), i8(1)}.bytes; }
};

TEST_F(SharingTest, OffersWaitForTheGateAndForEachOtherAndThePlatformIsAskedForOnce) {
    const int diamonds = ownPlayer().diamonds.amount;
    CommonManage::shared().popupsAllowed = false;
    // Share 0 brings no window and no report; only 1 and 2 come through.
    for (const int sid : {0, 1, 2}) server().push({5064, i16(sid)});
    run(1);
    EXPECT_FALSE(find("ic_platform_5.png"));
    CommonManage::shared().popupsAllowed = true;
    run(1);
    choose("ic_platform_5.png");
    tap(Point{640, 350});
    type(" Hooray!");
    // The first press posts share 1 with the typed words. The second already belongs to share 2,
    // whose window came without a question for the platform.
    choose("btn_popview_ok_nor.png");
    choose("btn_popview_ok_nor.png");
    awaitAnswers();

    EXPECT_EQ(device.takeCalls(kStart), (Texts{"5", "5"}));
    EXPECT_EQ(device.takeCalls(kPost),
              (Texts{text("TXT_SHARE_CONTENT_LEVEL") + " Hooray!", text("TXT_SHARE_CONTENT_VICTORY")}));
    EXPECT_EQ(reportedShares(), (Texts{shareOf(1, 5), shareOf(2, 5)}));
    // Two reported shares raise the diamonds by 10 in all.
    EXPECT_EQ(ownPlayer().diamonds.amount, diamonds + 10);

    // The platform outlives a new login and is forgotten only when the player changes it, which
    // sets the stored value to "0".
    logIn();
    SocialManager::shared().onShareCommand(1);
    EXPECT_EQ(device.takeCalls(kStart), Texts{"5"});
    post("not_social_player_change");
    EXPECT_EQ(Utils::getGameData("social_key_platform"), "0");
    EXPECT_EQ(device.takeCalls(kStart), Texts{"0x0"});
}

TEST_F(SharingTest, AShareThatIsPutOffOrLosesItsWindowComesFirstTheNextTime) {
    offer(1);
    // Share 1 is put off here and later loses its window twice, yet it stays ahead of share 2. The
    // platform chosen in between is kept too, so the last round needs only the OK button.
    choose("btn_back_normal_nor.png");
    offer(2);
    PopViewManager::shared().dismissAllPopView();
    offer(2);
    choose("ic_platform_1.png");
    PopViewManager::shared().dismissAllPopView();
    offer(2);
    EXPECT_TRUE(device.takeCalls(kPost).empty());
    choose("btn_popview_ok_nor.png");
    EXPECT_EQ(reportedShares(), Texts{shareOf(1, 1)});
}

TEST_F(SharingTest, OnlyAPostIsReportedAndNoLaterStateOfItsFrameLosesItOrEndsTheNextShare) {
    // The device gives no answer of its own, so each state comes from report().
    device.answer(kStart, nullptr);
    for (const int sid : {1, 2, 1, 1, 1, 1}) offer(sid);
    choose("ic_platform_2.png");
    // 21 is a finished post. The 20 in the same frame must neither undo it nor end share 2, which
    // is next in line.
    report({21, 20});
    // An unknown state ends nothing: share 2 is still waiting when the next 21 arrives.
    report({55});
    report({21});
    // Four states end the four remaining shares without a report, which leaves six starts and no
    // current share.
    for (const int ended : {10, 20, 102, 101}) report({ended});
    EXPECT_EQ(reportedShares(), (Texts{shareOf(1, 2), shareOf(2, 2)}));
    EXPECT_EQ(device.takeCalls(kStart).size(), 6u);
    EXPECT_EQ(SocialManager::shared().getCurrentSocialItem(), nullptr);
    EXPECT_TRUE(find(text("TXT_VIP_NEED_INSTALL_FBAPP")));
}

TEST_F(SharingTest, AScreenshotHasNoTextAndBringsNoReward) {
    SocialManager::shared().onShareScreenshot();
    EXPECT_TRUE(std::filesystem::exists(folder() + "screenshot.jpg"));
    choose("ic_platform_1.png");
    choose("btn_popview_ok_nor.png");
    // The post is still made, but with an empty text.
    EXPECT_EQ(device.takeCalls(kPost), Texts{""});
    EXPECT_TRUE(reportedShares().empty());
}

TEST_F(SharingTest, PelodinPostsOnOnePlatformAndDoesNotWaitForEver) {
    SocialManager::shared().setStrategy(make<PelodinShareStrategy>());
    const auto shareOn = [this](const char* platform) {
        offer(1);
        choose(platform);
        choose("btn_popview_ok_nor.png");
        return device.takeCalls("JNICall_ShareMessageToPlatform");
    };
    // This strategy posts nothing on platform 2, and the failed try must not block the next offer.
    EXPECT_TRUE(shareOn("ic_platform_2.png").empty());
    const Texts posted{"JT|voraToJava|level|voraToJava|" + text("TXT_SHARE_CONTENT_LEVEL")};
    EXPECT_EQ(shareOn("ic_platform_1.png"), posted);
    // Nobody answers the first post. After this long wait the share is given up, otherwise the
    // next offer would never get its window.
    engine().runUnseen(301, 1);
    EXPECT_EQ(shareOn("ic_platform_1.png"), posted);
    for (const int state : {2, 0, 1}) report({state});
    EXPECT_EQ(reportedShares(), (Texts{Fields{i16(1), i8(1), i8(0)}.bytes, shareOf(1, 1)}));
}

}  // namespace
}  // namespace game
