#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <string>
#include <string_view>
#include <thread>

#include "core/Keeper.h"
#include "engine/Engine.h"
#include "engine/base/Clock.h"
#include "engine/input/TextField.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "sandbox/device/SystemFonts.h"
#include "session/Windows.h"

namespace game {

// A new folder, which is deleted with this object.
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

// Waits in real time until the condition holds; false when it does not within the limit.
template <class Condition>
bool waitUntil(Condition condition, std::chrono::milliseconds limit = std::chrono::seconds(30)) {
    const auto end = std::chrono::steady_clock::now() + limit;
    while (!condition()) {
        if (std::chrono::steady_clock::now() >= end) return false;
        std::this_thread::yield();
    }
    return true;
}

// The engine with an empty scene. It draws into memory, and time passes only when the test runs frames.
class EngineTest : public testing::Test {
  protected:
    explicit EngineTest(std::string packageFolder = {}, Display display = Display::surface)
        : mEngine({.display = display,
                   .packageFolder = packageFolder.empty() ? mFolder.path() : std::move(packageFolder),
                   .writableFolder = mFolder.path(),
                   .spareFont = kSystemFont,
                   .drivenClock = true}) {
        TouchDispatcher::shared().forgetTap();
        Stage::shared().show(make<Scene>());
    }
    ~EngineTest() override {
        Stage::shared().show(nullptr);
        releaseAllKeepers();
        windows() = {};  // the game sets them for the whole process
    }

    Engine& engine() { return mEngine; }
    Scene& scene() { return *Stage::shared().scene(); }
    const std::string& folder() const { return mFolder.path(); }

    void run(float seconds) { mEngine.run(seconds); }
    // Runs frames until the condition holds; false when it does not within half a minute of real time.
    template <class Condition>
    bool runUntil(Condition condition) {
        return waitUntil([&] {
            if (condition()) return true;
            run(Engine::kFrame);
            return false;
        });
    }

    // One finger touches the screen, at window points.
    void press(Point at, int finger = 0) { TouchDispatcher::shared().begin(finger, at); }
    void move(Point to, int finger = 0) { TouchDispatcher::shared().move(finger, to); }
    void lift(Point at, int finger = 0) { TouchDispatcher::shared().end(finger, at); }
    // A single tap: two calls never make a double tap, although no time passes between them.
    void tap(Point at) {
        TouchDispatcher::shared().forgetTap();
        tapAgain(at);
    }
    // A tap that makes a double tap with the one before.
    void tapAgain(Point at) {
        press(at);
        lift(at);
    }
    void tap(const Node& node) { tap(node.windowBox().centre()); }
    // Taps the node that shows this picture or text: tap("btn_mail_return.png"), tap("Agree").
    void tap(std::string_view shown) {
        if (const Node* node = find(shown)) return tap(*node);
        ADD_FAILURE() << "nothing shows " << shown;
    }
    // The node that shows this picture or text; null when nothing on the scene does.
    const Node* find(std::string_view shown) { return find(shown, scene()); }
    void drag(Point from, Point to, int steps = 10) {
        press(from);
        for (int i = 1; i <= steps; ++i) {
            move(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
            run(Engine::kFrame);
        }
        lift(to);
    }
    // Types into the field that has the keyboard: "\n" is the return key, "\b" deletes a letter.
    void type(std::string_view keys) {
        while (!keys.empty()) {
            const Ref<TextField> field = TextField::withKeyboard();
            ASSERT_TRUE(field) << "nothing has the keyboard";
            const auto letters = keys.substr(0, keys.find_first_of("\b\n"));
            if (!letters.empty()) {
                field->type(letters);
            } else if (keys.front() == '\b') {
                field->erase();
            } else {
                field->pressReturn();
            }
            keys.remove_prefix(std::max<std::size_t>(1, letters.size()));
        }
    }

  private:
    static const Node* find(std::string_view shown, const Node& node) {
        if (!node.isVisible()) return nullptr;
        const auto* sprite = dynamic_cast<const Sprite*>(&node);
        const auto* label = dynamic_cast<const Label*>(&node);
        const auto* caption = dynamic_cast<const FontLabel*>(&node);
        if ((label && label->text() == shown) || (caption && caption->text() == shown)) return &node;
        if (sprite && std::filesystem::path(TextureCache::shared().pathOf(sprite->texture().get())).filename() == shown)
            return &node;
        const auto& children = node.children();
        for (auto child = children.rbegin(); child != children.rend(); ++child) {  // the uppermost node first
            if (const Node* found = find(shown, **child)) return found;
        }
        return nullptr;
    }

    TemporaryFolder mFolder;
    Engine mEngine;
};

}  // namespace game
