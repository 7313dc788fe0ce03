/*
 * Starts the whole program against local servers and checks that it reaches the login, whatever
 * happens to the network, the version check or the downloads. Most tests first set what the center
 * server answers to request 1033, then call start, which also deletes the downloaded
 * configuration. The last test goes through SDL_main instead and needs none of these fixtures.
 */
#include <SDL_main.h>

#include <functional>

#include "core/UpdateConfig.h"
#include "engine/base/MainThread.h"
#include "engine/base/Notifications.h"
#include "sandbox/server/WebServer.h"
#include "tests/journeys/ProgramTest.h"
#include "tests/support/ResourceOffer.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class StartTest : public ProgramTest {
  protected:
    // The configuration of the package as version 2.0.
    static ZipEntries newerConfig() {
        ZipEntries entries{{"Version.txt", "comment\nmain\tsub\n2\t0"}};
        for (const auto& file :
             std::filesystem::directory_iterator(samplePackage() + "/" + std::string(kResourceTree) + "Config")) {
            if (file.path().filename() == "Version.txt") continue;
            entries.emplace_back(file.path().filename(), Files::readPath(file.path()).value());
        }
        return entries;
    }

    WebServer web;
};

TEST_F(StartTest, TheLogosLeadToTheLogin) {
    start();
    EXPECT_TRUE(find("OperatorLogo_2.png"));
    EXPECT_TRUE(waitFor(isAtLogin));
    EXPECT_EQ(device.takeCalls("receiveJNICallGoToScene"), (std::vector<std::string>{"1000", "0"}));
    const auto requests = centerServer().received(1033);
    ASSERT_EQ(requests.size(), 1u);
    // The length is given because the body contains a zero byte, at which a plain literal would
    // end.
    EXPECT_EQ(requests[0].body, std::string("\1\0", 2));
    EXPECT_FALSE(NetWork::shared().isConnected());
}

TEST_F(StartTest, WhateverFailsTheGameGoesOnOnceItsCauseHasGone) {
    const std::string config = zipOf(newerConfig());
    std::string damaged = config;
    // One flipped bit keeps the size, so only the content of the archive is wrong.
    damaged[config.size() / 2] ^= 1;
    const Reply current = Reply(221).writeByte(0);
    // The byte 1 announces a newer configuration and is followed by its address; 0 means that the
    // present one will do.
    const Reply outdated = Reply(221).writeByte(1).writeString(web.url("/config.zip"));
    const auto network = [&](int kind) {
        device.answer("receiveJNICallCheckNetwork", [kind] { post("EVENT_GAME_CHECK_NETWORK", box(kind)); });
    };
    const auto answer = [&](const Server::Answer& answer) { centerServer().answer(1033, answer); };
    // Tells the game that it is outdated and sets what it finds at the address. Called again with
    // the whole archive, it mends the failure.
    const auto serve = [&](const WebReply& reply) {
        answer([outdated](Request&) { return outdated; });
        web.serve("/config.zip", reply);
    };
    // Each row breaks one thing, then mends it. The version is the main number expected at the
    // login: 1 where the package's configuration stays, 2 where the download finally succeeds.
    struct {
        const char* what;
        std::function<void()> fail, mend;
        int version;
    } cases[] = {
        {"no network", [&] { network(103); }, [&] { network(102); }, 1},
        {"no server", [&] { NetWork::setCenterServer("127.0.0.1", 1); },
         [&] { NetWork::setCenterServer("127.0.0.1", centerServer().port()); }, 1},
        {"a silent server", [&] { answer([](Request&) { return Replies(); }); },
         [&] { centerServer().answer(1033, current); }, 1},
        {"a link that breaks after the request",
         [&] {
             answer([this](Request&) {
                 centerServer().dropLinks();
                 return Replies();
             });
         },
         [&] { centerServer().answer(1033, current); }, 1},
        {"a download that breaks", [&] { serve({.body = config, .cutAfter = config.size() / 2}); },
         [&] { serve({config}); }, 2},
        {"a damaged download", [&] { serve({damaged}); }, [&] { serve({config}); }, 2},
        {"a missing download",
         [&] {
             serve({"", 404});
         },
         [&] { serve({config}); }, 2},
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(row.what);
        row.fail();
        // Starting deletes what the row before has downloaded, so a version 2 cannot carry over
        // into the next row.
        start();
        EXPECT_TRUE(shows("TXT_CHAT_WARN_NETWORK_ERROR"));
        EXPECT_FALSE(isAtLogin());
        row.mend();
        // OK is tapped only while no loading view is up. Otherwise the game has to reach the login
        // without it.
        if (!LoadingPopView::isLoading()) tap(kOk);
        EXPECT_TRUE(waitFor(isAtLogin));
        EXPECT_EQ(UpdateConfig::shared().version().main, row.version);
    }
}

