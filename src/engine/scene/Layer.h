#pragma once

#include "engine/scene/Node.h"

namespace game {

// As large as the window, and placed by its lower left corner whatever its anchor.
class Layer : public Node {
  public:
    Layer();
    // From now on the anchor counts for its place, too.
    void placeByAnchor() { setStandsByCorner(false); }
};

// Filled with a colour; it takes touches like any other even when its opacity is 0.
class ColorLayer : public Layer {
  public:
    ColorLayer(Color color, int opacity);
    ColorLayer(Color color, int opacity, Size size);

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override { canvas.fill(size(), at); }
};

}  // namespace game
