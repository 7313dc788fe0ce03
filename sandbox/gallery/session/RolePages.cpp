/*
 * Stages the screens for creating and for choosing a role, as two named pages whose lambdas fill
 * the scene they are given.
 */
#include "actors/players/PlayerManage.h"
#include "engine/input/TouchDispatcher.h"
#include "login/roles/CharacterView.h"
#include "login/roles/SelectRoleView.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

const GamePage roleCreation("role creation", [](Scene& scene, GameServer& server) {
    scene.add(make<CharacterView>(1001));
    deliver(server, Reply{2010, "WILD WILHELMINA"});
});

const GamePage roleSelection("role selection", [](Scene& scene, GameServer&) {
    PlayerManage::Players roles;
    for (int uid = 2001; uid <= 2007; ++uid) roles.emplace_back(&meetPlayer(uid, PlayerType::other));
    // Index 2 is the player 2003, since the loop starts at 2001; this one gets sixteen wide
    // letters and a guild.
    roles[2]->name = "WWWWWWWWWWWWWWWW";
    roles[2]->guildName = "Knights of the Lighthouse";
    roles[2]->guildId = 1;
    scene.add(make<SelectRoleView>(roles, 1001));
    TouchDispatcher::shared().begin(0, {640, 400});
    TouchDispatcher::shared().end(0, {640, 400});
});

}  // namespace
}  // namespace game
