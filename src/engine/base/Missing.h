#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// Reports a thing that should be there and is not: ("picture", "star.png", {"UI/Common/", "UI/Pack/"}). The game goes
// on without it. The log gets one error for each name, with the places that were searched, and a running test fails. An
// empty name reports nothing. Any thread may call this.
void reportMissing(std::string_view kind, std::string_view name, const std::vector<std::string>& places = {});

// The watcher is called at every report, under a lock, on the thread that reports.
using MissingWatcher = std::function<void(std::string_view kind, std::string_view name)>;
void watchMissing(MissingWatcher watcher);

}  // namespace game
