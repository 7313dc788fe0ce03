#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <string>

#include "core/Keeper.h"
#include "engine/Engine.h"
#include "engine/base/Clock.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Stage.h"
#include "sandbox/device/SystemFonts.h"

namespace game {

// A folder of its own for the time of a test.
class TemporaryFolder {
  public:
    TemporaryFolder() {
        std::string pattern = (std::filesystem::temp_directory_path() / "game-XXXXXX").string();
        mPath = std::string(mkdtemp(pattern.data())) + "/";
    }
    ~TemporaryFolder() { std::filesystem::remove_all(mPath); }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::string& path() const { return mPath; }

  private:
    std::string mPath;
};

// The engine on a plain surface, with a clock that the test drives, showing an empty scene.
class EngineTest : public testing::Test {
  protected:
    explicit EngineTest(std::string packageFolder = {}, Display display = Display::surface)
        : mEngine({.display = display,
                   .packageFolder = packageFolder.empty() ? mFolder.path() : std::move(packageFolder),
                   .writableFolder = mFolder.path(),
                   .spareFontFolder = kSystemFonts,
                   .drivenClock = true}) {
        Stage::shared().show(make<Scene>());
    }
    ~EngineTest() override {
        Stage::shared().show(nullptr);
        releaseAllKeepers();
    }

    Engine& engine() { return mEngine; }
    Scene& scene() { return *Stage::shared().scene(); }
    const std::string& folder() const { return mFolder.path(); }

    void run(float seconds) { mEngine.run(seconds); }

    // One finger, in window points.
    void press(Point at, int finger = 0) { TouchDispatcher::shared().begin(finger, at); }
    void move(Point to, int finger = 0) { TouchDispatcher::shared().move(finger, to); }
    void lift(Point at, int finger = 0) { TouchDispatcher::shared().end(finger, at); }
    void tap(Point at) {
        press(at);
        lift(at);
    }
    void tap(const Node& node) { tap(node.windowBox().centre()); }
    void drag(Point from, Point to, int steps = 10) {
        press(from);
        for (int i = 1; i <= steps; ++i) {
            move(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
            run(Engine::kFrame);
        }
        lift(to);
    }

  private:
    TemporaryFolder mFolder;
    Engine mEngine;
};

}  // namespace game
