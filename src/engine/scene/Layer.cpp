/*
 * Sets up nodes that cover the stage, anchored in the middle but placed by their corner.
 */
#include "engine/scene/Layer.h"

#include "engine/scene/Stage.h"

namespace game {

Layer::Layer() {
    setAnchor({0.5f, 0.5f});
    setSize(Stage::size());
    setStandsByCorner(true);
}

ColorLayer::ColorLayer(Color color, int opacity) {
    setColor(color);
    setOpacity(opacity);
}

ColorLayer::ColorLayer(Color color, int opacity, Size size) : ColorLayer(color, opacity) {
    // Replaces the stage's size, which Layer() has already set.
    setSize(size);
}

}  // namespace game
