#pragma once

#include "engine/scene/Action.h"
#include "engine/scene/Node.h"

namespace game {

struct Flight {
    Point from, to;  // in the window
    float seconds = 0.3f, rest = 0.1f;
};

// A new icon flies over all that the window shows, rests and goes; then the call is made. Any number may be on their
// way, and none lands when the window closes before. An icon that has a place of its own is carried by an IconMover.
inline void flyIcon(Node& window, const Ref<Node>& icon, const Flight& flight, Callback<> onLand) {
    constexpr int kAboveAll = 9;
    const auto land = slot(&window, [onLand = std::move(onLand)](Node& landed) {
        landed.remove();
        onLand();
    });
    window.add(icon, {.at = window.fromWindow(flight.from), .order = kAboveAll})
        .run(sequence({moveTo(window.fromWindow(flight.to), flight.seconds), wait(flight.rest), call(land)}));
}

}  // namespace game
