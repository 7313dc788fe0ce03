#pragma once

#include "engine/input/ScrollView.h"
#include "sandbox/HallPlaces.h"
#include "tests/journeys/ProgramTest.h"

namespace game {

// The whole program as `./play` has it, with the player logged in.
class PlayTest : public ProgramTest {
  protected:
    PlayTest() { start(); }

    // Starts at the login scene. A test that changes the server's player does so before.
    void logIn() {
        await(kEnter);
        tap(kEnter);
        await(kTown);
        for (std::size_t i = 0; i < gameServer().greeting().size(); ++i) passLongFrame();
        // In the hall a hint tells the player how long he has played; it must have gone.
        awaitPopups(0);
    }

    // Scrolls the bar, as a finger would, when the icon lies beyond its end.
    void scrollToAndTap(const char* button) {
        await(button);
        const Node* shown = find(button);
        for (Node* above = shown ? shown->parent() : nullptr; above; above = above->parent()) {
            auto* bar = dynamic_cast<ScrollView*>(above);
            if (!bar) continue;
            const Point way = bar->windowBox().centre() - shown->windowBox().centre();
            bar->setOffset(bar->inRange(bar->offset() + way));
        }
        tap(button);
    }

    void tapMenu(EMenuType item) { tap(placeOf(item)); }
    void tapHouse(House house) { tap(find(kTown)->toWindow(placeOf(house))); }
};

}  // namespace game
