/*
 * Runs the client's network layer against servers on the local machine. Packets go out through
 * SendablePack, answers wait in named queues until they are looked at with getUnitForBuf and
 * removed with deleteUnitForBuf, and the end of a link is heard as a notification with its reason.
 * The ConnectTest and NetworkTest cases use the shared client, the Connection cases a bare link
 * with its own callbacks, and the Heartbeat case no link at all. A replaced getaddrinfo makes one
 * name slow to look up.
 */
#include "core/network/NetWork.h"

#include <dlfcn.h>
#include <netdb.h>

#include "tests/support/ServerTest.h"

namespace game {
namespace {

constexpr std::string_view kSlowName = "slow.test";
constexpr std::chrono::seconds kSlowSearch(2);

}  // namespace
}  // namespace game

// Replaces the system's function, so that the search for one name takes long.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    // The name may be null when only a service is looked up.
    if (name && name == game::kSlowName) {
        std::this_thread::sleep_for(game::kSlowSearch);
        return EAI_AGAIN;
    }
    // RTLD_NEXT finds the definition after this one; a plain call would end up here again. It is
    // looked up once.
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return system(name, service, hints, found);
}

namespace game {
namespace {

// Keeps how links end.
class LinkWatcher : public Object {
  public:
    LinkWatcher() { observe<&LinkWatcher::hear>(NetWork::kLinkEnded); }

    std::vector<LinkEnd> ends;

  private:
    void hear(Object* reason) { ends.push_back(*unbox<LinkEnd>(reason)); }
};

using ConnectTest = ServersTest;

TEST_F(ConnectTest, TheClientGoesFromTheCenterServerToTheGameServer) {
    const auto watcher = make<LinkWatcher>();
    auto& client = NetWork::shared();
    EXPECT_EQ(client.serverKind(), ServerKind::center);
    ASSERT_TRUE(runUntil([&] { return client.isConnected(); }));
    SendablePack(1033).writeByte(1).writeByte(0).send();
    client.sendServerList();
    SendablePack(1030, 2).writeString("lan").send();
    // Looking at a packet leaves it in the queue, so it is deleted here; otherwise the next call
    // would see it again. An empty queue gives a default packet, which fails the comparison.
    const auto take = [&](int command) {
        settle();
        auto reply = client.getUnitForBuf("logologinRecvBuffer").value_or(PackageUnit());
        client.deleteUnitForBuf("logologinRecvBuffer");
        EXPECT_EQ(reply.command, command);
        return reply;
    };
    take(221);
    take(13);
    PackageUnit reply = take(3);
    EXPECT_EQ(reply.readByte(), 1);
    const int account = reply.readInt();

    client.sendServerList();  // its answer stays in its queue
    settle();
    client.disconnect();
    ASSERT_TRUE(runUntil([&] { return !watcher->ends.empty(); }));
    EXPECT_EQ(watcher->ends, std::vector{LinkEnd::requested});
    client.createConnect(ServerKind::game, "localhost", gameServer().port());
    ASSERT_TRUE(runUntil([&] { return client.isConnected(); }));
    EXPECT_FALSE(client.getUnitForBuf("logologinRecvBuffer")) << "left over from the center server";
    SendablePack(3000, 21).writeInt(account).send();
    take(16);
    auto requests = gameServer().received(21);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].module, 3000);
    EXPECT_EQ(requests[0].readInt(), account);
}

TEST_F(ConnectTest, AnAttemptThatFailsLeavesTheClientFreeForTheNext) {
    const auto watcher = make<LinkWatcher>();
    // Without a center server the client starts no attempt of its own.
    NetWork::setCenterServer({});
    auto& client = NetWork::shared();
    EXPECT_FALSE(client.isConnecting());
    // There is no link yet: this request must simply do no harm.
    SendablePack(7000, 7016).send();
    int closedPort = 0;
    {
        // The server lives just long enough to show a free port, on which nobody listens once the
        // block ends.
        const Server server;
        closedPort = server.port();
    }
    const struct {
        const char* host;
        int port;
    } cases[] = {{"", 21100}, {"no host", 21100}, {"127.0.0.1", closedPort}};
    for (const auto& row : cases) {
        client.createConnect(ServerKind::game, row.host, row.port);
        EXPECT_TRUE(runUntil([&] { return !client.isConnecting(); })) << row.host;
        EXPECT_FALSE(client.isConnected());
    }
    client.createConnect(ServerKind::game, "127.0.0.1", gameServer().port());
    EXPECT_TRUE(runUntil([&] { return client.isConnected(); }));
    // An attempt that never became a link has no end to report.
    EXPECT_TRUE(watcher->ends.empty());
}

