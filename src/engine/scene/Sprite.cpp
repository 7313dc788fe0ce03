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
    mTexture = std::move(texture);
    mTurned = false;
    mOffset = {};
    const Size whole = mTexture ? mTexture->size() : Size{};
    mPart = part ? *part : Rect({}, whole);
    setSize(hasPicture() ? mPart.size() : Size{});
}

void Sprite::show(const Frame& frame) {
    mTexture = frame.texture;
    mPart = frame.part;
    mTurned = frame.turned;
    mOffset = frame.offset;
    setSize(hasPicture() ? frame.size : Size{});
}

void Sprite::setFlipped(bool x, bool y) {
    mFlipX = x;
    mFlipY = y;
}

void Sprite::paintSelf(Canvas& canvas, const DrawState& at) {
    if (!hasPicture()) return;
    if (!mTurned && mOffset == Point{}) return canvas.drawTexture(*mTexture, mPart, mPart.size(), at, mFlipX, mFlipY);

    const Size lying = mPart.size();
    const Size standing = mTurned ? Size{lying.height, lying.width} : lying;
    const Point offset{mFlipX ? -mOffset.x : mOffset.x, mFlipY ? -mOffset.y : mOffset.y};
    const Point corner{(size().width - standing.width) / 2 + offset.x,
                       (size().height - standing.height) / 2 + offset.y};
    DrawState there = at.moved(corner);
    if (!mTurned) return canvas.drawTexture(*mTexture, mPart, lying, there, mFlipX, mFlipY);
    // Turns it back, counter-clockwise about its corner: its mirrorings change places.
    there.transform = there.transform * Transform{0, 1, -1, 0, standing.width, 0};
    canvas.drawTexture(*mTexture, mPart, lying, there, mFlipY, mFlipX);
}

}  // namespace game
