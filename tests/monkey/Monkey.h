#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "sandbox/server/Reply.h"
#include "tests/support/Damage.h"

namespace game {

// With MONKEY_TELLS=1 each step and each damaged reply is printed.
bool monkeyTells();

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

// Damages a server's replies: the first of each command comes cut, lengthened and changed, in any order, and later ones
// now and then. Mostly the sound reply follows, so that the player gets on to where other replies come.
//   server.behave({.garble = Garbler(seed)});
class Garbler {
  public:
    explicit Garbler(unsigned seed) : mDamage(seed) {}

    Replies operator()(const Reply& reply);

  private:
    enum class Harm { cut, lengthened, changed };

    Reply harmed(Reply reply, Harm harm);

    Damage mDamage;
    std::set<int> mCommands;
};

}  // namespace game
