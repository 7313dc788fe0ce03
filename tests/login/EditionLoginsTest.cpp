/*
 * Opens the login screens of the publishers' editions against a simulated device and a test
 * server, and checks which values each one sends and in what order. The device answers a login
 * call with one fixed set of distinct values, so the bytes of the request show which of them an
 * edition has picked. A test sets the server's answers, opens a login through a factory, taps or
 * waits, and then looks at the request, a message, the device's calls or the hall. Opening a login
 * forgets earlier requests, so what is read afterwards belongs to that login.
 */
#include "core/GameData.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "login/editions/ChannelLoginDelegate.h"
#include "login/editions/LoginControl.h"
#include "login/editions/OwnFlowDelegates.h"
#include "login/editions/ZEQLoginDelegate.h"
#include "login/editions/ZeqViews.h"
#include "sandbox/device/Device.h"
#include "session/CommonManage.h"
#include "session/updates/ResourceUpdateView.h"
#include "tests/support/LogRecord.h"
#include "tests/support/ServerTest.h"
#include "tests/support/TablesTest.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

class EditionLoginsTest : public ServersTest {
  protected:
    using Texts = std::vector<std::string>;
    using MakeLogin = std::function<Ref<Node>()>;
    static constexpr const char *kEnter = "charactor_button_nor.png", *kAgree = "btn_popview_ok_nor.png",
                                *kFormEnter = "login_normall.png";

    EditionLoginsTest() {
        SceneSwitchSetManage::shared().registerScene<Node>(kHallScene);
        device.setResult("receiveJNICallIsFirstTimeLogin", "known");
        // This version turns up again in the bodies of requests 3014 and 3011.
        device.setResult("receiveJNICallGetAPKVersionName", "2.1");
        for (const char* method : {"receiveJNICallLogin", "loginWithType"})
            device.answer(method, [] { logInAs("Yv"); });
        // This call hands over the same values as the two above, except for the kind of account in
        // the last pair.
        device.answer("JNICall_callLomaruLogin", [] { logInAs("Lomaru"); });
    }

    // The list is flat, and each value stands before its key: "hem" is filed under
    // platform_hemlotrax_token. The values all differ, so an edition that reads the wrong key
    // sends visibly wrong bytes.
    static void logInAs(const char* kind) {
        ChannelManager::shared().loginResualt(50, "first", "second", {"session", "GAME_ONLOGIN_SESSION_KEY",
                                                                      "time",    "GAME_ONLOGIN_TIMESTAMP_KEY",
                                                                      "hem",     "platform_hemlotrax_token",
                                                                      "sor",     "platform_sorvik_token",
                                                                      "sid",     "platform_wolta_sid",
                                                                      "access",  "accessToken",
                                                                      "sign",    "gavro_sign",
                                                                      "0",       "platformType",
                                                                      "pf",      "platform_pelodin_pf",
                                                                      kind,      "platform_pelodin_logintype"});
    }
    template <class Login, class... Arguments>
    static MakeLogin of(Arguments... arguments) {
        // The arguments are copied into the closure, because the login is made later, when the
        // scene is switched to, and the caller's own variables may be gone by then.
        return [=] { return make<Login>(arguments...); };
    }
    void open(const MakeLogin& makeLogin) {
        // This comes before the switch of scenes, because some logins send their request without a
        // tap, and it would be lost if the list were cleared afterwards.
        centerServer().forgetRequests();
        SceneSwitchSetManage::shared().registerScene(0, [makeLogin](const SceneOrder&) {
            auto scene = make<Scene>();
            scene->add(makeLogin());
            return scene;
        });
        SceneSwitchSetManage::shared().switchScene(0);
        // see looks once before it runs any time, so this frame passes ahead of its first look.
        run(Engine::kFrame);
        see("Harbour");
    }
    void see(std::string_view shown) {
        // Waits for at most 50 steps of 0.2 seconds, which is 10 seconds of the game, and stops as
        // soon as the text or picture is there.
        for (int step = 0; step < 50 && !find(shown); ++step) run(0.2f);
        EXPECT_TRUE(find(shown)) << shown;
    }
    // Waits for a request with this number, and returns the last one.
    Request sent(int number) {
        for (int step = 0; step < 50 && centerServer().received(number).empty(); ++step) run(0.2f);
        const auto all = centerServer().received(number);
        // When nothing has come after 10 seconds, an empty package goes back, because the last
        // element of an empty list must not be read. The caller's comparison of the bytes then
        // reports the failure.
        return all.empty() ? Request{PackageUnit(), -1} : all.back();
    }
    void fillIn(float y, const std::string& entry) {
        tap(Point{600, y});
        type(entry + "\n");
    }
    void expectHall() {
        EXPECT_TRUE(runUntil([] { return SceneSwitchSetManage::shared().currentSceneName() == "GameHall"; }));
    }

