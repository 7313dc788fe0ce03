/*
 * Writes and reads numbers with the highest byte first, where a mark added to a length makes its
 * first byte tell the width.
 */
#include "core/network/Framing.h"

namespace game {

namespace {

constexpr std::uint32_t kTwoBytes = 0x4000, kFourBytes = 0x20000000;

}  // namespace

WireLength readLength(std::string_view bytes) {
    const int width = bytes.empty() ? 0 : widthOfLength(static_cast<std::uint8_t>(bytes.front()));
    if (bytes.size() < static_cast<std::size_t>(width)) return {};
    std::uint32_t value = 0;
    for (int i = 0; i < width; ++i) value = value << 8 | static_cast<std::uint8_t>(bytes[static_cast<std::size_t>(i)]);
    // 300 is 0x12C and travels as 0x412C: the first byte 0x41 announces two bytes, and taking
    // 0x4000 away gives 300 again.
    return {width, value - (width == 1 ? 0x80 : width == 2 ? kTwoBytes : width == 4 ? kFourBytes : 0)};
}

void appendLength(std::string& bytes, std::uint32_t value) {
    if (value < 0x80) return appendNumber(bytes, value + 0x80, 1);
    if (value < kTwoBytes) return appendNumber(bytes, value + kTwoBytes, 2);
    // Holds for values below 0x20000000; larger ones would spoil the mark.
    appendNumber(bytes, value + kFourBytes, 4);
}

void appendNumber(std::string& bytes, std::uint32_t value, int width) {
    for (int shift = 8 * (width - 1); shift >= 0; shift -= 8) bytes += static_cast<char>(value >> shift);
}

void appendText(std::string& bytes, std::string_view text) {
    // One more than the size: "abc" gets 4, an empty text 1, an absent one 0. No terminator
    // follows.
    appendLength(bytes, text.data() ? static_cast<std::uint32_t>(text.size() + 1) : 0);
    bytes += text;
}

}  // namespace game
