#include "engine/base/MainThread.h"

#include <mutex>
#include <utility>
#include <vector>

namespace game {

namespace {

std::mutex callsLock;

std::vector<std::function<void()>>& waitingCalls() {
    static std::vector<std::function<void()>> calls;
    return calls;
}

std::vector<std::function<void()>> takeWaitingCalls() {
    const std::lock_guard lock(callsLock);
    return std::exchange(waitingCalls(), {});
}

}  // namespace

void runOnMainThread(std::function<void()> call) {
    const std::lock_guard lock(callsLock);
    waitingCalls().push_back(std::move(call));
}

void runMainThreadCalls() {
    for (auto& call : takeWaitingCalls()) {
        call();
        call = nullptr;
    }
}

void dropMainThreadCalls() {
    takeWaitingCalls();
}

}  // namespace game
