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
    // The font file that is used in place of each font that the package lacks.
    std::string spareFont = {};
    // The clock stands still unless run() moves it.
    bool drivenClock = false;
};

// Runs the game frame by frame, and passes on what the system tells the app. There is one engine at a time, on the main
// thread.
class Engine {
  public:
    static constexpr float kFrame = 1.0f / 60;  // seconds

    explicit Engine(EngineSettings settings);
    ~Engine();
    // The engine that exists now, or null.
    static Engine* current();

    // False when no display could be opened: then nothing is drawn.
    bool canDraw() const { return Canvas::shared().isOpen(); }

    // Runs frames in real time until end() is called or the window is closed.
    void runLoop();
    void end() { mEnded = true; }
    bool hasEnded() const { return mEnded; }

    // Moves a driven clock on by so many seconds, in frames of the given length.
    void run(float seconds, float frameTime = kFrame);
    // Runs one frame, in this order: touches and keys, calls from other threads, scheduled functions and actions,
    // drawing, release of replaced scenes.
    void frame(double seconds);

    // Like run(), but draws nothing: in tests, drawing would take most of the time.
    void runUnseen(float seconds, float frameTime = kFrame);

    // Between stopFrames() and restartFrames() only events and calls from other threads are handled. That time does not
    // count for scheduled functions and actions.
    void stopFrames() { mStopped = true; }
    void restartFrames();

    // Called when the app goes to the background and when it returns.
    std::function<void()> onBackground, onForeground;

    // Sets who is told when the back key is pressed, or Escape on a desktop. There is only one such receiver.
    void setBackKeyReceiver(Callback<> receiver) { mBackKey = std::move(receiver); }
    void pressBackKey() { mBackKey(); }

    // Handles an event of the window. Tests may hand in events of their own.
    void handle(const SDL_Event& event);

  private:
    void readEvents();
    Point toDesign(float x, float y) const;

    bool mEnded = false, mStopped = false, mUnseen = false;
    std::int64_t mLastFrame = 0;
    Callback<> mBackKey;
};

}  // namespace game