    Device device;
    // Login bodies begin with version, and place stands at or near their end. The byte in place is
    // the server: a test that chooses another one writes the byte itself, such as 5 for Waterfall.
    const Fields version{i8(1), i8(0)}, place{i8(1), "desktop"};
};

TEST_F(EditionLoginsTest, EveryPublisherLogsInWithItsOwnFieldsAndHasItsOwnUpdate) {
    using enum LoginChannel;
    // These editions share one class and differ only in the channel they are made with, so a row
    // tests the choice that this class makes for its channel.
    const auto channel = [](LoginChannel which) { return of<ChannelLoginDelegate>(which); };
    const Fields both{"first", "second"}, usual{both, place};
    // A row that names only the login, the suffix and the fields taps the usual button and expects
    // module 1030 and request 2. A null button means that no tap is made. The rows run in order,
    // and the last one needs the account which the row before it has left behind.
    const struct {
        MakeLogin login;
        std::string update;
        Fields fields;
        const char* button = kEnter;
        int module = 1030, request = 2;
    } cases[] = {{channel(ZoriRiza), "_ZORIRIZA", usual},
                 {channel(FisCa), "_FISCA", usual},
                 {channel(QO), "_QO", usual},
                 {channel(QAVP), "_QAVP", usual},
                 {channel(FimBor), "_FIMBOR", usual},
                 {channel(Parvix), "_PARVIX", usual},
                 {channel(KorVen), "_KORVEN", usual},
                 {channel(XQ), "_XQ", usual},
                 {channel(Brev), "_BREV", {both, "session", place}},
                 {channel(BrevNuvelo), "_BREVNUVELO", {both, "session", place}},
                 {channel(RUV), "_RUV", {"first", "time", "second", place}},
                 {channel(HemLotRax), "_HEMLOTRAX", {both, "hem", place}},
                 {channel(SorVik), "_SORVIK", {both, "sor", place}},
                 {channel(Wolta), "_WOLTA", {"second", "first", "sid", place}},
                 {channel(Ternu), "_TERNU", {usual, i8(1)}},
                 {channel(TYV), "_TYV", {place, "access"}},
                 {channel(Gavro), "_GAVRO", {"first", "sign", place, "second"}},
                 {channel(Morpa), "_NEWMORPA", {"first", "", "second", place}},
                 {of<ZEQLoginDelegate>(), "", usual},
                 {of<LoginControl>(), "_ZORIRIZA", usual},
                 {of<SDKLoginDelegateTR>(), "_TR", usual, "btn_google_login_nor.png", 1510, 3810},
                 {of<SDKLoginDelegateTR>(), "_TR", usual, "btn_fb_login_nor.png", 1511, 3801},
                 {of<SDKLoginDelegatePT>(), "_TR", usual, "btn_fb_login_nor.png", 1511, 3802},
                 {of<SDKLoginDelegatePelodin>(), "_PELODIN", usual, "btn_jt_login_nor.png", 3621},
                 // The player comes back, and is logged in with the same kind of account without a tap.
                 {of<SDKLoginDelegatePelodin>(), "_PELODIN", usual, nullptr, 3621}};
    const LogRecord log;
    for (const auto& [login, update, fields, button, module, request] : cases) {
        SCOPED_TRACE(update);
        // The edition's suffix is part of the switch's name, as in APK_UPDATE_URL_ADDRESS_TR. An
        // edition that looked for another suffix would not find the address.
        setSwitches({"APK_UPDATE_URL_ADDRESS" + update + "|http://new"});
        // This answer refuses the login and makes the screen ask for an update. It is set before
        // the screen opens, because the last row logs in without a tap and would otherwise get the
        // usual answer.
        centerServer().answer(request, {3, i8(0), i8(1)});
        open(login);
        if (button) tap(button);
        const Request arrived = sent(request);
        EXPECT_EQ(arrived.module, module);
        EXPECT_EQ(arrived.body, (Fields{version, fields}.bytes));
        see(text("TXT_LOGIN_ANZHUO_TISHI7"));
        tap(kAgree);
        // Taking the calls also empties the device's list, so that the next row sees only its own
        // call.
        EXPECT_EQ(device.takeCalls("receiveJNICallShowURL"), Texts{"http://new"});
    }
    // The record has run through all rows. "second" is what the SDK hands over in the place of a
    // password, and no edition may write it to the log.
    EXPECT_FALSE(log.tells("second"));
}

