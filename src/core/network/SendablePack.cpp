/*
 * Builds the wire form of a request, a length taken from the body alone and then the body, and
 * sends it.
 */
#include "core/network/SendablePack.h"

#include "core/network/NetWork.h"

namespace game {

std::string SendablePack::packet() const {
    std::string bytes;
    bytes.reserve(4 + mBytes.size());
    appendLength(bytes, static_cast<std::uint32_t>(mBytes.size()));
    return bytes += mBytes;
}

void SendablePack::send() const {
    NetWork::shared().send(packet());
}

}  // namespace game
