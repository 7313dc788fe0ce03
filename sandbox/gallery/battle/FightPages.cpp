/*
 * Starts complete sample fights: against players, with cards or against monsters. Each page has a
 * function that makes its plan, and fightAtOnce registers the scenes and starts the fight with it.
 */
#include "app/Scenes.h"
#include "engine/base/Clock.h"
#include "sandbox/SampleFight.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

std::uint32_t anySeed() {
    return static_cast<std::uint32_t>(randomBetween(1, 1'000'000));
}

MatchPlan fightOfPlayers() {
    return {.seed = anySeed(), .friends = {2002}, .foes = {2001, 2003}};
}

MatchPlan fightOfCards() {
    return {.seed = anySeed(), .map = 1, .roomType = RoomType::skillCards};
}

MatchPlan fightOfMonsters() {
    return MatchPlan::ofMonsters(anySeed());
}

// The fight begins without a room, and ends in the hall.
template <MatchPlan (*Plan)()>
void fightAtOnce(Scene&, GameServer& server) {
    registerScenes();
    // The plan is made here, when the page runs, so each start draws a new seed.
    startSampleFight(server, Plan());
}

const GamePage fightPage("fight", fightAtOnce<fightOfPlayers>);
const GamePage cardFightPage("card fight", fightAtOnce<fightOfCards>);
const GamePage monstersPage("monsters", fightAtOnce<fightOfMonsters>);

}  // namespace
}  // namespace game
