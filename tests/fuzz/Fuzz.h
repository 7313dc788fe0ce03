#pragma once

#include <fmt/core.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <random>
#include <string>
#include <string_view>

namespace game {

// Damages good examples for a short time, always in the same ways.
//   for (Fuzz fuzz; fuzz.goesOn();) parse(fuzz.damaged(example));
// The program prints how to repeat a test that ended it; another seed tries other damages, more seconds more of them.
class Fuzz {
  public:
    Fuzz() : mRandom(static_cast<unsigned>(setting("FUZZ_SEED", 1))) {
        const auto& test = *testing::UnitTest::GetInstance()->current_test_info();
        fmt::print("FUZZ_SEED={} FUZZ_SECONDS={} ./test_fuzz --gtest_filter={}.{}\n", setting("FUZZ_SEED", 1),
                   std::max(10.0, mSeconds), test.test_suite_name(), test.name());
        std::fflush(stdout);
    }

    bool goesOn() const { return !testing::Test::HasFailure() && Clock::now() < mEnd; }

    std::size_t upTo(std::size_t most) { return std::uniform_int_distribution<std::size_t>(0, most)(mRandom); }
    template <class List>
    auto& oneOf(List& list) {
        return *std::next(std::begin(list), static_cast<std::ptrdiff_t>(upTo(std::size(list) - 1)));
    }

    // Cut, longer, with other bits, with counts and lengths that cannot be; sometimes as it was.
    std::string damaged(std::string bytes) {
        for (std::size_t n = upTo(4); n > 0 && !bytes.empty(); --n) damageOnce(bytes);
        return bytes;
    }

  private:
    using Clock = std::chrono::steady_clock;

    static double setting(const char* name, double usual) {
        const char* wanted = std::getenv(name);
        return wanted ? std::strtod(wanted, nullptr) : usual;
    }

    void damageOnce(std::string& bytes) {
        using namespace std::string_view_literals;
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
        const std::size_t at = upTo(bytes.size() - 1), length = upTo(std::min<std::size_t>(bytes.size() - at, 20));
        switch (upTo(6)) {
            case 0:
                return bytes.resize(at);
            case 1:
                bytes.erase(at, length);
                return;
            case 2: {
                const std::string piece = bytes.substr(at, length);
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
                bytes.replace(at, piece.size(), piece);
                return;
            }
            default:
                bytes.insert(at, oneOf(kOddPieces));
        }
    }

    const double mSeconds = setting("FUZZ_SECONDS", 0.15);
    const Clock::time_point mEnd =
        Clock::now() + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(mSeconds));
    std::mt19937 mRandom;
};

}  // namespace game
