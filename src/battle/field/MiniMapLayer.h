#pragma once

#include "engine/scene/Layer.h"

namespace game {

// A layer that knows where the camera is, for a mini-map of another kind than the fight's MiniMap. It draws nothing.
class MiniMapLayer : public Layer {
  public:
    void updateCameraPosition(Point position) { mCamera = position; }
    Point cameraPosition() const { return mCamera; }

  private:
    Point mCamera;
};

}  // namespace game
