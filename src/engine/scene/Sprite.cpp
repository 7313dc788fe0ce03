/*
 * Shows one frame at its natural size. The constructors and the other forms of show() all end in
 * show(const Frame&), the one place where frame and size change together. Flipping touches
 * neither: it is applied in drawing only.
 */
#include "engine/scene/Sprite.h"

namespace game {

Sprite::Sprite(std::string_view file) : Sprite(TextureCache::shared().load(file)) {}

Sprite::Sprite(Ref<Texture> texture, std::optional<Rect> part) {
    setAnchor({0.5f, 0.5f});
    show(std::move(texture), part);
}

Sprite::Sprite(const Frame& frame) {
    setAnchor({0.5f, 0.5f});
    show(frame);
}

void Sprite::show(std::string_view file) {
    show(TextureCache::shared().load(file));
}

void Sprite::show(Ref<Texture> texture, std::optional<Rect> part) {
    show(part ? Frame(std::move(texture), *part) : Frame(std::move(texture)));
}

void Sprite::show(const Frame& frame) {
    mFrame = frame;
    // A frame without a picture gives size 0, so scaleTo() leaves such a sprite alone.
    setSize(hasPicture() ? frame.size : Size{});
}

void Sprite::setFlipped(bool x, bool y) {
    mFlipX = x;
    mFlipY = y;
}

void Sprite::paintSelf(Canvas& canvas, const DrawState& at) {
    if (!mFlipX && !mFlipY) return mFrame.draw(canvas, at);
    // The flip acts first, within the picture's own size, so the sprite keeps its place and its
    // children are not mirrored.
    mFrame.draw(canvas, {at.transform * Transform::flipped(mFrame.size, mFlipX, mFlipY), at.tint});
}

}  // namespace game
