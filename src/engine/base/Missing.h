#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// Something was asked for that should be there and is not: ("picture", "star.png", {"UI/Common/", "UI/Pack/"}). The
// game goes on without it; the log gets an error for each name, with the places that were searched, and a test fails.
// An empty name asks for nothing. From any thread.
void reportMissing(std::string_view kind, std::string_view name, const std::vector<std::string>& places = {});

// Called at every report, under a lock, on the thread that reports.
using MissingWatcher = std::function<void(std::string_view kind, std::string_view name)>;
void watchMissing(MissingWatcher watcher);

}  // namespace game
