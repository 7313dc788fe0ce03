#include <fmt/core.h>

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <map>
#include <new>
#include <optional>
#include <string_view>
#include <vector>

#include "benchmarks/Figure.h"
#include "sandbox/LogFile.h"

namespace game {
namespace {

thread_local long allocationCount = 0;

// Other programs disturb this machine: a figure has clearly missed its aim when its best round is so far above it.
constexpr double kTolerance = 1.25;
constexpr int kRounds = 5;

struct Entry {
    std::string name;
    Aim aim;
    std::optional<double> best;
};

std::vector<Entry>& figures() {
    static std::vector<Entry> all;
    return all;
}

// Keeps the best round of each figure.
class BestRounds : public benchmark::BenchmarkReporter {
  public:
    bool ReportContext(const Context&) override { return true; }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const auto& run : runs) {
            if (run.run_type != Run::RT_Iteration || run.error_occurred) continue;
            for (auto& figure : figures()) {
                if (figure.name != run.run_name.function_name) continue;
                const auto counter = run.counters.find(figure.aim.unit);
                const double value = counter != run.counters.end() ? counter->second.value : run.GetAdjustedCPUTime();
                figure.best = std::min(figure.best.value_or(value), value);
            }
        }
    }
};

int printFigures() {
    int missed = 0;
    fmt::print("{:<64} {:>10} {:>10}\n", "", "measured", "aim");
    for (const auto& [name, aim, best] : figures()) {
        const bool isMissed = !best || *best > aim.most * kTolerance;
        missed += isMissed;
        fmt::print("{:<64} {:>10} {:>10} {}{}\n", name, best ? fmt::format("{:.3g}", *best) : "none",
                   fmt::format("{:.3g}", aim.most), aim.unit, isMissed ? "  MISSED" : "");
    }
    return missed;
}

}  // namespace

Figure::Figure(std::string name, Aim aim, void (*measure)(benchmark::State&)) {
    const bool isShort = std::string_view(aim.unit) == "us";
    benchmark::RegisterBenchmark(name.c_str(), measure)
        ->Unit(isShort ? benchmark::kMicrosecond : benchmark::kMillisecond)
        ->Repetitions(kRounds)
        ->MinTime(0.1);
    figures().push_back({std::move(name), aim, {}});
}

double workedSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

long allocations() {
    return allocationCount;
}

}  // namespace game

void* operator new(std::size_t size) {
    ++game::allocationCount;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

int main(int argc, char** argv) {
    benchmark::Initialize(&argc, argv);
    const game::LogFile log("bench.log");
    game::BestRounds best;
    benchmark::RunSpecifiedBenchmarks(&best);
    return game::printFigures() == 0 ? EXIT_SUCCESS : EXIT_FAILURE;
}
