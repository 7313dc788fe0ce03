#pragma once

#include <optional>
#include <string_view>

#include "engine/draw/Frame.h"
#include "engine/scene/Node.h"

namespace game {

// A picture stretched to any size without stretching its borders: the corners keep their size, also when the whole is
// smaller than they are, in which case they shrink together.
class NineSlice : public Node {
  public:
    // `inner` is the part that stretches, from the picture's top left corner; without it the picture is cut in thirds.
    // Without a size it has that of the picture.
    explicit NineSlice(std::string_view file, std::optional<Size> size = {}, std::optional<Rect> inner = {});
    explicit NineSlice(const Frame& frame, std::optional<Size> size = {}, std::optional<Rect> inner = {});

    bool hasPicture() const { return mFrame.hasPicture(); }
    // Another picture in the same size.
    void show(std::string_view file, std::optional<Rect> inner = {});
    void show(const Frame& frame, std::optional<Rect> inner = {});

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    Frame mFrame;
    Rect mInner;
};

}  // namespace game
