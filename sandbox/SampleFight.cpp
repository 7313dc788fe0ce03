/*
 * Fills the skill slots, enters the room and switches the scene before the server starts the match
 * that is returned.
 */
#include "sandbox/SampleFight.h"

#include "actors/players/SkillManage.h"
#include "battle/scenes/GameFight.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"

namespace game {

const Match& startSampleFight(GameServer& server, const MatchPlan& plan) {
    constexpr int kCure = 5, kHide = 9, kFreeze = 12;
    int slot = 0;
    // Skill 5 goes to slot 0, 9 to slot 1 and 12 to slot 2.
    for (const int skill : {kCure, kHide, kFreeze}) SkillManage::shared().addFightSkillByID(skill, slot++);
    enterRoomOf(plan);
    SceneSwitchSetManage::shared().switchScene(kFightScene);
    return Match::start(server, plan);
}

}  // namespace game
