/*
 * Shows damage and heals as animated numbers over fighters, and passes the same values on to the
 * fighters' health. Each entry point decides by the kind of fighter whether a number shows and
 * whether health changes, then show either restarts a running number or adds a new one to the
 * battlefield's layer. update advances the animations and drops finished numbers; paint places the
 * rest again, as their places are points of the map. The layer holds the nodes too, so a number
 * must be removed from it before its entry goes.
 */
#include "battle/effects/BloodNumbers.h"

#include <algorithm>
#include <array>

#include "battle/roles/Fighters.h"
#include "session/GameRoom.h"

namespace game {

// How a number looks and where it stands. Shifts go to the left and are in points of the map; lifts are in points of
// the window, from the fighter's height.
struct BloodNumbers::Look {
    const char* sheet;
    // Indexed by the digits after the first: 7 uses entry 0, 250 uses entry 2. The last entry also
    // serves numbers longer than five digits.
    std::array<float, 5> shiftByDigits;
    Point lift;
    // Null for a look without a sign; the fields below then have no effect.
    const char* signSheet = nullptr;
    int signAnimation = 0;
    std::array<float, 5> signShiftByDigits = {};
    Point signLift = {};
};

const BloodNumbers::Look BloodNumbers::kDamage{"BloodHurt", {10, 30, 40, 55, 70}, {0, 17}};
// The negative shifts move the sign 10 to the right, whatever the number's length.
const BloodNumbers::Look BloodNumbers::kCritical{"critNum", {5, 25, 45, 65, 85},       {0, 10}, "crit",
                                                 0,         {-10, -10, -10, -10, -10}, {0, 5}};
// The sign comes from the same sheet as the digits. Its shifts are each 30 larger than theirs, so
// it keeps its distance to the left as the number grows.
const BloodNumbers::Look BloodNumbers::kHeal{"BloodAdd", {10, 30, 50, 70, 90},   {30, 23}, "BloodAdd",
                                             10,         {40, 60, 80, 100, 120}, {35, 25}};

namespace {

constexpr const char* kNumberFolder = "gfx/Ui";
constexpr int kDigitsOrder = 300, kSignOrder = 200;
constexpr float kPlayerHeight = 35;
// This monster loses health without a number.
constexpr int kMonsterWithoutNumber = 1195;

// Monsters without drawHurt in their table row lose no health by usual hits. Only these lose none by critical ones.
bool ignoresCriticalHits(int sid) {
    return sid == 1148 || sid == 1151 || sid == 1157 || sid == 1193;
}

// Gives 0 for 7, 2 for 250 and 4 for 12345. It stops at 4, the last index of the shift tables;
// values below 10, negative ones included, give 0.
std::size_t furtherDigits(int value) {
    std::size_t digits = 0;
    for (; value >= 10 && digits < 4; value /= 10) ++digits;
    return digits;
}

}  // namespace

void BloodNumbers::Number::remove() const {
    digits->remove();
    if (sign) sign->remove();
}

BloodNumbers::~BloodNumbers() {
    for (const Number& number : mNumbers) number.remove();
}

void BloodNumbers::loadBloodActor() {
    for (const char* sheet : {kDamage.sheet, kCritical.sheet, kCritical.signSheet, kHeal.sheet}) {
        // The returned sheet is not kept here; show asks the field for it again by the same folder
        // and name.
        mFighters.field().sheet(kNumberFolder, sheet);
    }
}

void BloodNumbers::setBloodHurt(int uid, int value, int serial) {
    Role* role = mFighters.getRole(uid);
    const Monster* monster = mFighters.getMonster(uid);
    // Returns before updateBlood, so such a monster keeps its health as well as showing nothing.
    if (!role || (monster && !monster->look().drawHurt)) return;
    if (!monster || monster->sid() != kMonsterWithoutNumber) show(kDamage, *role, value, serial);
    role->updateBlood(value, Role::BloodChange::hurt);
}

void BloodNumbers::addBloodCritHurt(int uid, int value, int serial) {
    Role* role = mFighters.getRole(uid);
    const Monster* monster = mFighters.getMonster(uid);
    // Stays 0 for players and for monsters with drawHurt, so both sid tests below concern only
    // monsters without it.
    const int quietSid = monster && !monster->look().drawHurt ? monster->sid() : 0;
    if (!role || ignoresCriticalHits(quietSid)) return;
    if (quietSid != kMonsterWithoutNumber) show(kCritical, *role, value, serial);
    role->updateBlood(value, Role::BloodChange::hurt);
}

void BloodNumbers::addBloodAdd(int uid, int value) {
    Role* role = mFighters.getRole(uid);
    if (!role) return;
    // Only the number is held back for a hidden opponent; his health still rises.
    if (!mFighters.isOpponentHide(uid)) show(kHeal, *role, value, 0);
    role->updateBlood(value, Role::BloodChange::heal);
}

void BloodNumbers::show(const Look& look, const Role& role, int value, int serial) {
    const auto running = std::ranges::find_if(mNumbers, [&](const Number& number) {
        // Looks are compared by address, which works because they are the three static ones. Heals
        // all have the serial 0, so a second heal replaces the number of one still running, while
        // updateBlood gets both.
        return number.look == &look && number.uid == role.uid() && number.serial == serial;
    });
    if (running != mNumbers.end()) {
        // The number keeps its old place. The stored value must change too, because place derives
        // the shift from it.
        running->value = value;
        running->digits->setValue(value);
        if (running->sign) running->sign->setAnimation(look.signAnimation);
        return;
    }

    Battlefield& field = mFighters.field();
    // The place is copied now, so the number stays where the fighter was hit even if he moves on.
    Number number{&look, role.uid(), serial, value, role.position(), kPlayerHeight, {}, {}};
    if (const Monster* monster = mFighters.getMonster(role.uid())) {
        number.height = static_cast<float>(monster->look().monsterH);
        // Only damage is moved in this room; heals stay over the monster.
        if (&look != &kHeal && GameRoom::shared().roomType == RoomType::treasure) {
            number.place = number.place + Point{-100, 300};
        }
    }
    number.digits = make<ActorNumber>(field.sheet(kNumberFolder, look.sheet), value);
    field.layer().add(number.digits, {.order = kDigitsOrder});
    if (look.signSheet) {
        number.sign = make<Actor>(field.sheet(kNumberFolder, look.signSheet), look.signAnimation);
        field.layer().add(number.sign, {.order = kSignOrder});
    }
    // Placed at once, so that the number has its position before the next paint.
    place(mNumbers.emplace_back(std::move(number)));
}

void BloodNumbers::update() {
    // The test also advances the animation, which is sound because erase_if calls it exactly once
    // for each number.
    std::erase_if(mNumbers, [](const Number& number) {
        number.digits->updateAnimation();
        if (number.sign) number.sign->updateAnimation();
        if (!number.digits->isAnimOver()) return false;
        number.remove();
        return true;
    });
}

void BloodNumbers::paint() {
    for (const Number& number : mNumbers) place(number);
}

void BloodNumbers::place(const Number& number) const {
    const auto at = [&](float shift, Point lift) {
        // The shift is applied on the map, before the conversion, and the lifts after it. A
        // player's damage of 250 is shifted by 40 and then lifted by 17 + 35 = 52.
        return mFighters.field().toScreen(number.place + Point{-shift, 0}) + lift + Point{0, number.height};
    };
    const Look& look = *number.look;
    const std::size_t digits = furtherDigits(number.value);
    number.digits->setPosition(at(look.shiftByDigits[digits], look.lift));
    if (number.sign) number.sign->setPosition(at(look.signShiftByDigits[digits], look.signLift));
}

}  // namespace game
