/*
 * Holds the longer calculations for rectangles and affine maps; none of them changes its operands.
 */
#include "engine/base/Geometry.h"

#include <algorithm>

namespace game {

Rect Rect::intersection(const Rect& other) const {
    const float left = std::max(x, other.x), bottom = std::max(y, other.y);
    return {left, bottom, std::max(0.0f, std::min(right(), other.right()) - left),
            std::max(0.0f, std::min(top(), other.top()) - bottom)};
}

// Undoes the move as well as the scale: a map that doubles and then moves x by 10 has the inverse
// that halves and moves by -5, so 10 goes back to 0.
Transform Transform::inverse() const {
    const float determinant = a * d - b * c;
    if (determinant == 0) return {0, 0, 0, 0, 0, 0};
    const float scale = 1 / determinant;
    return {d * scale, -b * scale, -c * scale, a * scale, (c * ty - d * tx) * scale, (b * tx - a * ty) * scale};
}

// A turn or a mirroring can make any corner the outermost, so all four are mapped and compared.
Rect Transform::operator()(const Rect& rect) const {
    const Point corners[] = {(*this)(Point{rect.x, rect.y}), (*this)(Point{rect.right(), rect.y}),
                             (*this)(Point{rect.x, rect.top()}), (*this)(Point{rect.right(), rect.top()})};
    Point low = corners[0], high = corners[0];
    for (const Point corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low, Size{high.x - low.x, high.y - low.y}};
}

}  // namespace game
