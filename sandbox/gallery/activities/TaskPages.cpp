/*
 * Opens the task window in several states, and the level-up awards over the town. The state comes
 * from a task list delivered as a reply, or from fields of the shared task manager, and must be in
 * place before the window opens.
 */
#include "activities/tasks/TaskManage.h"
#include "activities/tasks/TaskView.h"
#include "activities/tasks/UpgradeAwards.h"
#include "sandbox/gallery/GamePage.h"
#include "social/sharing/SocialManager.h"

namespace game {
namespace {

const GamePage taskChoicePage("tasks", [](Scene&, GameServer& server) {
    const Fields won{i16(1), 3, i8(1)}, strengthened{i16(4), 1, i8(1)}, beaten{i16(6), 12, i8(0)};
    // The i16 after the code counts the tasks, here five: 2, 3, 101, 201 and 401. In each, the
    // third i8 counts the groups that follow it: two for task 2, one for task 101, none for the
    // others. A wrong count would shift everything read after it.
    deliver(server,
            Reply{7501,  i16(5), 2,     i8(1),  i8(0), i8(2), strengthened, won,   3,   i8(0), i8(1), i8(0), 101,
                  i8(0), i8(0),  i8(1), beaten, 201,   i8(1), i8(0),        i8(0), 401, i8(1), i8(0), i8(0)});
    TaskView::open();
});

const GamePage dailyTaskPage("tasks, a daily one", [](Scene&, GameServer& server) {
    deliver(server, Reply{7501, i16(1), 201, i8(0), i8(0), i8(1), i16(1), 1, i8(0)});
    // Set before the view is made, so that it is built with its sections open.
    TaskManage::shared().sectionUnfolded.fill(true);
    make<TaskView>()->show();
});

const GamePage expeditionTaskPage("tasks, an expedition", [](Scene&, GameServer& server) {
    // Must precede open(), which takes no argument that could name the expedition.
    TaskManage::shared().openAtExpedition = true;
    TaskView::open();
    catchUp(server, 3);
});

const GamePage levelUpPage("level-up awards", [](Scene& scene, GameServer&) {
    addTownBackdrop(scene);
    SocialManager::shared().levelUpShareSid = 1;
    make<UpgradeAwards>(LevelUpOffer{21, 21, {16, 17, 18, 24, 1}, 1})->show();
});

}  // namespace
}  // namespace game
