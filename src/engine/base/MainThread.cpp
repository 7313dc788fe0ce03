/*
 * Collects calls from any thread under one lock and runs them later in a batch. runMainThreadCalls
 * swaps the whole list out first, so the calls run without the lock and may ask for further calls,
 * which wait for the next run.
 */
#include "engine/base/MainThread.h"

#include <mutex>
#include <utility>
#include <vector>

#include "engine/base/NeverDestroyed.h"

namespace game {

namespace {

std::mutex callsLock;
bool dropsCalls = false;

std::vector<std::function<void()>>& waitingCalls() {
    static NeverDestroyed<std::vector<std::function<void()>>> calls;
    return *calls;
}

}  // namespace

void runOnMainThread(std::function<void()> call) {
    const std::lock_guard lock(callsLock);
    if (!dropsCalls) waitingCalls().push_back(std::move(call));
}

void runMainThreadCalls() {
    std::vector<std::function<void()>> calls;
    {
        const std::lock_guard lock(callsLock);
        calls.swap(waitingCalls());
    }
    for (auto& call : calls) {
        call();
        // Lets go of what this call holds before the next one runs, not when the whole list ends.
        call = nullptr;
    }
}

void acceptMainThreadCalls() {
    const std::lock_guard lock(callsLock);
    dropsCalls = false;
}

void dropMainThreadCalls() {
    std::vector<std::function<void()>> calls;  // let go outside the lock
    const std::lock_guard lock(callsLock);
    dropsCalls = true;
    calls.swap(waitingCalls());
}

}  // namespace game
