#include <fmt/core.h>

#include <algorithm>
#include <atomic>
#include <cstddef>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <new>
#include <optional>
#include <string_view>
#include <vector>

#include "benchmarks/Figure.h"
#include "sandbox/LogFile.h"
#include "sandbox/SamplePackage.h"

namespace game {
namespace {

thread_local long allocationCount = 0;
thread_local bool isDisowned = false;
std::atomic<long> heldByteCount = 0;

// Lies before each block.
struct alignas(std::max_align_t) BlockHead {
    long countedBytes;
};

// Other programs disturb this machine: a figure has clearly missed its aim when its best round is so far above it.
constexpr double kTolerance = 1.25;
constexpr int kRounds = 5;

struct Entry {
    std::string name;
    Goal aim;
    bool hasRun = false;  // not those that --benchmark_filter leaves out
    std::optional<double> best;
    std::string label;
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
            if (run.run_type != Run::RT_Iteration) continue;
            for (auto& figure : figures()) {
                if (figure.name != run.run_name.function_name) continue;
                figure.hasRun = true;
                figure.label = run.error_occurred ? run.error_message : run.report_label;
                if (run.error_occurred) continue;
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
    for (const auto& [name, aim, hasRun, best, label] : figures()) {
        if (!hasRun) continue;
        const bool isMissed = !best || *best > aim.most * kTolerance;
        missed += isMissed;
        fmt::print("{:<64} {:>10} {:>10} {}{}\n", name, best ? fmt::format("{:.3g}", *best) : "none",
                   fmt::format("{:.3g}", aim.most), aim.unit, isMissed ? "  MISSED" : "");
        if (!label.empty()) fmt::print("{}\n", label);
    }
    return missed;
}

}  // namespace

Figure::Figure(std::string name, Goal aim, void (*measure)(benchmark::State&)) {
    const bool isShort = std::string_view(aim.unit) == "us";
    benchmark::RegisterBenchmark(name.c_str(), measure)
        ->Unit(isShort ? benchmark::kMicrosecond : benchmark::kMillisecond)
        ->Repetitions(kRounds)
        ->MinTime(0.1);
    figures().push_back({std::move(name), aim});
}

long allocations() {
    return allocationCount;
}

long heldBytes() {
    return heldByteCount;
}

void disownThisThread() {
    isDisowned = true;
}

}  // namespace game

void* operator new(std::size_t size) {
    ++game::allocationCount;
    auto* head = static_cast<game::BlockHead*>(std::malloc(sizeof(game::BlockHead) + size));
    if (!head) throw std::bad_alloc();
    head->countedBytes = game::isDisowned ? 0 : static_cast<long>(size);
    game::heldByteCount += head->countedBytes;
    return head + 1;
}
// Inlined, the step back to the head looks to the compiler like one out of the block.
[[gnu::noinline]] void operator delete(void* memory) noexcept {
    if (!memory) return;
    auto* head = static_cast<game::BlockHead*>(memory) - 1;
    game::heldByteCount -= head->countedBytes;
    std::free(head);
}
void operator delete(void* memory, std::size_t) noexcept {
    operator delete(memory);
}

int main(int argc, char** argv) {
    // Else a signal ends only the engine, and a figure waits for its next frame for ever.
    setenv("SDL_NO_SIGNAL_HANDLERS", "1", 1);
    benchmark::Initialize(&argc, argv);
    const game::LogFile log("bench.log");
    // What the figures' engines write goes to the current folder.
    const std::string saved = game::besideProgram("bench-saved");
    std::filesystem::remove_all(saved);
    std::filesystem::create_directory(saved);
    std::filesystem::current_path(saved);
    game::BestRounds best;
    benchmark::RunSpecifiedBenchmarks(&best);
    return game::printFigures() == 0 ? EXIT_SUCCESS : EXIT_FAILURE;
}
