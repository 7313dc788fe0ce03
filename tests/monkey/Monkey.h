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

// Fingers without a plan, but curious ones: they prefer what they have seldom touched. Frames are the caller's affair.
class Monkey {
  public:
    // It also loads the game's own dice.
    explicit Monkey(unsigned seed);

    // A tap, a double tap, a piece of a long press or drag, or some typing.
    void play();
    // Mostly a tap on what looks as if it closed the topmost screen.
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
    std::map<std::string, int> mTouched;  // how often, by the target's name
    std::set<std::string> mScreens;
    std::string mLatest;
    bool mHolds = false;
    Point mHeldAt, mHeading;
};

}  // namespace game
