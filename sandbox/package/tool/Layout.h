#pragma once

#include <algorithm>
#include <vector>

namespace game {

// A part's place in a picture of many.
struct Spot {
    int width = 0, height = 0, x = 0, y = 0;
};

// Puts the parts in rows and tells the size of the whole. The gap keeps neighbours from showing at the edges.
inline Spot arrange(std::vector<Spot>& spots) {
    constexpr int kGap = 2, kWidest = 1024;
    Spot whole{1, 1};
    int x = 0, y = 0, rowHeight = 0;
    for (auto& spot : spots) {
        if (x > 0 && x + spot.width > kWidest) {
            x = 0;
            y += rowHeight + kGap;
            rowHeight = 0;
        }
        spot.x = x;
        spot.y = y;
        x += spot.width + kGap;
        rowHeight = std::max(rowHeight, spot.height);
        whole.width = std::max(whole.width, spot.x + spot.width);
        whole.height = std::max(whole.height, spot.y + spot.height);
    }
    return whole;
}

}  // namespace game
