/*
 * Lists the keepers in the order in which they were made and ends them from the back.
 * Keeper::shared() enters each new one through rememberKeeper().
 */
#include "core/Keeper.h"

#include <algorithm>
#include <functional>
#include <ranges>

namespace game {

namespace {

std::vector<detail::UsedKeeper>& usedKeepers() {
    static std::vector<detail::UsedKeeper> used;
    return used;
}

// A keeper may use another one in its destructor, which then comes back and ends in the next round.
void releaseUsed(bool (*ends)(const detail::UsedKeeper&)) {
    while (true) {
        // Moves those that end behind those that stay, with the order inside both groups
        // unchanged.
        const auto first = std::ranges::stable_partition(usedKeepers(), std::not_fn(ends)).begin();
        std::vector<detail::UsedKeeper> ending(first, usedKeepers().end());
        if (ending.empty()) return;
        // Erased before the releases, because a destructor may enter a keeper in this list again.
        usedKeepers().erase(first, usedKeepers().end());
        for (const auto& keeper : ending | std::views::reverse) keeper.release();
    }
}

}  // namespace

void releaseLoginKeepers() {
    releaseUsed([](const detail::UsedKeeper& keeper) { return !keeper.outlivesLogin; });
}

void releaseAllKeepers() {
    releaseUsed([](const detail::UsedKeeper&) { return true; });
}

std::vector<const Object*> existingKeepers() {
    std::vector<const Object*> keepers;
    for (const auto& used : usedKeepers()) {
        if (const Object* keeper = used.existing()) keepers.push_back(keeper);
    }
    return keepers;
}

void detail::rememberKeeper(UsedKeeper keeper) {
    // The release function tells the keeper classes apart. One that was released singly and made
    // anew moves to the end, without a second entry.
    std::erase_if(usedKeepers(), [&](const UsedKeeper& used) { return used.release == keeper.release; });
    usedKeepers().push_back(keeper);
}

}  // namespace game
