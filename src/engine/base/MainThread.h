#pragma once

#include <functional>

namespace game {

// From any thread: runs the call on the main thread at the next frame, the oldest first. What the call holds is kept
// until it has run, and let go on the main thread.
void runOnMainThread(std::function<void()> call);

// Runs the waiting calls; part of every frame.
void runMainThreadCalls();
// When the engine ends: lets the waiting calls go without running them, and all that come before the next one starts.
void dropMainThreadCalls();
void acceptMainThreadCalls();

}  // namespace game
