#pragma once

#include <algorithm>

namespace game {

// The first record whose member has the value, or null.
//   findBy(mTasks, &Task::sid, sid)
auto* findBy(auto& records, auto member, const auto& value) {
    const auto found = std::ranges::find(records, value, member);
    return found == records.end() ? nullptr : &*found;
}

// The last such record, for lists in which a later record replaces an earlier one.
auto* findLastBy(auto& records, auto member, const auto& value) {
    const auto found = std::ranges::find(records.rbegin(), records.rend(), value, member);
    return found == records.rend() ? nullptr : &*found;
}

}  // namespace game
