#pragma once

#include "battle/records/Hit.h"
#include "engine/scene/Node.h"

namespace game {

class Label;
class Player;
class Sprite;

// In degrees above level ground.
struct AngleRange {
    int minimum = 20, maximum = 65;
};

// That of his weapon, if he wears one.
AngleRange weaponRangeOf(const Player& player);

// Shows where the own player aims, how far he may, and where he aimed last.
class AngleDial : public Node {
  public:
    static inline const Rect kArea{100, 12, 156, 156};

    explicit AngleDial(AngleRange weapon);

    // The range of a flight takes the place of the weapon's.
    void setFlyAngleVisible(bool show, int maximum = 90);
    // The one that is shown.
    AngleRange range() const { return mShowsFlight ? AngleRange{0, mFlyMaximum} : mWeapon; }

    // Each tick. All in degrees: the ground's tilt clockwise; the range's lower end and the aim above the horizon.
    void showAim(Face face, float tilt, int minimum, int angle);
    int angle() const { return mAngle; }
    // A shot has left where the pointer is.
    void markLastShot();

  private:
    void showPointers();

    const AngleRange mWeapon;
    int mFlyMaximum = 90, mAngle = 0;
    bool mShowsFlight = false, mHasShot = false;
    Sprite *mBase, *mWeaponRange, *mFlyRange, *mLastPointer, *mPointer, *mDoublePointer;
    Label* mLabel;
};

// The scale and the pointer at the own player's feet, which are the node's position.
class WeaponAngleMarks : public Node {
  public:
    WeaponAngleMarks();

    // In degrees, as for the dial.
    void showAim(Face face, float tilt, int angle);

  private:
    Sprite *mScale, *mPointer;
};

}  // namespace game
