/*
 * Runs a table of answers on a thread of its own. The loop waits in poll for a wake-up, a new
 * client or bytes, cuts the bytes into requests, calls their answers and queues the replies as
 * pieces, which leave when their time has come. Other threads change the same state through the
 * public methods. The lock is recursive because answers and timers run while it is held and may
 * call those methods themselves. Whoever changes what the loop waits for calls wake(), so that it
 * works out its waiting time anew.
 */
#include "sandbox/server/Server.h"

#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Missing.h"
#include "sandbox/server/Garbler.h"
#include "sandbox/server/Loopback.h"

namespace game {

namespace {

using std::chrono::steady_clock;

constexpr auto kBetweenPieces = std::chrono::milliseconds(1);

Request readRequest(PackageUnit unit) {
    const int first = unit.command;
    // These requests have no module before their own number: the server list, the version check, a random name, a face
    // in the fight, the heartbeat and the rating.
    for (const int single : {1002, 1033, 2014, 3014, 3015, 8064}) {
        if (first == single) return {std::move(unit)};
    }
    const int number = unit.readShort();
    // 3011 is the module of the invitations, 135 to 144. With a server's id behind it, it is a request of its own: for
    // the notice of a maintenance.
    if (first == 3011 && (number < 135 || number > 144)) return {PackageUnit(first, unit.body)};
    // The number takes the first two bytes of the body, so the fields begin behind it: module 3011
    // with number 135 becomes command 135. The minimum keeps substr from throwing when the body is
    // shorter than that.
    return {PackageUnit(number, unit.body.substr(std::min<std::size_t>(2, unit.body.size()))), first};
}

}  // namespace

Server::Server(int port) : mWake(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)), mPort(port) {
    // The listener is open before the thread starts, since run() polls it from the first round,
    // and clients may connect as soon as the constructor returns.
    mListener = listenOnLoopback(mPort, SOCK_NONBLOCK);
    mThread = std::thread([this] { run(); });
}

Server::~Server() {
    stop();
}

void Server::stop() {
    // A derived class may have stopped the server already when the destructor calls this again.
    if (!mThread.joinable()) return;
    {
        const std::lock_guard lock(mLock);
        mEnds = true;
    }
    // The lock is free again by now. run() needs it to see mEnds, so joining with the lock held
    // would never end.
    wake();
    mThread.join();
}

void Server::answer(int request, Answer answer) {
    const std::lock_guard lock(mLock);
    mAnswers[request] = std::move(answer);
}

void Server::answer(int request, Reply reply) {
    answer(request, [reply = std::move(reply)](Request&) { return reply; });
}

void Server::follow(int request, Answer news) {
    const std::lock_guard lock(mLock);
    mFollowers[request] = std::move(news);
}

void Server::ignore(int request) {
    // An empty list is still an answer, so the request isn't reported as unknown.
    answer(request, [](Request&) { return Replies(); });
}

void Server::answerOnce(int request, Answer odd) {
    const std::lock_guard lock(mLock);
    // The usual answer is put back before the odd one runs, so the odd one may itself set a new
    // answer. Two calls nest: the later one is used first, then the earlier, then the usual. If
    // there was no answer before, an empty one is put back, and the request counts as unknown
    // again.
    answer(request, [this, request, odd = std::move(odd), usual = mAnswers[request]](Request& in) {
        answer(request, usual);
        return odd(in);
    });
}

void Server::answerOnce(int request, Reply reply) {
    answerOnce(request, [reply = std::move(reply)](Request&) { return reply; });
}

void Server::push(const Reply& reply) {
    const std::lock_guard lock(mLock);
    for (const auto& link : mLinks) send(link, reply);
}

void Server::tell(const std::function<Replies()>& news) {
    const std::lock_guard lock(mLock);
    for (const Reply& reply : news()) push(reply);
}

void Server::pushBytes(std::string_view bytes) {
    const std::lock_guard lock(mLock);
    for (const auto& link : mLinks) sendBytes(link, bytes);
}

void Server::after(double seconds, std::function<void()> action) {
    const std::lock_guard lock(mLock);
    // Timers for the same moment keep the order in which they were set.
    mTimers.emplace(Clock::microseconds() + std::llround(seconds * 1e6), std::move(action));
    wake();
}

