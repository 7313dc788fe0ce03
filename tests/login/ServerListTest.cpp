/*
 * Checks how a server list becomes a choice, from the bytes of packet 13 to the tap on a button.
 * Packets built by hand are parsed by a manager, whose selected number depends on the stored
 * server, the flags in the list and an earlier choice. The list view is driven by a drag and a
 * tap, and the address parser is given whole and broken addresses.
 */
#include "core/GameData.h"
#include "login/scene/LoginManager.h"
#include "login/scene/ServerListView.h"
#include "sandbox/server/Reply.h"
#include "tests/support/PackageTest.h"

namespace game {
namespace {

class ServerListTest : public PackageTest {};

// One entry: the number in 16 bits, a name such as "S3", and three bytes, of which the middle one
// holds the flags.
Fields listed(int id, int flags) {
    return {i16(id), "S" + std::to_string(id), i8(0), i8(flags), i8(0)};
}

TEST_F(ServerListTest, ThePlayersLastServerIsChosenOrElseTheProposedOne) {
    // The last row breaks off in the middle of an entry, and the finding about it must not fail
    // the test.
    tolerate("packet 13");
    // A body begins with a byte that is 0 when there is no list, and with the count. Flags of 2 or
    // 3 propose a server and 1 does not. In the first row servers 1 and 2 are both proposed, and
    // the later one is chosen. In the last row the count says 200, but only one whole entry
    // follows, and that one is kept.
    const struct {
        const char *list, *last;
        Fields body;
        std::size_t servers;
        int selected;
    } cases[] = {
        {"nobody was here yet", "", {i8(1), i8(3), listed(1, 2), listed(2, 3), listed(3, 1)}, 3, 2},
        {"he was", "3", {i8(1), i8(3), listed(1, 2), listed(2, 0), listed(3, 0)}, 3, 3},
        {"his is gone", "9", {i8(1), i8(2), listed(1, 2), listed(2, 0)}, 2, 1},
        {"nothing is proposed", "9", {i8(1), i8(1), listed(1, 1)}, 1, 0},
        {"the server has none", "3", {i8(0), i8(1), listed(3, 2)}, 0, 0},
        {"its count is too large", "-1", {i8(1), i8(200), listed(1, 2), i16(2)}, 1, 1},
    };
    for (const auto& [list, last, body, servers, selected] : cases) {
        SCOPED_TRACE(list);
        Utils::savaGameData("serverId", last);
        PackageUnit in(13, body.bytes);
        // A new manager for each row keeps the choice of the row before out of the result.
        ServersManager manager;
        manager.parseListDataFromUnit(in);
        EXPECT_EQ(manager.servers().size(), servers);
        EXPECT_EQ(manager.selectedServerId(), selected);
    }
}

TEST_F(ServerListTest, AFreshListKeepsWhatThePlayerHasChosen) {
    Utils::savaGameData("serverId", "3");
    const Fields body{i8(1), i8(3), listed(1, 2), listed(2, 0), listed(3, 0)};
    ServersManager manager;
    for (const int chosen : {3, 2}) {
        PackageUnit in(13, body.bytes);
        manager.parseListDataFromUnit(in);
        EXPECT_EQ(manager.selectedServerId(), chosen);
        // Index 1 is the server with the number 2. The first list chose the stored 3, and the
        // second has to keep this newer choice.
        manager.setSelectServer(manager.servers()[1]);
    }
}

TEST_F(ServerListTest, ALongListIsDraggedByItsButtons) {
    std::vector<ServerBase> servers;
    for (int id = 1; id <= 9; ++id) servers.push_back({.id = id, .name = "S" + std::to_string(id)});
    int chosen = 0;
    const auto list = make<ServerListView>(slot(&scene(), [&](const ServerBase& server) { chosen = server.id; }));
    list->serverListResult(servers, 2);
    list->show();
    const Point first = find("S1")->windowBox().centre();
    // The drag begins and ends on the list's buttons or near them, and must move the list without
    // counting as a choice, so chosen stays 0.
    drag(first, first + Point{0, 80});
    run(1);
    EXPECT_EQ(chosen, 0);
    tap("S9");
    EXPECT_EQ(chosen, 9);
    EXPECT_FALSE(list->isOnStage());
}

TEST(ServerAddressTest, OnlyAWholeAddressLeadsSomewhere) {
    const auto address = serverAddressAndPort("tcp://game.example.com:8000");
    // The next lines read through the result, so the test has to stop here if there is none.
    ASSERT_TRUE(address);
    EXPECT_EQ(address->host, "game.example.com");
    EXPECT_EQ(address->port, 8000);
    // Each text lacks a part or has a port outside 1 to 65535, and none may give a partly filled
    // address.
    for (const auto* text :
         {"", "tcp://", "tcp://host", "tcp://host:", "tcp://:8000", "tcp://host:0", "tcp://host:99999"}) {
        EXPECT_FALSE(serverAddressAndPort(text)) << text;
    }
}

}  // namespace
}  // namespace game
