#pragma once

#include <optional>
#include <string_view>

#include "engine/draw/Texture.h"
#include "engine/scene/Node.h"

namespace game {

// A part of a picture under a name, as a frame sheet lists it.
struct Frame {
    Ref<Texture> texture;
    Rect part;            // in the texture, from its top left corner, as it lies there
    bool turned = false;  // it lies there turned by 90 degrees clockwise
    Point offset;         // of the part's centre from the centre of the whole frame, y up
    Size size;            // of the whole frame, clear borders included
};

// Shows a picture or a part of one. Without a picture it has the size 0 and shows nothing.
class Sprite : public Node {
  public:
    Sprite() : Sprite(Ref<Texture>()) {}
    explicit Sprite(std::string_view file);
    explicit Sprite(Ref<Texture> texture, std::optional<Rect> part = {});
    explicit Sprite(const Frame& frame);

    bool hasPicture() const { return mTexture && !mTexture->isEmpty(); }
    const Ref<Texture>& texture() const { return mTexture; }
    // From the picture's top left corner.
    const Rect& part() const { return mPart; }

    // Another picture or part; the sprite takes its size and keeps everything else.
    void show(std::string_view file);
    void show(Ref<Texture> texture, std::optional<Rect> part = {});
    void show(const Frame& frame);
    void showPart(const Rect& part) { show(mTexture, part); }

    bool isFlippedX() const { return mFlipX; }
    bool isFlippedY() const { return mFlipY; }
    void setFlipped(bool x, bool y);

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    Ref<Texture> mTexture;
    Rect mPart;
    Point mOffset;
    bool mTurned = false, mFlipX = false, mFlipY = false;
};

}  // namespace game
