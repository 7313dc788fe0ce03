#pragma once

#include <functional>

namespace game {

// Runs the call on the main thread at the next frame; any thread may ask for it, and the oldest call runs first. What
// the call holds is kept until it has run, and is let go on the main thread.
void runOnMainThread(std::function<void()> call);

// Runs the waiting calls. The engine does so in every frame.
void runMainThreadCalls();
// For the end of the engine: drops the waiting calls without running them, and all that come until the next engine
// accepts calls.
void dropMainThreadCalls();
void acceptMainThreadCalls();

}  // namespace game
