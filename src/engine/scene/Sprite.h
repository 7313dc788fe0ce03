#pragma once

#include <optional>
#include <string_view>

#include "engine/draw/Frame.h"
#include "engine/scene/Node.h"

namespace game {

// Shows a picture or a part of one. Without a picture it has the size 0 and shows nothing.
class Sprite : public Node {
  public:
    Sprite() : Sprite(Ref<Texture>()) {}
    explicit Sprite(std::string_view file);
    explicit Sprite(Ref<Texture> texture, std::optional<Rect> part = {});
    explicit Sprite(const Frame& frame);

    bool hasPicture() const { return mFrame.hasPicture(); }
    const Ref<Texture>& texture() const { return mFrame.texture; }
    // The shown part, counted from the picture's top left corner.
    const Rect& part() const { return mFrame.part; }

    // Shows another picture or part: the sprite takes its size and keeps everything else.
    void show(std::string_view file);
    void show(Ref<Texture> texture, std::optional<Rect> part = {});
    void show(const Frame& frame);
    void showPart(const Rect& part) { show(mFrame.texture, part); }

    bool isFlippedX() const { return mFlipX; }
    void setFlipped(bool x, bool y);

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    Frame mFrame;
    bool mFlipX = false, mFlipY = false;
};

}  // namespace game
