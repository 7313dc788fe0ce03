/*
 * Tests the own player's level and the front main task; an empty list counts as not completed.
 */
#include "hall/room/panels/OperatorHint.h"

#include "activities/tasks/TaskManage.h"
#include "actors/players/PlayerManage.h"

namespace game {

bool isShowOperatorInPK() {
    const auto& tasks = TaskManage::shared().getTaskArrayByType(QuestType::main);
    return ownPlayer().level == 3 && (tasks.empty() || !tasks.front().isCompleted);
}

}  // namespace game
