#pragma once

#include "engine/base/Geometry.h"

namespace game {

class FightingScene;

enum class CameraMode {
    follow = 1,
    drag = 2,  // the player drags the map: glides don't move it
    fightOver = 4,
};

enum class ShakeAxes { y = 1, x = 2, both = 3 };

// Which part of the map the window shows. Points are those of the map, whose y grows downward. No playback waits for a
// glide of the camera.
class CameraControl {
  public:
    explicit CameraControl(FightingScene& scene) : mScene(scene) {}

    void resetCamera();
    // To be called once the map is loaded: finds how far the background moves with the ground.
    void loadWithFightScene();

    // How far the map is moved, with y upward: 0 shows its left and lower edge, all other offsets are negative.
    Point offset() const { return mOffset; }
    CameraMode mode() const { return mMode; }
    // With `track`, updateTrackCamera() begins to close in on its bullet anew.
    void setCameraMoveMode(CameraMode mode, bool track);
    void setCameraPosition(Point offset, bool drag);

    void changeCameraCenterTo(Point centre);
    void moveCameraCenterToByTime(Point centre, int milliseconds);
    // With `follow` the camera moves even when the player has dragged the map away.
    void moveCameraToPlayer(Point place, int milliseconds = 600, bool follow = true);
    // To be called each tick with a bullet's place: the camera closes in on it over ten ticks, then stays on it.
    void updateTrackCamera(Point bullet);
    // Shakes the view out and back, four ticks a cycle.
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
