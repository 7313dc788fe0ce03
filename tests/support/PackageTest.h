#pragma once

#include "sandbox/SamplePackage.h"
#include "tests/support/EngineTest.h"

namespace game {

// With the pictures, texts and tables of the sample package.
class PackageTest : public EngineTest {
  protected:
    explicit PackageTest(Display display = Display::surface) : EngineTest(samplePackage(), display) { openPackage(); }
};

}  // namespace game
