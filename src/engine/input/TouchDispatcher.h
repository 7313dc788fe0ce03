#pragma once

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

    void begin(int finger, Point at);
    void move(int finger, Point to);
    void end(int finger, Point at);
    // Interrupted by the system.
    void cancel(int finger);
    void cancelAll();

    // Told by the nodes.
    void enter(Node& node);
    void offerTo(Node& node);
    void leave(Node& node);

  private:
    using Call = void (Node::*)(const Touch&);
    struct Claimed {
        int finger = 0;
        Touch touch;
        std::vector<Weak<Node>> claimants;  // in the order in which they claimed it
    };

    static int turnOf(const Node& node);
    std::vector<Claimed>::iterator find(int finger);
    void finish(int finger, std::optional<Point> at, Call call);
    static void deliver(const Claimed& touch, Call call);

    std::vector<Node*> mTakers;
    std::vector<Claimed> mTouches;
    int mLastTouch = 0;
    unsigned mEntries = 0;
};

}  // namespace game
