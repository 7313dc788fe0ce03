#include "engine/Engine.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/DeviceAway.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/FrameCache.h"
#include "engine/draw/PictureFont.h"
#include "engine/draw/TextPicture.h"
#include "engine/input/TextField.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Action.h"
#include "engine/scene/Stage.h"
#include "engine/system/Files.h"
#include "engine/system/FoundFiles.h"
#include "engine/system/Http.h"
#include "engine/system/Sound.h"
#include "engine/system/UserDefaults.h"

namespace game {

namespace {

Engine* runningEngine = nullptr;

// The number by which touches of the mouse are known: no finger has it.
constexpr std::int64_t kMouse = -1;
// In seconds. A longer pause, as in the debugger, counts as this much: else everything on the screen would jump.
constexpr double kLongestFrame = 0.25;

void pressTextKey(SDL_Keycode key) {
    const Ref<TextField> field = TextField::withKeyboard();
    if (!field) return;
    if (key == SDLK_BACKSPACE) field->erase();
    if (key == SDLK_RETURN || key == SDLK_KP_ENTER) field->pressReturn();
}

}  // namespace

Engine* Engine::current() {
    return runningEngine;
}

Engine::Engine(EngineSettings settings) {
    runningEngine = this;
    acceptMainThreadCalls();
    if (settings.drivenClock) Clock::drive();
    Files::shared().setRoots(settings.packageFolder, settings.writableFolder);
    UserDefaults::shared().load();
    Fonts::shared().setSpareFont(settings.spareFont);
    // Else each press comes twice, as a finger and as the mouse.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // Else the loop stands still in the background, and what the Java part reports there is lost with the app.
    SDL_SetHint(SDL_HINT_ANDROID_BLOCK_ON_PAUSE, "0");
    // Else the back key closes the app without asking the game.
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    // Else a window that can be resized turns upright with the phone.
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    Canvas::shared().open(settings.display, kDesignSize, settings.title.c_str());
    mLastFrame = Clock::microseconds();
}

Engine::~Engine() {
    TouchDispatcher::shared().cancelAll();
    Stage::shared().show(nullptr);
    Stage::shared().releaseOldScenes();
    Http::shared().stop();
    Sound::shared().close();
    dropMainThreadCalls();
    PictureFont::dropAll();
    FrameCache::shared().clear();
    TextureCache::shared().clear();
    TextPicture::dropAll();
    Fonts::shared().close();
    Files::shared().setSearchFolders({});
    forgetFoundFiles();
    Canvas::shared().close();
    Clock::runFreely();
    runningEngine = nullptr;
}

void Engine::runLoop() {
    constexpr std::int64_t kFrameTime = 1'000'000 / 60, kMillisecond = 1000;
    std::int64_t due = mLastFrame;
    while (!mEnded) {
        // Not SDL_WaitEvent: it wakes the phone every millisecond to look for events.
        if (mStopped) SDL_Delay(100);
        // Frames are due at a fixed rate, so that a display with another rate shows as many. Where drawing waits for
        // the display, little time is left to sleep here.
        const std::int64_t early = due - Clock::microseconds();
        if (early >= kMillisecond) SDL_Delay(static_cast<unsigned>(early / kMillisecond));
        const std::int64_t now = Clock::microseconds();
        due = std::max(due + kFrameTime, now);
        const double passed = static_cast<double>(now - std::exchange(mLastFrame, now)) / 1e6;
        frame(std::min(passed, kLongestFrame));
    }
}

void Engine::run(float seconds, float frameTime) {
    const int frames = std::max(1, static_cast<int>(std::lround(seconds / frameTime)));
    for (int i = 0; i < frames && !mEnded; ++i) {
        Clock::advance(frameTime);
        frame(frameTime);
    }
}

void Engine::restartFrames() {
    mStopped = false;
    mLastFrame = Clock::microseconds();
}

void Engine::runUnseen(float seconds, float frameTime) {
    mUnseen = true;
    run(seconds, frameTime);
    mUnseen = false;
}

void Engine::frame(double seconds) {
    const bool wasStopped = mStopped;
    Scheduler::shared().beginFrame();
    readEvents();
    runMainThreadCalls();
    if (mStopped || wasStopped) return;
    Scheduler::shared().run(seconds);
    ActionRunner::shared().advance(seconds);
    if (canDraw() && !mUnseen) {
        Canvas::shared().beginFrame();
        Stage::shared().draw();
        Canvas::shared().endFrame();
    }
    Stage::shared().releaseOldScenes();
}

void Engine::readEvents() {
    SDL_Event event;
    while (Canvas::shared().window() && SDL_PollEvent(&event)) handle(event);
    // The player can close a phone's keyboard without an event.
    const Ref<TextField> field = TextField::withKeyboard();
    if (field && Canvas::shared().window() && !SDL_IsTextInputActive()) field->closeKeyboard();
}

Point Engine::toDesign(float x, float y) const {
    int width = 0, height = 0;
    if (Canvas::shared().window()) SDL_GetWindowSize(Canvas::shared().window(), &width, &height);
    if (width <= 0 || height <= 0) return {x, kDesignSize.height - y};
    return {x * kDesignSize.width / static_cast<float>(width),
            kDesignSize.height - y * kDesignSize.height / static_cast<float>(height)};
}

void Engine::handle(const SDL_Event& event) {
    auto& touches = TouchDispatcher::shared();
    const auto finger = event.tfinger.fingerId;
    const auto fingerPoint = [&] {
        return Point{event.tfinger.x * kDesignSize.width, (1 - event.tfinger.y) * kDesignSize.height};
    };
    const auto mousePoint = [&](int x, int y) { return toDesign(static_cast<float>(x), static_cast<float>(y)); };
    switch (event.type) {
        case SDL_QUIT:
            end();
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button != SDL_BUTTON_LEFT) break;
            touches.begin(kMouse, mousePoint(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            touches.move(kMouse, mousePoint(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button != SDL_BUTTON_LEFT) break;
            touches.end(kMouse, mousePoint(event.button.x, event.button.y));
            break;
        case SDL_FINGERDOWN:
            touches.begin(finger, fingerPoint());
            break;
        case SDL_FINGERMOTION:
            touches.move(finger, fingerPoint());
            break;
        case SDL_FINGERUP:
            touches.end(finger, fingerPoint());
            break;
        case SDL_KEYDOWN:
            if (event.key.repeat == 0 &&
                (event.key.keysym.sym == SDLK_AC_BACK || event.key.keysym.sym == SDLK_ESCAPE)) {
                pressBackKey();
            }
            pressTextKey(event.key.keysym.sym);
            break;
        case SDL_TEXTINPUT:
            if (const Ref<TextField> field = TextField::withKeyboard()) field->type(event.text.text);
            break;
        case SDL_APP_WILLENTERBACKGROUND:
            isDeviceAway = true;
            touches.cancelAll();
            if (onBackground) onBackground();
            break;
        case SDL_APP_DIDENTERFOREGROUND:
            isDeviceAway = false;
            if (onForeground) onForeground();
            break;
        case SDL_RENDER_DEVICE_RESET:
            Canvas::shared().replaceDevice();
            break;
        default:
            break;
    }
}

}  // namespace game
