#pragma once

#include "engine/draw/Canvas.h"
#include "engine/draw/Texture.h"

namespace game {

// A part of a picture, as a frame sheet lists it.
struct Frame {
    Ref<Texture> texture;
    Rect part;            // where the frame lies in the texture, from the top left corner
    bool turned = false;  // the frame lies there turned by 90 degrees clockwise
    Point offset;         // of the part's centre from the centre of the whole frame, y up
    Size size;            // of the whole frame, with its transparent borders

    Frame() = default;
    explicit Frame(Ref<Texture> whole);
    Frame(Ref<Texture> from, const Rect& shown);

    bool hasPicture() const { return texture && !texture->isEmpty(); }

    // Draws the whole frame in its own size.
    void draw(Canvas& canvas, const DrawState& at) const;
    // Draws what lies in the rectangle `from` of the whole frame, counted from its top left corner, stretched to the
    // size `to`.
    void draw(Canvas& canvas, const Rect& from, Size to, const DrawState& at) const;
};

}  // namespace game
