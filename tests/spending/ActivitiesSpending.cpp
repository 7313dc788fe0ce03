/*
 * Describes buttons of the activity windows as a table of data: an entry names a button, says how
 * its window opens, which spots to tap and which request number belongs to it. Some entries also
 * have a prepare step that changes the server first, such as giving the player items or setting
 * the phase of the treasury. The small functions above the table are steps for its fields, and the
 * templates among them bind an argument at compile time so that they fit a field as plain
 * functions. Several openers write into shared managers before they make the window, and those
 * values stay there afterwards.
 */
#include "activities/boss/WorldBossEntranceView.h"
#include "activities/boss/WorldBossManager.h"
#include "activities/boss/WorldBossRealiveView.h"
#include "activities/daily/DailyCheckView.h"
#include "activities/daily/DailySupplyView.h"
#include "activities/daily/ExperienceView.h"
#include "activities/lottery/DailyLotteryView.h"
#include "activities/lottery/NewDailyLotteryView.h"
#include "activities/missions/ExpeditionCtrl.h"
#include "activities/missions/ExpeditionView.h"
#include "activities/practice/PracticeView.h"
#include "activities/practice/WarriorTrainingView.h"
#include "activities/tasks/TaskManage.h"
#include "activities/tasks/TaskView.h"
#include "activities/treasury/TreasureView.h"
#include "actors/players/PlayerManage.h"
#include "engine/scene/Stage.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/activities/ServerTreasury.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

constexpr const char *kAlertOk = "btn_popview_ok_nor.png", *kClaimTask = "btn_receiveaward_nor.png";
// Places without an image name are tapped by position, so a change in the layout of these windows
// means finding the points anew. kFirstExpedition serves three entries, which differ in the state
// that showExpedition feeds in.
constexpr Point kFirstExpedition{916, 463}, kThirdOffer{785, 338}, kFirstBoss{825, 446};

// Fits windows that are made without arguments. A window that needs an argument or some state
// beforehand gets an opener of its own below.
template <class Window>
void openActivity() {
    make<Window>()->show();
}

void showExperience() {
    make<ExperienceView>(ExperienceView::Opener::hallIcon)->show();
}

// The values are template arguments so that .open gets a function without parameters. The table
// uses <0, 0> to send a team, <1, 600> to call back a team that still has 600 seconds to go, and
// <1, 0> to claim once no time is left.
template <int sid, int seconds>
void showExpedition() {
    PackageUnit state(5209, Fields{sid, seconds}.bytes);
    // The packet goes straight to the shared controller, as if it had come from the server, and
    // before the window is made, so the window opens on this state.
    ExpeditionCtrl::shared().readState(state);
    openActivity<ExpeditionView>();
}

void showDailyTask() {
    // Both entries with this opener first tap the row "Daily drill", so its section must be
    // unfolded before the view is made. The enum value is the index into the sections.
    TaskManage::shared().sectionUnfolded[static_cast<std::size_t>(QuestType::daily)] = true;
    // This changes the client's own player, whereas the prepare steps change the player that the
    // server keeps.
    ownPlayer().vipRemainSeconds = 60;
    openActivity<TaskView>();
}

void showExpeditionTask() {
    // The view takes no argument for this, so the wish is left in the shared manager and has to be
    // set before the view is made.
    TaskManage::shared().openAtExpedition = true;
    openActivity<TaskView>();
}

void showBosses() {
    // The boss is opened in the shared configuration itself. The result is used without a check,
    // so a boss with sid 2 must be configured, here and in showRevival.
    WorldBossManager::shared().getBossConfigBySid(2)->isOpen = true;
    openActivity<WorldBossEntranceView>();
}

void showRevival() {
    make<WorldBossRealiveView>(*WorldBossManager::shared().getBossConfigBySid(2))->show();
}

// The treasury is a child of the scene and not a popup, so the old children are removed first and
// can't cover it or take its taps. There must be a current scene, because the pointer is
// dereferenced.
void enterTreasury() {
    Scene& scene = *Stage::shared().scene();
    scene.removeChildren();
    scene.add(make<TreasureView>());
}

// Three pieces go to the player on the server. With the item as a template argument,
// giveThree<sample::kMasterBell> already has the signature that .prepare needs.
template <int item>
void giveThree(GameServer& server) {
    server.player.give({item, 3});
}

// openTreasury needs a phase as well as the server, but .prepare passes only the server, so the
// phase is fixed at compile time.
template <TreasuryState phase>
void openPhase(GameServer& server) {
    openTreasury(server, phase);
}

void payForExpeditions(GameServer& server) {
    // Sets a fixed reply for request 7512. The order and the widths of the values are part of the
    // message, which is why the second value is explicitly marked as i16.
    server.answer(7512, {7513, 501, i16(1), -1, 20});
}

