/*
 * Lines up fighters on the Parade's map to show their states, one page for players and one for
 * monsters. Parade places them on the ground and returns a reference, through which a page sets
 * the effect, value or animation to be seen.
 */
#include "sandbox/gallery/GamePage.h"
#include "sandbox/gallery/battle/Parade.h"

namespace game {
namespace {

const GamePage playersOnMap("fighters, players", [](Scene& scene, GameServer&) {
    Parade& parade = scene.add(make<Parade>());
    const auto add = [&](int uid, PlayerType type, float x) -> PlayerFighter& {
        Player& record = meetPlayer(uid, type);
        // The title goes into the record before the fighter is made from it.
        if (uid == 2007) record.wornTitle = 1002;
        // Teammates stand on the left and look right, opponents the other way, so the two sides
        // face each other.
        return parade.addPlayer(record, x, type == PlayerType::teammate ? Face::right : Face::left);
    };
    parade.fighters.self()->setBufStates({4, 5});
    parade.fighters.self()->addAllBufStateIcon();
    add(2001, PlayerType::teammate, 450).setPowerValue(PlayerFighter::kFullPower);
    add(2002, PlayerType::teammate, 575).addExpressToLayer(2);
    add(2003, PlayerType::teammate, 690).setIsCorbet(true);
    add(2004, PlayerType::opponent, 810).addFightRoleEftState(5);
    PlayerFighter& afflicted = add(2005, PlayerType::opponent, 935);
    for (const int state : {1, 2, 3, 4}) afflicted.addFightRoleEftState(state);
    add(2006, PlayerType::opponent, 1060).paintChatMessageDialog("Mind the wind!");
    PlayerFighter& fallen = add(2007, PlayerType::opponent, 1180);
    // Replaces the value that Parade::addPlayer derived from the place, which is 520 at x 1180.
    fallen.updateRoleBlood(0);
    fallen.setFightAnim(FightAnim::dead);
});

const GamePage monstersOnMap("fighters, monsters", [](Scene& scene, GameServer&) {
    Parade& parade = scene.add(make<Parade>());
    parade.addMonster(1, sample::kSlime, 470, Face::right).addFightRoleEftState(1);
    parade.addMonster(2, sample::kSlime, 600, Face::left).updateRoleBlood(150);
    parade.addMonster(3, sample::kGhost, 730, Face::left);
    parade.addMonster(4, sample::kMushroomKing, 920, Face::left).addFightRoleEftState(4);
    Monster& angry = parade.addMonster(5, sample::kMushroomKing, 1140, Face::left);
    angry.isTransformed = true;
    // Parade::addMonster has already chosen this animation, so it is set again now that the flag
    // has changed.
    angry.setMonsterAnim(MonsterAnim::kStand);
});

}  // namespace
}  // namespace game
