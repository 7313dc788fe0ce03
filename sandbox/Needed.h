#pragma once

#include <fmt/core.h>

#include <stdexcept>
#include <string_view>

namespace game::sample {

// Thrown when somebody's own package lacks what a page of the gallery shows.
struct Lacking : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Returns `found` unless it is empty. In that case the gallery's page ends here and names what the package lacks.
//   const Pet& cub = *needed(PropManage::shared().find<Pet>(kFoxCub), "item", kFoxCub);
template <class Found>
Found needed(Found found, std::string_view kind, int sid) {
    if (!found) throw Lacking(fmt::format("{} {}", kind, sid));
    return found;
}

}  // namespace game::sample
