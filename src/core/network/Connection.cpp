/*
 * Drives a TCP link through its whole life on one thread: run() waits for the address, connects,
 * then alternates between sending, sleeping in poll() and receiving until the link ends. Other
 * threads do not touch the socket or the heartbeat. They append to mWaiting under its lock or set
 * an atomic flag, and then call wake() so that the sleeping thread looks again. Arrived bytes
 * gather in mArrived, from which whole packets are cut and handed to the callbacks of the
 * settings.
 */
#include "core/network/Connection.h"

#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>

#include <cerrno>
#include <cstring>
#include <memory>
#include <system_error>

#include "core/Log.h"
#include "core/network/SendablePack.h"

namespace game {

namespace {

using std::chrono::steady_clock;

// The longest search for the address, and the longest attempt to connect.
constexpr auto kLongestAttempt = std::chrono::seconds(30);
constexpr int kHeartbeatRequest = 3015, kHeartbeatReply = 2832;

// When the host has several addresses, the last one is taken.
std::optional<sockaddr_in> findServer(const std::string& host, int port) {
    addrinfo hints{}, *found = nullptr;
    hints.ai_family = AF_INET;
    hints.ai_socktype = SOCK_STREAM;
    if (host.empty() || getaddrinfo(host.c_str(), nullptr, &hints, &found) != 0) return std::nullopt;
    // Holds the head of the list, so that all of it is freed although `found` moves on.
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> list(found, &freeaddrinfo);
    while (found->ai_next) found = found->ai_next;
    sockaddr_in address{};
    std::memcpy(&address, found->ai_addr, sizeof address);
    address.sin_port = htons(static_cast<std::uint16_t>(port));
    return address;
}

// Without a network a search can take minutes, so it has a thread that nobody waits for. The address can be read from
// what is returned; when there is none, only the end.
Descriptor searchServer(const std::string& host, int port) {
    int ends[2] = {-1, -1};
    socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends);
    // The thread owns its end and has copies of host and port, so it may outlive the connection.
    // When it finishes, its end closes, and a reader that got no address sees the end of the
    // stream. MSG_NOSIGNAL matters when the reader has given up before: the send then fails
    // instead of raising SIGPIPE.
    std::thread([host, port, answer = Descriptor(ends[1])] {
        const auto address = findServer(host, port);
        if (address) send(answer.get(), &*address, sizeof *address, MSG_NOSIGNAL);
    }).detach();
    return Descriptor(ends[0]);
}

void setOption(const Descriptor& socket, int level, int option, int value) {
    setsockopt(socket.get(), level, option, &value, sizeof value);
}

// Whether the call only has to be repeated later.
bool isTemporary(int error) {
    return error == EAGAIN || error == EWOULDBLOCK || error == EINTR;
}

const char* networkQuality(Heartbeat::Duration silence) {
    using std::chrono::seconds;
    // Bounds belong to the better grade: exactly 2 seconds is still "Good", 2.5 seconds are
    // "Normal".
    return silence > seconds(3)   ? "Bad"
           : silence > seconds(2) ? "Normal"
           : silence > seconds(1) ? "Good"
                                  : "Super Good";
}

}  // namespace

