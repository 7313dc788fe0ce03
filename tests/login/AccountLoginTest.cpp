/*
 * Drives the login form through taps and typing, and checks what reaches the centre server, what
 * is shown and what is stored. A bare node is registered as the hall, so a finished login is seen
 * as a change of the scene's name. A step fills fields by their height on the screen, taps a
 * button by its picture and compares the fields of the request that arrives. The number of
 * requests already read is kept for a whole test, so each one has to be taken through the same
 * waiting helper.
 */
#include "core/GameData.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "login/scene/DefaultLoginDelegate.h"
#include "tests/support/LogRecord.h"
#include "tests/support/ServerTest.h"

namespace game {
namespace {

constexpr const char *kLogIn = "login_normall.png", *kOk = "btn_popview_ok_nor.png";

// The login with an account of the game's own.
class AccountLoginTest : public ServersTest {
  protected:
    AccountLoginTest() {
        SceneSwitchSetManage::shared().registerScene<DefaultLoginDelegate>(0);
        // A plain node is enough here, because the tests ask only for the name of the current
        // scene.
        SceneSwitchSetManage::shared().registerScene<Node>(kHallScene);
        openLogin();
    }

    void openLogin() {
        SceneSwitchSetManage::shared().switchScene(0);
        EXPECT_TRUE(runUntil([&] { return find("Harbour"); }));
    }
    // Typing adds to what the field already holds: "hawks" and later "x" give HAWKSX in the
    // request. The return at the end finishes the entry.
    void fill(float y, std::string_view entry) {
        tap(Point{600, y});
        type(entry);
        type("\n");
    }
    // The tap closes the message again, so that the next step meets the form and not the popup.
    void expectMessage(std::string_view message) {
        EXPECT_TRUE(runUntil([&] { return find(message); })) << message;
        tap(kOk);
    }
    // Waits for this request, which must have arrived exactly once since the last call.
    Request received(int request) {
        EXPECT_TRUE(runUntil([&] { return centerServer().received(request).size() > mReceived[request]; }));
        const auto all = centerServer().received(request);
        // The count goes up before it is compared. The first call for a number expects 1 in all
        // and the second expects 2, so a request sent twice by one tap fails here.
        EXPECT_EQ(all.size(), ++mReceived[request]);
        return all.back();
    }

    static bool isInHall() { return SceneSwitchSetManage::shared().currentSceneName() == "GameHall"; }

