/*
 * Ends or interrupts a session in several ways and checks what the player sees, where he lands and
 * whether his session data is gone. The fixture starts the program and logs in to reach the hall;
 * each test then disturbs him there, by the server, the back key or a spell in the background.
 */
#include <functional>

#include "actors/tables/PlayerBasicInfoConfig.h"
#include "session/CommonManage.h"
#include "tests/journeys/ProgramTest.h"
#include "ui/popups/AlertView.h"

namespace game {
namespace {

constexpr int kHall = 1, kFight = 7;

// A player who has come into the hall.
class LogoutTest : public ProgramTest {
  protected:
    void enterHall() {
        start();
        // Plain nodes stand for both scenes, so that switching needs nothing of a real hall or
        // fight.
        for (const int place : {kHall, kFight}) switcher().registerScene<Node>(place);
        logIn();
    }
    void logIn() {
        await(kEnter);
        tap(kEnter);
        EXPECT_TRUE(waitFor([] { return switcher().currentScene() == kHall; }));
    }
    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }
};

TEST_F(LogoutTest, ALostLinkIsToldAndLeadsBackToTheLogin) {
    const char* const lost = "TXT_CHAT_WARN_NETWORK_DISCONNECT";
    const auto loseLink = [&] {
        gameServer().dropLinks();
        await(lost);
    };
    struct {
        const char* where;
        std::function<void()> happens;
        const char* message;
    } cases[] = {
        {"in the hall", loseLink, lost},
        {"while the scene changes",
         [&] {
             // The message is already up when the scene changes, and must outlive the change.
             loseLink();
             switcher().switchScene(kFight);
         },
         lost},
        {"on the way from the login",
         [&] {
             switcher().switchScene(0);
             await(kEnter);
             // The server cuts the link instead of answering, so the loss falls between the tap
             // and the hall.
             gameServer().answerOnce(21, [this](Request&) {
                 gameServer().dropLinks();
                 return Replies{};
             });
             tap(kEnter);
             await(lost);
             switcher().switchScene(kHall);
         },
         lost},
        {"in the background",
         [&] {
             tellApp(SDL_APP_WILLENTERBACKGROUND);
             gameServer().dropLinks();
             run(1);
             tellApp(SDL_APP_DIDENTERFOREGROUND);
         },
         lost},
        {"by another login",
         [&] {
             // This packet must arrive before the link drops, because its message has to win over
             // the one for a lost link.
             gameServer().push({5038});
             settle();
             gameServer().dropLinks();
         },
         "TXT_LOGIN_WARN_OTHER_LOGIN"},
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(row.where);
        enterHall();
        EXPECT_TRUE(PlayerBasicInfoConfig::existing());
        row.happens();
        await(row.message);
        tap(kOk);
        EXPECT_TRUE(isAtLogin());
        EXPECT_FALSE(PlayerBasicInfoConfig::existing());
        logIn();
        EXPECT_FALSE(find(text(row.message)));
    }
}

TEST_F(LogoutTest, TheBackKeyAsksBeforeItLogsOutOrEndsTheGame) {
    const char *const logsOut = "TXT_LOGIN_ANZHUO_TISHI8", *const ends = "TXT_LOGIN_ANZHUO_TISHI9";
    enterHall();
    // The first press opens the question, the second closes it, and the third opens it again for
    // the tap below.
    for (const bool asks : {true, false, true}) {
        engine().pressBackKey();
        EXPECT_EQ(find(text(logsOut)) != nullptr, asks);
    }
    tap(kOk);
    run(2);
    EXPECT_FALSE(NetWork::shared().isConnected());
    EXPECT_FALSE(isAtLogin());
    run(0.5f);
    EXPECT_TRUE(isAtLogin());

    engine().pressBackKey();
    EXPECT_TRUE(find(text(ends)));
    EXPECT_FALSE(engine().hasEnded());
    tap(kOk);
    EXPECT_TRUE(engine().hasEnded());
}

TEST_F(LogoutTest, ThePlayerFindsTheGameAsItWasAfterAPayment) {
    enterHall();
    AlertView::show({.message = "a popup"});
    // The popup is shown just once, so the round that keeps it must come first; the second round
    // removes it and the third starts without one.
    for (const bool isCovered : {false, true, true}) {
        CommonManage::shared().isEnterBackground = isCovered;
        tellApp(SDL_APP_WILLENTERBACKGROUND);
        gameServer().push({148});
        settle();
        tellApp(SDL_APP_DIDENTERFOREGROUND);
        EXPECT_EQ(find("a popup") != nullptr, !isCovered);
        EXPECT_FALSE(NetWork::shared().getUnitForBuf("INVITE_RECV_BUFF_IDENTIFY"));
    }
}

}  // namespace
}  // namespace game
