/*
 * Makes repeatable random choices and uses them to spoil byte strings. damaged() works on its own
 * copy and applies up to four changes, for each of which damageOnce() draws a place, a length and
 * one of seven ways. One generator serves all draws, so a result depends on the seed and on every
 * draw before it.
 */
#pragma once

#include <algorithm>
#include <cstdlib>
#include <random>
#include <string>
#include <string_view>

namespace game {

// A number from the environment, such as a seed or a duration, or else the usual one.
inline double testSetting(const char* name, double usual) {
    // Text that isn't a number gives 0, not the usual value.
    const char* wanted = std::getenv(name);
    return wanted ? std::strtod(wanted, nullptr) : usual;
}

// Random numbers, and random damage to good bytes. The same seed gives the same numbers and damage.
class Damage {
  public:
    explicit Damage(unsigned seed) : mRandom(seed) {}

    // Both ends are included: upTo(4) gives 0 to 4.
    std::size_t upTo(std::size_t most) { return std::uniform_int_distribution<std::size_t>(0, most)(mRandom); }
    // `times` must be at least 1, as 0 - 1 wraps round to the largest size. For the same reason
    // oneOf() needs a list that isn't empty.
    bool oneIn(std::size_t times) { return upTo(times - 1) == 0; }
    template <class List>
    auto& oneOf(List& list) {
        return *std::next(std::begin(list), static_cast<std::ptrdiff_t>(upTo(std::size(list) - 1)));
    }

    // The bytes are cut, made longer, or get wrong bits, counts and lengths; sometimes they stay as they are.
    std::string damaged(std::string bytes) {
        // A change can empty the string, and damageOnce() needs at least one byte to choose from.
        for (std::size_t n = upTo(4); n > 0 && !bytes.empty(); --n) damageOnce(bytes);
        return bytes;
    }

  private:
    void damageOnce(std::string& bytes) {
        using namespace std::string_view_literals;
        // The suffix sv keeps the zero bytes; as plain C strings these pieces would end at the
        // first one.
        constexpr std::string_view kOddPieces[] = {"\xFF\xFF\xFF\xFF"sv,
                                                   "\x7F\xFF\xFF\xFF"sv,
                                                   "\xFF\xFF\xFF\x7F"sv,
                                                   "\0\0\0\0"sv,
                                                   "\x80\0\0\0"sv,
                                                   "\0\0\0\x80"sv,
                                                   "\xFF\xFF"sv,
                                                   "\0"sv,
                                                   "\t"sv,
                                                   "\n"sv,
                                                   "../"sv,
                                                   "%s%n{}"sv,
                                                   "-99999999999"sv,
                                                   "1e999"sv};
        // The length stays within the string: of 30 bytes, at = 25 leaves 5 at most. It may be 0.
        const std::size_t at = upTo(bytes.size() - 1), length = upTo(std::min<std::size_t>(bytes.size() - at, 20));
        switch (upTo(6)) {
            case 0:
                return bytes.resize(at);
            case 1:
                bytes.erase(at, length);
                return;
            case 2: {
                const std::string piece = bytes.substr(at, length);
                // One time in ten the piece is inserted 1000 times, which adds up to 20'000 bytes.
                for (std::size_t n = upTo(9) == 0 ? 1000 : 1; n > 0; --n) bytes.insert(at, piece);
                return;
            }
            case 3:
                bytes[at] = static_cast<char>(bytes[at] ^ 1 << upTo(7));
                return;
            case 4:
                bytes[at] = static_cast<char>(upTo(255));
                return;
            case 5: {
                const std::string_view piece = oneOf(kOddPieces);
                // Near the end fewer bytes are replaced and the string grows: four bytes put at
                // the last of 10 make 13.
                bytes.replace(at, piece.size(), piece);
                return;
            }
            default:
                bytes.insert(at, oneOf(kOddPieces));
        }
    }

    std::mt19937 mRandom;
};

}  // namespace game
