/*
 * Cleans up after a fight and picks the scene that follows. goBackTo() first drops old packets and
 * strangers, then tries the room, then the listed scenes, and ends in the hall when neither fits.
 */
#include "battle/records/WayBack.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/network/NetWork.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "session/GameRoom.h"

namespace game {

namespace {

constexpr int kScenesAfterFight[] = {kLoginScene, kArenaScene, kStageLobbyScene, kGuildWarScene,
                                     15,          16,          kSoloCupScene,    kTreasuryScene};

// Null for a type of room that has no scene.
const char* roomSceneName(RoomType type) {
    switch (type) {
        case RoomType::guildWar:
        case RoomType::personalWar:
            return "SCENE_UNION_WAR_ROOM_NAME";
        case RoomType::corpsCup:
            return "SCENE_2V2_RANK_NAME";
        case RoomType::treasure:
            return nullptr;
        // This range relies on the order of the enumerators: a type behind skillCards has no scene
        // until it is given one here.
        default:
            return type > RoomType::none && type <= RoomType::skillCards ? "GameRoom" : nullptr;
    }
}

}  // namespace

void forgetLastFight() {
    constexpr int kRoster = 48;
    if (NetWork* client = NetWork::existing()) {
        client->deleteUnitsBefore(kRoster, {kFightQueue, kRevivalQueue, kFightRewardQueue});
    }
}

void goBackTo(int scene) {
    forgetLastFight();
    // Strangers of this fight would otherwise stand on the next versus page.
    PlayerManage::shared().removeOtherRoomPlayers();
    auto& switcher = SceneSwitchSetManage::shared();
    if (scene == kRoomScene) {
        const RoomType type = GameRoom::shared().roomType;
        // Without a room the stage lobby takes its place. The second call passes another scene, so
        // it doesn't come back to this line.
        if (type == RoomType::none) return goBackTo(kStageLobbyScene);
        if (const char* name = roomSceneName(type); name && switcher.hasScene(scene))
            return switcher.switchToRoom(name);
    }
    // kRoomScene isn't in the list. A room without a scene name, such as one of type treasure,
    // therefore comes down to here and leads to the hall.
    const bool isThere = std::ranges::count(kScenesAfterFight, scene) > 0 && switcher.hasScene(scene);
    switcher.switchScene(isThere ? scene : kHallScene);
}

}  // namespace game
