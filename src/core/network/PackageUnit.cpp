#include "core/network/PackageUnit.h"

#include <algorithm>

#include "core/network/Framing.h"
#include "engine/base/Missing.h"

namespace game {

void PackageUnit::markCut() {
    // Files are read by this class, too; they have no command, and may end early.
    if (!std::exchange(mCut, true) && command != 0) reportMissing("more fields in packet", std::to_string(command));
}

std::uint32_t PackageUnit::readNumber(std::size_t width) {
    if (body.size() - mPosition < width) {
        markCut();
        return 0xFFFFFFFF;
    }
    std::uint32_t value = 0;
    for (std::size_t i = 0; i < width; ++i) value = value << 8 | static_cast<std::uint8_t>(body[mPosition++]);
    return value;
}

std::string PackageUnit::readString() {
    const WireLength length = readLength(std::string_view(body).substr(mPosition));
    if (length.width == 0) {
        markCut();
        return {};
    }
    mPosition += static_cast<std::size_t>(length.width);
    // The length counts one more than the text has bytes; an absent text has the length 0.
    const std::size_t wanted = length.value > 0 ? length.value - 1 : 0;
    const std::size_t size = std::min(wanted, body.size() - mPosition);
    if (size < wanted) markCut();
    const std::size_t start = std::exchange(mPosition, mPosition + size);
    return body.substr(start, size);
}

}  // namespace game
