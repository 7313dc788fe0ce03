/*
 * Copies a good input, changes the copy at random and passes it on until the time is up. One
 * seeded generator makes all the choices, so a seed repeats the sequence of copies, though a
 * faster run gets further in it.
 */
#pragma once

#include <fmt/core.h>

#include <chrono>
#include <cstdlib>
#include <random>
#include <string>

namespace game {

// Hands damaged copies of a good file to `read` for a tenth of a second. DAMAGE_SEED=... repeats a run.
template <class Read>
void readDamaged(const std::string& good, Read read) {
    const char* wanted = std::getenv("DAMAGE_SEED");
    const unsigned seed = wanted ? static_cast<unsigned>(std::strtoul(wanted, nullptr, 10)) : std::random_device()();
    // Printed and flushed before the first read, so the seed is known even if a read ends the
    // process.
    fmt::print("DAMAGE_SEED={}\n", seed);
    std::fflush(stdout);
    std::mt19937 random(seed);
    const auto upTo = [&](std::size_t most) { return std::uniform_int_distribution<std::size_t>(0, most)(random); };

    const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(100);
    while (std::chrono::steady_clock::now() < end) {
        std::string bytes = good;
        // Zero to four changes; with zero, `read` gets the good file. A cut at 0 ends the loop,
        // since size() - 1 would wrap around.
        for (std::size_t n = upTo(4); n-- > 0 && !bytes.empty();) {
            // Stays within the bytes: of 100, at = 95 leaves a length of 0 to 5.
            const std::size_t at = upTo(bytes.size() - 1), length = upTo(std::min<std::size_t>(bytes.size() - at, 20));
            switch (upTo(4)) {
                case 0:
                    bytes.resize(at);
                    break;
                case 1:
                    bytes.erase(at, length);
                    break;
                case 2:
                    bytes.insert(upTo(bytes.size()), bytes.substr(at, length));
                    break;
                case 3:
                    bytes[at] = static_cast<char>(upTo(255));
                    break;
                case 4:
                    bytes.replace(at, length, length, "\0\xFF\x7F\x80"[upTo(3)]);
                    break;
            }
        }
        read(std::move(bytes));
    }
}

}  // namespace game
