#pragma once

#include <cmath>
#include <cstdint>

namespace game {

inline constexpr float kRadiansPerDegree = 0.0174532925f;

// In design points: the screen counts as 1280 x 720 of them, whatever its own size is. The origin is at the bottom
// left, and y grows upward.
struct Point {
    float x = 0, y = 0;

    Point operator+(Point other) const { return {x + other.x, y + other.y}; }
    Point operator-(Point other) const { return {x - other.x, y - other.y}; }
    Point operator*(float factor) const { return {x * factor, y * factor}; }
    Point operator-() const { return {-x, -y}; }
    bool operator==(const Point&) const = default;
    float length() const { return std::hypot(x, y); }
};

struct Size {
    float width = 0, height = 0;

    bool operator==(const Size&) const = default;
};

// The size rounded up to even lengths: what is centred then stands on whole points.
inline Size evenSize(Size size) {
    return {2 * std::ceil(size.width / 2), 2 * std::ceil(size.height / 2)};
}

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    Rect() = default;
    Rect(float left, float bottom, float w, float h) : x(left), y(bottom), width(w), height(h) {}
    Rect(Point origin, Size size) : x(origin.x), y(origin.y), width(size.width), height(size.height) {}

    Point origin() const { return {x, y}; }
    Size size() const { return {width, height}; }
    float right() const { return x + width; }
    float top() const { return y + height; }
    Point centre() const { return {x + width / 2, y + height / 2}; }
    // A point on an edge lies inside.
    bool contains(Point point) const { return point.x >= x && point.x <= right() && point.y >= y && point.y <= top(); }
    bool intersects(const Rect& other) const {
        return x <= other.right() && other.x <= right() && y <= other.top() && other.y <= top();
    }
    // Empty (width or height 0) where the two do not meet.
    Rect intersection(const Rect& other) const;
    bool operator==(const Rect&) const = default;
};

struct Color {
    std::uint8_t r = 255, g = 255, b = 255;

    bool operator==(const Color&) const = default;
};

inline constexpr Color kWhite{255, 255, 255};
inline constexpr Color kBlack{0, 0, 0};

// An affine map: (x, y) -> (a x + c y + tx, b x + d y + ty).
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point operator()(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // Applies `inner` first.
    Transform operator*(const Transform& inner) const {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    // A map that flattens everything (a scale of 0) has no inverse: the result then maps everything to the origin.
    Transform inverse() const;
    // The upright rectangle around the mapped one.
    Rect operator()(const Rect& rect) const;

    static Transform moved(Point by) { return {1, 0, 0, 1, by.x, by.y}; }
    // Mirrors a picture of this size that stands at the origin, and leaves it in its place.
    static Transform flipped(Size size, bool x, bool y) {
        return {x ? -1.0f : 1.0f, 0, 0, y ? -1.0f : 1.0f, x ? size.width : 0, y ? size.height : 0};
    }
};

}  // namespace game
