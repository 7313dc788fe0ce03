/*
 * Moves the view over the map by an offset between 0 and minus the room that the map has beyond
 * the view. Jumps, glides and shakes all end in moveTo(), which keeps that range and passes the
 * offsets of ground and far picture to the scene. glide() only plans a movement; updateCamera()
 * carries it out tick by tick. In drag mode planned glides don't move the view.
 */
#include "battle/field/CameraControl.h"

#include <algorithm>

#include "battle/field/FightingScene.h"
#include "battle/field/MapView.h"

namespace game {

namespace {

constexpr int kMillisecondsPerGlideStep = 50;
constexpr int kTicksToCloseIn = 10;
constexpr int kTicksPerShake = 4;
constexpr Point kViewCentre{kMapView.width / 2, kMapView.height / 2};

// By how much the map is larger than the view.
Point roomToMove(const TerrainMask& mask) {
    return {std::fmax(0.0f, static_cast<float>(mask.width()) - kMapView.width),
            std::fmax(0.0f, static_cast<float>(mask.height()) - kMapView.height)};
}

}  // namespace

void CameraControl::resetCamera() {
    mMode = CameraMode::follow;
    mGlideTicks = mShakeTicks = mTrackingTicks = 0;
    moveTo({});
}

void CameraControl::loadWithFightScene() {
    const Point room = roomToMove(mScene.mask());
    const Size far = mScene.farSize();
    // If the map has 1000 of room and the far picture 200, the factor is 0.2: the far picture
    // moves 20 while the ground moves 100. Without room the factor is 0, which avoids a division
    // by zero.
    mFarFactor = {room.x > 0 ? (far.width - kMapView.width) / room.x : 0,
                  room.y > 0 ? (far.height - kMapView.height) / room.y : 0};
}

void CameraControl::setCameraMoveMode(CameraMode mode, bool track) {
    mMode = mode;
    if (track) mTrackingTicks = kTicksToCloseIn;
}

void CameraControl::setCameraPosition(Point offset, bool drag) {
    if (drag) {
        mMode = CameraMode::drag;
        mGlideTicks = 0;
    }
    moveTo(offset);
}

void CameraControl::changeCameraCenterTo(Point centre) {
    mGlideTicks = 0;
    moveTo(offsetFor(centre));
}

void CameraControl::moveCameraCenterToByTime(Point centre, int milliseconds) {
    // 500 milliseconds make 10 ticks. Less than 100 make one or none, and then glide() jumps.
    glide(centre, milliseconds / kMillisecondsPerGlideStep);
}

void CameraControl::moveCameraToPlayer(Point place, int milliseconds, bool follow) {
    // Limits how high the camera aims, since y grows upwards from the bottom of the map.
    place.y = std::min(place.y, static_cast<float>(mScene.mask().height()) - kDesignSize.height / 2);
    // The mode has to be set first, because the next line moves the camera only in follow mode.
    if (follow) setCameraMoveMode(CameraMode::follow, true);
    if (mMode == CameraMode::follow) moveCameraCenterToByTime(place, milliseconds);
}

void CameraControl::updateTrackCamera(Point bullet) {
    // The first call after tracking begins plans a tenth of the way, the next a ninth of what is
    // left, and so on. From the last tick onwards the camera sits on the bullet.
    glide(bullet, mTrackingTicks);
    if (mTrackingTicks > 0) --mTrackingTicks;
}

void CameraControl::shakeCamera(float amplitude, int cycles, ShakeAxes axes) {
    const float step = std::trunc(amplitude);
    mShakeStep = {axes == ShakeAxes::y ? 0 : step, axes == ShakeAxes::x ? 0 : step};
    mShakeTicks = cycles * kTicksPerShake;
}

void CameraControl::updateCamera() {
    if (mGlideTicks > 0) {
        // A dragged camera stays put, but the ticks of the glide still run out.
        if (mMode != CameraMode::drag) moveTo(mOffset + mGlideStep);
        --mGlideTicks;
    }
    if (mShakeTicks > 0) {
        // A cycle leaves the remainders 3, 2, 1, 0, which give the steps minus, plus, plus, minus.
        // They add up to zero, so the view returns to its place unless the map's edge cuts a step
        // short.
        const int leftOfCycle = --mShakeTicks % kTicksPerShake;
        moveTo(leftOfCycle == 1 || leftOfCycle == 2 ? mOffset + mShakeStep : mOffset - mShakeStep);
    }
}

Point CameraControl::offsetFor(Point centre) const {
    return kViewCentre - Point{centre.x, static_cast<float>(mScene.mask().height()) - centre.y};
}

void CameraControl::glide(Point centre, int ticks) {
    const Point way = offsetFor(centre) - mOffset;
    if (ticks > 1 && way != Point{}) {
        mGlideStep = way * (1 / static_cast<float>(ticks));
        mGlideTicks = ticks;
    } else if (mMode == CameraMode::drag) {
        // Where another mode would jump to the target, a drag only drops what was planned.
        mGlideTicks = 0;
    } else {
        changeCameraCenterTo(centre);
    }
}

void CameraControl::moveTo(Point offset) {
    const Point room = roomToMove(mScene.mask());
    // A map no larger than the view, or one without a size, has no room, and the offset stays 0.
    mOffset = {std::clamp(offset.x, -room.x, 0.0f), std::clamp(offset.y, -room.y, 0.0f)};
    mScene.setOffsets(mOffset, {mOffset.x * mFarFactor.x, mOffset.y * mFarFactor.y});
}

}  // namespace game
