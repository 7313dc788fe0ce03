/*
 * Draws the own player's aim, both on the dial and at his feet. showAim turns the pictures each
 * tick, and markLastShot copies the present pointer's pose to the marks of the last shot. After
 * either, showPointers picks which of the three pointers are seen. Angles count upwards from the
 * horizon, while sprites turn clockwise, hence the changes of sign.
 */
#include "battle/hud/AngleDial.h"

#include <fmt/core.h>

#include "actors/players/Player.h"
#include "battle/hud/FightPictures.h"
#include "engine/draw/FrameCache.h"
#include "engine/scene/Label.h"

namespace game {

namespace {

std::string rangePicture(std::int64_t degrees) {
    return fmt::format("ic_angle_{}.png", degrees);
}

// These pictures turn about their lower left corner, and are drawn as for a player who faces right.
void raiseBy(Sprite& sprite, Face face, float degrees) {
    // To raise a picture by 30 degrees, it is turned by -30 when facing right. Facing left it is
    // mirrored, hangs on its right corner and is turned by 30.
    const bool left = face == Face::left;
    sprite.setFlipped(left, false);
    sprite.setAnchor({left ? 1.0f : 0.0f, 0});
    sprite.setRotation(left ? degrees : -degrees);
}

// Flip, anchor and rotation belong together: the rotation alone would turn a mirrored picture
// about the wrong corner.
void pointLike(Sprite& sprite, const Sprite& model) {
    sprite.setFlipped(model.isFlippedX(), false);
    sprite.setAnchor(model.anchor());
    sprite.setRotation(model.rotation());
}

}  // namespace

AngleRange weaponRangeOf(const Player& player) {
    const auto* weapon = player.getEquipment<Weapon>(WearType::weapon);
    return weapon ? AngleRange{weapon->row().startAngle, weapon->row().endAngle} : AngleRange{};
}

AngleDial::AngleDial(AngleRange weapon) : mWeapon(weapon) {
    setPosition(kArea.centre());
    setTintsChildren(true);
    const auto addHand = [this](std::string_view picture) { return &add(fightSprite(picture), {.anchor = {0, 0}}); };
    add(fightSprite("angle_bg.png"), {.tag = 106});
    mBase = &add(fightSprite("ic_angle_invalid.png"));
    // The picture is chosen by the width of the range: 20 to 65 gives ic_angle_45.png. The
    // subtraction is done in 64 bits, so extreme values can't overflow.
    mWeaponRange = addHand(rangePicture(std::int64_t{weapon.maximum} - weapon.minimum));
    mFlyRange = addHand(rangePicture(mFlyMaximum));
    mLastPointer = addHand("ic_pre_angle_point.png");
    mPointer = addHand("ic_angle_point.png");
    mDoublePointer = addHand("ic_double_angle_point.png");
    add(fightSprite("angle_front.png"));
    mLabel = &add(make<Label>("0", TextStyle{.size = 36}), {.at = {0, -36}});
    mFlyRange->setVisible(false);
    showPointers();
}

void AngleDial::setFlyAngleVisible(bool show, int maximum) {
    mShowsFlight = show;
    mFlyRange->setVisible(show);
    mWeaponRange->setVisible(!show);
    if (!show) return;
    mFlyMaximum = maximum;
    // Without a picture for this maximum the previous one stays, though range() already gives the
    // new maximum.
    if (const auto name = rangePicture(maximum); FrameCache::shared().has(name)) mFlyRange->show(fightPicture(name));
}

void AngleDial::showAim(Face face, float tilt, int minimum, int angle) {
    mBase->setRotation(tilt);
    raiseBy(mShowsFlight ? *mFlyRange : *mWeaponRange, face, static_cast<float>(minimum));
    raiseBy(*mPointer, face, static_cast<float>(angle));
    showPointers();
    // The text is set only when the angle has changed, not at every tick.
    if (std::exchange(mAngle, angle) != angle) mLabel->setText(std::to_string(angle));
}

void AngleDial::markLastShot() {
    mHasShot = true;
    pointLike(*mLastPointer, *mPointer);
    pointLike(*mDoublePointer, *mPointer);
    showPointers();
}

void AngleDial::showPointers() {
    // Exact comparison works, as the last pointer's rotation is a copy of an earlier one made from
    // a whole number. Right after a shot both agree, and the double pointer replaces the two.
    const bool coincide = mHasShot && mPointer->rotation() == mLastPointer->rotation() &&
                          mPointer->isFlippedX() == mLastPointer->isFlippedX();
    mDoublePointer->setVisible(coincide);
    mPointer->setVisible(!coincide);
    mLastPointer->setVisible(mHasShot && !coincide);
}

WeaponAngleMarks::WeaponAngleMarks()
    : mScale(&add(fightSprite("ic_weapon_angle.png"), {.tag = 117})),
      mPointer(&add(fightSprite("ic_weapon_angle_pointer.png"), {.anchor = {0, 0.5f}, .tag = 118})) {}

void WeaponAngleMarks::showAim(Face face, float tilt, int angle) {
    const bool left = face == Face::left;
    // The sign cancels the one in raiseBy, so the scale is turned by the tilt itself on both
    // sides.
    raiseBy(*mScale, face, left ? tilt : -tilt);
    // To the left, the turned pointer would lie on its back.
    mPointer->setFlipped(false, left);
    // Aiming left at 30 gives 210 clockwise: half a turn to the left, then 30 upwards. To the
    // right it is -30.
    mPointer->setRotation(static_cast<float>(left ? angle + 180 : -angle));
}

}  // namespace game
