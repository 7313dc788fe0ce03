/*
 * Cuts a byte stream into packets, each a length followed by that many bytes, which begin with the
 * command. The caller writes into room(), reports the count with added() and calls cut() until it
 * yields nothing.
 */
#include "core/network/PacketBuffer.h"

#include <cstring>
#include <string_view>

#include "core/network/Framing.h"

namespace game {

std::span<char> PacketBuffer::room() {
    if (mStart > 0) {
        std::memmove(mBytes.get(), mBytes.get() + mStart, mEnd - mStart);
        mEnd -= mStart;
        mStart = 0;
    }
    return {mBytes.get() + mEnd, kSize - mEnd};
}

std::optional<PackageUnit> PacketBuffer::cut() {
    if (mStart == mEnd || mBroken) return std::nullopt;
    const std::string_view bytes(mBytes.get() + mStart, mEnd - mStart);
    const WireLength length = readLength(bytes);
    if (length.width == 0) {
        // An unreadable length is fatal only if its first byte can begin none; otherwise more
        // bytes are awaited.
        mBroken = widthOfLength(static_cast<std::uint8_t>(bytes.front())) == 0;
        return std::nullopt;
    }
    const std::size_t size = static_cast<std::size_t>(length.width) + length.value;
    if (length.value < kCommandSize || size > kSize) {
        mBroken = true;
        return std::nullopt;
    }
    if (bytes.size() < size) return std::nullopt;
    mStart += size;
    const std::string_view packet = bytes.substr(static_cast<std::size_t>(length.width), length.value);
    // High byte first: 0x1F 0x40 gives 8000.
    const int command = static_cast<std::uint8_t>(packet[0]) << 8 | static_cast<std::uint8_t>(packet[1]);
    return PackageUnit(command, std::string(packet.substr(kCommandSize)));
}

}  // namespace game
