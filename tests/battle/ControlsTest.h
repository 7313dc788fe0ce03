#pragma once

#include "battle/controls/FightControls.h"
#include "battle/hud/FightHud.h"
#include "core/Texts.h"
#include "session/GameRoom.h"
#include "tests/battle/FightButtonPlaces.h"
#include "tests/battle/field/FightersTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {

// Displays and controls over the fighters. A test sets room and player as it needs them, then calls build().
class ControlsTest : public FightersTest, protected FightButtonPlaces {
  protected:
    static constexpr int kFoe = 2004;
    // States of the sample table.
    static constexpr int kFrozen = 2, kGrounded = 6, kStiff = 14;

    // Rows of the sample tables are read anew for each test.
    template <class Row>
    static Row& changed(const Row& row) {
        return const_cast<Row&>(row);
    }

    // Builds displays and controls, also anew for the next case of a table.
    void build() {
        load();
        hud->setFightUIVisible();
        controls->setFightUIVisible();
    }
    void load() {
        controls.reset();
        hud.emplace(fighters);
        controls.emplace(*hud);
        for (int step = 0; step < 8; ++step) hud->loadFightResource(step);
        controls->loadFightOperatorUI();
        controls->initButtons();
    }
    void beginTurn(int sp = kSp) {
        if (!controls) build();
        state.phase = FightPhase::ownTurn;
        state.turnUid = self().uid();
        self().initRoleSp(sp);
        controls->startAtkRemind();
    }
    void hold(Point button, int ticks) {
        press(button);
        tick(ticks);
        lift(button);
    }
    // Whether this hint is shown. It is taken away, since it would keep the next touch from the buttons.
    bool hints(std::string_view key) {
        const bool isShown = find(text(key)) != nullptr;
        PopViewManager::shared().dismissAllPopView();
        return isShown;
    }
    int count(int request) { return static_cast<int>(received(request).size()); }

    void update() override {
        FightersTest::update();
        hud->update();
        controls->update();
    }
    void paint() override {
        FightersTest::paint();
        hud->paint();
        controls->paint();
    }

    std::optional<FightHud> hud;
    std::optional<FightControls> controls;
};

}  // namespace game
