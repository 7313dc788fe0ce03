#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "sandbox/checks/Damage.h"

namespace game {

// The name of the object's class.
std::string classOf(const Object& object);

// Touches the screen by chance, and prefers what it has seldom touched. The caller runs the frames.
class Monkey {
  public:
    // The seed also starts the game's own random numbers.
    explicit Monkey(unsigned seed);

    // Makes a tap, a double tap, a part of a long press or drag, or types something.
    void play();
    // Mostly taps a button that looks as if it closed the topmost screen.
    void seekWayOut();

    // The classes of the scenes' controllers and of the popups.
    const std::set<std::string>& screensSeen() const { return mScreens; }
    // The running scene's controller with the popups above it, and what the latest touch was meant for.
    std::string whereabouts() const;

  private:
    struct Target {
        std::string name;
        Rect box;
    };

    std::vector<Target> lookAround();
    Point choose(const std::vector<Target>& targets);
    Point pointIn(const Rect& box);
    void goOnHolding();
    void type();

    Damage mChance;
    std::map<std::string, int> mTouched;  // the number of touches by the target's name
    std::set<std::string> mScreens;
    std::string mLatest;
    bool mHolds = false;
    Point mHeldAt, mHeading;
};

}  // namespace game
