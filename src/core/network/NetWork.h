#pragma once

#include <atomic>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "core/Keeper.h"
#include "core/network/Connection.h"
#include "core/network/ReceiveQueues.h"
#include "engine/base/Callback.h"

namespace game {

enum class ServerKind { center, game };

// Why a link ended.
enum class LinkEnd { lost, replacedByOtherLogin, requested };

// The client of the center server and of the game server: one link at a time. Requests are written by SendablePack,
// replies wait in named queues (see QueueKeeper). Main thread.
class NetWork : public Keeper<NetWork> {
  public:
    static constexpr bool kOutlivesLogin = true;

    // Posted with a boxed LinkEnd when a link that stood has ended and its queues are empty. Attempts that fail post
    // nothing: the client is then neither connecting nor connected.
    static constexpr const char* kLinkEnded = "networkLinkEnded";

    static constexpr int kCenterPort = 21100;
    // To be called before the first shared(), which already begins to connect there.
    static void setCenterServer(std::string host, int port = kCenterPort);

    NetWork();

    // Only while neither connecting nor connected.
    void createConnect(ServerKind kind, std::string_view host, int port);
    void connectToCenterServer();
    // Ends the link. It still counts as connected until its thread has noticed.
    void disconnect();

    bool isConnecting() const { return isIn(Connection::State::connecting); }
    bool isConnected() const { return isIn(Connection::State::connected); }
    // The kind of server that the latest attempt went to.
    ServerKind serverKind() const { return mKind; }

    // The game server expects heartbeats once a role plays; without any packet for 90 s the link then counts as lost.
    void startHeart();
    void sendServerList();
    void send(std::string_view packet);

    // While there is no connection, the queues read as empty.
    std::optional<PackageUnit> getUnitForBuf(std::string_view queue);
    void deleteUnitForBuf(std::string_view queue);
    void deleteAllUnitForBuf(std::string_view queue);
    // Deletes what came before the latest packet of this command, or all while there is none.
    void deleteUnitsBefore(int command, std::initializer_list<std::string_view> queues);
    bool hasWaitingPackets() { return !mQueues.isEmpty(); }
    // Whether the next command of the fight has to be handled before waiting animations end.
    bool isFightImmediateHandle();
    static bool isImmediateFightCommand(int command);

    // Other players' steps (51) and expressions (184) do not queue: the receiver gets them at the next frame.
    void setReceiver(int command, Callback<PackageUnit&> receiver) { mReceivers[command] = std::move(receiver); }

    // Null when there is none.
    const Connection* connection() const { return mConnection.get(); }

  private:
    bool isIn(Connection::State state) const { return mConnection && mConnection->state() == state; }
    // On the thread of the connection.
    void receive(PackageUnit unit);
    // Tells of the end of the link, once.
    void releaseEnded();

    ReceiveQueues mQueues;
    std::unordered_map<int, Callback<PackageUnit&>> mReceivers;
    ServerKind mKind = ServerKind::center;
    std::atomic<bool> mReplaced{false};
    std::unique_ptr<Connection> mConnection;  // the last member: its thread uses the others
};

}  // namespace game
