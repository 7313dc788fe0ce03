/*
 * Steps the client and a local server from the calling thread. awaitQuiet() lets the traffic
 * settle, and catchUp() then runs the scheduler so that the client can work through what has
 * arrived. deliver() joins the two, with one poll for each reply, and enterGame() ends with it to
 * hand over the greeting.
 */
#include "sandbox/SampleGame.h"

#include <chrono>
#include <thread>

#include "actors/players/PlayerManage.h"
#include "app/SessionLists.h"
#include "core/network/NetWork.h"
#include "engine/base/Scheduler.h"
#include "sandbox/WorkClock.h"

namespace game {

namespace {

// Waits until nothing is under way, but not for ever: the server may have been told to answer late or not to read.
void awaitQuiet(GameServer& server) {
    // Within enterGame() this nests in its Preparation, and only the outermost one takes the time.
    const Preparation waiting;
    const NetWork& client = NetWork::shared();
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (client.isConnecting() || (client.isConnected() && !server.isQuiet(*client.connection()))) {
        if (std::chrono::steady_clock::now() >= end) return;
        std::this_thread::yield();
    }
}

}  // namespace

void enterGame(GameServer& server) {
    const Preparation login;
    // A client that exists but has lost its link is released and connected anew, too.
    if (const NetWork* client = NetWork::existing(); !client || !client->isConnected()) {
        NetWork::release();
        NetWork::setCenterServer({});
        NetWork::shared().createConnect(ServerKind::game, "127.0.0.1", server.port());
        awaitQuiet(server);
    }
    auto& session = GameSession::shared();
    session.steps = sessionSteps();
    session.releaseStaticManager();
    session.initGame();
    // The player is read straight from the server's record, without a packet for it.
    PackageUnit record(16, server.player.record().bytes);
    PlayerManage::shared().readSelfPlayerInfo(record);
    deliver(server, server.greeting());
}

Player& meetPlayer(int uid, PlayerType type) {
    PackageUnit record(0, ServerPlayer::other(uid).otherRecord().bytes);
    PlayerManage::shared().readOtherPlayerBasicInfo(type, uid, record);
    Player& player = *PlayerManage::shared().getPlayer(uid);
    // The own player is set to blue on each call, so that the other's flag has a fixed meaning
    // beside it.
    ownPlayer().teamFlag = Player::kBlueTeam;
    player.teamFlag = type == PlayerType::teammate ? Player::kBlueTeam : Player::kRedTeam;
    return player;
}

void deliver(GameServer& server, const Replies& replies) {
    awaitQuiet(server);
    for (const Reply& reply : replies) server.push(reply);
    catchUp(server, static_cast<int>(replies.size()));
}

void catchUp(GameServer& server, int polls) {
    // Handed to the scheduler as passed time: five polls advance it by 1.005, however short they
    // really are.
    constexpr double kPoll = 0.201;
    for (int i = 0; i < polls; ++i) {
        awaitQuiet(server);
        Scheduler::shared().beginFrame();
        Scheduler::shared().run(kPoll);
    }
    awaitQuiet(server);
}

}  // namespace game