using NetworkTest = ServerTest;

TEST_F(NetworkTest, EachEndOfALinkIsToldOnceWithItsReasonAndEmptiesTheQueues) {
    auto& client = NetWork::shared();
    const auto dropped = [&] { server().dropLinks(); };
    const auto requested = [&] { client.disconnect(); };
    // The inner function is called after this one has returned, so it needs its own copy of the
    // bytes.
    const auto nonsense = [&](std::string bytes) { return [&, bytes] { server().pushBytes(bytes); }; };
    const struct {
        const char* what;
        bool isReplaced;
        std::function<void()> act;
        LinkEnd reason;
    } cases[] = {{"dropped", false, dropped, LinkEnd::lost},
                 {"requested", false, requested, LinkEnd::requested},
                 {"dropped after another login", true, dropped, LinkEnd::replacedByOtherLogin},
                 {"requested after another login", true, requested, LinkEnd::replacedByOtherLogin},
                 {"no length", false, nonsense("\x1F"), LinkEnd::lost},
                 {"no room for the command", false, nonsense("\x81\x01"), LinkEnd::lost},
                 {"too large for any packet", false, nonsense("\x3F\xFF\xFF\xFF"), LinkEnd::lost}};
    for (const auto& row : cases) {
        SCOPED_TRACE(row.what);
        const auto watcher = make<LinkWatcher>();
        // After 5038 the link ends as replaced, whichever side ends it.
        if (row.isReplaced) server().push({5038});
        // Stays untaken, so that an emptied queue can be seen after the link is renewed.
        server().push({7002});
        settle();
        EXPECT_TRUE(client.getUnitForBuf("mailRecvBuffer"));
        row.act();
        ASSERT_TRUE(runUntil([&] { return !watcher->ends.empty(); }));
        EXPECT_EQ(watcher->ends, std::vector{row.reason});
        EXPECT_FALSE(client.isConnected());

        client.createConnect(ServerKind::game, "127.0.0.1", server().port());
        ASSERT_TRUE(runUntil([&] { return client.isConnected(); }));
        EXPECT_FALSE(client.getUnitForBuf("mailRecvBuffer"));
        // Neither the end itself nor the new link may report it again.
        EXPECT_EQ(watcher->ends.size(), 1u);
    }
}

TEST_F(NetworkTest, AFloodThatNobodyTakesEndsTheLink) {
    const auto watcher = make<LinkWatcher>();
    auto& client = NetWork::shared();
    const Reply large{7002, std::string(1'000'000, 'x')};
    const auto flood = [&](int megabytes) {
        for (int i = 0; i < megabytes; ++i) server().push(large);
    };
    // Each packet holds a million characters. Of the first 20, ten are deleted singly and ten at
    // once, so after 30 more only 30 wait, although 50 have come. Four more make 34, which is over
    // the limit.
    flood(20);
    settle();
    for (int i = 0; i < 10; ++i) client.deleteUnitForBuf("mailRecvBuffer");
    client.deleteAllUnitForBuf("mailRecvBuffer");
    flood(30);
    settle();
    EXPECT_TRUE(client.isConnected()) << "what has been taken does not count";
    flood(4);
    ASSERT_TRUE(runUntil([&] { return !watcher->ends.empty(); }));
    EXPECT_EQ(watcher->ends, std::vector{LinkEnd::lost});
}

TEST_F(NetworkTest, PacketsInLatePiecesArriveWhole) {
    server().behave({.delay = std::chrono::milliseconds(5), .pieceSize = 1});
    server().push({7002, "in pieces"});
    server().push({7004, 7});
    auto& client = NetWork::shared();
    // Looks without taking, so it can be polled and then read from; a packet with only part of its
    // bytes must not show up.
    const auto next = [&] { return client.getUnitForBuf("mailRecvBuffer").value_or(PackageUnit()); };
    ASSERT_TRUE(waitUntil([&] { return next().command == 7002; }));
    EXPECT_EQ(next().readString(), "in pieces");
    client.deleteUnitForBuf("mailRecvBuffer");
    ASSERT_TRUE(waitUntil([&] { return next().command == 7004; }));
    EXPECT_EQ(next().readInt(), 7);
}

