#pragma once

#include "engine/scene/Node.h"

namespace game {

// A node as large as the window. Its position is that of its lower left corner, whatever its anchor.
class Layer : public Node {
  public:
    Layer();
    // From now on the anchor stands at the position, as with other nodes.
    void placeByAnchor() { setStandsByCorner(false); }
};

// A layer filled with a colour. It can take touches even when its opacity is 0.
class ColorLayer : public Layer {
  public:
    ColorLayer(Color color, int opacity);
    ColorLayer(Color color, int opacity, Size size);

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override { canvas.fill(size(), at); }
};

}  // namespace game
