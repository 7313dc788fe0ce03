#pragma once

#include "engine/scene/Stage.h"

namespace game {

// The window shows this many points of a map, stretched to the window's shape.
inline constexpr Size kMapView{1024, 768};
inline constexpr Point kMapStretch{kDesignSize.width / kMapView.width, kDesignSize.height / kMapView.height};

// Where a point of that view lies in the window:  viewToWindow({512, 384}) is the centre.
constexpr Point viewToWindow(Point inView) {
    return {inView.x * kMapStretch.x, inView.y * kMapStretch.y};
}

}  // namespace game
