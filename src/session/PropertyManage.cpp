#include "session/PropertyManage.h"

#include <utility>

#include "engine/base/Notifications.h"
#include "session/Owners.h"

namespace game {

void PropertyManage::checkProperty() {
    const int level = owners().getSelfLevel();
    const int before = std::exchange(mLastLevel, level);
    if (level == before) return;
    if (before == 3 || (before == 2 && level > 3)) isShowEndLead = true;
    if (before == 2) post("OpenHousePKNotify");
}

}  // namespace game
