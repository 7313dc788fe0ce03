#include "core/Keeper.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace game {

namespace {

std::vector<void (*)()>& usedKeepers() {
    static std::vector<void (*)()> releases;
    return releases;
}

}  // namespace

void releaseAllKeepers() {
    // One keeper may use another in its destructor, which then comes back once more.
    while (!usedKeepers().empty()) {
        auto releases = std::exchange(usedKeepers(), {});
        std::for_each(releases.rbegin(), releases.rend(), [](auto release) { release(); });
    }
}

void detail::rememberKeeper(void (*release)()) {
    std::erase(usedKeepers(), release);
    usedKeepers().push_back(release);
}

}  // namespace game
