#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/base/Object.h"
#include "engine/input/Touch.h"

namespace game {

class Node;

// Offers each touch to the nodes on the stage that take touches: the lowest number first, and of equal numbers the node
// that came last. What stands in a node that swallows touches is always asked before that node.
class TouchDispatcher {
  public:
    static TouchDispatcher& shared();

    void begin(std::int64_t finger, Point at);
    void move(std::int64_t finger, Point to);
    void end(std::int64_t finger, Point at);
    // For a touch that the system has interrupted.
    void cancel(std::int64_t finger);
    void cancelAll();
    // Whether the node gets the rest of this finger's touch.
    bool hasClaimed(const Node& node, std::int64_t finger);

    // To be called when a window has opened or closed. The second tap of a double tap would then hit something that the
    // player has not seen yet, so it is ignored.
    void screenChanged() { mHasScreenChanged = true; }
    // The next touch does not count as the second tap of a double tap, however soon it comes.
    void forgetTap() { mLastEnd.reset(); }

    // Called by the nodes themselves.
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
