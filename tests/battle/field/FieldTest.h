#pragma once

#include <functional>
#include <string>
#include <vector>

#include "battle/field/Battlefield.h"
#include "tests/support/GameTest.h"

namespace game {

// Notes what it is told, in order: "roleFellDead 501".
class NotingListener : public FightListener {
  public:
    std::vector<std::string> told;
    bool hasRageShow = false;
    std::function<void(int uid)> onRoleFellDead;
    std::function<bool()> onHasMoreToShow;

    void ownStepPaid() override { note("ownStepPaid"); }
    void ownPowerChanged() override { note("ownPowerChanged"); }
    void roleFellDead(int uid) override {
        note("roleFellDead", uid);
        if (onRoleFellDead) onRoleFellDead(uid);
    }
    void playerDied(int uid) override { note("playerDied", uid); }
    void ownAngleLocked(bool locked) override { note("ownAngleLocked", locked); }
    bool hasMoreToShow() const override { return onHasMoreToShow && onHasMoreToShow(); }
    void turnWasTaken() override { note("turnWasTaken"); }
    bool startRageShow(int attacker, int bulletSid) override {
        note("startRageShow", attacker, bulletSid);
        return hasRageShow;
    }
    void ownSkillWon(int slot, int skill) override { note("ownSkillWon", slot, skill); }
    void attackerFlew() override { note("attackerFlew"); }
    void shotEnded() override { note("shotEnded"); }
    void bossAppeared(int uid) override { note("bossAppeared", uid); }
    void monstersTookTurn() override { note("monstersTookTurn"); }
    void ownFlightCooledDown() override { note("ownFlightCooledDown"); }
    void ownAssistantCooledDown() override { note("ownAssistantCooledDown"); }

  private:
    template <class... Numbers>
    void note(std::string call, Numbers... numbers) {
        ((call += " " + std::to_string(numbers)), ...);
        told.push_back(std::move(call));
    }
};

// A loaded map on the scene, while others act. The fixtures of the layers above add theirs to update() and paint().
class FieldTest : public GameTest {
  protected:
    // The meadow is flat, 1600 x 900; the dusk has two hills and is 1800 wide.
    static constexpr int kMeadow = 1, kDusk = 2;
    // The last free row above the meadow's ground.
    static constexpr float kMeadowSurface = 599;

    explicit FieldTest(int mapSid = kMeadow) {
        state.phase = FightPhase::othersAct;
        loadMap(mapSid);
    }

    void loadMap(int mapSid) {
        state.mapSid = mapSid;
        for (int step = 0; step < Battlefield::kLoadingSteps; ++step) field.loadMap(step);
        field.scene().showMap();
        field.lookAtMiddle();
    }

    // The halves of a tick; the camera moves between them.
    virtual void update() {}
    virtual void paint() {}

    // Lets ticks pass without drawing.
    void tick(int count = 1) {
        for (; count > 0; --count) {
            engine().runUnseen(kFightTick, kFightTick);
            update();
            field.camera().updateCamera();
            paint();
        }
    }
    // False when the condition does not hold within a minute of the fight.
    template <class Condition>
    bool tickUntil(Condition condition) {
        for (float waited = 0; waited < 60 && !condition(); waited += kFightTick) tick();
        return condition();
    }
    // The window as it is now.
    Pixels picture() { return scene().toPixels(); }

    NotingListener listener;
    FightState state{listener};
    Battlefield field{state, scene()};
};

}  // namespace game
