/*
 * Keeps where a map has ground and which dots of a crater dig. Both are read from files whose
 * sizes are checked before memory is taken for them. The mask stores its lowest row first, while
 * places in a fight count downward from the top, so isFree() and placeOf() turn y over; cut() then
 * works wholly in upward rows, on the part that crater, map and a given rectangle share.
 */
#include "battle/field/TerrainMask.h"

#include <algorithm>
#include <cstring>

#include "core/ByteReader.h"
#include "core/Log.h"

namespace game {

namespace {

// Packets name places in 16 bits. A damaged file must not claim more points than a phone has memory for.
constexpr int kLongestMapSide = 32767;
constexpr int kMostMapPoints = 4096 * 4096;

bool isMapSize(int width, int height) {
    // The sides are bounded first, so their product, at most 32767 * 32767, fits an int.
    return std::min(width, height) > 0 && std::max(width, height) <= kLongestMapSide &&
           width * height <= kMostMapPoints;
}

// A length that is far off the map, or no number at all, is cut to one that an int can hold; it stays off the map.
int wholePoints(float length) {
    constexpr float kFar = 1e6f;
    // fmin() and fmax() return the other argument when one is no number, so NaN becomes kFar.
    return static_cast<int>(std::fmax(-kFar, std::fmin(length, kFar)));
}

}  // namespace

bool AxisymmetricRect::intersect(const AxisymmetricRect& one, const AxisymmetricRect& other) {
    return getIntersectArea(one, other).width > 0;
}

AxisymmetricRect AxisymmetricRect::getIntersectArea(const AxisymmetricRect& one, const AxisymmetricRect& other) {
    const int left = std::max(one.x, other.x), right = std::min(one.x + one.width, other.x + other.width);
    const int lower = std::max(one.y, other.y), upper = std::min(one.y + one.height, other.y + other.height);
    if (left >= right || lower >= upper) return {};
    return {left, lower, right - left, upper - lower};
}

CraterShape::CraterShape(std::string_view file) {
    ByteReader in(file);
    // Skips to the width in the bitmap's header; with the later skips, 54 bytes of header lie
    // before the dots.
    in.take(18);
    const int width = in.read<std::int32_t>();
    const int height = in.read<std::int32_t>();
    in.take(8);
    const int statedBytes = in.read<std::int32_t>();
    in.take(16);
    const int neededBytes = isMapSize(width, height) ? width * height * 4 : 0;
    const std::string_view dots = in.take(static_cast<std::size_t>(neededBytes));
    if (dots.empty() || statedBytes < neededBytes) {
        gameLog.error("damaged crater of {} x {} in {} bytes", width, height, file.size());
        return;
    }
    mWidth = width;
    mHeight = height;
    mDots.resize(dots.size() / sizeof(Dot));
    std::memcpy(mDots.data(), dots.data(), dots.size());
}

TerrainMask::TerrainMask(std::string_view file) {
    ByteReader in(file);
    const int width = in.read<std::int32_t>();
    const int height = in.read<std::int32_t>();
    if (!isMapSize(width, height)) {
        gameLog.error("damaged map mask of {} x {} in {} bytes", width, height, file.size());
        return;
    }
    mWidth = width;
    mHeight = height;
    mRows.resize(static_cast<std::size_t>(width * height), kFree);
    for (auto next = mRows.begin(); next != mRows.end();) {
        const std::ptrdiff_t count = in.read<std::int32_t>();
        const auto value = in.read<std::uint8_t>();
        if (!in.isGood()) break;
        // A run may claim more points than are left, so it is cut at the end. When the file ends
        // early, the points not yet filled stay free.
        next = std::fill_n(next, std::min(count, mRows.end() - next), value);
    }
}

bool TerrainMask::isFree(Point at) const {
    const auto height = static_cast<float>(mHeight);
    const bool isInside = at.x >= 0 && at.x < static_cast<float>(mWidth) && at.y >= 0 && at.y < height;
    if (!isInside) return true;
    // In a map 600 high, y 599 is row 0 and y 0 is row 599.
    const int point = static_cast<int>(height - at.y - 1) * mWidth + static_cast<int>(at.x);
    return mRows[static_cast<std::size_t>(point)] == kFree;
}

AxisymmetricRect TerrainMask::placeOf(const CraterShape& crater, Point centre) const {
    // On a map 600 high, a crater 100 high around y 400 has its lower edge at 600 - 400 - 50 =
    // 150.
    return {wholePoints(centre.x) - crater.width() / 2, mHeight - wholePoints(centre.y) - crater.height() / 2,
            crater.width(), crater.height()};
}

void TerrainMask::cut(const CraterShape& crater, Point centre) {
    const AxisymmetricRect place = placeOf(crater, centre);
    cut(crater, place, place, [](int, int, CraterShape::Dot) { return true; });
}

}  // namespace game
