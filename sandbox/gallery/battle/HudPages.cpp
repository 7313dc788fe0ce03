/*
 * Shows the fight's displays and the versus page for a fight of players and for a boss stage. The
 * pages first register guests with the client, and for a boss stage set up the room, because the
 * nodes read both while they are being built. ParadeWithDisplays then finds the guests by their
 * consecutive uids, places them and fills the hud. Its tick keeps the dial in line with the slope
 * under the own player.
 */
#include "battle/hud/FightHud.h"
#include "battle/scenes/VersusPage.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/gallery/battle/Parade.h"
#include "session/GameRoom.h"

namespace game {
namespace {

constexpr int kFirstGuest = 2001, kBossStage = 2;

void meetPlayers(int teammates, int opponents) {
    for (int i = 0; i < teammates + opponents; ++i) {
        // The uids run on without a gap, teammates first: 3 and 4 give 2001 to 2003 as teammates
        // and 2004 to 2007 as opponents.
        meetPlayer(kFirstGuest + i, i < teammates ? PlayerType::teammate : PlayerType::opponent);
    }
}

void enterBossStage() {
    GameRoom::shared().roomType = RoomType::stage;
    GameRoom::shared().mapId = kBossStage;
    meetPlayers(2, 0);
}

// The own turn of a fight with all players who are known.
class ParadeWithDisplays : public Parade {
  public:
    ParadeWithDisplays() {
        const int own = ownPlayer().uid;
        // Braces make this a vector with one element, the own uid. Parentheses would make it that
        // many zeros.
        std::vector order{own};
        float x = 320;
        // The loop ends at the first unknown uid, so a gap would hide the guests behind it. x
        // grows before it is used: the first guest stands at 442, the seventh at 1174.
        for (int uid = kFirstGuest; const Player* guest = PlayerManage::shared().getPlayer(uid); ++uid) {
            addPlayer(*guest, x += 122, guest->teamFlag == Player::kBlueTeam ? Face::right : Face::left);
            order.push_back(uid);
        }
        fighters.self()->initRoleSp(240);
        fighters.self()->updateRoleSp(185);
        for (int step = 0; step < 8; ++step) hud.loadFightResource(step);
        hud.setFightUIVisible();
        hud.updateAllFightOrderWithOrders(order);
        hud.updateFightOrderWithPlayerUID(own, true);
        hud.setWindValue(-12, own);
        // The second call makes this a change of wind, from -12 to 35, instead of a first value.
        hud.setWindValue(35, own);
        hud.setCurrentActivePlayer(own);
        hud.setTimeVisible(true);
        hud.dial()->showAim(Face::right, 0, 20, 30);
        hud.dial()->markLastShot();
        hud.showWeaponAngle();
    }

    FightHud hud{fighters};

  private:
    void tick() override {
        Parade::tick();
        const PlayerFighter& self = *fighters.self();
        const float tilt = self.tilt() / kRadiansPerDegree;
        // The slope shifts the range of angles, in opposite directions for the two faces. With a
        // minimum of 20 and a tilt of 10.6 degrees it starts at 30 when facing left and at 10 when
        // facing right, as the cast cuts off the fraction.
        const int minimum = hud.dial()->range().minimum + static_cast<int>(self.face() == Face::left ? tilt : -tilt);
        hud.dial()->showAim(self.face(), tilt, minimum, minimum + 32);
        hud.update();
        hud.paint();
    }
};

const GamePage displaysOfPlayers("fight displays, eight players", [](Scene& scene, GameServer&) {
    // Seven guests and the own player make the eight of the title.
    meetPlayers(3, 4);
    auto& parade = scene.add(make<ParadeWithDisplays>());
    PlayerFighter& fallen = *parade.fighters.players().back();
    fallen.updateRoleBlood(0);
    fallen.setFightAnim(FightAnim::dead);
    parade.hud.setCurrentRound(12);
    parade.hud.prompts().startAtkRemind();
    parade.hud.helpSigns().showHelpPrompt();
});

const GamePage displaysOfStage("fight displays, boss stage", [](Scene& scene, GameServer&) {
    enterBossStage();
    auto& parade = scene.add(make<ParadeWithDisplays>());
    parade.addMonster(1, sample::kGhost, 1100, Face::left).updateRoleBlood(315);
    parade.hud.updateActiveBossPortrait(1);
    parade.hud.updateCurrentIntegral(1280);
    parade.hud.helpSigns().setReliveVisible(true);
});

const GamePage rageShowPage("fight displays, rage show", [](Scene& scene, GameServer&) {
    meetPlayers(1, 2);
    scene.add(make<ParadeWithDisplays>()).hud.startRageShow(1, {});
});

void showVersusPage(Scene& scene) {
    // The page gets the shared players and room, so callers must have filled both before.
    auto& page = scene.add(make<VersusPage>(PlayerManage::shared(), GameRoom::shared()));
    page.showRoster(PlayerManage::shared());
    page.schedule<&VersusPage::update>(kFightTick);
}

const GamePage versusPlayers("versus page, players", [](Scene& scene, GameServer&) {
    meetPlayers(3, 4);
    showVersusPage(scene);
});

const GamePage versusBoss("versus page, boss stage", [](Scene& scene, GameServer&) {
    enterBossStage();
    showVersusPage(scene);
});

}  // namespace
}  // namespace game