TEST_F(StartTest, TheAppMayStartTheGameAnewAtAnyTime) {
    device.answer("receiveJNICallCheckNetwork", [] { post("EVENT_GAME_CHECK_NETWORK", box(103)); });
    start();
    EXPECT_TRUE(shows("TXT_CHAT_WARN_NETWORK_ERROR"));
    // A second start while the message is open must leave one popup, not two on top of each other.
    post("EVENT_GAME_CAN_INITGAME");
    run(0.1f);
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 1u);
    device.answer("receiveJNICallCheckNetwork", [] { post("EVENT_GAME_CHECK_NETWORK", box(101)); });
    tap(kOk);
    for (int frame = 0; !isAtLogin() && frame < 100; ++frame) {
        // Asks for a new start at frames 0, 10, 20 and so on, up to ten times, so that it falls
        // into different stages of the start that is under way.
        if (frame % 10 == 0) post("EVENT_GAME_CAN_INITGAME");
        run(Engine::kFrame);
    }
    EXPECT_TRUE(waitFor(isAtLogin));
}

// What is broken never locks the player out: a new version is asked for at each start.
TEST_F(StartTest, ADamagedConfigurationOrVersionIsLeftAside) {
    ZipEntries entries = newerConfig();
    // The first entry is Version.txt, because newerConfig puts it in front of the files it copies.
    entries[0].second = "rubbish";
    web.serve("/config.zip", {zipOf(entries)});
    centerServer().answer(1033, Reply(221).writeByte(1).writeString(web.url("/config.zip")));
    start();
    EXPECT_TRUE(waitFor(isAtLogin));
    // The archive itself is whole, but without a readable version the package's own stays in
    // force.
    EXPECT_EQ(UpdateConfig::shared().version().main, 1);

    // This answer lacks even the byte that tells whether there is a newer version, and the start
    // still has to go on.
    centerServer().answer(1033, Reply(221));
    start();
    EXPECT_TRUE(waitFor(isAtLogin));
}

TEST_F(StartTest, FilesThatEveryPlayerNeedsComeBeforeTheLogin) {
    ResourceOffer offers;
    offers.switchOn();
    start();
    // Nothing has been offered yet, so the start stops with a message, and OK tries again.
    EXPECT_TRUE(shows("TXT_CHAT_WARN_NETWORK_ERROR"));
    offers.offer({{1, "UI", "early.png", "for all"}, {2, "UI", "late.png", "for some"}});
    tap(kOk);
    EXPECT_TRUE(waitFor(isAtLogin));
    // Only the file for all is fetched before the login. The one for some is not asked for.
    EXPECT_EQ(offers.takeAsked(), std::vector<std::string>{"early.png"});
    start();
    EXPECT_TRUE(waitFor(isAtLogin));
    // The second start asks for nothing, as the file is already there.
    EXPECT_TRUE(offers.takeAsked().empty());
}

TEST(MainTest, TheJavaPartStartsTheGameAndGetsTheThreadBackAtItsEnd) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    const TemporaryFolder folder;
    bool hasStarted = false;
    // Queued before the engine exists and run once its loop turns. It notes whether a scene is
    // shown and ends the loop; otherwise the second SDL_main below would not return.
    runOnMainThread([&] {
        hasStarted = !Stage::shared().scene()->children().empty();
        Engine::current()->end();
    });
    // SDL_main takes writable characters, so the words live in strings that outlast both calls.
    std::string words[] = {"game", samplePackage(), folder.path()};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data()};
    // Without the folder as third word the program ends with a failure.
    EXPECT_NE(SDL_main(2, arguments), EXIT_SUCCESS);
    EXPECT_EQ(SDL_main(3, arguments), EXIT_SUCCESS);
    EXPECT_TRUE(hasStarted);
    EXPECT_EQ(Engine::current(), nullptr);
}

}  // namespace
}  // namespace game
