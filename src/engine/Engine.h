#pragma once

#include <functional>
#include <string>

#include "engine/base/Callback.h"
#include "engine/draw/Canvas.h"

union SDL_Event;

namespace game {

struct EngineSettings {
    Display display = Display::window;
    std::string title = {};
    std::string packageFolder = {};
    std::string writableFolder = {};
    // The font file that stands in for those that the package does not bring.
    std::string spareFont = {};
    // The clock stands still unless run() moves it.
    bool drivenClock = false;
};

// The frame loop and what the system tells the app. One at a time; main thread.
class Engine {
  public:
    static constexpr float kFrame = 1.0f / 60;

    explicit Engine(EngineSettings settings);
    ~Engine();
    // The one that runs, null when there is none.
    static Engine* current();

    // False when there is no display: then nothing is drawn.
    bool canDraw() const { return Canvas::shared().isOpen(); }

    // Runs until end() is called or the window is closed.
    void runLoop();
    void end() { mEnded = true; }
    bool hasEnded() const { return mEnded; }

    // Runs whole frames for the given time of a driven clock.
    void run(float seconds, float frameTime = kFrame);
    // One frame: touches and keys, calls from other threads, scheduled functions and actions, drawing, release of
    // replaced scenes.
    void frame(double seconds);

    // For tests, where drawing what nobody looks at would take most of the time.
    void runUnseen(float seconds, float frameTime = kFrame);

    // Stops and restarts the frames; the time in between does not count.
    void stopFrames() { mStopped = true; }
    void restartFrames();

    // Called when the app goes to the background and when it returns.
    std::function<void()> onBackground, onForeground;

    // The one receiver of the back key.
    void setBackKeyReceiver(Callback<> receiver) { mBackKey = std::move(receiver); }
    void pressBackKey() { mBackKey(); }

    // What the window reports; tests may hand in events of their own.
    void handle(const SDL_Event& event);

  private:
    void readEvents();
    Point toDesign(float x, float y) const;

    bool mEnded = false, mStopped = false, mUnseen = false;
    std::int64_t mLastFrame = 0;
    Callback<> mBackKey;
};

}  // namespace game
