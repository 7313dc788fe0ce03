/*
 * Throws random touches and faults at the program, then restores the servers, the network and the
 * device and demands that the player still gets in. One random generator drives the touches and
 * the faults, so the order of the calls to it decides the whole run.
 */
#include <functional>
#include <random>

#include "tests/journeys/ProgramTest.h"

namespace game {
namespace {

// The player, the app and the servers do random things.
class MonkeyTest : public ProgramTest {
  protected:
    // Gives 0 to limit - 1, so any(4) == 0 holds once in four; the limit must be at least 1.
    int any(int limit) { return std::uniform_int_distribution(0, limit - 1)(mRandom); }
    Point anywhere() { return {static_cast<float>(any(1280)), static_cast<float>(any(720))}; }

    void touchSomething() {
        const char* const buttons[] = {kOk, kEnter, "btn_back_normal_nor.png", "bg_select_country_nor.png"};
        // A button that is not on the screen turns the touch into one at a random point.
        const Node* button = find(buttons[any(4)]);
        const Point at = button ? button->windowBox().centre() : anywhere();
        const int finger = any(2);
        press(at, finger);
        if (any(4) == 0) move(anywhere(), finger);
        // One touch in four is never lifted, so fingers can stay down until cancelAll() ends them
        // after the round.
        if (any(4) != 0) lift(at, finger);
    }
    void makeTrouble() {
        const std::function<void()> troubles[] = {
            [&] { centerServer().behave({.accepts = any(2) == 0, .reads = any(2) == 0}); },
            [&] { gameServer().behave({.accepts = any(2) == 0, .reads = any(2) == 0}); },
            [&] { centerServer().dropLinks(); },
            [&] { gameServer().dropLinks(); },
            [&] { setNetwork(any(2) == 0 ? ChannelManager::kNoNetwork : ChannelManager::kWirelessLan); },
            [&] { device.setDelay(static_cast<float>(any(3))); },
            [&] { post(any(2) == 0 ? "EVENT_GAME_CAN_INITGAME" : "EVENT_GAME_LOGOUT_SUCCESS"); },
            [&] { leaveApp(); },
            [&] { endTrouble(); },
        };
        troubles[any(std::size(troubles))]();
    }
    void endTrouble() {
        centerServer().behave();
        gameServer().behave();
        setNetwork(ChannelManager::kWirelessLan);
        device.setDelay(0);
    }
    // The app is in the background for one frame.
    void leaveApp() {
        tellApp(SDL_APP_WILLENTERBACKGROUND);
        engine().run(Engine::kFrame);
        tellApp(SDL_APP_DIDENTERFOREGROUND);
    }
    // The player closes every message and taps on until he is in the game.
    bool getsIn() {
        return waitFor([&] {
            // The random touches may have led him on from the hall.
            const int scene = SceneSwitchSetManage::shared().currentScene();
            if (scene > kLoginScene && scene != kDownloadScene) return true;
            for (const char* button : {kOk, "btn_back_normal_nor.png", kEnter}) {
                // Nothing is tapped while the loading picture shows. The OK button comes first in
                // the list, so an open message is closed before the login is tried.
                if (!find(button) || find("loading1.png")) continue;
                tap(button);
                break;
            }
            return false;
        });
    }

  private:
    // The fixed seed repeats the same choices in each run, while the rounds differ because it is
    // not set again between them.
    std::mt19937 mRandom{9};
};

TEST_F(MonkeyTest, WhateverHappensThePlayerGetsInAfterwards) {
    for (int round = 0; round < 4; ++round) {
        SCOPED_TRACE(round);
        start();
        for (int i = 0; i < 50; ++i) {
            any(3) == 0 ? makeTrouble() : touchSomething();
            engine().run(0.2f, 0.2f);
        }
        endTrouble();
        TouchDispatcher::shared().cancelAll();
        ASSERT_TRUE(getsIn());
    }
}

}  // namespace
}  // namespace game
