/*
 * Registers the fight's scene among empty layers and starts in the hall, so that tests can follow
 * the scene switches and the fight's phase without the other real scenes.
 */
#pragma once

#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "tests/battle/FightBot.h"
#include "tests/support/GameTest.h"

namespace game {

// The fight's scene as the game has it, between empty ones.
class FightSceneTest : public FightBot<GameTest> {
  protected:
    static constexpr int kLogin = 0, kHall = 1, kRoom = 13, kReward = 10;

    FightSceneTest() {
        for (const int number : {kLogin, kHall, 2, 3, kRoom, 14, 30}) switcher().registerScene<Layer>(number);
        switcher().registerScene<GameFight>(kFightScene);
        switcher().switchScene(kHall);
    }

    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }

    // Without a fight there is no state to ask, so leaving stands in for it.
    FightPhase phase() { return fight() ? fight()->state.phase : FightPhase::leaving; }
    int count(int request) { return static_cast<int>(received(request).size()); }
};

}  // namespace game
