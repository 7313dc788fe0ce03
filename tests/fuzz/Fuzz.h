#pragma once

#include <fmt/core.h>
#include <gtest/gtest.h>

#include <chrono>

#include "engine/base/Log.h"
#include "sandbox/checks/Damage.h"
#include "sandbox/checks/Findings.h"
#include "sandbox/server/Reply.h"

namespace game {

// Damages good examples in so many rounds, the same ones on every machine:
//   for (Fuzz fuzz(200); fuzz.goesOn();) parse(fuzz.damaged(example));
//   for (Fuzz fuzz(20 * std::size(examples)); fuzz.goesOn();) parse(fuzz.damaged(fuzz.inTurn(examples)));
// FUZZ_SECONDS=60 lets each loop go on for a minute, and another FUZZ_SEED makes other damages. The program prints how
// to repeat a test that has ended it.
class Fuzz : public Damage {
  public:
    explicit Fuzz(std::size_t rounds) : Damage(static_cast<unsigned>(testSetting("FUZZ_SEED", 1))), mRounds(rounds) {
        const auto& test = *testing::UnitTest::GetInstance()->current_test_info();
        fmt::print("FUZZ_SEED={} FUZZ_SECONDS={} ./test_fuzz --gtest_filter={}.{}\n", testSetting("FUZZ_SEED", 1),
                   mSeconds.count(), test.test_suite_name(), test.name());
        std::fflush(stdout);
    }

    bool goesOn() {
        if (testing::Test::HasFailure()) return false;
        return mRound++ < mRounds || Clock::now() < mEnd;
    }

    // Another example at each call, and the first one again after the last.
    template <class List>
    auto& inTurn(List& examples) {
        return *std::next(std::begin(examples), static_cast<std::ptrdiff_t>(mTurn++ % std::size(examples)));
    }

    using Damage::damaged;
    // The reply keeps its command; only its fields are damaged.
    Reply damaged(Reply reply) {
        reply.setBody(damaged(reply.body()));
        return reply;
    }

  private:
    using Clock = std::chrono::steady_clock;

    const std::size_t mRounds;
    std::size_t mRound = 0, mTurn = 0;
    const std::chrono::duration<double> mSeconds{testSetting("FUZZ_SECONDS", 0)};
    const Clock::time_point mEnd = Clock::now() + std::chrono::duration_cast<Clock::duration>(mSeconds);
};

// A fixture for damaged input. That fills the log and names things that the package lacks, and neither is a fault.
template <class Fixture>
class Fuzzing : public Fixture {
  protected:
    Fuzzing() {
        setLogSink([](auto&&...) {});
        tolerate(kAnyFinding);
    }
    ~Fuzzing() override { setLogSink({}); }
};

}  // namespace game
