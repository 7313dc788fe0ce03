/*
 * Puts the question about missing on-demand files to the player and tells the caller that it is
 * open.
 */
#include "session/updates/DownloadOffer.h"

#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "session/updates/ResourceUpdateManager.h"
#include "ui/popups/AlertView.h"

namespace game {

bool offersDownload() {
    if (!ServerSwitches::isNeedDownloadRes()) return false;
    if (!ResourceUpdateManager::shared().checkUpdatePriority(ResourceUpdateManager::kOnDemand)) return false;
    auto& switcher = SceneSwitchSetManage::shared();
    // True goes back before the player has answered. The false stands for a run in mid-game; Logo
    // passes true.
    AlertView::ask(Alert{.message = text("TXT_LOGIN_ANZHUO_TISHI6"), .cancellable = true, .closable = false},
                   slot(&switcher, [&switcher] { switcher.switchToDownload(false); }));
    return true;
}

}  // namespace game