Connection::Connection(Settings settings)
    : mSettings(std::move(settings)), mWake(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {
    // Starts in the body, when all members exist that run() uses. Either thread, the one for the
    // search or the own one, may be refused; the state is then failed at once and `ended` is not
    // called.
    try {
        mThread = std::thread(&Connection::run, this, searchServer(mSettings.host, mSettings.port));
    } catch (const std::system_error& error) {
        gameLog.error("no thread for a connection: {}", error.what());
        mState = State::failed;
    }
}

Connection::~Connection() {
    close();
    if (mThread.joinable()) mThread.join();
}

void Connection::send(std::string_view packet) {
    {
        // The packet is in place before wake(), so the woken thread finds it. Packets are simply
        // joined, in the order in which the callers get the lock.
        const std::lock_guard lock(mSendLock);
        mWaiting += packet;
    }
    ++mSent;
    wake();
}

void Connection::startHeartbeat() {
    // Only a wish: the heartbeat belongs to the thread, which starts it in exchange(). A call
    // before the link stands is therefore kept until then.
    mWantsHeartbeat = true;
    wake();
}

void Connection::close() {
    mCloses = true;
    wake();
}

void Connection::wake() {
    // The eventfd keeps the count until it is read, so a wake() that comes just before poll()
    // still ends that poll() at once.
    eventfd_write(mWake.get(), 1);
}

short Connection::wait(const Descriptor& descriptor, short events, std::optional<Heartbeat::Time> until) {
    int milliseconds = -1;
    if (until) {
        // Rounded up, because 0.4 ms cut down to 0 would make the loop spin until the time has
        // come. A time in the past gives 0, which only looks and does not sleep; without a time,
        // -1 sleeps with no limit.
        const auto left = std::chrono::ceil<std::chrono::milliseconds>(*until - steady_clock::now()).count();
        milliseconds = static_cast<int>(std::max<std::int64_t>(0, left));
    }
    pollfd ready[] = {{descriptor.get(), events, 0}, {mWake.get(), POLLIN, 0}};
    // A timeout and an interrupting signal both give 0, as does a mere wake(), so callers check
    // their conditions again.
    if (poll(ready, 2, milliseconds) <= 0) return 0;
    eventfd_t calls = 0;
    if (ready[1].revents) eventfd_read(mWake.get(), &calls);
    return ready[0].revents;
}

bool Connection::await(const Descriptor& descriptor, short event) {
    const auto limit = steady_clock::now() + kLongestAttempt;
    // A wake() from send() or startHeartbeat() also ends a wait, hence the loop; the limit is
    // fixed before it, so such calls do not prolong it.
    while (!mCloses && steady_clock::now() < limit) {
        if (wait(descriptor, event, limit) != 0) return true;
    }
    return false;
}

void Connection::run(Descriptor search) {
    State end = connect(search);
    if (end == State::connected) {
        gameLog.debug("***********connect success");
        mState = State::connected;
        end = exchange();
    }
    // The socket is closed and the final state set before `ended` is called, so whoever reacts to
    // it sees how the link ended. A loss during closing counts as closed, but a failed attempt
    // stays failed.
    mSocket = Descriptor();
    mState = end == State::lost && mCloses ? State::closed : end;
    mSettings.ended();
}

Connection::State Connection::connect(const Descriptor& search) {
    sockaddr_in address{};
    // Less than a whole address means that the search found none.
    if (!await(search, POLLIN) || read(search.get(), &address, sizeof address) != sizeof address) {
        gameLog.error("**********the IP address can not parse");
        return State::failed;
    }
    mSocket = Descriptor(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0));
    if (!mSocket) {
        gameLog.error("************Construct Socket failed: {}", std::strerror(errno));
        return State::failed;
    }
    // A request is one piece already; to wait for more to send with it would only delay it.
    setOption(mSocket, IPPROTO_TCP, TCP_NODELAY, 1);
    // Ends a link on which the other side takes nothing any more, also while no heartbeat runs.
    const auto silence = std::chrono::ceil<std::chrono::milliseconds>(mSettings.heartbeat.longestSilence());
    setOption(mSocket, IPPROTO_TCP, TCP_USER_TIMEOUT, static_cast<int>(silence.count()));

    int error = ::connect(mSocket.get(), reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 ? 0 : errno;
    if (error == EINPROGRESS) {
        // Stands when await() gives up, whether for the time or for close(). Otherwise the socket
        // has become writable, which only says that the attempt is over; SO_ERROR tells how, with
        // 0 for success.
        error = ETIMEDOUT;
        socklen_t size = sizeof error;
        if (await(mSocket, POLLOUT)) getsockopt(mSocket.get(), SOL_SOCKET, SO_ERROR, &error, &size);
    }
    if (error != 0) {
        gameLog.error("**************connect failed: {}", std::strerror(error));
        return State::failed;
    }
    sockaddr_in own{};
    socklen_t size = sizeof own;
    getsockname(mSocket.get(), reinterpret_cast<sockaddr*>(&own), &size);
    mPort = ntohs(own.sin_port);
    return State::connected;
}

Connection::State Connection::exchange() {
    Heartbeat& heartbeat = mSettings.heartbeat;
    while (true) {
        const auto now = steady_clock::now();
        if (mWantsHeartbeat && !heartbeat.isRunning()) heartbeat.start(now);
        // Goes through send() like other packets, so it is counted in mSent and leaves with
        // sendWaiting() in this same round.
        if (heartbeat.beats(now)) send(SendablePack(kHeartbeatRequest).packet());
        if (heartbeat.isTooSilent(now)) {
            gameLog.error("the server has been silent for too long");
            return State::lost;
        }
        // Read before the sending: a packet queued ahead of close() is then surely in mWaiting for
        // this last attempt. What the socket does not take in that one attempt is dropped.
        const bool closes = mCloses;
        if (!sendWaiting()) return State::lost;
        if (closes) return State::closed;

        short events = POLLIN;
        {
            const std::lock_guard lock(mSendLock);
            // Asked for only while bytes are left over. A socket is writable nearly all the time,
            // so poll() would otherwise return at once, round after round.
            if (!mWaiting.empty()) events |= POLLOUT;
        }
        const auto check = heartbeat.isRunning() ? std::optional(heartbeat.nextCheck()) : std::nullopt;
        // Errors and hang-ups also lead to receive(), where recv() tells the reason. Mere
        // writability needs only another round.
        if ((wait(mSocket, events, check) & ~POLLOUT) != 0 && !receive()) return State::lost;
    }
}

bool Connection::sendWaiting() {
    const std::lock_guard lock(mSendLock);
    if (mWaiting.empty()) return true;
    // The socket does not block, so the lock is held only briefly.
    const auto sent = ::send(mSocket.get(), mWaiting.data(), mWaiting.size(), MSG_NOSIGNAL);
    if (sent < 0) {
        if (isTemporary(errno)) return true;
        gameLog.error("send failed: {}", std::strerror(errno));
        return false;
    }
    // The socket may take a part: of 1000 bytes with 600 sent, the last 400 stay in front of later
    // packets.
    mWaiting.erase(0, static_cast<std::size_t>(sent));
    return true;
}

bool Connection::receive() {
    const auto room = mArrived.room();
    const auto count = recv(mSocket.get(), room.data(), room.size(), 0);
    if (count < 0 && isTemporary(errno)) return true;
    if (count <= 0) {
        gameLog.error("recv failed: {}", count == 0 ? "the server has closed the link" : std::strerror(errno));
        return false;
    }
    mArrived.added(static_cast<std::size_t>(count));
    while (auto unit = mArrived.cut()) handle(std::move(*unit));
    if (mSettings.isFlooded()) {
        gameLog.error("the server sends more than the game takes");
        return false;
    }
    if (mArrived.isBroken()) gameLog.error("the server sends what is no packet");
    return !mArrived.isBroken();
}

void Connection::handle(PackageUnit unit) {
    const auto now = steady_clock::now();
    gameLog.debug("receive command:{}", unit.command);
    if (unit.command == kHeartbeatReply) {
        // Measured before hear() below, which would reset the silence to zero.
        gameLog.debug("**************Net {}", networkQuality(mSettings.heartbeat.silence(now)));
    } else {
        mSettings.receive(std::move(unit));
    }
    // Any packet proves that the server is alive, not just the reply to a heartbeat.
    mSettings.heartbeat.hear(now);
    ++mReceived;
}

}  // namespace game
