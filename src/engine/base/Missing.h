#pragma once

#include <functional>
#include <string_view>

namespace game {

// Something was asked for that should be there and is not: ("picture", "star.png"). The game goes on without it; the
// log gets a line, and a test fails. An empty name asks for nothing. From any thread.
void reportMissing(std::string_view kind, std::string_view name);

// Called under a lock, on the thread that reports.
using MissingWatcher = std::function<void(std::string_view kind, std::string_view name)>;
void watchMissing(MissingWatcher watcher);

}  // namespace game
