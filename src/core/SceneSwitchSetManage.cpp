/*
 * Opens scenes by number. The public ways in differ in what they add to the order, and all end in
 * open(), which looks up the name, has the registered factory make the scene and notes its number.
 * The last step announces the switch, then shows the scene, unless a listener has meanwhile
 * started another switch.
 */
#include "core/SceneSwitchSetManage.h"

#include "core/ChannelManager.h"
#include "core/Log.h"
#include "engine/base/Notifications.h"
#include "engine/system/Sound.h"

namespace game {

namespace {

constexpr int kRoom = SceneSwitchSetManage::kRoomScene, kOtherRoom = 21, kDownload = 23, kMarriageHouse = 19;

// Other parts know the running scene by its name.
const std::map<int, const char*> kSceneNames{{SceneSwitchSetManage::kLoginScene, "Login"},
                                             {SceneSwitchSetManage::kHallScene, "GameHall"},
                                             {2, "GameArena"},
                                             {3, "GameTaskLobby"},
                                             {5, ""},
                                             {6, "ranking"},
                                             {7, "GameFight"},
                                             {8, "GameUnion"},
                                             {12, "MyUnion"},
                                             {kRoom, "GameRoom"},
                                             {14, "GameUnionWar"},
                                             {18, ""},
                                             {kOtherRoom, "GameRoom"},
                                             {SceneSwitchSetManage::kFirstFightScene, "NewPlayerGuideFight"},
                                             {kDownload, "ResourceDownload"},
                                             {30, "SCENE__PERSONAL_QUALIFYING_NAME"},
                                             {31, "SCENE_TREASURE_NAME"},
                                             {32, "SCENE_2V2_RANK_NAME"}};

// Servers ask for some scenes by several numbers.
int keptNumber(int number) {
    switch (number) {
        case 11:
            return SceneSwitchSetManage::kFirstFightScene;
        case 15:
        case 16:
            return 14;
        default:
            return number;
    }
}

}  // namespace

// Asks by the kept number, so 15 and 16 are found when 14 is registered.
bool SceneSwitchSetManage::hasScene(int number) const {
    return mFactories.contains(keptNumber(number));
}

void SceneSwitchSetManage::switchScene(int number) {
    if (number == kMarriageHouse) return gameLog.debug("*************marry house************");
    // These scenes need more than a number, such as the room's packet or the scene to return to,
    // and are opened by the functions below.
    if (number == kRoom || number == kOtherRoom || number == kDownload) return;
    open(keptNumber(number), {});
}

void SceneSwitchSetManage::switchScene(int number, PackageUnit& roomInfo) {
    if (number == kRoom || number == kOtherRoom) open(number, {.roomInfo = &roomInfo});
}

void SceneSwitchSetManage::switchToRoom(std::string_view name) {
    // The given name replaces "GameRoom" from the table, unless it is empty. Without roomInfo the
    // music plays on.
    open(kRoom, {}, name);
}

void SceneSwitchSetManage::switchToDownload(bool isAtStartUp) {
    open(kDownload, {.isAtStartUp = isAtStartUp, .returnTo = isAtStartUp ? 0 : mCurrentScene});
}

void SceneSwitchSetManage::open(int number, const SceneOrder& order, std::string_view otherName) {
    const auto name = kSceneNames.find(number);
    // A number without a name is ignored silently; one that has a name but no factory is logged.
    if (name == kSceneNames.end()) return;
    const auto factory = mFactories.find(number);
    if (factory == mFactories.end()) return gameLog.error("scene {} is not registered", number);
    // Comes before the factory, so that music started while the scene is being made is not stopped
    // again.
    if (number == kLoginScene || order.roomInfo) Sound::shared().stopMusic();
    const Ref<Scene> scene = factory->second(order);
    // Set before the switch: if a listener opens another scene during it, that scene's number is
    // written later and stands.
    mCurrentScene = number;
    switchScene(scene, otherName.empty() ? name->second : otherName);
}

void SceneSwitchSetManage::switchScene(const Ref<Scene>& scene, std::string_view name) {
    if (!scene) return gameLog.error("there is not next Scene:{}", name);
    // Marks this switch. If it is number 5 and a listener starts number 6 within post(), mSwitches
    // is 6 on return, and number 5 gives up without replacing the newer scene.
    const unsigned own = ++mSwitches;
    post(kSwitching);
    // The answer of a closing popup may have led elsewhere, as that of the lost connection does.
    if (own != mSwitches) return;
    mSceneName = name;
    ChannelManager::shared().onSwitchScene(std::to_string(mCurrentScene));
    Stage::shared().show(scene);
}

}  // namespace game
