#include "engine/base/Missing.h"

#include <mutex>
#include <utility>

#include "engine/base/Log.h"

namespace game {

namespace {

std::mutex missingLock;

MissingWatcher& missingWatcher() {
    static MissingWatcher watcher;
    return watcher;
}

}  // namespace

void reportMissing(std::string_view kind, std::string_view name) {
    if (name.empty()) return;
    engineLog.debug("no {} {}", kind, name);
    const std::lock_guard lock(missingLock);
    if (const auto& watcher = missingWatcher()) watcher(kind, name);
}

void watchMissing(MissingWatcher watcher) {
    const std::lock_guard lock(missingLock);
    missingWatcher() = std::move(watcher);
}

}  // namespace game
