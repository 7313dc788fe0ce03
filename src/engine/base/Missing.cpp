/*
 * Logs each distinct line once, but hands repeated reports to the watcher as well. One lock is
 * held through the log write and the watcher's call and is not recursive, so neither a watcher nor
 * a log sink may call reportMissing or watchMissing.
 */
#include "engine/base/Missing.h"

#include <fmt/ranges.h>

#include <mutex>
#include <set>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/NeverDestroyed.h"

namespace game {

namespace {

std::mutex missingLock;

MissingWatcher& missingWatcher() {
    static NeverDestroyed<MissingWatcher> watcher;
    return *watcher;
}

}  // namespace

void reportMissing(std::string_view kind, std::string_view name, const std::vector<std::string>& places) {
    if (name.empty()) return;
    const std::lock_guard lock(missingLock);
    static NeverDestroyed<std::set<std::string>> logged;
    // The places are not part of the key: a later report of the same name with other places adds
    // no line.
    if (const auto [line, isNew] = (*logged).insert(fmt::format("no {} {}", kind, name)); isNew) {
        engineLog.error("{}{}{}", *line, places.empty() ? "" : " in ", fmt::join(places, ", "));
    }
    if (const auto& watcher = missingWatcher()) watcher(kind, name);
}

void watchMissing(MissingWatcher watcher) {
    const std::lock_guard lock(missingLock);
    missingWatcher() = std::move(watcher);
}

}  // namespace game