TEST(Connection, ManyLargeRequestsReachTheServerInOrderBetweenHeartbeats) {
    const Server server;
    std::atomic<int> ends{0};
    // Beats every ten microseconds crowd in between the large requests, and an hour of allowed
    // silence keeps the link from being given up.
    Connection connection({.host = "127.0.0.1",
                           .port = server.port(),
                           .receive = [](PackageUnit) {},
                           .ended = [&] { ++ends; },
                           .heartbeat = {std::chrono::microseconds(10), std::chrono::hours(1)}});
    ASSERT_TRUE(waitUntil([&] { return connection.state() == Connection::State::connected; }));
    connection.startHeartbeat();
    constexpr int kRequests = 300;
    const std::string filling(10'000, 'x');
    // The number shows the order, and the filling shows that no heartbeat was written into the
    // middle of a request.
    for (int i = 0; i < kRequests; ++i) {
        connection.send(SendablePack(7000, 7016).writeInt(i).writeString(filling).packet());
    }
    ASSERT_TRUE(waitUntil([&] { return server.received(7016).size() == kRequests; }));
    int expected = 0;
    for (auto& request : server.received(7016)) {
        EXPECT_EQ(request.readInt(), expected++);
        EXPECT_EQ(request.readString(), filling);
    }
    EXPECT_FALSE(server.received(3015).empty());
    connection.close();
    EXPECT_TRUE(waitUntil([&] { return ends == 1; }));
    EXPECT_EQ(connection.state(), Connection::State::closed);
}

TEST(Heartbeat, TheLinkCountsAsLostAfterNinetySilentSeconds) {
    using std::chrono::seconds;
    Heartbeat heartbeat(seconds(2), seconds(90));
    // The times are handed in, so ninety seconds pass without waiting.
    const Heartbeat::Time start{};
    EXPECT_FALSE(heartbeat.isTooSilent(start + seconds(1000))) << "not started";
    heartbeat.start(start);
    EXPECT_TRUE(heartbeat.beats(start));
    EXPECT_FALSE(heartbeat.beats(start + seconds(1)));
    EXPECT_TRUE(heartbeat.beats(start + seconds(2)));
    EXPECT_FALSE(heartbeat.isTooSilent(start + seconds(89)));
    EXPECT_TRUE(heartbeat.isTooSilent(start + seconds(90)));
    // Hearing something counts the silence anew: 60 + 90 = 150, and the limit itself is already
    // too long.
    heartbeat.hear(start + seconds(60));
    EXPECT_FALSE(heartbeat.isTooSilent(start + seconds(149)));
    EXPECT_TRUE(heartbeat.isTooSilent(start + seconds(150)));
}

TEST(Connection, ASilentServerEndsTheLink) {
    const std::chrono::milliseconds often(5), limit(100);
    // The second link never starts its heartbeat: 16 MB that the server does not read must end it
    // by themselves, since sending cannot go on.
    const struct {
        const char* what;
        Manners manners;
        std::function<void(Connection&)> act;
    } cases[] = {
        {"no answer to heartbeats", {}, [](Connection& link) { link.startHeartbeat(); }},
        {"nothing is read", {.reads = false}, [](Connection& link) { link.send(std::string(16 << 20, 'x')); }}};
    for (const auto& row : cases) {
        SCOPED_TRACE(row.what);
        Server server;
        server.behave(row.manners);
        Connection connection({.host = "127.0.0.1",
                               .port = server.port(),
                               .receive = [](PackageUnit) {},
                               .ended = [] {},
                               .heartbeat = {often, limit}});
        ASSERT_TRUE(waitUntil([&] { return connection.state() == Connection::State::connected; }));
        row.act(connection);
        EXPECT_TRUE(waitUntil([&] { return connection.state() == Connection::State::lost; }));
    }
}

TEST(Connection, NobodyWaitsForANameThatTakesLongToFind) {
    std::atomic<int> ends{0};
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < 3; ++i) {
        const Connection connection(
            {.host = std::string(kSlowName), .port = 21100, .receive = [](PackageUnit) {}, .ended = [&] { ++ends; }});
        EXPECT_EQ(connection.state(), Connection::State::connecting);
    }
    // Each connection was destroyed at the end of its round while its search still slept, and its
    // end must be reported by then.
    EXPECT_EQ(ends, 3);
    // One awaited search alone would take the full two seconds.
    EXPECT_LT(std::chrono::steady_clock::now() - start, kSlowSearch);
}

