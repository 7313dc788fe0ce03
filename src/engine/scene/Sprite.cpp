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
    setSize(hasPicture() ? frame.size : Size{});
}

void Sprite::setFlipped(bool x, bool y) {
    mFlipX = x;
    mFlipY = y;
}

void Sprite::paintSelf(Canvas& canvas, const DrawState& at) {
    if (!mFlipX && !mFlipY) return mFrame.draw(canvas, at);
    const Transform mirrored{
        mFlipX ? -1.0f : 1.0f,          0, 0, mFlipY ? -1.0f : 1.0f, mFlipX ? mFrame.size.width : 0,
        mFlipY ? mFrame.size.height : 0};
    mFrame.draw(canvas, {at.transform * mirrored, at.tint});
}

}  // namespace game
