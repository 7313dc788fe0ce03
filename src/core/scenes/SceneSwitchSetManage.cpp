/*
 * Leads from a scene's number to the scene on the stage. The number is reduced to the one the game
 * keeps, its name and factory are looked up, the factory builds the scene from the order, and the
 * stage shows it. The current number and name are kept for other parts. Observers of kSwitching
 * run while the old scene is still shown, and a switch that one of them starts takes precedence.
 */
#include "core/scenes/SceneSwitchSetManage.h"

#include <algorithm>

#include "core/Log.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/SceneNumbers.h"
#include "engine/base/Missing.h"
#include "engine/base/Notifications.h"
#include "engine/system/Sound.h"

namespace game {

namespace {

// Other parts know the running scene by its name.
const std::map<int, const char*> kSceneNames{{kLoginScene, "Login"},
                                             {kHallScene, "GameHall"},
                                             {kArenaScene, "GameArena"},
                                             {kStageLobbyScene, "GameTaskLobby"},
                                             {kMallScene, ""},
                                             {kRankingScene, "ranking"},
                                             {kFightScene, "GameFight"},
                                             {kGuildListScene, "GameUnion"},
                                             {kOwnGuildScene, "MyUnion"},
                                             {kRoomScene, "GameRoom"},
                                             {kGuildWarScene, "GameUnionWar"},
                                             {kAuctionScene, ""},
                                             {kWinnersRoomScene, "GameRoom"},
                                             {kFirstFightScene, "NewPlayerGuideFight"},
                                             {kDownloadScene, "ResourceDownload"},
                                             {kSoloCupScene, "SCENE__PERSONAL_QUALIFYING_NAME"},
                                             {kTreasuryScene, "SCENE_TREASURE_NAME"},
                                             {kTeamCupScene, "SCENE_2V2_RANK_NAME"}};

// Servers ask for some scenes by several numbers.
int keptNumber(int number) {
    // For instance, 11 becomes 22 and 16 becomes 14, under which names and factories are filed.
    switch (number) {
        case 11:
            return kFirstFightScene;
        case 15:
        case 16:
            return kGuildWarScene;
        default:
            return number;
    }
}

}  // namespace

bool SceneSwitchSetManage::hasScene(int number) const {
    // Tells only that a factory is registered: switchScene(13) without room info still does
    // nothing.
    return mFactories.contains(keptNumber(number));
}

void SceneSwitchSetManage::switchScene(int number) {
    if (number == kMarriageScene) return gameLog.debug("*************marry house************");
    // Rooms and the download need an order; the guild's house only leads to the replies that name its real scene.
    const auto others = {kRoomScene, kWinnersRoomScene, kDownloadScene, kGuildHouseScene};
    if (std::ranges::count(others, number) > 0) return;
    open(keptNumber(number), {});
}

void SceneSwitchSetManage::switchScene(int number, PackageUnit& roomInfo) {
    // The order merely points to the caller's packet, so a factory may use it only while it runs.
    if (number == kRoomScene || number == kWinnersRoomScene) open(number, {.roomInfo = &roomInfo});
}

void SceneSwitchSetManage::switchToRoom(std::string_view name) {
    // Without room info open() lets the music play on. An empty name leaves the usual "GameRoom".
    open(kRoomScene, {}, name);
}

void SceneSwitchSetManage::switchToDownload(bool isAtStartUp) {
    // At start-up the way back is 0, the login. Later it is the running scene, whose number open()
    // has not yet replaced.
    open(kDownloadScene, {.isAtStartUp = isAtStartUp, .returnTo = isAtStartUp ? 0 : mCurrentScene});
}

void SceneSwitchSetManage::open(int number, const SceneOrder& order, std::string_view otherName) {
    const auto name = kSceneNames.find(number);
    // Both lookups come before any change, so an unknown or unregistered number leaves the music
    // and the current scene alone.
    if (name == kSceneNames.end()) return reportMissing("scene", std::to_string(number));
    const auto factory = mFactories.find(number);
    if (factory == mFactories.end()) return gameLog.error("scene {} is not registered", number);
    if (number == kLoginScene || order.roomInfo) Sound::shared().stopMusic();
    const Ref<Scene> scene = factory->second(order);
    // Set before the switch, which reports this number to the Java part.
    mCurrentScene = number;
    switchScene(scene, otherName.empty() ? name->second : otherName);
}

void SceneSwitchSetManage::switchScene(const Ref<Scene>& scene, std::string_view name) {
    if (!scene) return gameLog.error("there is not next Scene:{}", name);
    // Numbers this switch, to notice one that starts during the post. If this is 5 and an observer
    // switches too, the inner call makes it 6 and shows its scene; back here 5 no longer matches,
    // and the older scene is not shown over the newer.
    const unsigned own = ++mSwitches;
    post(kSwitching);
    // The answer of a closing popup may have led elsewhere, as that of the lost connection does.
    if (own != mSwitches) return;
    mSceneName = name;
    ChannelManager::shared().onSwitchScene(std::to_string(mCurrentScene));
    Stage::shared().show(scene);
}

}  // namespace game
