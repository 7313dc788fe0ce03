#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/base/Object.h"
#include "engine/input/Touch.h"

namespace game {

class Node;

// Offers touches to the nodes on the stage that take them: by number, then the later one first. What stands in a node
// that swallows touches comes before it in any case.
class TouchDispatcher {
  public:
    static TouchDispatcher& shared();

    void begin(std::int64_t finger, Point at);
    void move(std::int64_t finger, Point to);
    void end(std::int64_t finger, Point at);
    // Interrupted by the system.
    void cancel(std::int64_t finger);
    void cancelAll();
    // Whether the node gets the rest of this finger's touch.
    bool hasClaimed(const Node& node, std::int64_t finger);

    // What is open has changed. When a tap did it, the second half of a double tap would meet something that the player
    // has not seen yet: it reaches nothing.
    void screenChanged() { mHasScreenChanged = true; }
    // The next touch is no second half, however soon it comes.
    void forgetTap() { mLastEnd.reset(); }

    // Told by the nodes.
    void enter(Node& node);
    void offerTo(Node& node);
    void leave(Node& node);

  private:
    using Call = void (Node::*)(const Touch&);
    struct Claimed {
        std::int64_t finger = 0;
        Touch touch;
        std::vector<Weak<Node>> claimants;  // in the order in which they claimed it
    };

    bool isSecondTap(Point at) const;
    void offer(std::int64_t finger, const Touch& touch);
    static int turnOf(const Node& node);
    std::vector<Claimed>::iterator find(std::int64_t finger);
    void finish(std::int64_t finger, std::optional<Point> at, Call call);
    static void deliver(const Claimed& touch, Call call);

    std::vector<Node*> mTakers;
    std::vector<Claimed> mTouches;
    int mLastTouch = 0;
    std::optional<Point> mLastEnd;
    std::int64_t mLastEndTime = 0;
    bool mHasScreenChanged = false;  // since the latest touch began
    unsigned mEntries = 0;
};

}  // namespace game
