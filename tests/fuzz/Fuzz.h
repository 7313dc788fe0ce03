#pragma once

#include <fmt/core.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>

#include "engine/base/Log.h"
#include "sandbox/checks/Damage.h"
#include "sandbox/checks/Findings.h"
#include "sandbox/server/Reply.h"

namespace game {

// Damages good examples for a short time, always in the same ways.
//   for (Fuzz fuzz; fuzz.goesOn();) parse(fuzz.damaged(example));
// The program prints how to repeat a test that ended it; another seed tries other damages, more seconds more of them.
class Fuzz : public Damage {
  public:
    Fuzz() : Damage(static_cast<unsigned>(testSetting("FUZZ_SEED", 1))) {
        const auto& test = *testing::UnitTest::GetInstance()->current_test_info();
        fmt::print("FUZZ_SEED={} FUZZ_SECONDS={} ./test_fuzz --gtest_filter={}.{}\n", testSetting("FUZZ_SEED", 1),
                   std::max(10.0, mSeconds), test.test_suite_name(), test.name());
        std::fflush(stdout);
    }

    bool goesOn() const { return !testing::Test::HasFailure() && Clock::now() < mEnd; }

    using Damage::damaged;
    // Its command stays.
    Reply damaged(Reply reply) {
        reply.setBody(damaged(reply.body()));
        return reply;
    }

  private:
    using Clock = std::chrono::steady_clock;

    const double mSeconds = testSetting("FUZZ_SECONDS", 0.15);
    const Clock::time_point mEnd =
        Clock::now() + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(mSeconds));
};

// A fixture for damaged input, which fills the log and names things that the package lacks: neither is a fault.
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
