#include "core/network/SendablePack.h"

#include "core/network/Framing.h"
#include "core/network/NetWork.h"

namespace game {

SendablePack& SendablePack::write(int value, int width) {
    for (int shift = 8 * (width - 1); shift >= 0; shift -= 8) mBytes += static_cast<char>(value >> shift);
    return *this;
}

SendablePack& SendablePack::writeString(std::string_view text) {
    appendLength(mBytes, static_cast<std::uint32_t>(text.size() + 1));
    mBytes += text;
    return *this;
}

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
