#pragma once

#include "engine/base/Geometry.h"

namespace game {

class FightingScene;

enum class CameraMode {
    follow = 1,
    drag = 2,  // the player moves the map: glides do not
    fightOver = 4,
};

enum class ShakeAxes { y = 1, x = 2, both = 3 };

// Which part of the map the window shows. Points are those of the map, whose y grows downward. Nobody waits for a
// glide.
class CameraControl {
  public:
    explicit CameraControl(FightingScene& scene) : mScene(scene) {}

    void resetCamera();
    // Once the map is loaded.
    void loadWithFightScene();

    // How far the map is moved, y up: 0 shows its left and lower edge, and the rest is negative.
    Point offset() const { return mOffset; }
    CameraMode mode() const { return mMode; }
    // With `track`, updateTrackCamera() closes in anew.
    void setCameraMoveMode(CameraMode mode, bool track);
    void setCameraPosition(Point offset, bool drag);

    void changeCameraCenterTo(Point centre);
    void moveCameraCenterToByTime(Point centre, int milliseconds);
    // With `follow`, also when the player has dragged the map away.
    void moveCameraToPlayer(Point place, int milliseconds = 600, bool follow = true);
    // Each tick for a bullet: closes in on it over ten ticks, then stays on it.
    void updateTrackCamera(Point bullet);
    // Out and back, four ticks a cycle.
    void shakeCamera(float amplitude, int cycles, ShakeAxes axes);

    // Once a tick.
    void updateCamera();

  private:
    Point offsetFor(Point centre) const;
    void glide(Point centre, int ticks);
    void moveTo(Point offset);

    FightingScene& mScene;
    Point mOffset, mFarFactor;
    CameraMode mMode = CameraMode::follow;
    Point mGlideStep, mShakeStep;
    int mGlideTicks = 0, mShakeTicks = 0, mTrackingTicks = 0;
};

}  // namespace game
