#pragma once

#include "sandbox/SamplePackage.h"
#include "sandbox/checks/Findings.h"
#include "tests/support/EngineTest.h"

namespace game {

// The engine with the pictures, texts and tables of the sample package. The test fails on every finding that it does
// not tolerate().
class PackageTest : public EngineTest {
  protected:
    explicit PackageTest(Display display = Display::surface) : EngineTest(samplePackage(), display) { openPackage(); }
    ~PackageTest() override {
        for (const auto& finding : mFindings.take()) ADD_FAILURE() << finding;
    }

    Findings& findings() { return mFindings; }

  private:
    Findings mFindings;
};

}  // namespace game
