#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <span>

#include "core/network/PackageUnit.h"

namespace game {

// The bytes that have arrived from a server, and the packets cut from them.
class PacketBuffer {
  public:
    static constexpr std::size_t kSize = 1 << 20;

    // Where further bytes go; never empty unless isBroken().
    std::span<char> room();
    void added(std::size_t count) { mEnd += count; }

    // The next packet; none while it has not arrived completely.
    std::optional<PackageUnit> cut();
    // The bytes cannot be those of a packet that fits: nothing after them can be read.
    bool isBroken() const { return mBroken; }

  private:
    std::unique_ptr<char[]> mBytes = std::make_unique_for_overwrite<char[]>(kSize);
    std::size_t mStart = 0, mEnd = 0;
    bool mBroken = false;
};

}  // namespace game