bool Server::isHasty() const {
    const std::lock_guard lock(mLock);
    return mManners.isHasty;
}

void Server::forgetRequests() {
    const std::lock_guard lock(mLock);
    // A new vector gives the memory back, which clear() would keep as capacity.
    mReceived = std::vector<Request>();
}

std::vector<Request> Server::received(int request) const {
    const std::lock_guard lock(mLock);
    std::vector<Request> found;
    std::copy_if(mReceived.begin(), mReceived.end(), std::back_inserter(found),
                 [&](const Request& one) { return one.command == request; });
    return found;
}

void Server::behave(Manners manners) {
    const std::lock_guard lock(mLock);
    mManners = std::move(manners);
    wake();
}

void Server::dropLinks() {
    const std::lock_guard lock(mLock);
    // Waiting pieces hold only weak pointers, so sendDue() throws them away. The loop may still
    // hold its own copies of the links while it polls; waking it lets them go, and the sockets
    // with them.
    mLinks.clear();
    mTimers.clear();
    wake();
}

bool Server::isQuiet(const Connection& client) const {
    const std::lock_guard lock(mLock);
    if (isTimerDue()) {
        wake();  // a test that drives the clock doesn't wake the server
        return false;
    }
    // Pieces that the delay still holds back don't count: they are not due, and packetsOut doesn't
    // have them yet.
    if (isPieceDue()) return false;
    return std::any_of(mLinks.begin(), mLinks.end(), [&](const auto& link) {
        return link->port == client.port() && link->packetsIn == client.sent() && link->packetsOut == client.received();
    });
}

bool Server::isPieceDue() const {
    // The first piece is enough to look at, as sendBytes() keeps the queue in order of time and
    // the delay is the same for all.
    return !mPieces.empty() && mPieces.front().made + mManners.delay <= steady_clock::now();
}

bool Server::isTimerDue() const {
    return !mTimers.empty() && mTimers.begin()->first <= Clock::microseconds();
}

// Each timer leaves the map before its action runs, so the action may set timers or drop all
// links. One that it sets with 0 seconds is due at once and runs in this same loop.
void Server::runDueTimers() {
    while (isTimerDue()) mTimers.extract(mTimers.begin()).mapped()();
}

int Server::timeUntilDue() const {
    using namespace std::chrono;
    if (mPieces.empty() && mTimers.empty()) return -1;
    nanoseconds left = hours(1);
    if (!mPieces.empty()) left = mPieces.front().made + mManners.delay - steady_clock::now();
    if (!mTimers.empty())
        left = std::min<nanoseconds>(left, microseconds(mTimers.begin()->first - Clock::microseconds()));
    // Rounds up, so that 0.3 milliseconds become 1. Rounded down they would be 0, and the loop
    // would spin until the moment came. What is overdue gives 0.
    return std::max(0, static_cast<int>(ceil<milliseconds>(left).count()));
}

void Server::wake() const {
    // Calls add up in the counter, so several before the loop's next look make a single wake-up,
    // and one that comes before poll isn't lost.
    eventfd_write(mWake.get(), 1);
}

void Server::run() {
    while (true) {
        std::vector<pollfd> ready{{mWake.get(), POLLIN, 0}, {mListener.get(), POLLIN, 0}};
        std::vector<std::shared_ptr<Link>> links;
        int wait = -1;
        {
            const std::lock_guard lock(mLock);
            if (mEnds) return;
            sendDue();
            // The copy keeps links[i] and ready[i + 2] together while accept() and the timers
            // change mLinks, and keeps the sockets open while poll watches them.
            links = mLinks;
            const short events = mManners.reads ? POLLIN : 0;
            for (const auto& link : links) ready.push_back({link->socket.get(), events, 0});
            wait = timeUntilDue();
        }
        // Waits without the lock, so that other threads can get in.
        poll(ready.data(), ready.size(), wait);

        const std::lock_guard lock(mLock);
        eventfd_t calls = 0;
        if (ready[0].revents) eventfd_read(mWake.get(), &calls);
        if (ready[1].revents) accept();
        runDueTimers();  // before the requests, so that the order is always the same when a test drives the clock
        for (std::size_t i = 0; i < links.size(); ++i) {
            if (!ready[i + 2].revents || receive(links[i])) continue;
            std::erase(mLinks, links[i]);
            if (mLinks.empty()) mTimers.clear();
        }
    }
}

