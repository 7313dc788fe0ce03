/*
 * Draws a frame as if its trimmed borders were still there: an upright part that fills the frame
 * goes straight to the canvas, others are cut, scaled and turned upright first.
 */
#include "engine/draw/Frame.h"

namespace game {

Frame::Frame(Ref<Texture> whole) : texture(std::move(whole)) {
    if (!texture) return;
    size = texture->size();
    part = Rect({}, size);
}

Frame::Frame(Ref<Texture> from, const Rect& shown) : texture(std::move(from)), part(shown), size(shown.size()) {}

void Frame::draw(Canvas& canvas, const DrawState& at) const {
    if (!turned && part.size() == size) {
        if (hasPicture()) canvas.drawTexture(*texture, part, size, at);
    } else {
        draw(canvas, Rect({}, size), size, at);
    }
}

void Frame::draw(Canvas& canvas, const Rect& from, Size to, const DrawState& at) const {
    if (!hasPicture() || from.width <= 0 || from.height <= 0) return;
    const Size standing = turned ? Size{part.height, part.width} : part.size();
    // The offset has y up, this rectangle y down, hence the minus. A 60x40 part in a 100x80 frame
    // with offset (5, 10) starts at x = 20 + 5 = 25, y = 20 - 10 = 10.
    const Rect filled({(size.width - standing.width) / 2 + offset.x, (size.height - standing.height) / 2 - offset.y},
                      standing);
    const Rect seen = filled.intersection(from);
    if (seen.width <= 0 || seen.height <= 0) return;

    const float scaleX = to.width / from.width, scaleY = to.height / from.height;
    const Size drawn{seen.width * scaleX, seen.height * scaleY};
    DrawState there = at.moved({(seen.x - from.x) * scaleX, (from.top() - seen.top()) * scaleY});
    if (!turned) {
        canvas.drawTexture(*texture, {part.x + seen.x - filled.x, part.y + seen.y - filled.y, seen.width, seen.height},
                           drawn, there);
        return;
    }
    // Turns the part back, counter-clockwise about its corner.
    there.transform = there.transform * Transform{0, 1, -1, 0, drawn.width, 0};
    // In the texture the frame's bottom lies at the left and its left side at the top, so x counts
    // from the frame's lower edge and y from its left one.
    canvas.drawTexture(*texture,
                       {part.x + filled.top() - seen.top(), part.y + seen.x - filled.x, seen.height, seen.width},
                       {drawn.height, drawn.width}, there);
}

}  // namespace game
