#pragma once

#include <optional>
#include <string_view>

#include "engine/draw/Frame.h"
#include "engine/scene/Node.h"

namespace game {

// A picture that is stretched to any size without stretching its borders. The borders shrink only when the whole is
// smaller than they are.
class NineSlice : public Node {
  public:
    // `inner` is the part that stretches, from the picture's top left corner; without it the picture is cut in thirds.
    // Without `size` the node is as large as the picture.
    explicit NineSlice(std::string_view file, std::optional<Size> size = {}, std::optional<Rect> inner = {});
    explicit NineSlice(const Frame& frame, std::optional<Size> size = {}, std::optional<Rect> inner = {});

    bool hasPicture() const { return mFrame.hasPicture(); }
    // Shows another picture; the node keeps its size.
    void show(std::string_view file, std::optional<Rect> inner = {});
    void show(const Frame& frame, std::optional<Rect> inner = {});

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    Frame mFrame;
    Rect mInner;
};

}  // namespace game
