/*
 * Turns bytes into Base64 text and back. Both directions push their input into `bits` from the
 * right and take results from the top, with `count` telling how many low bits are still unused;
 * higher bits are leftovers and are masked or cast away.
 */
#include "engine/system/Base64.h"

#include <array>
#include <cstdint>

namespace game {

namespace {

constexpr std::string_view kDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
// Both have the bit of 64 set, which no digit has, so decoding can test four values with a single
// comparison.
constexpr std::uint8_t kNoDigit = 64, kLineEnd = 65;

constexpr auto kValues = [] {
    std::array<std::uint8_t, 256> values{};
    values.fill(kNoDigit);
    // The cast matters where char is signed: a byte above 127 would give a negative index.
    for (std::size_t i = 0; i < kDigits.size(); ++i) values[static_cast<std::uint8_t>(kDigits[i])] = i;
    values['\r'] = values['\n'] = kLineEnd;
    return values;
}();

}  // namespace

std::string encodeBase64(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    std::uint32_t bits = 0;
    int count = 0;
    for (const char byte : bytes) {
        bits = bits << 8 | static_cast<std::uint8_t>(byte);
        for (count += 8; count >= 6; count -= 6) text += kDigits[bits >> (count - 6) & 63];
    }
    // The last bits are filled up with zeros on the right: the byte 65 gives 16, leaves two bits,
    // and these become 16 again, so the text is "QQ==".
    if (count > 0) text += kDigits[bits << (6 - count) & 63];
    text.resize((text.size() + 3) / 4 * 4, '=');
    return text;
}

std::optional<std::string> decodeBase64(std::string_view text) {
    // When nothing else is in the text, npos + 1 wraps to 0 and leaves it empty.
    text = text.substr(0, text.find_last_not_of("=\r\n") + 1);
    const auto valueAt = [&](std::size_t i) -> std::uint32_t { return kValues[static_cast<std::uint8_t>(text[i])]; };
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    char* out = bytes.data();
    std::uint32_t bits = 0;
    int count = 0;
    for (std::size_t i = 0; i < text.size();) {
        // Four digits at once, unless a line end or another character stands among them.
        if (count == 0 && i + 4 <= text.size()) {
            const auto a = valueAt(i), b = valueAt(i + 1), c = valueAt(i + 2), d = valueAt(i + 3);
            if ((a | b | c | d) < kNoDigit) {
                // This overwrites `bits`, so it is right only with count at 0. After a line end
                // the slow path below takes single digits until four of them have brought count
                // back to 0.
                bits = a << 18 | b << 12 | c << 6 | d;
                *out++ = static_cast<char>(bits >> 16);
                *out++ = static_cast<char>(bits >> 8);
                *out++ = static_cast<char>(bits);
                i += 4;
                continue;
            }
        }
        const auto value = valueAt(i++);
        if (value == kLineEnd) continue;
        if (value == kNoDigit) return std::nullopt;
        bits = bits << 6 | value;
        count += 6;
        if (count >= 8) *out++ = static_cast<char>(bits >> (count -= 8));
    }
    bytes.resize(static_cast<std::size_t>(out - bytes.data()));
    return bytes;
}

}  // namespace game
