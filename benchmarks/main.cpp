#include <fmt/core.h>

#include <algorithm>
#include <atomic>
#include <cstddef>
#include <cstdio>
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

// Stands before each block of memory that `new` hands out.
struct alignas(std::max_align_t) BlockHead {
    long countedBytes;
};

// A figure has clearly missed its aim when its best round is so many times above it. Less may come from other programs
// on the machine.
constexpr double kTolerance = 1.25;
constexpr int kRounds = 5;

std::map<std::string, Goal>& aims() {
    static std::map<std::string, Goal> byName;
    return byName;
}

// Prints a line for each figure as soon as it has been measured, with the best of its rounds.
class FigureTable : public benchmark::BenchmarkReporter {
  public:
    bool ReportContext(const Context&) override {
        fmt::print("{:<64} {:>10} {:>10}\n", "", "measured", "aim");
        return true;
    }
    void ReportRuns(const std::vector<Run>& rounds) override {
        if (rounds.front().run_type != Run::RT_Iteration) return;  // the average and the like
        const std::string& name = rounds.front().run_name.function_name;
        const Goal& aim = aims().at(name);
        std::optional<double> best;
        std::string label;
        for (const auto& round : rounds) {
            label = round.error_occurred ? round.error_message : round.report_label;
            if (round.error_occurred) continue;
            const auto counter = round.counters.find(aim.unit);
            const double value = counter != round.counters.end() ? counter->second.value : round.GetAdjustedCPUTime();
            best = std::min(best.value_or(value), value);
        }
        const bool isMissed = !best || *best > aim.most * kTolerance;
        mHasMissed |= isMissed;
        fmt::print("{:<64} {:>10} {:>10} {}{}\n", name, best ? fmt::format("{:.3g}", *best) : "none",
                   fmt::format("{:.3g}", aim.most), aim.unit, isMissed ? "  MISSED" : "");
        if (!label.empty()) fmt::print("{}\n", label);
        std::fflush(stdout);
    }
    bool hasMissed() const { return mHasMissed; }

  private:
    bool mHasMissed = false;
};

}  // namespace

Figure::Figure(std::string name, Goal aim, void (*measure)(benchmark::State&)) {
    const bool isShort = std::string_view(aim.unit) == "us";
    benchmark::RegisterBenchmark(name.c_str(), measure)
        ->Unit(isShort ? benchmark::kMicrosecond : benchmark::kMillisecond)
        ->Repetitions(kRounds)
        ->MinTime(0.1);
    aims().emplace(std::move(name), aim);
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
// Not inlined: the compiler would take the step back to the head for one out of the block, and warn.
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
    // Else Ctrl+C ends only the engine of the moment, and its figure waits for the next frame for ever.
    setenv("SDL_NO_SIGNAL_HANDLERS", "1", 1);
    // There is no such driver, so that the engines find no sound device on any machine: no figure measures sound.
    setenv("SDL_AUDIODRIVER", "none", 1);
    benchmark::Initialize(&argc, argv);
    const game::LogFile log("bench.log");
    // What the figures' engines write goes to the current folder.
    const std::string saved = game::besideProgram("bench-saved");
    std::filesystem::remove_all(saved);
    std::filesystem::create_directory(saved);
    std::filesystem::current_path(saved);
    game::FigureTable table;
    benchmark::RunSpecifiedBenchmarks(&table);
    return table.hasMissed() ? EXIT_FAILURE : EXIT_SUCCESS;
}
