#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <thread>

#include "core/network/Descriptor.h"
#include "core/network/Heartbeat.h"
#include "core/network/PackageUnit.h"
#include "core/network/PacketBuffer.h"

namespace game {

// One link to a server, from the attempt to its end, on a thread of its own that sleeps until there is something to do.
class Connection {
  public:
    enum class State { connecting, connected, failed, lost, closed };

    struct Settings {
        std::string host;
        int port = 0;
        // Both are called on the thread of the connection; `ended` is the last thing that it does.
        std::function<void(PackageUnit)> receive;
        std::function<void()> ended;
        Heartbeat heartbeat{std::chrono::seconds(2), std::chrono::seconds(90)};
        // Asked on the same thread when packets have arrived; true ends the link as lost.
        std::function<bool()> isFlooded = [] { return false; };
    };

    explicit Connection(Settings settings);
    // Closes the link and waits for its thread, which ends at once.
    ~Connection();

    State state() const { return mState; }

    // Nothing is lost as long as the link stands: when the server stops reading, packets wait until the link counts as
    // lost.
    void send(std::string_view packet);
    void startHeartbeat();
    void close();
    // The link stands until its thread has seen that it is to be closed.
    bool isClosing() const { return mCloses && state() == State::connected; }

    // For tests and measurements: the own port, by which the server knows the link, the packets taken by send(), and
    // those that `receive` has been called for.
    int port() const { return mPort; }
    std::uint64_t sent() const { return mSent; }
    std::uint64_t received() const { return mReceived; }

  private:
    void run(Descriptor search);
    State connect(const Descriptor& search);
    State exchange();
    // False when the link is broken.
    bool sendWaiting();
    bool receive();
    void handle(PackageUnit unit);
    // Waits for the descriptor, for wake() or for the time; tells what the descriptor is ready for.
    short wait(const Descriptor& descriptor, short events, std::optional<Heartbeat::Time> until);
    // False when the event has not come in time, or when the link is to be closed.
    bool await(const Descriptor& descriptor, short event);
    void wake();

    Settings mSettings;
    Descriptor mSocket, mWake;
    PacketBuffer mArrived;

    std::mutex mSendLock;
    std::string mWaiting;  // to be sent, under the lock

    std::atomic<State> mState{State::connecting};
    std::atomic<bool> mCloses{false}, mWantsHeartbeat{false};
    std::atomic<int> mPort{0};
    std::atomic<std::uint64_t> mSent{0}, mReceived{0};
    std::thread mThread;
};

}  // namespace game