  private:
    std::map<int, std::size_t> mReceived;
};

TEST_F(AccountLoginTest, TheAccountIsRememberedButNeverReadable) {
    const LogRecord log;
    tap(kLogIn);
    expectMessage(text("TXT_CHAT_PROMPT_WRITE_NAME"));
    fill(300, "falcon");
    tap(kLogIn);
    expectMessage(text("TXT_MENU_ROOMPWD_INPUTTIP"));
    fill(236, "wings77");
    tap(kLogIn);
    auto login = received(2);
    login.readShort();  // the version
    // The name was typed in small letters, and it is sent in capitals. The password keeps its
    // case.
    EXPECT_EQ(login.readString(), "FALCON");
    EXPECT_EQ(login.readString(), "wings77");
    EXPECT_TRUE(runUntil(isInHall));

    openLogin();
    EXPECT_TRUE(find("FALCON"));
    EXPECT_EQ(loadAccount().password, "wings77");
    // The raw stored values are read here, past loadAccount, which has just given the password
    // back in plain text. Neither they nor the log may hold the name or the password.
    const std::string traces = log.lines() + Utils::getGameData("account") + Utils::getGameData("password");
    for (const auto secret : {"FALCON", "wings77"}) EXPECT_EQ(traces.find(secret), std::string::npos) << secret;
}

TEST_F(AccountLoginTest, ANewAccountIsCheckedAndThenStandsInTheForm) {
    constexpr float kAccount = 402, kPassword = 343, kAgain = 282, kEmail = 224;
    tap("login_register_normall.png");
    const auto submit = [&] { tap("regist_regist_nor.png"); };
    fill(kAccount, "hawks");
    submit();
    // The namespace is needed because the fixture's own fill hides the function that puts values
    // into a text. The name has five letters here and the limit put into the text is 6, so the "x"
    // typed next is enough.
    expectMessage(game::fill(text("TXT_LOGIN_WARN_NAME_LENGTH"), {{"/s", 6}}));
    fill(kAccount, "x");
    fill(kPassword, "wings");
    submit();
    expectMessage(game::fill(text("TXT_LOGIN_WARN_PWD_LENGTH_ERROR"), {{"/s", 6}}));
    fill(kPassword, "7");
    submit();
    expectMessage(text("TXT_LOGIN_INPUTPWD_DIFFERENT"));
    fill(kAgain, "wings7");
    submit();
    // The answer has to be in place before OK closes the warning about the missing mail, because
    // the request is read right after that. It serves one request, so the second registration gets
    // the server's usual answer.
    centerServer().answerOnce(4, {5, i8(1)});
    expectMessage(text("TXT_LOGIN_NO_MAIL_WARNING"));
    EXPECT_EQ(received(4).body, (Fields{"HAWKSX", "wings7", "", ""}.bytes));

    // The server has refused the name, because it is taken.
    run(0.5f);
    fill(kAccount, "y");
    fill(kEmail, "a@b.vn");
    submit();
    // Both passwords still stand in the form after the refusal. Only the name, now with a seventh
    // letter, and the mail were typed again.
    EXPECT_EQ(received(4).body, (Fields{"HAWKSXY", "wings7", "A@B.VN", ""}.bytes));
    expectMessage(text("TXT_LOGIN_TIPS_REGISTER_SUCCESS"));
    EXPECT_FALSE(find("regist_regist_nor.png"));
    EXPECT_TRUE(find("HAWKSXY"));
}

TEST_F(AccountLoginTest, ATrialNeedsNoAccountAndBringsOne) {
    tap("trail_normall.png");
    EXPECT_EQ(received(6).body, (Fields{i8(1), i8(0), i8(1), ""}.bytes));
    // The login follows the trial's reply without another tap, with the name and the password
    // "guest".
    EXPECT_EQ(received(2).body, (Fields{i8(1), i8(0), "guest", "guest", i8(1), ""}.bytes));
    EXPECT_TRUE(runUntil(isInHall));

    // Now there is a trial account. A second trial has to ask before it replaces that account, whatever stands in the
    // form.
    openLogin();
    // Five backspaces remove the five letters of "guest".
    fill(300, "\b\b\b\b\b");
    EXPECT_FALSE(find("guest"));
    tap("trail_normall.png");
    expectMessage(text("TXT_LOGIN_WARN_USE_TEST"));
    // The second trial request comes once OK has answered the question. The count kept by received
    // makes sure that it is a new one.
    received(6);
}

TEST_F(AccountLoginTest, ALostPasswordComesByMail) {
    tap("login_retrieve_password_nor.png");
    // Without a name nothing may be sent. A request sent here would make the count in the first
    // round below 2 instead of 1.
    expectMessage(text("TXT_CHAT_PROMPT_WRITE_NAME"));
    fill(300, "falcon");
    // A first byte of 1 means success. After a 0, the second byte chooses the message: 3 leads to
    // the text for an unknown name.
    const struct {
        Reply answer;
        const char* message;
    } cases[] = {{{9010, i8(1)}, "TXT_LOGIN_WARN_REQUEST_PWD_SUC"},
                 {{9010, i8(0), i8(2)}, "TXT_LOGIN_PROMPT_REQUEST_PWD_FAILED"},
                 {{9010, i8(0), i8(3)}, "TXT_LOGIN_INPUTID_NOTEXIST"},
                 {{9010, i8(0), i8(4)}, "TXT_LOGIN_WARN_TEST_USER_REQUET_PWD"}};
    for (const auto& [answer, message] : cases) {
        centerServer().answer(9009, answer);
        tap("login_retrieve_password_nor.png");
        EXPECT_EQ(received(9009).body, Fields("FALCON").bytes);
        expectMessage(text(message));
    }
}

}  // namespace
}  // namespace game
