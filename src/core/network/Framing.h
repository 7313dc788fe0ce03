#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

namespace game {

// The length that stands before every packet and every text, in one, two or four bytes. Its first byte tells the width.
struct WireLength {
    int width = 0;  // 0 when the bytes do not begin with a length
    std::uint32_t value = 0;
};

// The width that a first byte announces; 0 when no length begins with it.
constexpr int widthOfLength(std::uint8_t first) {
    return first >= 0x80 ? 1 : first >= 0x40 ? 2 : first >= 0x20 ? 4 : 0;
}

// The size of a packet's number, which follows the length and is counted in it.
inline constexpr std::size_t kCommandSize = 2;

// The width is 0 also when the length has not arrived completely.
WireLength readLength(std::string_view bytes);

void appendLength(std::string& bytes, std::uint32_t value);
// Appends the lowest bytes of the value, as many as `width` says, the highest of them first.
void appendNumber(std::string& bytes, std::uint32_t value, int width);
// An absent text (one without data) differs from an empty one.
void appendText(std::string& bytes, std::string_view text);

}  // namespace game
