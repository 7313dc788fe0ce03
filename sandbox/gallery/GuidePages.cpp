/*
 * Puts the player guide on show at chosen points of its sequences, by selecting a sequence and
 * stepping the shared guide manager forward over the town.
 */
#include "actors/players/PlayerManage.h"
#include "engine/scene/Stage.h"
#include "sandbox/gallery/GamePage.h"
#include "session/guide/GuideManage.h"

namespace game {

namespace {

void showGuideStep(Scene& scene, int sequence, int step) {
    addTownBackdrop(scene);
    ownPlayer().level = 1;
    auto& guide = GuideManage::shared();
    guide.setTaskStatus(sequence);
    // Counts from zero inclusive, so step 0 still fetches one layer and step 6 takes seven calls.
    for (int i = 0; i <= step; ++i) guide.getNextGuideLayer();
}

const GamePage guideSpeaks("guide speaks", [](Scene& scene, GameServer&) { showGuideStep(scene, 0, 0); });
const GamePage guideFromTheRight("guide from the right", [](Scene& scene, GameServer&) { showGuideStep(scene, 0, 2); });
const GamePage guidePoints("guide points", [](Scene& scene, GameServer&) { showGuideStep(scene, 1, 6); });

}  // namespace

}  // namespace game
