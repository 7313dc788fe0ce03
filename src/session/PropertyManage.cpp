/*
 * Compares the own player's level with the one last seen, and acts once on each change.
 */
#include "session/PropertyManage.h"

#include <utility>

#include "actors/players/PlayerManage.h"
#include "engine/base/Notifications.h"

namespace game {

void PropertyManage::checkProperty() {
    const int level = ownPlayer().level;
    const int before = std::exchange(ownPlayer().lastLevel, level);
    if (level == before) return;
    // A jump past 3 counts too: 2 to 4 sets the flag at once, while 2 to 3 waits for the next
    // change.
    if (before == 3 || (before == 2 && level > 3)) isShowEndLead = true;
    if (before == 2) post("OpenHousePKNotify");
}

}  // namespace game
