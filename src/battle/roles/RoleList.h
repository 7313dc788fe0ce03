#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Object.h"

namespace game {

// The fighter with this uid; null when there is none.
template <class Kind>
Kind* findRole(const std::vector<Ref<Kind>>& roles, int uid) {
    const auto found = std::ranges::find_if(roles, [&](const auto& role) { return role->uid() == uid; });
    return found == roles.end() ? nullptr : found->get();
}

// Calls `visit` for each fighter. Fighters may come and go meanwhile.
template <class Kind, class Visit>
void forEachRole(const std::vector<Ref<Kind>>& roles, Visit visit) {
    for (std::size_t i = 0; i < roles.size();) {
        const Ref<Kind> role = roles[i];
        visit(*role);
        if (i < roles.size() && roles[i] == role) ++i;
    }
}

}  // namespace game
