#pragma once

#include "engine/scene/Action.h"
#include "engine/scene/Node.h"

namespace game {

struct Flight {
    Point from, to;  // in points of the whole window
    float seconds = 0.3f, rest = 0.1f;
};

// Adds an icon to `window` (a popup or scene), lets it fly over everything there and rest, and removes it; then calls
// `onLand`. Several icons may fly at once. `onLand` is not called when the popup closes before the icon has landed. To
// move an icon that already stands somewhere, use an IconMover.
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
