#pragma once

#include "battle/records/Hit.h"
#include "engine/scene/Node.h"

namespace game {

class Label;
class Player;
class Sprite;

// How low and how high a player may aim, in degrees above level ground.
struct AngleRange {
    int minimum = 20, maximum = 65;
};

// The range of the player's weapon, or the usual one without a weapon.
AngleRange weaponRangeOf(const Player& player);

// Shows where the own player aims, how far he may, and where he aimed last.
class AngleDial : public Node {
  public:
    static inline const Rect kArea{100, 12, 156, 156};

    explicit AngleDial(AngleRange weapon);

    // Shows the range of a flight in place of the weapon's, or with false the weapon's again.
    void setFlyAngleVisible(bool show, int maximum = 90);
    // The range that is shown.
    AngleRange range() const { return mShowsFlight ? AngleRange{0, mFlyMaximum} : mWeapon; }

    // Called each tick. All in degrees: the ground's tilt clockwise, the range's lower end and the aim above the
    // horizon.
    void showAim(Face face, float tilt, int minimum, int angle);
    int angle() const { return mAngle; }
    // The player has shot: his present aim is marked as the last one.
    void markLastShot();

  private:
    void showPointers();

    const AngleRange mWeapon;
    int mFlyMaximum = 90, mAngle = 0;
    bool mShowsFlight = false, mHasShot = false;
    Sprite *mBase, *mWeaponRange, *mFlyRange, *mLastPointer, *mPointer, *mDoublePointer;
    Label* mLabel;
};

// The scale and the pointer at the own player's feet. The node's position is there.
class WeaponAngleMarks : public Node {
  public:
    WeaponAngleMarks();

    // In degrees, as for the dial.
    void showAim(Face face, float tilt, int angle);

  private:
    Sprite *mScale, *mPointer;
};

}  // namespace game
