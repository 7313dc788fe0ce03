#pragma once

#include <fmt/core.h>

#include <stdexcept>
#include <string_view>

namespace game::sample {

// The package is somebody else's, and lacks what a page of the gallery shows.
struct Lacking : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Hands on what was found of the sample's things; without it the page ends here and says so.
//   const Pet& cub = *needed(PropManage::shared().find<Pet>(kFoxCub), "item", kFoxCub);
template <class Found>
Found needed(Found found, std::string_view kind, int sid) {
    if (!found) throw Lacking(fmt::format("{} {}", kind, sid));
    return found;
}

}  // namespace game::sample
