/*
 * Tests how the task manager turns tables and server packets into sorted task lists, flags and
 * notifications. Table tests load small tables of their own, while the others feed packets to the
 * shared manager or let the sandbox server answer its requests. An observer counts the
 * notifications, which shows when a reply changed something and when it was merely received. The
 * last tests follow the lists further, to the hint for a new task and to the start and end of the
 * guide.
 */
#include "activities/tasks/TaskManage.h"
#include "actors/players/PlayerManage.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "session/ButtonConfig.h"
#include "session/guide/GuideManage.h"
#include "tests/support/GameTest.h"
#include "tests/support/TablesTest.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

// Works for any row with a sid and keeps the order, so that one comparison checks both the
// contents and the sorting.
template <class Row>
std::vector<int> sidsOf(const std::vector<Row>& rows) {
    std::vector<int> sids;
    for (const Row& row : rows) sids.push_back(row.sid);
    return sids;
}

using TaskTablesTest = TablesTest;

// Quest 1 names the awards 5, 0 and 7 in its must columns and 9 and 5 in its optional ones. Awards
// 0 and 9 have no row, which leaves 5 and 7, and 5. A blank type and the unknown weekly both
// become main. Target 1 stands in two tables, and the 30 of the second replaces the 10 of the
// first.
TEST_F(TaskTablesTest, RowsTakeTheAwardsThatExistAndTheLaterOfTwoTargets) {
    table("AwardProp.bin", "sid|propId|count", {"5|100|2", "7|200|1"});
    table("Quest.bin", "sid|questType|mustAwardId|mustAwardId|optionalAwardId|mustAwardId|optionalAwardId",
          {"1|expedition|5|0|9|7|5", "2|", "3|weekly"});
    table("AddCardQuestTarget.bin", "sid|needValue", {"1|10", "2|20"});
    table("WearChangeQuestTarget.bin", "sid|needValue", {"1|30"});
    const auto quests = loadQuests();
    EXPECT_EQ(sidsOf(quests[1].mustAwards), (std::vector{5, 7}));
    EXPECT_EQ(sidsOf(quests[1].optionalAwards), std::vector{5});
    EXPECT_EQ(quests[1].mustAwards[0].count, 2);
    EXPECT_FALSE(quests[1].mustAwards[0].getProp());
    EXPECT_EQ(quests[1].questType, QuestType::expedition);
    EXPECT_EQ(quests[2].questType, QuestType::main);
    EXPECT_EQ(quests[3].questType, QuestType::main);
    auto targets = loadQuestTargetConfig();
    EXPECT_EQ(targets[1].needValue, 30);
    EXPECT_EQ(targets[2].needValue, 20);
}

// Each notification is bound to its own instance of count, whose number is the slot in counts,
// because the handler gets no argument that tells which one came.
struct TaskNews : Object {
    TaskNews() {
        observe<&TaskNews::count<0>>("taskRecvBuffer");
        observe<&TaskNews::count<1>>("menuMarksChanged");
        observe<&TaskNews::count<2>>("NOTIFY_PRACTICE_DATA_UPDATED");
        observe<&TaskNews::count<3>>("NewPlayerTaskNotify");
    }
    template <int Which>
    void count() {
        ++counts[Which];
    }
    // How many notifications of replies, marks, practice and the guide's fight have come since the last call.
    std::vector<int> take() { return std::exchange(counts, {0, 0, 0, 0}); }

    std::vector<int> counts{0, 0, 0, 0};
};

class TaskManageTest : public GameTest {
  protected:
    static TaskManage& tasks() { return TaskManage::shared(); }
    static std::vector<int> listed(QuestType type) { return sidsOf(tasks().getTaskArrayByType(type)); }
    // Builds one task as it stands in 7501 and 7502: the sid, the two flags, and zero for the
    // number of targets that follow.
    static Fields record(int sid, bool completed = false, bool isNew = false) {
        return {sid, i8(completed), i8(isNew), i8(0)};
    }

    const Ref<TaskNews> news = make<TaskNews>();
};

TEST_F(TaskManageTest, TheListIsSortedByTypeAndWhatTheTablesLackIsSkipped) {
    // Unknown to the tables, yet it carries a target. That has to be read past as well, or the
    // next record would begin in the wrong place.
    const Fields unknown{999, i8(1), i8(1), i8(1), i16(1), 5, i8(0)};
    // Of the two targets, 999 is dropped and 6 is kept with 12 beaten out of 20.
    const Fields withTargets{2, i8(0), i8(1), i8(2), i16(999), 7, i8(1), i16(6), 12, i8(0)};
    receive(Reply{7501, i16(7), unknown, withTargets, record(1, true, true), record(201), record(601, true),
                  record(602), record(603)});
    EXPECT_EQ(listed(QuestType::main), (std::vector{2, 1}));
    EXPECT_EQ(listed(QuestType::daily), std::vector{201});
    // Practice tasks are not listed by type: asking for them gives the main list, and the two
    // filters are the way to them. There 601 comes after 602 although it arrived first, as it is
    // completed.
    EXPECT_EQ(listed(QuestType::practice), listed(QuestType::main));
    EXPECT_EQ(sidsOf(tasks().filterPracticeWithSubType(2)), (std::vector{602, 601}));
    EXPECT_EQ(sidsOf(tasks().filterUncompletedPractice()), (std::vector{602, 603}));
    const auto& targets = tasks().getTaskById(2)->targets;
    ASSERT_EQ(targets.size(), 1u);
    EXPECT_EQ(std::tuple(targets[0].name, targets[0].currentValue, targets[0].needValue),
              std::tuple("Monsters beaten", 12, 20));
    EXPECT_TRUE(tasks().hasCompletedTask && tasks().hasCompletedPractice);
    // Three records are marked new. Task 999 is skipped, and of 2 and 1 just one is still to be
    // completed.
    EXPECT_EQ(tasks().newTaskCount, 1);
    // One notification of each kind for the whole packet, not one for each record.
    EXPECT_EQ(news->take(), (std::vector{1, 1, 1, 0}));

    receive(Reply{7501, i16(0)});
    EXPECT_TRUE(listed(QuestType::main).empty() && tasks().filterUncompletedPractice().empty());
    EXPECT_FALSE(tasks().hasCompletedTask || tasks().hasCompletedPractice || tasks().hasNewTask());
    EXPECT_EQ(news->take(), (std::vector{1, 1, 0, 0}));
}

