/*
 * Runs the program from its first picture to the login, with failures of the network, the servers
 * and the downloads on the way. A center server answers the question for a new version and a web
 * server delivers the files it names. Most tests call start(), which can be repeated within one
 * test, and wait for the login button; the last one goes through SDL_main with its own arguments
 * instead.
 */
#include <SDL_main.h>

#include <functional>

#include "core/downloads/UpdateConfig.h"
#include "engine/base/Notifications.h"
#include "sandbox/server/WebServer.h"
#include "tests/journeys/ProgramTest.h"
#include "tests/support/ResourceOffer.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

class StartTest : public ProgramTest {
  protected:
    WebServer web;
};

TEST_F(StartTest, TheLogosLeadToTheLogin) {
    start();
    EXPECT_TRUE(find("OperatorLogo_2.png"));
    await(kEnter);
    EXPECT_EQ(device.takeCalls("receiveJNICallGoToScene"), (std::vector<std::string>{"1000", "0"}));
    const auto requests = centerServer().received(1033);
    ASSERT_EQ(requests.size(), 1u);
    // The length is given because the body holds a zero byte, at which a plain literal would end.
    EXPECT_EQ(requests[0].body, std::string("\1\0", 2));
}

TEST_F(StartTest, WhateverFailsTheGameGoesOnOnceItsCauseHasGone) {
    constexpr int kVersion = 1033, kClosedPort = 1, kMobile = 102;
    const std::string config = zipOf(newerConfig());
    std::string damaged = config;
    // One bit turns the m into an l, so the archive keeps its length but its content is wrong. The
    // search relies on the text standing uncompressed in the archive; without a match the index
    // would lie outside the string.
    damaged[config.find("main\tsub")] ^= 1;
    // Sets the address in the version answer and the file behind it together. Both stay in force,
    // so a repeated download meets whatever was served last.
    const auto serve = [&](const WebReply& reply) {
        centerServer().answer(kVersion, {221, i8(1), web.url("/config.zip")});
        web.serve("/config.zip", reply);
    };
    const auto serveConfig = [&] { serve({config}); };
    const struct {
        const char* what;
        std::function<void()> fail, mend;
    } cases[] = {
        {"no network", [&] { setNetwork(ChannelManager::kNoNetwork); }, [&] { setNetwork(kMobile); }},
        {"no server", [&] { NetWork::setCenterServer("127.0.0.1", kClosedPort); },
         [&] { NetWork::setCenterServer("127.0.0.1", centerServer().port()); }},
        {"a server that turns the player away", [&] { centerServer().behave({.accepts = false}); },
         [&] { centerServer().behave(); }},
        {"a silent server", [&] { centerServer().answerOnce(kVersion, [](Request&) { return Replies(); }); }, [] {}},
        {"a link that breaks after the request",
         [&] {
             centerServer().answerOnce(kVersion, [this](Request&) {
                 centerServer().dropLinks();
                 return Replies();
             });
         },
         [] {}},
        {"a download that breaks", [&] { serve({.body = config, .cutAfter = config.size() / 2}); }, serveConfig},
        {"a damaged download", [&] { serve({damaged}); }, serveConfig},
        {"a missing download", [&] { serve({.status = 404}); }, serveConfig},
    };
    for (const auto& [what, fail, mend] : cases) {
        SCOPED_TRACE(what);
        fail();
        start();
        EXPECT_TRUE(waitFor([&] { return find(text("TXT_CHAT_WARN_NETWORK_ERROR")); }));
        EXPECT_FALSE(isAtLogin());
        mend();
        // The game repeats a download by itself; only other errors need a tap.
        const bool isDownload = LoadingPopView::isLoading();
        if (!isDownload) tap(kOk);
        await(kEnter);
        // A repaired download installs version 2; in the other cases no new version is offered and
        // 1 remains.
        EXPECT_EQ(UpdateConfig::shared().version().main, isDownload ? 2 : 1);
    }
}

TEST_F(StartTest, TheAppMayStartTheGameAnewAtAnyTime) {
    const auto startAnew = [this] {
        post("EVENT_GAME_CAN_INITGAME");
        run(0.1f);
    };
    setNetwork(ChannelManager::kNoNetwork);
    start();
    await("TXT_CHAT_WARN_NETWORK_ERROR");
    startAnew();
    // The new start meets the same error, yet its message must not pile up on the first.
    EXPECT_EQ(popupCount(), 1u);
    setNetwork(ChannelManager::kWirelessLan);
    tap(kOk);
    // Each start gets only 0.1 before the next one interrupts it, and the last must still reach
    // the login.
    for (int i = 0; i < 5; ++i) startAnew();
    await(kEnter);
}

TEST_F(StartTest, TheChannelsSuccessCountsAlsoWhenTheGameStartsAnewInTheSameFrame) {
    // Both events come from inside the call, the restart before the success. If the restart lost
    // the success, the game would have to ask the channel again, which the count of one call below
    // rules out.
    device.answer("receiveJNICallInitSDK", [] {
        post("EVENT_GAME_CAN_INITGAME");
        post("EVENT_GAME_LOGO_SUCCESS");
    });
    start();
    await(kEnter);
    EXPECT_EQ(device.takeCalls("receiveJNICallInitSDK").size(), 1u);
}

// Broken files never lock the player out, because each start asks for a new version.
TEST_F(StartTest, ADamagedConfigurationOrVersionIsLeftAside) {
    ZipEntries entries = newerConfig();
    // The archive itself is sound here, so the fault shows up only when the entry is read.
    entries[0].second = "rubbish";
    web.serve("/config.zip", {zipOf(entries)});
    centerServer().answer(1033, {221, i8(1), web.url("/config.zip")});
    start();
    await(kEnter);
    EXPECT_EQ(UpdateConfig::shared().version().main, 1);

    tolerate("packet 221");
    centerServer().answer(1033, Reply{221});
    start();
    await(kEnter);
}

TEST_F(StartTest, FilesThatEveryPlayerNeedsComeBeforeTheLogin) {
    ResourceOffer offers;
    offers.switchOn();
    start();
    await("TXT_CHAT_WARN_NETWORK_ERROR");
    offers.offer({{1, "UI", "early.png", "for all"}, {2, "UI", "late.png", "for some"}});
    tap(kOk);
    await(kEnter);
    EXPECT_EQ(offers.takeAsked(), std::vector<std::string>{"early.png"});
    // The file was fetched by the first start, so this one has nothing to ask for.
    start();
    await(kEnter);
    EXPECT_TRUE(offers.takeAsked().empty());
}

// Ends the program in its first frame.
class Stopper : public Object {
  public:
    Stopper() { scheduleOnce<&Stopper::stop>(); }
    bool hasSeenLogo = false;

  private:
    void stop() {
        // The scene must be examined before the engine is told to end.
        hasSeenLogo = !Stage::shared().scene()->children().empty();
        Engine::current()->end();
    }
};

TEST(MainTest, TheJavaPartStartsTheGameAndGetsTheThreadBackAtItsEnd) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    const TemporaryFolder folder;
    std::string words[] = {"game", samplePackage(), folder.path()};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data()};
    // With the last argument left out the program must refuse to start and return at once.
    EXPECT_NE(SDL_main(2, arguments), EXIT_SUCCESS);
    // It must exist before the call below, which does not return until something ends the engine.
    const auto stopper = make<Stopper>();
    EXPECT_EQ(SDL_main(3, arguments), EXIT_SUCCESS);
    EXPECT_TRUE(stopper->hasSeenLogo);
    EXPECT_EQ(Engine::current(), nullptr);
}

}  // namespace
}  // namespace game
