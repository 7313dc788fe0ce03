/*
 * Leads the program from the login scene into the game and checks the requests on the way, first
 * to the center server, then to the game server it names. The other tests disturb one step at a
 * time: the server list, the publisher's login, the configuration or a link. They check the
 * message that follows and that the player still gets in. Most wait for Harbour before they enter,
 * because the server list may arrive after the button is shown.
 */
#include <functional>

#include "core/GameData.h"
#include "sandbox/server/WebServer.h"
#include "tests/journeys/ProgramTest.h"

namespace game {
namespace {

// kLogin and kServerList are requests to the center server, kVerification is one to the game
// server.
constexpr int kLogin = 2, kVerification = 21, kServerList = 1002;

// The login, from the start of the program to the entry into the game.
class LoginTest : public ProgramTest {
  protected:
    LoginTest() {
        start();
        await(kEnter);
    }
};

TEST_F(LoginTest, ThePlayerChoosesAServerAndIsLetIn) {
    await("Harbour");
    tap("Harbour");
    await("Lighthouse");
    tap("Lighthouse");
    EXPECT_FALSE(find("btn_back_normal_nor.png"));
    tap(kEnter);
    await(kTown);

    auto logins = centerServer().received(kLogin);
    ASSERT_EQ(logins.size(), 1u);
    // Reading moves on through the body, so the fields must be read in the order in which they
    // were written. The last check makes sure that nothing follows them.
    auto& login = logins[0];
    EXPECT_EQ(login.module, 1030);
    EXPECT_EQ(login.readByte(), 1);
    EXPECT_EQ(login.readByte(), 0);
    EXPECT_EQ(login.readString(), "player");
    EXPECT_EQ(login.readString(), "20001");
    EXPECT_EQ(login.readByte(), 2);
    EXPECT_EQ(login.readString(), "desktop");
    EXPECT_FALSE(login.hasMore());
    auto verifications = gameServer().received(kVerification);
    ASSERT_EQ(verifications.size(), 1u);
    EXPECT_EQ(verifications[0].module, 3000);
    // The game server is told the id of the player whom the center server has let in.
    EXPECT_EQ(verifications[0].readInt(), 1001);
    EXPECT_EQ(Utils::getGameData("serverId"), "2");
}

TEST_F(LoginTest, AServerListThatDoesNotComeIsAskedForAgain) {
    // Only the next request goes unanswered, so the retry after OK gets the usual list.
    centerServer().answerOnce(kServerList, [](Request&) { return Replies(); });
    // Entering the scene anew makes the game ask for the list again.
    SceneSwitchSetManage::shared().switchScene(0);
    await("TXT_CHAT_WARN_NETWORK_ERROR");
    tap(kEnter);
    // Without a list the publisher's login must not even be called.
    EXPECT_EQ(device.takeCalls("receiveJNICallLogin").size(), 0u);
    tap(kOk);
    await("Harbour");

    centerServer().answerOnce(kServerList, [this](Request&) {
        centerServer().dropLinks();
        return Replies();
    });
    SceneSwitchSetManage::shared().switchScene(0);
    await("TXT_CHAT_WARN_NETWORK_DISCONNECT");
    tap(kOk);
    // This time the player goes on without a list. He is told to choose a server, and OK on that
    // message brings the list.
    tap(kEnter);
    await("TXT_LOGIN_SERVERLIST_CHOOSE");
    tap(kOk);
    await("Harbour");
}

TEST_F(LoginTest, ANewerConfigurationIsFetchedAndTheLoginGoesOn) {
    WebServer web;
    // The reply is held back until answerHeld, which lets the test stretch the download as long as
    // it likes.
    web.serve("/config.zip", {.body = zipOf(newerConfig()), .held = true});
    centerServer().answerOnce(kLogin, {3, i8(0), i8(2), web.url("/config.zip")});
    await("Harbour");
    tap(kEnter);
    ASSERT_TRUE(waitFor([&] { return !web.received().empty(); }));
    // Forty seconds of the game in steps of one second, during which the idle link must not be
    // given up.
    engine().run(40, 1);
    EXPECT_TRUE(NetWork::shared().isConnected()) << "however long the download takes";
    web.answerHeld();
    await(kTown);
    auto logins = centerServer().received(kLogin);
    ASSERT_EQ(logins.size(), 2u);
    // Each login states the main version in its first byte: 1 from the package, then 2 from the
    // fetched configuration. The second login is sent without another tap.
    EXPECT_EQ(logins[0].readByte(), 1);
    EXPECT_EQ(logins[1].readByte(), 2);
}

TEST_F(LoginTest, ARefusalThatTheServerExplainsShowsOnlyItsTip) {
    const Reply refusal{3, i8(0), i8(9)}, tip{5019, "This account is locked."};
    await("Harbour");
    // The refusal and the tip may arrive in either order, and both must end in the tip alone.
    for (const auto& [first, second] : {std::pair(refusal, tip), std::pair(tip, refusal)}) {
        // Counted before the tap, so that the wait below does not take the login of the round
        // before for the new one.
        const auto logins = centerServer().received(kLogin).size();
        centerServer().answerOnce(kLogin, first);
        tap(kEnter);
        ASSERT_TRUE(waitFor([&] { return centerServer().received(kLogin).size() > logins; }));
        run(0.5f);
        centerServer().push(second);
        // Leaves time for a second message to appear, which would raise the count of popups to 2.
        run(3);
        EXPECT_TRUE(find("This account is locked."));
        EXPECT_EQ(popupCount(), 1u);
        tap(kOk);
    }
}

TEST_F(LoginTest, AShortGapOfTheNetworkGoesUnnoticed) {
    await("Harbour");
    NetWork::shared().disconnect();
    // Nothing listens on port 1, so connecting fails until the real port is set again five seconds
    // later. The town must then come from the one tap.
    NetWork::setCenterServer("127.0.0.1", 1);
    tap(kEnter);
    engine().run(5);
    NetWork::setCenterServer("127.0.0.1", centerServer().port());
    await(kTown);
}

TEST_F(LoginTest, APublisherWhoAnswersLateStillCounts) {
    await("Harbour");
    device.setDelay(90);
    tap(kEnter);
    // The message comes first, as the answer is late. When it does arrive, the player gets in
    // without tapping again.
    await("TXT_LOGIN_WARN_NOT_LOGIN");
    await(kTown);
}

TEST_F(LoginTest, EveryFailureEndsInAMessageAndTheNextAttemptSucceeds) {
    constexpr int kClosedPort = 1;
    const auto silence = [](Request&) { return Replies(); };
    // A login that succeeds for player 1001 but sends him to the given address instead of the real
    // game server.
    const auto sendTo = [](const char* address) { return Reply{3, i8(1), 1001, i8(0), "Harbour", address, i16(1)}; };
    // Makes an answer that cuts the links of the given server instead of replying. It holds the
    // server by reference, so one function serves both servers.
    const auto dropLink = [](Server& server) {
        return [&server](Request&) {
            server.dropLinks();
            return Replies();
        };
    };
    // Sets how the publisher's login ends from now on: 51 means that nobody is logged in, 50 lets
    // the player through.
    const auto endSdkWith = [this](int type) {
        device.answer("receiveJNICallLogin", [type] { ChannelManager::shared().loginResualt(type, "", "", {}); });
    };
    // Each row names a trouble, how to cause it and the message it must end in. The causes refer
    // to the helpers above and so can only run inside this test.
    const struct {
        const char* trouble;
        std::function<void()> cause;
        const char* message;
    } cases[] = {
        {"the publisher's screen never answers", [&] { device.answer("receiveJNICallLogin", nullptr); },
         "TXT_LOGIN_WARN_NOT_LOGIN"},
        {"nobody is logged in there", [&] { endSdkWith(51); }, "TXT_LOGIN_WARN_NOT_LOGIN"},
        {"the center server is down",
         [&] {
             NetWork::shared().disconnect();
             NetWork::setCenterServer("127.0.0.1", kClosedPort);
         },
         "TXT_CHAT_WARN_NETWORK_ERROR"},
        {"the center server is silent", [&] { centerServer().answerOnce(kLogin, silence); },
         "TXT_CHAT_WARN_NETWORK_ERROR"},
        {"the link to it breaks", [&] { centerServer().answerOnce(kLogin, dropLink(centerServer())); },
         "TXT_CHAT_WARN_NETWORK_DISCONNECT"},
        {"the login is refused",
         [&] {
             centerServer().answerOnce(kLogin, {3, i8(0), i8(9)});
         },
         "TXT_LOGIN_WARN_NOT_LOGIN"},
        {"a newer client is needed",
         [&] {
             centerServer().answerOnce(kLogin, {3, i8(0), i8(1)});
         },
         "TXT_LOGIN_ANZHUO_TISHI7"},
        {"a newer configuration cannot be had",
         [&] {
             centerServer().answerOnce(kLogin, {3, i8(0), i8(2), "http://127.0.0.1:1/config.zip"});
         },
         "TXT_CHAT_WARN_NETWORK_ERROR"},
        {"the game server has no address", [&] { centerServer().answerOnce(kLogin, sendTo("tcp://")); },
         "TXT_CHAT_WARN_NETWORK_ERROR"},
        {"the game server is down", [&] { centerServer().answerOnce(kLogin, sendTo("tcp://127.0.0.1:1")); },
         "TXT_CHAT_WARN_NETWORK_ERROR"},
        {"the game server is silent", [&] { gameServer().answerOnce(kVerification, silence); },
         "TXT_CHAT_WARN_NETWORK_ERROR"},
        {"the link to it breaks, too", [&] { gameServer().answerOnce(kVerification, dropLink(gameServer())); },
         "TXT_CHAT_WARN_NETWORK_DISCONNECT"},
        {"the game server does not let the player in",
         [&] {
             gameServer().answerOnce(kVerification, {16, i8(9)});
         },
         "TXT_LOGIN_WARN_NOT_LOGIN"},
    };
    await("Harbour");
    for (const auto& [trouble, cause, message] : cases) {
        SCOPED_TRACE(trouble);
        cause();
        tap(kEnter);
        await(message);
        tap(kOk);

        // Undone after every row, whichever of the two it changed. Troubles set with answerOnce
        // need no mending, as they are used up by the first attempt.
        NetWork::setCenterServer("127.0.0.1", centerServer().port());
        endSdkWith(50);
        tap(kEnter);
        await(kTown);
        // Logging out returns to the login scene, so the next row starts from the same place.
        post("EVENT_GAME_LOGOUT_SUCCESS");
        await("Harbour");
    }
    // In the whole run the download page is opened once, for the row that needs a newer client.
    EXPECT_EQ(device.takeCalls("receiveJNICallShowURL"), std::vector<std::string>{"https://download.example.com"});
}

}  // namespace
}  // namespace game