TEST_F(TaskManageTest, OnlyAListedTaskIsUpdatedAndKeepsItsPlace) {
    tasks().sendQuickComplete(3);
    awaitAnswers();
    EXPECT_EQ(listed(QuestType::main), (std::vector{1, 3}));
    EXPECT_TRUE(tasks().getTaskById(3)->isCompleted);
    EXPECT_EQ(news->take(), (std::vector{1, 1, 0, 0}));

    // Neither 2 nor 602 alters a list. All three replies are still announced in the first slot,
    // but the marks on the menu are not, since nothing they show has changed.
    receive({{7502, record(2)}, {7502, record(602, true)}, {7512}});
    EXPECT_EQ(listed(QuestType::main), (std::vector{1, 3}));
    EXPECT_EQ(tasks().filterUncompletedPractice().size(), 2u);
    EXPECT_EQ(tasks().lastCommand(), 7512);
    EXPECT_EQ(news->take(), (std::vector{3, 0, 0, 0}));
}

TEST_F(TaskManageTest, ARecordThatIsCutOffIsDropped) {
    tolerate("packet 7501");
    tolerate("packet 7502");
    // The count promises 60000 records, but the data ends inside the second. Task 3 is kept, and
    // the cut record of task 1 is dropped together with its completed flag. The short 7502 must
    // not touch task 3 either.
    receive({{7501, i16(60000), record(3), 1, i8(1)}, {7502, 3}});
    EXPECT_EQ(listed(QuestType::main), std::vector{3});
    EXPECT_FALSE(tasks().hasCompletedTask);
}

TEST_F(TaskManageTest, RequestsBringTheirAnswersAndANewLoginForgetsThem) {
    tasks().sendGetAward(1, 16);
    tasks().sendReadTask(2);
    tasks().sendGetTaskList();
    tasks().sendfreshPayTask(201);
    tasks().sendGetPayTaskCount();
    tasks().sendGetExpeditionTask(501);
    tasks().sendEnterGuideFight(3);
    awaitAnswers(8);
    EXPECT_EQ(received(7503).at(0).body, (Fields{1, i16(16)}.bytes));
    // Task 1 has left with its claim and 2 has come in its place, already read.
    EXPECT_EQ(listed(QuestType::main), (std::vector{3, 2}));
    EXPECT_FALSE(tasks().hasNewTask());
    EXPECT_EQ(tasks().payTaskCount, 1);
    const Task& trip = *tasks().getTaskById(501);
    EXPECT_EQ(std::tuple(trip.expeditionDoneTimes, trip.expeditionCoolSeconds, trip.expeditionCost),
              std::tuple(1, 5, 20));
    EXPECT_EQ(news->take().back(), 1);

    logIn();
    EXPECT_EQ(tasks().payTaskCount, 0);
}

TEST_F(TaskManageTest, ANewTaskIsHintedAtOnceInTheHallFromLevelFour) {
    // Sends the same new task under another scene and level, then looks for a hint among the
    // scene's children after 0.6 seconds.
    const auto isHinted = [&](int sceneNumber, int level) {
        PopViewManager::shared().dismissAllPopView();
        SceneSwitchSetManage::shared().setCurrentScene(sceneNumber);
        ownPlayer().level = level;
        receive(Reply{7501, i16(1), record(2, false, true)});
        run(0.6f);
        return std::ranges::any_of(scene().children(),
                                   [](const auto& child) { return dynamic_cast<PopHintBaseView*>(child.get()); });
    };
    EXPECT_FALSE(isHinted(2, 20));
    EXPECT_FALSE(isHinted(1, 3));
    // The two refusals before did not use up the hint. Once it has been shown, the same task is
    // not hinted again.
    EXPECT_TRUE(isHinted(1, 4));
    EXPECT_FALSE(isHinted(1, 4));
}

TEST_F(TaskManageTest, TheGuideEndsWhenTheLevelGiftIsTakenOrOutOfReach) {
    ownPlayer().level = 10;
    receive(Reply{7501, i16(1), record(20)});
    EXPECT_TRUE(GuideManage::shared().isGUide());
    receive(Reply{7501, i16(1), record(20, true)});
    EXPECT_FALSE(GuideManage::shared().isGUide());

    // Drops the manager, so that the second half begins without the sequence that has just ended.
    // This time the button is closed, and the same unfinished task must not start one.
    GuideManage::release();
    const_cast<ButtonConfig*>(ButtonConfigManager::shared().buttonConfigWithButtonName("consume"))->mayOpen = false;
    receive(Reply{7501, i16(1), record(20)});
    EXPECT_FALSE(GuideManage::shared().isGUide());
}

}  // namespace
}  // namespace game
