#include "sandbox/server/Server.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>

#include <algorithm>

#include "core/Log.h"

namespace game {

namespace {

using std::chrono::steady_clock;

constexpr auto kBetweenPieces = std::chrono::milliseconds(1);

Request readRequest(PackageUnit unit) {
    const int first = unit.command;
    // The server list, the version check, a random name and the heartbeat.
    for (const int single : {1002, 1033, 2014, 3015}) {
        if (first == single) return {std::move(unit)};
    }
    const int number = unit.readShort();
    return {PackageUnit(number, unit.body.substr(std::min<std::size_t>(2, unit.body.size()))), first};
}

}  // namespace

Server::Server(int port)
    : mListener(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)),
      mWake(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {
    const int on = 1;
    setsockopt(mListener.get(), SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(static_cast<std::uint16_t>(port));
    socklen_t size = sizeof address;
    if (bind(mListener.get(), reinterpret_cast<const sockaddr*>(&address), size) != 0 ||
        listen(mListener.get(), 8) != 0) {
        gameLog.error("the stand-in server cannot listen on port {}", port);
    }
    getsockname(mListener.get(), reinterpret_cast<sockaddr*>(&address), &size);
    mPort = ntohs(address.sin_port);
    mThread = std::thread([this] { run(); });
}

Server::~Server() {
    {
        const std::lock_guard lock(mLock);
        mEnds = true;
    }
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

void Server::pushBytes(std::string_view bytes) {
    const std::lock_guard lock(mLock);
    for (const auto& link : mLinks) send(link, bytes);
}

std::vector<Request> Server::received(int request) const {
    const std::lock_guard lock(mLock);
    std::vector<Request> found;
    std::copy_if(mReceived.begin(), mReceived.end(), std::back_inserter(found),
                 [&](const Request& one) { return one.command == request; });
    return found;
}

void Server::setDelay(std::chrono::milliseconds delay) {
    const std::lock_guard lock(mLock);
    mDelay = delay;
}

void Server::setPieceSize(std::size_t bytes) {
    const std::lock_guard lock(mLock);
    mPieceSize = bytes;
}

void Server::dropLinks() {
    const std::lock_guard lock(mLock);
    mLinks.clear();
    wake();
}

bool Server::isQuiet(const Connection& client) const {
    const std::lock_guard lock(mLock);
    return std::any_of(mLinks.begin(), mLinks.end(), [&](const auto& link) {
        return link->port == client.port() && link->packetsIn == client.sent() && link->packetsOut == client.received();
    });
}

void Server::wake() {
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
            links = mLinks;
            for (const auto& link : links) ready.push_back({link->socket.get(), POLLIN, 0});
            if (!mPieces.empty()) {
                const auto left = mPieces.front().due - steady_clock::now();
                wait = std::max(0, static_cast<int>(std::chrono::ceil<std::chrono::milliseconds>(left).count()));
            }
        }
        poll(ready.data(), ready.size(), wait);

        const std::lock_guard lock(mLock);
        eventfd_t calls = 0;
        if (ready[0].revents) eventfd_read(mWake.get(), &calls);
        if (ready[1].revents) accept();
        for (std::size_t i = 0; i < links.size(); ++i) {
            if (ready[i + 2].revents && !receive(links[i])) std::erase(mLinks, links[i]);
        }
    }
}

void Server::accept() {
    sockaddr_in client{};
    socklen_t size = sizeof client;
    Descriptor socket(accept4(mListener.get(), reinterpret_cast<sockaddr*>(&client), &size, SOCK_CLOEXEC));
    if (!socket) return;
    const int on = 1;
    setsockopt(socket.get(), IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    mLinks.push_back(std::make_shared<Link>(Link{.socket = std::move(socket), .port = ntohs(client.sin_port)}));
}

bool Server::receive(const std::shared_ptr<Link>& link) {
    const auto room = link->arrived.room();
    const auto count = recv(link->socket.get(), room.data(), room.size(), MSG_DONTWAIT);
    if (count <= 0) return false;
    link->arrived.added(static_cast<std::size_t>(count));
    while (auto unit = link->arrived.cut()) handle(link, std::move(*unit));
    return !link->arrived.isBroken();
}

void Server::handle(const std::shared_ptr<Link>& link, PackageUnit unit) {
    Request request = readRequest(std::move(unit));
    mReceived.push_back(request);
    if (const auto found = mAnswers.find(request.command); found != mAnswers.end()) {
        const Answer answer = found->second;
        for (const Reply& reply : answer(request)) send(link, reply.packet());
    }
    ++link->packetsIn;
}

void Server::send(const std::shared_ptr<Link>& link, std::string_view bytes) {
    const std::size_t step = mPieceSize > 0 ? mPieceSize : bytes.size();
    Time due = steady_clock::now() + mDelay;
    if (!mPieces.empty()) due = std::max(due, mPieces.back().due);
    for (std::size_t at = 0; at < bytes.size(); at += step, due += kBetweenPieces) {
        mPieces.push_back({due, link, std::string(bytes.substr(at, step)), at + step >= bytes.size()});
    }
    sendDue();
    wake();
}

void Server::sendDue() {
    while (!mPieces.empty() && mPieces.front().due <= steady_clock::now()) {
        const Piece piece = std::move(mPieces.front());
        mPieces.pop_front();
        const auto link = piece.link.lock();
        if (!link) continue;
        ::send(link->socket.get(), piece.bytes.data(), piece.bytes.size(), MSG_NOSIGNAL);
        if (piece.endsPacket) ++link->packetsOut;
    }
}

}  // namespace game
