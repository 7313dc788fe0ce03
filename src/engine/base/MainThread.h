#pragma once

#include <functional>

namespace game {

// From any thread: runs the call on the main thread at the next frame, the oldest first. What the call holds is kept
// until it has run, and let go on the main thread.
void runOnMainThread(std::function<void()> call);

// Runs the waiting calls; part of every frame.
void runMainThreadCalls();
// Lets the waiting calls go without running them, when the engine ends.
void dropMainThreadCalls();

}  // namespace game
