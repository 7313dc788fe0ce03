#pragma once

#include <netinet/in.h>
#include <sys/socket.h>

#include "core/Log.h"
#include "core/network/Descriptor.h"

namespace game {

// A socket that takes connections from this machine. When `port` is 0, it gets the number of any free port.
inline Descriptor listenOnLoopback(int& port, int flags = 0) {
    Descriptor listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | flags, 0));
    const int on = 1;
    setsockopt(listener.get(), SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(static_cast<std::uint16_t>(port));
    socklen_t size = sizeof address;
    auto* const plain = reinterpret_cast<sockaddr*>(&address);
    if (bind(listener.get(), plain, size) != 0 || listen(listener.get(), 16) != 0) {
        gameLog.error("a stand-in server cannot listen on port {}", port);
    }
    getsockname(listener.get(), plain, &size);
    port = ntohs(address.sin_port);
    return listener;
}

}  // namespace game
