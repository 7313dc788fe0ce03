#pragma once

#include <vector>

#include "engine/scene/Node.h"
#include "ui/animation/ActorNumber.h"

namespace game {

class Fighters;
class Role;

// The numbers that rise from a fighter who is hurt or healed. Showing a number also changes the fighter's health.
class BloodNumbers {
  public:
    explicit BloodNumbers(Fighters& fighters) : mFighters(fighters) {}
    ~BloodNumbers();

    // Loads the numbers' sheets, so that the first hit reads nothing from the disk.
    void loadBloodActor();

    // The serial tells several hits on a fighter apart. A number that still shows under the same serial starts anew.
    void setBloodHurt(int uid, int value, int serial);
    void addBloodCritHurt(int uid, int value, int serial);
    void addBloodAdd(int uid, int value);

    void update();
    void paint();

  private:
    struct Look;
    struct Number {
        const Look* look;
        int uid, serial, value;
        Point place;
        float height;  // of the fighter
        Ref<ActorNumber> digits;
        Ref<Actor> sign;  // a burst, a plus, or none

        void remove() const;
    };

    void show(const Look& look, const Role& role, int value, int serial);
    void place(const Number& number) const;

    static const Look kDamage, kCritical, kHeal;

    Fighters& mFighters;
    std::vector<Number> mNumbers;
};

}  // namespace game
