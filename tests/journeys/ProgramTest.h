#pragma once

#include <SDL_events.h>

#include <string>

#include "app/Game.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Notifications.h"
#include "sandbox/device/Device.h"
#include "tests/support/Popups.h"
#include "tests/support/ServerTest.h"
#include "tests/support/Zip.h"

namespace game {

// The whole program, as the player sees it.
class ProgramTest : public ServersTest {
  protected:
    static constexpr const char *kOk = "btn_popview_ok_nor.png", *kEnter = "charactor_button_nor.png";
    static constexpr const char *kBack = "ic_back_big_nor.png", *kTown = "ui_hall_bg.pvr.ccz";

    ProgramTest() { findings().wantsAnswers = true; }

    // Starts the program as after its installation, without downloaded files.
    void start() {
        Stage::shared().show(make<Scene>());
        releaseAllKeepers();
        Utils::clearResourcePath();
        std::filesystem::remove_all(getConfigPathRom());
        startGame(engine());
    }

    // Runs long frames until the condition holds; false when it does not within half a minute of real time.
    template <class Condition>
    bool waitFor(Condition condition) {
        return waitUntil([&] {
            if (condition()) return true;
            passLongFrame();
            return false;
        });
    }
    // The limit is in seconds of the game, so a test that is stuck fails at once.
    template <class Condition>
    bool holdsWithin(int seconds, Condition condition) {
        for (int frame = 0; frame < kLongFramesASecond * seconds && !condition(); ++frame) passLongFrame();
        return condition();
    }
    bool reaches(int scene) {
        return holdsWithin(30, [=] { return SceneSwitchSetManage::shared().currentScene() == scene; });
    }
    void passSeconds(int seconds) {
        holdsWithin(seconds, [] { return false; });
    }
    void passLongFrame() {
        constexpr float kLongFrame = 1.0f / kLongFramesASecond;
        constexpr int kDrawnOneIn = 5;
        const bool isDrawn = ++mLongFrames % kDrawnOneIn == 0;
        isDrawn ? engine().run(kLongFrame, kLongFrame) : engine().runUnseen(kLongFrame, kLongFrame);
        settle();
    }
    // Waits until the picture, text or text key is shown and the loading wheel has gone.
    void await(std::string_view shown) {
        const std::string message =
            findText(shown) ? text(shown) : std::string(shown);  // now, as the login loads the texts anew
        EXPECT_TRUE(waitFor([&] { return find(message) && !find("loading1.png"); })) << shown;
    }
    // Waits until the hint with this text key has come and gone.
    void awaitHint(std::string_view key) {
        await(key);
        EXPECT_TRUE(waitFor([&] { return !find(text(key)); })) << key;
    }
    void awaitPopups(std::size_t count) {
        EXPECT_TRUE(waitFor([count] { return popupCount() == count; })) << popupCount() << " popups, not " << count;
    }
    void tellApp(SDL_EventType what) {
        SDL_Event event{};
        event.type = what;
        engine().handle(event);
    }
    void setNetwork(int kind) {
        device.answer("receiveJNICallCheckNetwork", [kind] { post("EVENT_GAME_CHECK_NETWORK", box(kind)); });
    }
    // The package's configuration as the files of a version 2.0.
    static ZipEntries newerConfig() {
        ZipEntries entries{{"Version.txt", "comment\nmain\tsub\n2\t0"}};
        for (const auto& file :
             std::filesystem::directory_iterator(samplePackage() + "/" + std::string(kResourceTree) + "Config")) {
            if (file.path().filename() == "Version.txt") continue;
            entries.emplace_back(file.path().filename(), Files::readPath(file.path()).value());
        }
        return entries;
    }
    static bool isAtLogin() { return SceneSwitchSetManage::shared().currentSceneName() == "Login"; }

    Device device;

  private:
    static constexpr int kLongFramesASecond = 5;

    int mLongFrames = 0;
};

}  // namespace game
