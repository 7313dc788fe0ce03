#pragma once

#include "battle/fight/Fight.h"
#include "battle/scenes/GameFight.h"
#include "core/SceneSwitchSetManage.h"
#include "tests/support/GameTest.h"

namespace game {

// The fight's scene as the game has it, between empty ones.
class FightSceneTest : public GameTest {
  protected:
    static constexpr int kLogin = 0, kHall = 1, kRoom = 13, kReward = 10;

    FightSceneTest() {
        for (const int number : {kLogin, kHall, 2, 3, kRoom, 14, 30}) switcher().registerScene<Layer>(number);
        switcher().registerScene<GameFight>(GameFight::kScene);
        switcher().switchScene(kHall);
    }

    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }

    // Null unless its scene runs.
    Fight* fight() {
        for (const auto& node : scene().children()) {
            if (const auto* layer = dynamic_cast<GameFight*>(node.get())) return layer->fight();
        }
        return nullptr;
    }
    FightPhase phase() { return fight() ? fight()->state.phase : FightPhase::leaving; }
    PlayerFighter& own() { return *fight()->fighters.self(); }
    int count(int request) { return static_cast<int>(received(request).size()); }

    // Nothing is drawn. What is under way arrives before each.
    void tick(int ticks = 1) {
        for (; ticks > 0; --ticks) {
            settle();
            engine().runUnseen(kFightTick, kFightTick);
            settle();
            afterTick();
        }
    }
    virtual void afterTick() {}
    // False when the condition does not hold within a minute of the fight.
    template <class Condition>
    bool tickUntil(Condition condition) {
        for (float waited = 0; waited < 60 && !condition(); waited += kFightTick) tick();
        return condition();
    }
};

}  // namespace game
