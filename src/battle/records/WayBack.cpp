#include "battle/records/WayBack.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/SceneSwitchSetManage.h"
#include "session/GameRoom.h"

namespace game {

namespace {

constexpr int kStageLobby = 3;
constexpr int kScenesAfterFight[] = {SceneSwitchSetManage::kLoginScene, 2, kStageLobby, 14, 15, 16, 30, 31};

// Null for a type without a room.
const char* roomSceneName(RoomType type) {
    switch (type) {
        case RoomType::guildWar:
        case RoomType::personalWar:
            return "SCENE_UNION_WAR_ROOM_NAME";
        case RoomType::corpsCup:
            return "SCENE_2V2_RANK_NAME";
        case RoomType::treasure:
            return nullptr;
        default:
            return type > RoomType::none && type <= RoomType::skillCards ? "GameRoom" : nullptr;
    }
}

}  // namespace

void goBackTo(int scene) {
    // Or the next versus page would show them again.
    PlayerManage::shared().removeOtherRoomPlayers();
    auto& switcher = SceneSwitchSetManage::shared();
    if (scene == SceneSwitchSetManage::kRoomScene) {
        const RoomType type = GameRoom::shared().roomType;
        if (type == RoomType::none) return goBackTo(kStageLobby);
        if (const char* name = roomSceneName(type); name && switcher.hasScene(scene))
            return switcher.switchToRoom(name);
    }
    const bool isThere = std::ranges::count(kScenesAfterFight, scene) > 0 && switcher.hasScene(scene);
    switcher.switchScene(isThere ? scene : SceneSwitchSetManage::kHallScene);
}

}  // namespace game
