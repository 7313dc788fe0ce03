#include "core/Keeper.h"

#include <algorithm>
#include <utility>

namespace game {

namespace {

std::vector<detail::UsedKeeper>& usedKeepers() {
    static std::vector<detail::UsedKeeper> used;
    return used;
}

}  // namespace

void releaseAllKeepers() {
    // One keeper may use another in its destructor, which then comes back once more.
    while (!usedKeepers().empty()) {
        const auto used = std::exchange(usedKeepers(), {});
        std::for_each(used.rbegin(), used.rend(), [](const auto& keeper) { keeper.release(); });
    }
}

std::vector<const Object*> existingKeepers() {
    std::vector<const Object*> keepers;
    for (const auto& used : usedKeepers()) {
        if (const Object* keeper = used.existing()) keepers.push_back(keeper);
    }
    return keepers;
}

void detail::rememberKeeper(UsedKeeper keeper) {
    std::erase_if(usedKeepers(), [&](const UsedKeeper& used) { return used.release == keeper.release; });
    usedKeepers().push_back(keeper);
}

}  // namespace game