TEST_F(EditionLoginsTest, PelodinsOtherKindOfAccountSendsThreeTexts) {
    open(of<SDKLoginDelegatePelodin>());
    tap("btn_yv_login_nor.png");
    // Compared with the other kind of account, "pf" is added between the second text and the
    // server.
    EXPECT_EQ(sent(2).body, (Fields{version, "first", "second", "pf", place}.bytes));
    expectHall();
    // What the SDK handed over is not a password of the game, and so none is stored.
    EXPECT_EQ(loadAccount().password, "");
}

TEST_F(EditionLoginsTest, AfterALoginByANetworkTheFormSendsItsOwnAccount) {
    // The refusal keeps the player on the login screen after the network's login, which is what
    // the rest of the test needs.
    centerServer().answer(3802, {3, i8(0), i8(1)});
    open(of<SDKLoginDelegatePT>());
    tap("btn_fb_login_nor.png");
    see(kAgree);
    tap(kAgree);
    tap(kFormEnter);
    // The form is still empty, although the network has delivered "first" and "second". The screen
    // asks for a name and does not send those two again.
    see(text("TXT_CHAT_PROMPT_WRITE_NAME"));
    tap(kAgree);
    fillIn(300, "falcon");
    fillIn(236, "wings77");
    tap(kFormEnter);
    EXPECT_EQ(sent(2).body, (Fields{version, "FALCON", "wings77", place}.bytes));
}

TEST_F(EditionLoginsTest, ZeqShowsTheMaintenanceAndLetsThePlayerInAfterIt) {
    open(of<ZEQLoginDelegate>());
    // The state is first asked for with -1, when the screen opens. After the tap on the button the
    // number in the request is 1.
    EXPECT_EQ(sent(3014).body, (Fields{i16(-1), "2.1"}.bytes));
    centerServer().answer(3014, {3015, i8(1), i8(1)});
    // The number is the rest of the maintenance in seconds: 3725 is 3600 + 120 + 5, shown as
    // 01:02:05.
    centerServer().answer(3011, {3013, "Soon", 3725});
    tap(kEnter);
    EXPECT_EQ(sent(3011).body, (Fields{i16(1), "2.1"}.bytes));
    see("Countdown: 01:02:05");
    centerServer().answer(3011, {3013, "Now", 0});
    tap("Refresh.png");
    run(2);
    // The first refresh only fetches the news that no time is left. Two seconds pass to show that
    // it does not log in by itself, and the second refresh does.
    EXPECT_TRUE(centerServer().received(2).empty());
    tap("Refresh.png");
    expectHall();
}

