#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace game {

// A rectangle in whole points of a map, from its lower left corner: unlike the places of a fight, its y grows upward.
struct AxisymmetricRect {
    int x = 0, y = 0, width = 0, height = 0;

    // Rectangles that only touch don't intersect.
    static bool intersect(const AxisymmetricRect& one, const AxisymmetricRect& other);
    // The result has neither width nor height when the two don't intersect.
    static AxisymmetricRect getIntersectArea(const AxisymmetricRect& one, const AxisymmetricRect& other);
};

// What an explosion does to the ground around it: some dots of the shape dig it away, others only scorch it.
class CraterShape {
  public:
    struct Dot {
        std::uint8_t blue, green, red, alpha;

        bool digs() const { return blue == 255 && green == 0 && red == 255; }
    };

    CraterShape() = default;
    // Takes the bytes of a bitmap file. A damaged one gives a log line and a shape that cuts nothing. From any thread.
    explicit CraterShape(std::string_view file);

    int width() const { return mWidth; }
    int height() const { return mHeight; }
    // Row 0 is the lowest.
    const Dot* row(int row) const { return &mDots[static_cast<std::size_t>(row) * mWidth]; }

  private:
    int mWidth = 0, mHeight = 0;
    std::vector<Dot> mDots;
};

// Where a map has ground. A plain value, which the stand-in server cuts in the same way.
class TerrainMask {
  public:
    TerrainMask() = default;
    // Takes the bytes of a mask file. A damaged one gives a log line and a map without size. From any thread.
    explicit TerrainMask(std::string_view file);

    int width() const { return mWidth; }
    int height() const { return mHeight; }

    // Whether a point of the map has no ground; its y grows downward. All outside the map is free.
    bool isFree(Point at) const;

    // Digs the crater around a point of the map, and spares no ground that isn't seen.
    void cut(const CraterShape& crater, Point centre);

    AxisymmetricRect placeOf(const CraterShape& crater, Point centre) const;
    // Digs the part of a crater that lies within a rectangle. `mark(x, y, dot)` is called for each point of ground that
    // the crater touches. When it returns false, the point stays as it is.
    template <class Mark>
    void cut(const CraterShape& crater, const AxisymmetricRect& place, const AxisymmetricRect& within, Mark&& mark);

    bool operator==(const TerrainMask&) const = default;

  private:
    static constexpr std::uint8_t kFree = 0, kGround = 1;  // other values: ground that stays

    int mWidth = 0, mHeight = 0;
    std::vector<std::uint8_t> mRows;  // row by row, the lowest first
};

template <class Mark>
void TerrainMask::cut(const CraterShape& crater, const AxisymmetricRect& place, const AxisymmetricRect& within,
                      Mark&& mark) {
    const auto onMap = AxisymmetricRect::getIntersectArea(place, {0, 0, mWidth, mHeight});
    const auto area = AxisymmetricRect::getIntersectArea(onMap, within);
    for (int y = area.y; y < area.y + area.height; ++y) {
        std::uint8_t* ground = &mRows[static_cast<std::size_t>(y) * mWidth];
        const CraterShape::Dot* dots = crater.row(y - place.y);
        for (int x = area.x; x < area.x + area.width; ++x) {
            const CraterShape::Dot dot = dots[x - place.x];
            if (ground[x] == kGround && dot.alpha != 0 && mark(x, y, dot) && dot.digs()) ground[x] = kFree;
        }
    }
}

}  // namespace game
