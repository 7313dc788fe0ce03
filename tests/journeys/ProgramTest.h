#pragma once

#include <string>

#include "app/Game.h"
#include "core/SceneSwitchSetManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "sandbox/device/Device.h"
#include "tests/support/ServerTest.h"

namespace game {

// The whole program, as the player sees it.
class ProgramTest : public ServersTest {
  protected:
    static constexpr const char* kOk = "btn_popview_ok_nor.png";

    // As after the installation.
    void start() {
        Stage::shared().show(make<Scene>());
        releaseAllKeepers();
        Utils::clearResourcePath();
        std::filesystem::remove_all(getConfigPathRom());
        startGame(engine());
        // Until the login is here.
        SceneSwitchSetManage::shared().registerScene<Node>(0);
    }

    // In long frames: some things show only after a while.
    template <class Condition>
    bool waitFor(Condition condition) {
        constexpr float kLongFrame = 0.1f;
        return waitUntil([&] {
            if (condition()) return true;
            settle();
            engine().run(kLongFrame, kLongFrame);
            return false;
        });
    }
    bool shows(const char* key) {
        return waitFor([&] { return find(text(key)) != nullptr; });
    }
    static bool isAtLogin() { return SceneSwitchSetManage::shared().currentSceneName() == "Login"; }

    Device device;
};

}  // namespace game