TEST_F(EditionLoginsTest, ASwitchOfAccountsLogsOutAndBeginsTheNextLoginByItself) {
    using enum ZeqSwitchAccountView::EActionType;
    device.answer("receiveJNICallLogout", nullptr);
    open(of<ZEQLoginDelegate>());
    // The device returns all names in one text with |javaToVora| between them, and the view has to
    // show them as two entries, a@b and c@d.
    device.setResult("receiveJNICallGetGoogleAccouts", "a@b|javaToVora|c@d");
    ZeqSwitchAccountView::request(bindAccount);
    tap("a@b");
    // The test posts the events with which the SDK would report the end of an action. For a switch
    // of accounts, the boxed number tells the result: 0 is a failure and 1 a success.
    post("EVENT_SDK_BINDINGACCOUNT_END");
    EXPECT_EQ(device.takeCalls("receiveJNICallBindAccount"), Texts{"a@b"});
    ZeqSwitchAccountView::request(switchAccount);
    tap("c@d");
    post("EVENT_SDK_LOGINACCOUNT_END", box(0));
    see("Account switch failed! Please try again.");
    run(4);
    tap("Guest Login");
    post("EVENT_SDK_LOGINACCOUNT_END", box(1));
    // For the guest no account name is sent.
    EXPECT_EQ(device.takeCalls("receiveJNICallChangeAccount"), (Texts{"c@d, false", "false"}));
    // The calls of the whole test are counted here. Binding an account and the failed switch must
    // not log out, so only the successful switch is left.
    EXPECT_EQ(device.takeCalls("receiveJNICallLogout").size(), 1u);
    open(of<ZEQLoginDelegate>());
    // No button is tapped after the login has opened again. The successful switch has to be
    // remembered beyond the old screen for the hall to be reached.
    expectHall();
}

TEST_F(EditionLoginsTest, TheAccountEditionRegistersRecoversAndLogsIn) {
    open(of<LoginControl>(LoginControl::Layout::accountForm));
    tap("login_register_normall.png");
    // The registration takes the place of the login form, so the button of the form must be gone.
    EXPECT_FALSE(find(kFormEnter));
    fillIn(402, "falcon");
    for (const float y : {343.0f, 282.0f}) fillIn(y, "1234567890123");
    fillIn(224, "a@b.vn");
    tap("regist_regist_nor.png");
    // Thirteen digits were typed into both password fields and twelve are sent, so the form cuts
    // the entry at twelve. The name and the mail go out in capitals.
    EXPECT_EQ(sent(4).body, (Fields{"FALCON", "123456789012", "A@B.VN", "desktop"}.bytes));
    see(text("TXT_LOGIN_TIPS_REGISTER_SUCCESS"));
    tap(kAgree);

    // Two replies arrive in one poll, and neither is lost.
    centerServer().answer(9009, [](Request&) { return Replies{{3015, i8(0), i8(0)}, {9010, i8(1)}}; });
    tap("login_retrieve_password_nor.png");
    see(text("TXT_LOGIN_WARN_REQUEST_PWD_SUC"));
    tap(kAgree);

    tap("login_other_server.png");
    see("Waterfall");
    tap("Waterfall");
    // The reply gives the server another number, 9, than the 5 which the form sends, so the checks
    // below can tell the two apart. The address leads to the test's own game server, without which
    // the hall could not be reached.
    centerServer().answer(
        2, {3, i8(1), 1001, i8(9), "Waterfall", "tcp://127.0.0.1:" + std::to_string(gameServer().port())});
    tap(kFormEnter);
    EXPECT_EQ(sent(2).body, (Fields{version, "FALCON", "123456789012", i8(5), "desktop"}.bytes));
    expectHall();
    EXPECT_EQ(CommonManage::shared().serverId, 9);
    // What is stored for the next start is the number chosen in the list, 5, while the running
    // session uses the 9 from the reply.
    EXPECT_EQ(Utils::getGameData("serverId"), "5");
    EXPECT_EQ(loadAccount().password, "123456789012");
    // loadAccount gives the password back, but the raw stored value must not show its digits.
    EXPECT_EQ(Utils::getGameData("password").find("123456"), std::string::npos);
}

