/*
 * Flies a shot tick by tick through the arena and searches for an aim with the same flight. The
 * caller advances a flight while it is flying, then reads where it ended: burst on ground or a
 * fighter, or lost beyond the sides or bottom.
 */
#include "sandbox/server/battle/Ballistics.h"

#include <limits>

namespace game {

namespace {

// In points and ticks.
constexpr float kSpeedPerPower = 0.35f, kGravity = 0.7f, kPushPerWind = 0.002f;

float forward(Face face) {
    return face == Face::left ? -1 : 1;
}

}  // namespace

ServerFlight::ServerFlight(const Arena& arena, const ServerFighter& shooter, const ServerAim& aim)
    : mArena(arena), mShooter(shooter), mPlace(aim.muzzle) {
    // Degrees above the horizontal; the sine is negated because heights grow downwards. Power 100
    // starts at 35 points a tick.
    const float angle = static_cast<float>(aim.angle) * kRadiansPerDegree;
    mSpeed =
        Point{forward(aim.face) * std::cos(angle), -std::sin(angle)} * (kSpeedPerPower * static_cast<float>(aim.power));
}

void ServerFlight::advance() {
    mSpeed = mSpeed + Point{kPushPerWind * static_cast<float>(mArena.wind), kGravity};
    const float way = mSpeed.length();
    const bool carries = mShooter.boost.flies;
    // A fighter farther away than this tick's whole way cannot be reached, so the test at each
    // point is then spared.
    const bool isNearFighter = !carries && touchesFighter(mPlace, way);
    // Keeps each part within one point, so thin ground is not jumped over: a way of 12.6 is walked
    // in 13 parts.
    const int points = static_cast<int>(way) + 1;
    for (int i = 0; i < points; ++i) {
        const Point before = std::exchange(mPlace, mPlace + mSpeed * (1 / static_cast<float>(points)));
        if (mArena.mask.isFree(place()) && !(isNearFighter && touchesFighter(mPlace, 0))) continue;
        // A shot that carries the shooter ends at the last free point instead of inside the
        // ground.
        if (carries) mPlace = before;
        mState = State::burst;
        return;
    }
    // From here on the shot can hit its own shooter, whom it would otherwise touch at the muzzle.
    if ((mPlace - mShooter.centre()).length() > mShooter.radius) mHasLeftShooter = true;
    if (mPlace.x < 0 || mPlace.x >= static_cast<float>(mArena.mask.width()) || mArena.isOffMap(mPlace)) {
        mState = State::lost;
    }
}

int ServerFlight::heading() const {
    return static_cast<int>(std::lround(std::atan2(mSpeed.y, mSpeed.x) / kRadiansPerDegree));
}

bool ServerFlight::touchesFighter(Point at, float margin) const {
    return std::ranges::any_of(mArena.fighters, [&](const ServerFighter& fighter) {
        const bool counts = fighter.fights() && (mHasLeftShooter || &fighter != &mShooter);
        return counts && (at - fighter.centre()).length() <= fighter.radius + margin;
    });
}

ServerAim bestAim(const Arena& arena, const ServerFighter& shooter, const ServerFighter& target) {
    ServerAim aim{shooter.centre() + Point{20 * forward(shooter.face), 0}, shooter.face};
    ServerAim best = aim;
    float leastMiss = std::numeric_limits<float>::max();
    for (const int angle : {45, 60, 75}) {
        aim.angle = angle;
        // Halves the range of powers, at most seven flights for each angle. This relies on more
        // power carrying farther.
        for (int weakest = 1, strongest = 100; weakest <= strongest;) {
            aim.power = (weakest + strongest) / 2;
            ServerFlight flight(arena, shooter, aim);
            while (flight.state() == ServerFlight::State::flying) flight.advance();
            const Point miss = flight.place() - target.centre();
            if (miss.length() <= target.radius + 2) return aim;
            if (miss.length() < leastMiss) {
                leastMiss = miss.length();
                best = aim;
            }
            // Negative means too short in the direction faced: facing left, an end at 340 before a
            // target at 300 calls for more power.
            if (miss.x * forward(aim.face) < 0) {
                weakest = aim.power + 1;
            } else {
                strongest = aim.power - 1;
            }
        }
    }
    return best;
}

}  // namespace game
