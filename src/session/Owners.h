#pragma once

#include <functional>
#include <vector>

namespace game {

struct FavorInfo {
    std::vector<int> owned, combined;
    int firstPoints = 0, secondPoints = 0;
    int used = 0, usedCombination = 0;
};

// What the session's replies say and ask about may be somebody else's. Each of them fills in its lines, once for the
// whole run; a line that nobody has filled has no effect.
struct Owners {
    static constexpr auto kNothing = [](auto&&...) {};

    std::function<void(const FavorInfo&)> setFavorInfo = kNothing;
};

Owners& owners();

}  // namespace game