TEST_F(EditionLoginsTest, TheAccountEditionOffersAnUpdateAndThenATrial) {
    centerServer().answer(3014, {3015, i8(0), i8(3)});
    centerServer().answer(3011, {3013, "New maps", "http://new"});
    // The trial's reply brings a name, a password and the server 2. The login request below is
    // made of these three without another tap.
    centerServer().answer(6, {7, i8(1), 1001, "guest", "pass", i8(2), "Lighthouse", "unused"});
    open(of<LoginControl>(LoginControl::Layout::accountForm));
    see("New maps");
    EXPECT_EQ(sent(3011).body, (Fields{i16(-1), "2.1"}.bytes));
    tap("Update.png");
    // The update only opens the address and does not close the offer, so the test has to skip it
    // before it can reach the trial button.
    EXPECT_EQ(device.takeCalls("receiveJNICallShowURL"), Texts{"http://new"});
    tap("skip.png");
    tap("trail_normall.png");
    EXPECT_EQ(sent(2).body, (Fields{version, "guest", "pass", i8(2), "desktop"}.bytes));
    expectHall();
    EXPECT_EQ(loadAccount().name, "guest");
}

TEST_F(EditionLoginsTest, TheAccountEditionServesZeqsAccounts) {
    const auto control = make<LoginControl>(LoginControl::Layout::startAndContact);
    // The factory returns a login that already exists, because the test has to call its methods
    // directly later on.
    open([control] { return control; });
    tap("login_btn_contact.png");
    ResourceUpdateView::openServiceCentre();
    // The button and the direct call lead to the same page, so the same text is expected twice.
    EXPECT_EQ(device.takeCalls("receiveJNICallVisitWeb"), Texts(2, "zeqServerCenter"));
    control->onZEQAccountLoginCompleted(box(0).get());
    see("Account switch failed! Please try again.");

    // The answer may not be about the chosen server (0). It ends the wait, too.
    for (const int isOfServer : {0, 1}) {
        // Without this, sent would return the request of the round before at once, and the second
        // round would check nothing new.
        centerServer().forgetRequests();
        centerServer().answer(3014, {3015, i8(isOfServer), i8(0)});
        control->sdkLoginSuccessZEQ();
        EXPECT_EQ(sent(3014).body, (Fields{i16(1), "2.1"}.bytes));
        // The loading popup has to go away in both rounds, with no message left to confirm. An
        // answer that was simply ignored would leave the player waiting.
        EXPECT_TRUE(runUntil([] { return !LoadingPopView::isLoading(); }));
        EXPECT_FALSE(find(kAgree));
    }
}

TEST_F(EditionLoginsTest, AnAccountEditionMayLogInWithoutATap) {
    // Only this one answer differs from LoginControl, so the request below, which follows no tap,
    // is due to it alone.
    struct Eager : LoginControl {
        bool isAutoLogin() const override { return true; }
    };
    open(of<Eager>());
    EXPECT_EQ(sent(2).body, (Fields{version, "first", "second", place}.bytes));
}

TEST_F(EditionLoginsTest, TheSmallServerListMarksTheLastServerAndTellsTheChoice) {
    open(of<LoginControl>());
    // The slot gets a plain pointer to this node, so the node is kept here until the end of the
    // test.
    const auto owner = make<Node>();
    int chosen = 0;
    make<SmallServerListView>(std::vector<ServerBase>{{.id = 4, .name = "North"}, {.id = 7, .name = "South"}}, 4,
                              slot(owner.get(), [&](const ServerBase& picked) { chosen = picked.id; }))
        ->show();
    // The mark belongs to the server with the number 4, which is passed as the last one. The tap
    // then goes to the other server, so that the choice cannot be mistaken for the mark.
    see("ic_server_default.png");
    tap("South");
    EXPECT_EQ(chosen, 7);
    EXPECT_FALSE(find("North"));
}

}  // namespace
}  // namespace game
