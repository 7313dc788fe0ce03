/*
 * Gates protected requests on the bag's lock state: `locked` opens the password dialog, while in
 * other states the request goes out at once.
 */
#include "bag/lock/BagLock.h"

#include "bag/PackManage.h"
#include "bag/lock/SafetyPasswordView.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"

namespace game {

bool askForBagPassword() {
    if (PackManage::shared().lockState() != BagLockState::locked) return false;
    openBagPassword();
    return true;
}

void openBagPassword() {
    make<SafetyPasswordView>(SafetyPwdType::enter)->show();
}

void sendEnterMall() {
    if (!askForBagPassword()) requestScene(kMallScene);
}

}  // namespace game
