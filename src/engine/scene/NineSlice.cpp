/*
 * Cuts a picture twice in each direction and draws the nine parts, the corners unstretched where
 * there is room. show() keeps the frame and its inner rectangle, held within the picture;
 * paintSelf() works out the cuts from these and the current size at each drawing, so a resize
 * needs no further step.
 */
#include "engine/scene/NineSlice.h"

#include <algorithm>

namespace game {

namespace {

// The cuts in one direction, from the left or from the top: where each part begins, in the picture and in what is
// drawn.
struct Cuts {
    float from[4], to[4];

    Cuts(float picture, float innerBegin, float innerEnd, float drawn) : from{0, innerBegin, innerEnd, picture} {
        const float borders = innerBegin + picture - innerEnd;
        // Borders too large for the space shrink in proportion and leave the middle nothing: a
        // picture of 30 cut at 10 and 20, drawn 10 wide, has borders of 20, so shrink is 0.5 and
        // `to` becomes 0, 5, 5, 10.
        const float shrink = borders > drawn ? drawn / borders : 1;
        to[0] = 0;
        to[1] = innerBegin * shrink;
        to[2] = drawn - (picture - innerEnd) * shrink;
        to[3] = drawn;
    }
};

}  // namespace

NineSlice::NineSlice(std::string_view file, std::optional<Size> size, std::optional<Rect> inner)
    : NineSlice(Frame(TextureCache::shared().load(file)), size, inner) {}

NineSlice::NineSlice(const Frame& frame, std::optional<Size> size, std::optional<Rect> inner) {
    setAnchor({0.5f, 0.5f});
    show(frame, inner);
    setSize(size ? *size : frame.size);
}

void NineSlice::show(std::string_view file, std::optional<Rect> inner) {
    show(Frame(TextureCache::shared().load(file)), inner);
}

void NineSlice::show(const Frame& frame, std::optional<Rect> inner) {
    mFrame = frame;
    const Rect whole({}, frame.size);
    const Size third{whole.width / 3, whole.height / 3};
    mInner = inner ? inner->intersection(whole) : Rect({third.width, third.height}, third);
}

void NineSlice::paintSelf(Canvas& canvas, const DrawState& at) {
    const Cuts x(mFrame.size.width, mInner.x, mInner.right(), size().width);
    const Cuts y(mFrame.size.height, mInner.y, mInner.top(), size().height);
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            const Rect part(x.from[column], y.from[row], x.from[column + 1] - x.from[column],
                            y.from[row + 1] - y.from[row]);
            const Size stretched{x.to[column + 1] - x.to[column], y.to[row + 1] - y.to[row]};
            // The cuts count from the top, the node's points from the bottom, so the part's lower
            // edge is taken from the height.
            mFrame.draw(canvas, part, stretched, at.moved({x.to[column], size().height - y.to[row + 1]}));
        }
    }
}

}  // namespace game
