#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Geometry.h"

namespace game {

// Where a map has ground. A plain value, which the stand-in server cuts in the same way.
class TerrainMask {
  public:
    int width() const { return mWidth; }
    int height() const { return mHeight; }

    // For a point of the map, whose y grows downward. All outside the map is free.
    bool isFree(Point at) const;

  private:
    int mWidth = 0, mHeight = 0;
    std::vector<std::uint8_t> mRows;  // the lowest first; 0: free, 1: ground, others: ground that stays
};

}  // namespace game
