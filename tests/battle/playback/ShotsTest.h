#pragma once

#include "battle/effects/FightEffects.h"
#include "battle/playback/BulletManage.h"
#include "battle/playback/PetActions.h"
#include "tests/battle/field/FightersTest.h"

namespace game {

// Fighters who can shoot and be hit.
class ShotsTest : public FightersTest {
  protected:
    explicit ShotsTest(int mapSid = kMeadow) : FightersTest(mapSid) {
        effects.numbers().loadBloodActor();
        listener.onRoleFellDead = [this](int uid) { effects.hurt().setRoleDead(uid); };
    }

    // How often the server has been told that a playback is over.
    int completions() { return static_cast<int>(received(56).size()); }
    // The nodes in the fight's layer that draw from this sheet, hidden ones too.
    std::vector<Actor*> actorsOf(std::string_view folder, std::string_view sheet) {
        std::vector<Actor*> actors;
        for (const auto& node : field.layer().children()) {
            auto* actor = dynamic_cast<Actor*>(node.get());
            if (actor && &actor->sheet() == field.sheet(folder, sheet).get()) actors.push_back(actor);
        }
        return actors;
    }

    // The update of what plays the monsters' turns, for fixtures that have it.
    virtual void updateMonsterTurns() {}

    void update() override {
        fighters.update();
        bullets.updateBullet();
        petActions.update();
        fighters.monsters().update();
        updateMonsterTurns();
        effects.update();
    }
    void paint() override {
        FightersTest::paint();
        bullets.paintBullet();
        effects.paint();
    }

    FightEffects effects{fighters};
    BulletManage bullets{effects};
    PetActions petActions{bullets};
};

}  // namespace game
