/*
 * Turns presses on the angle buttons into an aim, stored as an offset from the lowest angle and
 * clamped to the range whenever it is read. The tick turns a held button's aim, and a separate
 * call shows it on the dial.
 */
#include "battle/controls/Aim.h"

#include <algorithm>

#include "battle/hud/FightHud.h"
#include "battle/roles/Fighters.h"

namespace game {

float Aim::tilt() const {
    const PlayerFighter* self = mHud.fighters().self();
    return self ? self->tilt() * 57.2958f : 0;
}

AngleRange Aim::range(Face face) const {
    const AngleRange level = mHud.dial() ? mHud.dial()->range() : AngleRange{};
    // On a tilt of 10 degrees a dial range of 20 to 60 becomes 30 to 70 facing left, 10 to 50
    // facing right.
    const float slope = face == Face::left ? tilt() : -tilt();
    const auto tilted = [slope](int degrees) { return static_cast<int>(static_cast<float>(degrees) + slope); };
    // The maximum never falls below the minimum, as std::clamp requires.
    return {tilted(level.minimum), tilted(std::max(level.minimum, level.maximum))};
}

int Aim::angle(Face face) const {
    const auto [minimum, maximum] = range(face);
    return std::clamp(minimum + mRelative[face == Face::left], minimum, maximum);
}

void Aim::turnBy(int degrees) {
    const PlayerFighter* self = mHud.fighters().self();
    if (!self) return;
    const auto [minimum, maximum] = range(self->face());
    setRelativeAngle(self->face(), std::clamp(angle(self->face()) + degrees, minimum, maximum) - minimum);
}

void Aim::startTurning(Direction direction) {
    mDirection = direction;
    mHoldTicks = 0;
    mSound.play("sfx_angle.ogg");
}

void Aim::release(Direction direction) {
    if (direction == mDirection && mHoldTicks < 3) turnBy(direction);
    stopTurning();
}

void Aim::stopTurning() {
    mDirection = none;
    mSound.stop();
}

void Aim::updateAngleUI() {
    if (mDirection == none || ++mHoldTicks <= 3) return;
    // Ticks 4 to 6 turn by one degree, 7 to 10 by two, later ones by three.
    turnBy(mDirection * (mHoldTicks <= 6 ? 1 : mHoldTicks <= 10 ? 2 : 3));
}

void Aim::updateCurPlayerAngle() {
    const PlayerFighter* self = mHud.fighters().self();
    if (!self || !mHud.dial()) return;
    mHud.dial()->showAim(self->face(), tilt(), range(self->face()).minimum, angle(self->face()));
}

}  // namespace game