// Designated initialisers must keep the order in which SpendingButton declares its fields, and a
// field left out keeps its default. Request numbers may repeat: the three trainings all expect
// 6103 and differ in their taps. Where tapsAgain is given, it leaves out the steps that are
// already done on a repeat: FinishRepair no longer starts the repair, and ExchangePoints no longer
// taps "Redeem".
const SpendingButtons activities(
    {{.name = "TrainNormally",
      .prepare = giveThree<sample::kTrainingManual>,
      .open = openActivity<WarriorTrainingView>,
      .taps = {"btn_trainingcommon_nor.png"},
      .request = 6103},
     {.name = "TrainAsSenior",
      .prepare = giveThree<sample::kSeniorManual>,
      .open = openActivity<WarriorTrainingView>,
      .taps = {"btn_trainingsenior_nor.png"},
      .request = 6103},
     {.name = "TrainForDiamonds",
      .open = openActivity<WarriorTrainingView>,
      .taps = {"btn_trainingdevil_nor.png", kAlertOk},
      .request = 6103},
     {.name = "ChangeMaster",
      .prepare = giveThree<sample::kMasterBell>,
      .open = openActivity<WarriorTrainingView>,
      .taps = {"btn_trainingchange_nor.png"},
      .request = 6102},
     {.name = "ClaimPractice",
      .open = openActivity<PracticeView>,
      .taps = {"img_practicecompleted.png"},
      .request = 7503},

     {.name = "ClaimTask", .open = openActivity<TaskView>, .taps = {kClaimTask}, .request = 7503},
     {.name = "ClaimExpeditionTask",
      .prepare = payForExpeditions,
      .open = showExpeditionTask,
      .taps = {kClaimTask, kAlertOk},
      .request = 7503},
     {.name = "FinishTask",
      .open = showDailyTask,
      .taps = {"Daily drill", "btn_quickcomplete_nor.png"},
      .request = 7508},
     {.name = "ChangeTask",
      .open = showDailyTask,
      .taps = {"Daily drill", "btn_task_refresh_nor.png", kAlertOk},
      .request = 7509},

     {.name = "SendTeam", .open = showExpedition<0, 0>, .taps = {kFirstExpedition, kAlertOk}, .request = 5207},
     {.name = "CallTeamBack", .open = showExpedition<1, 600>, .taps = {kFirstExpedition, kAlertOk}, .request = 5219},
     {.name = "ClaimExpedition", .open = showExpedition<1, 0>, .taps = {kFirstExpedition}, .request = 5210},

     {.name = "SignIn", .open = openActivity<DailyCheckView>, .taps = {"check_btn_nor.png"}, .request = 5094},
     {.name = "MakeUpSignIn",
      .open = openActivity<DailyCheckView>,
      .taps = {"restro_bt.png", "retroSurebtn.png"},
      .request = 5101},
     {.name = "ClaimSupply",
      .open = openActivity<DailySupplyView>,
      .taps = {"btn_get_dailysupply.png"},
      .request = 5202},
     {.name = "ExchangePoints",
      .open = showExperience,
      .taps = {"Redeem", kThirdOffer},
      .request = 9013,
      .tapsAgain = {kThirdOffer}},
     {.name = "CollectExperience", .open = showExperience, .taps = {"Collect"}, .request = 9015},

     {.name = "RefreshTurntable",
      .open = openActivity<NewDailyLotteryView>,
      .taps = {"daily_lottery_refresh_nor.png"},
      .request = 8624},
     {.name = "SpinTurntable",
      .open = openActivity<NewDailyLotteryView>,
      .taps = {"daily_lottery_start_nor.png"},
      .request = 8623},
     {.name = "DrawFromRing",
      .open = openActivity<DailyLotteryView>,
      .taps = {"lottery_btn_start_nor.png"},
      .request = 8614},

     {.name = "JoinBossFight", .open = showBosses, .taps = {kFirstBoss}, .request = 9902},
     {.name = "ReviveAtBoss", .open = showRevival, .taps = {"btn_relive_now.png", kAlertOk}, .request = 9902},

     {.name = "RepairTreasure",
      .prepare = openPhase<TreasuryState::repair>,
      .open = enterTreasury,
      .taps = {"treasure_btn_start_repair.png"},
      .request = 8724},
     {.name = "FinishRepair",
      .prepare = openPhase<TreasuryState::repair>,
      .open = enterTreasury,
      .taps = {"treasure_btn_start_repair.png", "treasure_btn_complete_immediately_nor.png", kAlertOk},
      .request = 8726,
      .tapsAgain = {"treasure_btn_complete_immediately_nor.png", kAlertOk}},
     {.name = "SendCatapult",
      .prepare = openPhase<TreasuryState::attack>,
      .open = enterTreasury,
      .taps = {"treasure_btn_expedition.png", kAlertOk},
      .request = 8722},
     {.name = "AttackTreasure",
      .prepare = openPhase<TreasuryState::attack>,
      .open = enterTreasury,
      .taps = {"treasure_btn_start_fight.png"},
      .request = 8728}});

}  // namespace
}  // namespace game
