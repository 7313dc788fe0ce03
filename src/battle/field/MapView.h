#pragma once

#include "engine/scene/Stage.h"

namespace game {

// The window shows this many points of a map, stretched to its own shape.
inline constexpr Size kMapView{1024, 768};
inline constexpr Point kMapStretch{kDesignSize.width / kMapView.width, kDesignSize.height / kMapView.height};

// A point of that view in the window:  viewToWindow({512, 384}) is its centre.
constexpr Point viewToWindow(Point inView) {
    return {inView.x * kMapStretch.x, inView.y * kMapStretch.y};
}

}  // namespace game
