#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <string_view>

namespace game {

// Reads the little-endian fields of a file in their order. A field behind the end of the file reads as 0, and isGood()
// is false from then on: it is enough to ask it once, after the last field.
class ByteReader {
  public:
    explicit ByteReader(std::string_view bytes) : mBytes(bytes) {}

    template <std::integral T>
    T read() {
        std::uint64_t value = 0;
        int shift = 0;
        for (const char byte : take(sizeof(T))) {
            value |= static_cast<std::uint64_t>(static_cast<std::uint8_t>(byte)) << shift;
            shift += 8;
        }
        return static_cast<T>(value);
    }
    // The next bytes; none when the file ends before.
    std::string_view take(std::size_t count) {
        mGood = mGood && count <= mBytes.size();
        if (!mGood) return {};
        const std::string_view taken = mBytes.substr(0, count);
        mBytes.remove_prefix(count);
        return taken;
    }

    bool isGood() const { return mGood; }

  private:
    std::string_view mBytes;
    bool mGood = true;
};

}  // namespace game
