/*
 * Opens the scene that the server's login answer calls for. The hall and the first fight need the
 * player's own record, which takeRole reads from the pack before the scene changes. The two role
 * screens are shown without it, and the selection reads the list of roles instead. CharacterView
 * also uses takeRole, once a new role has been created.
 */
#include "login/roles/Entrance.h"

#include "actors/players/PlayerManage.h"
#include "actors/players/PlayerRecords.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "login/ServersManager.h"
#include "login/roles/CharacterView.h"
#include "login/roles/SelectRoleView.h"
#include "session/GameSettingManager.h"

namespace game {

namespace {

constexpr int kRoleCreationScene = 5000;

PlayerManage::Players readRoles(PackageUnit& in) {
    PlayerManage::Players roles;
    // The count is a signed byte, so a negative one gives an empty list. The loop also stops when
    // the pack ends early.
    for (int left = in.readSignedByte(); left > 0 && in.hasMore(); --left) {
        const auto role = make<Player>();
        role->uid = in.readInt();
        // Such an entry still uses up one of the count. With a count of 3 and the uids 7, 0 and 9,
        // two roles are returned.
        if (role->uid == 0 || role->uid == ownPlayer().uid) continue;  // then the server sends no record
        // After a failed record the start of the next one is unknown, so reading stops and the
        // roles read so far are kept.
        if (!readOtherRecord(*role, in)) break;
        roles.push_back(role);
    }
    return roles;
}

void showRoleScreen(const Ref<Node>& screen) {
    SceneSwitchSetManage::shared().switchScene(AutoQuitScene::holding(screen), "Character");
}

bool enterWithRole(PackageUnit& in, int scene) {
    // Without a readable record neither the heartbeat nor the scene is started, and the caller
    // learns of it by false.
    if (!takeRole(in)) return false;
    NetWork::shared().startHeart();
    SceneSwitchSetManage::shared().switchScene(scene);
    return true;
}

}  // namespace

bool openEntrance(Entrance entrance, PackageUnit& in, int account) {
    switch (entrance) {
        case Entrance::hall:
            return enterWithRole(in, kHallScene);
        case Entrance::roleCreation:
            // This screen is shown without a scene number of its own, so the number is set by
            // hand.
            SceneSwitchSetManage::shared().setCurrentScene(kRoleCreationScene);
            showRoleScreen(make<CharacterView>(account));
            return true;
        case Entrance::roleSelection:
            showRoleScreen(make<SelectRoleView>(readRoles(in), account));
            return true;
        case Entrance::firstFight:
            return enterWithRole(in, kFirstFightScene);
    }
    // Reached when the value is none of the four entrances.
    return false;
}

// Reads the own player's record from the pack's current position, so whatever stands before it
// must have been read. Only after success are the channel told of the role and the event
// kServerCopyCame posted; both come after the reading because the channel gets the new uid, name
// and level.
bool takeRole(PackageUnit& in) {
    if (!PlayerManage::shared().readSelfPlayerInfo(in)) {
        gameLog.error("the own player's record can't be read");
        return false;
    }
    const Player& self = ownPlayer();
    ChannelManager::shared().returnSdkInfo(ServersManager::lastServerId(), self.uid, self.name, self.level);
    post(GameSettingManager::kServerCopyCame);
    return true;
}

}  // namespace game
