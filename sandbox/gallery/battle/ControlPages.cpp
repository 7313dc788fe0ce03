/*
 * Puts the fight controls on top of a Parade and holds them in the own player's turn. The
 * constructor prepares the field, an opponent, the skills and the displays, then begins the turn,
 * and the tick begins it again whenever it has closed. The pages add this node to the scene first
 * and then change single values, send a tap or open a popup above it. Settings of the room and
 * further ignored requests come before the node is made.
 */
#include "actors/players/SkillManage.h"
#include "battle/controls/FightControls.h"
#include "battle/controls/PowerHelpView.h"
#include "battle/hud/FightHud.h"
#include "engine/input/TouchDispatcher.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/gallery/battle/Parade.h"
#include "session/GameRoom.h"

namespace game {
namespace {

// A duel in which the turn always comes back to the own player. Nobody answers what he sends.
class ParadeWithControls : public Parade {
  public:
    explicit ParadeWithControls(GameServer& server) {
        // Parade, hud and controls are already constructed when this body starts, but their
        // resources are loaded only further down.
        for (const int request : {50, 54, 69, 71, 106, 151, 3014}) server.ignore(request);
        // Parade's constructor took touches for walking. That is given up here, so a touch beside
        // the buttons does not move the fighter.
        ignoreTouches();
        addPlayer(meetPlayer(2004, PlayerType::opponent), 800, Face::left);
        fighters.field().camera().changeCameraCenterTo(fighters.self()->position() + Point{200, -20});
        for (const int offered : {0, 2, 7}) SkillManage::shared().addFightSkill(offered);
        for (int step = 0; step < 8; ++step) hud.loadFightResource(step);
        fighters.self()->setPowerValue(PlayerFighter::kFullPower);
        controls.loadFightOperatorUI();
        controls.initButtons();
        hud.setFightUIVisible();
        controls.setFightUIVisible();
        controls.aim().setRelativeAngle(Face::right, 25);
        beginTurn();
    }

    // The order of these two members matters: the controls are built on the hud, and the hud on
    // the fighters of the base class, which exist by then.
    FightHud hud{fighters};
    FightControls controls{hud};

  private:
    void beginTurn() {
        // The phase and the uid of the turn are set first, because the calls below pass that uid
        // on and start the reminder.
        FightState& state = controls.state();
        state.phase = FightPhase::ownTurn;
        state.turnUid = ownPlayer().uid;
        hud.setWindValue(18, state.turnUid);
        hud.setCurrentActivePlayer(state.turnUid);
        fighters.self()->initRoleSp(240);
        controls.startAtkRemind();
    }
    void tick() override {
        // Tested at the start of each tick, so a turn that was closed in between begins again
        // before anything is updated or painted.
        if (!controls.turn().isOpen()) beginTurn();
        Parade::tick();
        hud.update();
        controls.update();
        hud.paint();
        controls.paint();
    }
};

const GamePage ownTurnPage("fight controls, own turn", [](Scene& scene, GameServer& server) {
    auto& parade = scene.add(make<ParadeWithControls>(server));
    // Runs after the constructor's beginTurn, which set the value up with 240. A later turn calls
    // initRoleSp(240) again.
    parade.fighters.self()->updateRoleSp(140);
    parade.controls.skillUsed(ownPlayer().uid, 2, -3);
    parade.controls.buttons().showPreviousPower(72);
    parade.controls.buttons().showPower(46);
});

const GamePage cardTurnPage("fight controls, skill cards", [](Scene& scene, GameServer& server) {
    // The room type has to stand before the next line, since the controls are constructed and load
    // their interface there.
    GameRoom::shared().roomType = RoomType::skillCards;
    auto& parade = scene.add(make<ParadeWithControls>(server));
    parade.controls.updateCardSkill({{{101, 40}, {501, 120}, {701, 40}, {1301, 110}, {201, 60}, {202, 80}}});
    parade.fighters.self()->updateRoleSp(200);
    parade.fighters.self()->setPowerValue(60);
    parade.controls.setSelfPowerUI();
    parade.controls.cardSkillUsed(ownPlayer().uid, 701, 1);
});

const GamePage expressionsPage("fight controls, expressions", [](Scene& scene, GameServer& server) {
    // The reminder that beginTurn started is ended before the tap on the button.
    scene.add(make<ParadeWithControls>(server)).hud.prompts().endAtkRemind();
    const Point button{44, 272};
    TouchDispatcher::shared().begin(0, button);
    TouchDispatcher::shared().end(0, button);
});

const GamePage powerHelpPage("fight controls, help", [](Scene& scene, GameServer& server) {
    scene.add(make<ParadeWithControls>(server));
    make<PowerHelpView>(9)->show();
});

const GamePage relivePage("fight controls, revive offer", [](Scene& scene, GameServer& server) {
    for (const int request : {3732, 3733}) server.ignore(request);
    scene.add(make<ParadeWithControls>(server));
    make<ReliveView>(Relive{.price = 120, .priceKind = 1, .seconds = 10, .hasCountdown = true})->show();
});

}  // namespace
}  // namespace game
