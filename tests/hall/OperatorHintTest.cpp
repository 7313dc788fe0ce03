/*
 * Checks which player levels bring up the operator hint and which finished main task takes it
 * away.
 */
#include <gtest/gtest.h>

#include "activities/tasks/TaskManage.h"
#include "actors/players/PlayerManage.h"
#include "hall/room/panels/OperatorHint.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using OperatorHintTest = GameTest;

TEST_F(OperatorHintTest, IsShownAtLevelThreeUntilTheFirstTaskIsDone) {
    auto& tasks = TaskManage::shared().getTaskArrayByType(QuestType::main);
    tasks.clear();
    // Level 3 comes last, so that the player still has it for the checks below.
    for (const int level : {2, 4, 3}) {
        ownPlayer().level = level;
        EXPECT_EQ(isShowOperatorInPK(), level == 3);
    }
    tasks.resize(2);
    tasks[1].isCompleted = true;
    EXPECT_TRUE(isShowOperatorInPK());
    tasks[0].isCompleted = true;
    EXPECT_FALSE(isShowOperatorInPK());
}

}  // namespace
}  // namespace game
