/*
 * Runs a small HTTP server on the loopback address that replies with what was registered for a
 * path and records the requests it gets. One thread accepts a connection, deals with it and only
 * then takes the next. That thread and the callers share mReplies, mReceived and mHeld under
 * mLock. A reply marked as held parks its connection until answerHeld() sends it.
 */
#include "sandbox/server/WebServer.h"

#include <fmt/core.h>

#include <algorithm>
#include <cstdlib>

#include "sandbox/server/Loopback.h"

namespace game {

namespace {

// Reads on until the text holds at least so many bytes; false when the client has gone.
bool receiveUpTo(int link, std::string& text, std::size_t size) {
    char piece[16384];
    while (text.size() < size) {
        const ssize_t count = recv(link, piece, sizeof piece, 0);
        if (count <= 0) return false;
        text.append(piece, static_cast<std::size_t>(count));
    }
    return true;
}

WebRequest receiveRequest(int link) {
    constexpr std::string_view kEnd = "\r\n\r\n", kLength = "Content-Length: ";
    std::string text;
    std::size_t end = std::string::npos;
    while (end == std::string::npos) {
        // Asking for one byte more than there is means one more successful recv(), which may bring
        // part of the body too.
        if (!receiveUpTo(link, text, text.size() + 1)) return {};
        end = text.find(kEnd);
    }
    WebRequest request{text.substr(0, end), text.substr(end + kEnd.size())};
    const std::size_t length = request.head.find(kLength);
    if (length != std::string::npos) {
        receiveUpTo(link, request.body, std::strtoul(request.head.c_str() + length + kLength.size(), nullptr, 10));
    }
    return request;
}

void sendReply(int link, const WebReply& reply) {
    // Announces the full length even if cutAfter sends less: a body of 10 bytes cut after 4 looks
    // broken off to the client. Headers that are not empty must end in \r\n, since only the blank
    // line follows them.
    std::string text = fmt::format("HTTP/1.1 {} -\r\nConnection: close\r\nContent-Length: {}\r\n{}\r\n", reply.status,
                                   reply.body.size(), reply.headers);
    text += reply.body.substr(0, reply.cutAfter);
    for (std::string_view rest = text; !rest.empty();) {
        const ssize_t count = send(link, rest.data(), rest.size(), MSG_NOSIGNAL);
        if (count <= 0) return;
        rest.remove_prefix(static_cast<std::size_t>(count));
    }
}

}  // namespace

WebServer::WebServer() {
    mListener = listenOnLoopback(mPort);
    setenv("no_proxy", "127.0.0.1", 1);  // clients ask it directly, even if the environment names a proxy
    // Started last, since run() uses the listener at once.
    mThread = std::thread([this] { run(); });
}

WebServer::~WebServer() {
    shutdown(mListener.get(), SHUT_RDWR);  // ends the waiting accept
    mThread.join();
}

std::string WebServer::url(std::string_view path) const {
    return fmt::format("http://127.0.0.1:{}{}", mPort, path);
}

void WebServer::serve(std::string path, WebReply reply) {
    serveBy(std::move(path), [reply = std::move(reply)](const WebRequest&) { return reply; });
}

void WebServer::serveBy(std::string path, Maker maker) {
    const std::lock_guard lock(mLock);
    mReplies[std::move(path)] = std::move(maker);
}

void WebServer::answerHeld() {
    const std::lock_guard lock(mLock);
    for (const auto& [link, reply] : mHeld) sendReply(link.get(), reply);
    mHeld.clear();
}

std::vector<WebRequest> WebServer::received() const {
    const std::lock_guard lock(mLock);
    return mReceived;
}

void WebServer::run() {
    while (true) {
        Descriptor link(accept(mListener.get(), nullptr, nullptr));
        if (!link) return;
        answer(std::move(link));
    }
}

void WebServer::answer(Descriptor link) {
    WebRequest request = receiveRequest(link.get());
    // `GET /a HTTP/1.1` gives `/a`. If the client left before the head was complete, the head is
    // empty: npos + 1 wraps to 0 and the path is empty too.
    const std::size_t start = request.head.find(' ') + 1;
    const std::string path = request.head.substr(start, request.head.find(' ', start) - start);
    WebReply reply{"<html>nothing here</html>", 404};
    {
        const std::lock_guard lock(mLock);
        mReceived.push_back(std::move(request));
        // The maker runs under mLock, so it should not call serve(), received() or answerHeld() of
        // this server. It gets back(), as `request` has been moved from.
        if (const auto found = mReplies.find(path); found != mReplies.end()) reply = found->second(mReceived.back());
        if (reply.held) {
            mHeld.emplace_back(std::move(link), std::move(reply));
            return;
        }
    }
    // Sent without the lock, so a slow client does not hold up callers of the other methods.
    sendReply(link.get(), reply);
}

}  // namespace game
