#pragma once

#include "engine/draw/Canvas.h"
#include "engine/draw/Texture.h"

namespace game {

// A part of a picture, as a frame sheet lists it.
struct Frame {
    Ref<Texture> texture;
    Rect part;            // in the texture, from its top left corner, as it lies there
    bool turned = false;  // it lies there turned by 90 degrees clockwise
    Point offset;         // of the part's centre from the centre of the whole frame, y up
    Size size;            // of the whole frame, clear borders included

    Frame() = default;
    explicit Frame(Ref<Texture> whole);
    Frame(Ref<Texture> from, const Rect& shown);

    bool hasPicture() const { return texture && !texture->isEmpty(); }

    // The whole frame in its own size.
    void draw(Canvas& canvas, const DrawState& at) const;
    // What lies in the rectangle `from` (in the whole frame, from its top left corner), stretched to the size.
    void draw(Canvas& canvas, const Rect& from, Size to, const DrawState& at) const;
};

}  // namespace game
