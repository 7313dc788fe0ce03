/*
 * Keeps at most one connection and stands between its thread and the game. receive() runs on the
 * connection's thread and sorts packets: most go into mQueues, from which the game takes them by
 * the name of a queue, and a few go straight to a receiver on the main thread. When a link ends,
 * its thread asks the main thread for releaseEnded(), which drops the connection, empties the
 * queues and posts the reason.
 */
#include "core/network/NetWork.h"

#include <algorithm>
#include <array>
#include <utility>

#include "core/Log.h"
#include "core/downloads/UpdateConfig.h"
#include "core/network/PendingRequest.h"
#include "core/network/SendablePack.h"
#include "engine/base/MainThread.h"
#include "engine/base/Notifications.h"

namespace game {

namespace {

struct CenterAddress {
    std::string host;
    int port = NetWork::kCenterPort;
};

CenterAddress& centerServer() {
    static CenterAddress address;
    return address;
}

constexpr int kOtherLogin = 5038;
constexpr std::array kNeverQueued{51, 184};

constexpr std::array kImmediateFightCommands{48, 52, 70, 152, 153, 154, 2836, 2837, 2838, 2900, 3731};
constexpr std::array kImmediateReliveCommands{107, 3734};

template <std::size_t count>
bool isAmong(const std::array<int, count>& commands, int command) {
    return std::find(commands.begin(), commands.end(), command) != commands.end();
}

}  // namespace

void NetWork::setCenterServer(std::string host, int port) {
    // Has to come before the NetWork is made if its constructor is to connect, as that does so
    // only with a host.
    centerServer() = {std::move(host), port};
}

NetWork::NetWork() {
    gameLog.debug("******************NetWork Init");
    if (!centerServer().host.empty()) connectToCenterServer();
}

void NetWork::connectToCenterServer() {
    createConnect(ServerKind::center, centerServer().host, centerServer().port);
}

void NetWork::createConnect(ServerKind kind, std::string_view host, int port) {
    // A link may have ended while its releaseEnded() still waits for the main thread; without this
    // call it would block the new one.
    releaseEnded();
    if (mConnection) return gameLog.error("there is a connection already");
    gameLog.debug("Connect to IP ->{} : port -> {}", host, port);
    mKind = kind;
    mReplaced = false;
    const auto releaseEnded = [] {
        // Looks the client up when the main thread gets there, since it may be gone by then. If a
        // newer connection is already under way, releaseEnded() leaves it alone.
        if (NetWork* client = existing()) client->releaseEnded();
    };
    mConnection = std::make_unique<Connection>(
        Connection::Settings{.host = std::string(host),
                             .port = port,
                             .receive = [this](PackageUnit unit) { receive(std::move(unit)); },
                             .ended = [releaseEnded] { runOnMainThread(releaseEnded); },
                             .isFlooded = [this] { return mQueues.isFlooded(); }});
}

void NetWork::disconnect() {
    if (mConnection) mConnection->close();
}

void NetWork::releaseEnded() {
    if (!mConnection || isConnecting() || isConnected()) return;
    // The state is read first; the connection is then destroyed at the end of this statement,
    // which joins its thread. Nothing can be filed any more when the queues are cleared below.
    const auto ended = std::exchange(mConnection, nullptr)->state();
    mQueues.setPlaying(false);
    // An attempt that never became a link posts no kLinkEnded.
    if (ended == Connection::State::failed) return;
    mQueues.clearAll();
    // The other login outranks the state of the connection, which would report only a lost or
    // closed link.
    post(kLinkEnded, box(mReplaced                            ? LinkEnd::replacedByOtherLogin
                         : ended == Connection::State::closed ? LinkEnd::requested
                                                              : LinkEnd::lost));
}

void NetWork::receive(PackageUnit unit) {
    // Copied because the unit is moved away before the log needs the number.
    const int command = unit.command;
    if (command == kOtherLogin) {
        mReplaced = true;
    } else if (isAmong(kNeverQueued, command)) {
        // These skip the queues, so they reach their receiver without anyone asking for a queue.
        runOnMainThread([unit = std::move(unit)]() mutable {
            if (NetWork* client = existing()) client->mReceivers[unit.command](unit);
        });
    } else if (!mQueues.file(std::move(unit))) {
        gameLog.debug("current command :{} is not register", command);
    }
}

void NetWork::startHeart() {
    // Set even without a connection; releaseEnded() takes it back when a link ends.
    mQueues.setPlaying(true);
    if (mConnection) mConnection->startHeartbeat();
}

void NetWork::sendServerList() {
    const VersionConfig& version = UpdateConfig::shared().version();
    // Only the lowest byte of each number is sent: 258 would go out as 2.
    SendablePack(1002).writeShort(version.main & 0xFF).writeShort(version.sub & 0xFF).writeInt(8).send();
}

void NetWork::send(std::string_view packet) {
    // A packet without a link is logged and dropped, not kept for the next one.
    if (!isConnected()) return gameLog.error("server is not connect when writeData");
    mConnection->send(packet);
}

std::optional<PackageUnit> NetWork::getUnitForBuf(std::string_view queue) {
    // Without a link the queues count as empty, even before releaseEnded() has cleared them.
    return isConnected() ? mQueues.oldest(queue) : std::nullopt;
}

void NetWork::deleteUnitForBuf(std::string_view queue) {
    if (!isConnected()) return;
    // Read before the packet is dropped, as the next one takes its place. PendingRequest thus
    // hears of an answer when it is removed from its queue, not when it arrives.
    const int command = mQueues.oldestCommand(queue);
    mQueues.dropOldest(queue);
    PendingRequest::hear(command);
}

void NetWork::deleteAllUnitForBuf(std::string_view queue) {
    if (isConnected()) mQueues.clear(queue);
}

void NetWork::deleteUnitsBefore(int command, std::initializer_list<std::string_view> queues) {
    if (isConnected()) mQueues.clearBefore(command, queues);
}

bool NetWork::isImmediateFightCommand(int command) {
    return isAmong(kImmediateFightCommands, command);
}

bool NetWork::isFightImmediateHandle() {
    // Only the oldest packet of each queue counts; an immediate command behind another one has to
    // wait until it comes to the front.
    return isConnected() && (isImmediateFightCommand(mQueues.oldestCommand(kFightQueue)) ||
                             isAmong(kImmediateReliveCommands, mQueues.oldestCommand(kRevivalQueue)));
}

}  // namespace game
