#pragma once

#include "engine/scene/Look.h"

namespace game {

// A picture of one colour.
inline Ref<Sprite> plate(Color color, Size size = {100, 40}) {
    Pixels pixels{static_cast<int>(size.width), static_cast<int>(size.height), {}};
    for (int i = 0; i < pixels.width * pixels.height; ++i) {
        pixels.rgba.insert(pixels.rgba.end(), {color.r, color.g, color.b, 255});
    }
    return make<Sprite>(make<Texture>(std::move(pixels)));
}

// The colour of the last frame at this window point.
inline Color seenAt(Point at) {
    const Pixels frame = Canvas::shared().readFrame();
    const auto* rgba = frame.at(static_cast<int>(at.x), frame.height - 1 - static_cast<int>(at.y));
    return {rgba[0], rgba[1], rgba[2]};
}

}  // namespace game