void Server::accept() {
    sockaddr_in client{};
    socklen_t size = sizeof client;
    Descriptor socket(accept4(mListener.get(), reinterpret_cast<sockaddr*>(&client), &size, SOCK_CLOEXEC));
    // A refused link is closed when the socket goes out of scope. If more clients are waiting, the
    // next poll returns at once for them.
    if (!socket || !mManners.accepts) return;
    const int on = 1;
    // Otherwise the system may hold small pieces back and join them, and the client wouldn't get
    // them apart.
    setsockopt(socket.get(), IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    mLinks.push_back(std::make_shared<Link>(Link{.socket = std::move(socket), .port = ntohs(client.sin_port)}));
}

bool Server::receive(const std::shared_ptr<Link>& link) {
    const auto room = link->arrived.room();
    const auto count = recv(link->socket.get(), room.data(), room.size(), MSG_DONTWAIT);
    if (count <= 0) return false;
    // One read can bring several packets or only part of one, so packets are cut off until none is
    // whole; the rest waits in the link for the next read.
    link->arrived.added(static_cast<std::size_t>(count));
    while (auto unit = link->arrived.cut()) handle(link, std::move(*unit));
    return !link->arrived.isBroken();
}

void Server::handle(const std::shared_ptr<Link>& link, PackageUnit unit) {
    Request request = readRequest(std::move(unit));
    mReceived.push_back(request);
    // A copy, since an answer may replace its own entry while it runs, as those of answerOnce()
    // do. The entry itself would be destroyed under the running function.
    if (const Answer answer = mAnswers[request.command]) {
        for (const Reply& reply : answer(request)) send(link, reply);
        if (!request.isUnread() && request.hasMore()) {
            reportMissing("reader for the rest of packet", std::to_string(request.command));
        }
    } else {
        reportMissing(kUnknownRequest, std::to_string(request.command));
    }
    if (const auto follower = mFollowers.find(request.command); follower != mFollowers.end()) {
        // The answer has moved the reading position, and the follower reads from the first field.
        // It runs even when the request has no answer.
        request.rewind();
        for (const Reply& reply : follower->second(request)) send(link, reply);
    }
    // Unknown requests count too, because isQuiet() compares this with the number of packets the
    // client has sent.
    ++link->packetsIn;
}

void Server::send(const std::shared_ptr<Link>& link, const Reply& reply) {
    for (Reply& sent : mManners.garble ? mManners.garble(reply) : asTheEnvironmentOrders(reply)) {
        sent.cutBody(mManners.bodySize);
        sendBytes(link, sent.packet());
    }
}

void Server::sendBytes(const std::shared_ptr<Link>& link, std::string_view bytes) {
    Time made = steady_clock::now();
    // Starts no earlier than the last waiting piece, so packets can't overtake or mix with each
    // other.
    if (!mPieces.empty()) made = std::max(made, mPieces.back().made);
    for (; !bytes.empty(); made += kBetweenPieces) {
        // Ten bytes with a pieceSize of 4 become pieces of 4, 4 and 2 bytes, a millisecond apart,
        // and only the last ends the packet. A pieceSize of 0 would never finish.
        const auto piece = bytes.substr(0, mManners.pieceSize);
        bytes.remove_prefix(piece.size());
        mPieces.push_back({made, link, std::string(piece), bytes.empty()});
    }
    // A hasty server sends from its own thread, when all is there that belongs together.
    if (!mManners.isHasty) sendDue();
    wake();
}

void Server::sendDue() {
    while (isPieceDue()) {
        const auto link = mPieces.front().link.lock();
        std::string bytes;
        std::uint64_t packets = 0;
        do {
            bytes += mPieces.front().bytes;
            if (mPieces.front().endsPacket) ++packets;
            mPieces.pop_front();
        } while (mManners.isHasty && isPieceDue() && mPieces.front().link.lock() == link);
        // The client has gone, and its bytes go with it.
        if (!link) continue;
        ::send(link->socket.get(), bytes.data(), bytes.size(), MSG_NOSIGNAL);
        link->packetsOut += packets;
    }
}

}  // namespace game
