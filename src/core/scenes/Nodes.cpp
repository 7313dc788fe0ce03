/*
 * Places nodes in a grid, compares them on the screen and turns them into pictures.
 */
#include "core/scenes/Nodes.h"

#include <utility>

#include "engine/scene/Stage.h"
#include "engine/system/Files.h"

namespace game {

int Utils::repositeNodeWith(Node& node, Point origin, Size spacing, int columns, int rows, int index) {
    const int column = index % columns, row = index / columns;
    const auto [width, height] = node.size();
    node.setAnchor({0.5f, 0.5f});
    // With 4 columns and 3 rows, index 5 is column 1, row 1. Since y grows upwards, its height is
    // 3 - 1 - 1 = 1 spacing above the origin. Half the size is added because the anchor is the
    // centre.
    node.setPosition({static_cast<float>(column) * spacing.width + origin.x + width / 2,
                      static_cast<float>(rows - row - 1) * spacing.height + origin.y + height / 2});
    return row + 1;
}

bool Utils::checkCross(const Node& one, const Node& other) {
    return one.windowBox().intersects(other.windowBox());
}

Ref<Sprite> Utils::getGrayscaleSpriteFromNode(Node& node) {
    Pixels pixels = node.toPixels();
    for (std::size_t i = 0; i + 3 < pixels.rgba.size(); i += 4) {
        auto* color = &pixels.rgba[i];
        // The weights add up to 1000, so the result stays within 0 to 255; the fourth byte, alpha,
        // is kept.
        const int gray = (299 * color[0] + 587 * color[1] + 114 * color[2]) / 1000;
        color[0] = color[1] = color[2] = static_cast<std::uint8_t>(gray);
    }
    return make<Sprite>(make<Texture>(std::move(pixels)));
}

bool Utils::saveScreenshotToFile(const std::string& name) {
    Scene* scene = Stage::shared().scene();
    return scene && saveJpeg(scene->toPixels(), Files::shared().writableRoot() + name);
}

}  // namespace game