// Links end at any moment and from both sides: each reports its end once, and no thread is left waiting.
TEST(Connection, LinksMayEndAtAnyMomentAndFromBothSides) {
    Server server;
    server.answer(7016, {7017, i8(0)});
    // The remainders mix the cases. In round 21 the server sends single bytes and does not accept,
    // the client waits until connecting is over, sends one request and waits for a packet or the
    // end, and the server drops nothing, so the destructor has to end a link that is still there.
    for (int i = 0; i < 100; ++i) {
        server.behave({.pieceSize = i % 3 == 0 ? 1 : Manners::kWhole, .accepts = i % 7 != 0});
        // Declared outside the block, because the callbacks use them until the connection is gone.
        std::atomic<int> ends{0}, packets{0};
        {
            Connection connection({.host = "127.0.0.1",
                                   .port = server.port(),
                                   .receive = [&](PackageUnit) { ++packets; },
                                   .ended = [&] { ++ends; }});
            // Every fourth round goes straight on, so that requests and the end meet a link that
            // may still be connecting.
            if (i % 4 != 0) waitUntil([&] { return connection.state() != Connection::State::connecting; });
            for (int request = 0; request < i % 10; ++request) connection.send(SendablePack(7000, 7016).packet());
            if (i % 5 == 1) waitUntil([&] { return packets > 0 || ends > 0; });
            if (i % 2 == 0) server.dropLinks();
        }
        ASSERT_EQ(ends, 1);
    }
}

// Takes the packets about what other players do in the fight.
class StepReceiver : public Object {
  public:
    void step(PackageUnit& in) { steps.push_back(in.readInt()); }

    std::vector<int> steps;
};

TEST_F(NetworkTest, OtherPlayersStepsGoToTheirReceiverInsteadOfAQueue) {
    auto fight = make<StepReceiver>();
    NetWork::shared().setReceiver(51, slot<&StepReceiver::step>(fight.get()));
    for (const int uid : {1002, 1003}) server().push({51, uid});
    server().push({184, 1002, i8(3)});  // this command has no receiver
    run(Engine::kFrame);
    EXPECT_EQ(fight->steps, (std::vector{1002, 1003}));
    // Neither the packets taken nor the one without a receiver may wait here.
    EXPECT_FALSE(NetWork::shared().getUnitForBuf("fightRecvBuffer"));
    // The receiver goes while it is still set; the packet after that must reach nobody and do no
    // harm.
    fight = nullptr;
    server().push({51, 1002});
    run(Engine::kFrame);
}

TEST_F(NetworkTest, NothingBehindTheAdmissionIsReadBeforeIt) {
    auto& client = NetWork::shared();
    const auto next = [&](const char* queue) {
        const auto unit = client.getUnitForBuf(queue);
        // 0 stands for a queue from which nothing can be read now.
        return unit ? unit->command : 0;
    };
    // 16 and 18 are admissions, and each holds up what came after it. So 5018 is free at once,
    // 8510 and 5014 once 16 has been taken, and 7002 not before the heartbeat starts, as 18 is
    // left untaken.
    for (const int command : {5018, 16, 8510, 5014, 18, 7002}) server().push({command});
    settle();
    EXPECT_EQ(next("packRecvBuffer"), 0);
    EXPECT_EQ(next("commonRecvBuffer"), 5018);
    client.deleteUnitForBuf("commonRecvBuffer");
    EXPECT_EQ(next("commonRecvBuffer"), 0);
    client.deleteUnitForBuf("logologinRecvBuffer");
    EXPECT_EQ(next("packRecvBuffer"), 8510);
    EXPECT_EQ(next("commonRecvBuffer"), 5014);
    EXPECT_EQ(next("mailRecvBuffer"), 0);
    client.startHeart();  // the player is in the game: a second admission, which nobody awaits, holds up nothing
    EXPECT_EQ(next("mailRecvBuffer"), 7002);
}

TEST_F(NetworkTest, TheFightKnowsWhetherItsNextCommandCannotWait) {
    auto& client = NetWork::shared();
    const struct {
        int command;
        bool isImmediate;
        const char* queue;
    } cases[] = {{48, true, "fightRecvBuffer"},
                 {55, false, "fightRecvBuffer"},
                 {3731, true, "fightRecvBuffer"},
                 {107, true, "game_fight_immediate_relive_identify"}};
    EXPECT_FALSE(client.isFightImmediateHandle());
    // Each command is alone in the queues, so the answer is about that one. 48 and 55 share a
    // queue: the command decides, not the queue.
    for (const auto& row : cases) {
        server().push({row.command});
        settle();
        EXPECT_EQ(client.isFightImmediateHandle(), row.isImmediate) << row.command;
        client.deleteAllUnitForBuf(row.queue);
        EXPECT_FALSE(client.isFightImmediateHandle());
    }
}

}  // namespace
}  // namespace game
