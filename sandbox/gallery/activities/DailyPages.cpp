/*
 * Shows the windows of daily activities in front of the town. They share one path: draw the
 * backdrop, open the window, then let the server answer what it has asked for. Pages whose window
 * relies on earlier requests or on special player data do that work first and then join the same
 * path.
 */
#include "activities/daily/CheckInManager.h"
#include "activities/daily/CheckInView.h"
#include "activities/daily/DailyCheckView.h"
#include "activities/daily/DailySupplyView.h"
#include "activities/lottery/DailyLotteryView.h"
#include "activities/lottery/NewDailyLotteryView.h"
#include "activities/practice/PracticeEntranceView.h"
#include "activities/practice/PracticeView.h"
#include "activities/practice/WarriorTrainingView.h"
#include "core/network/SendablePack.h"
#include "sandbox/gallery/GamePage.h"

namespace game {

namespace {

// The window's arguments are template parameters, so every instantiation is a plain function that
// a page can hold without a lambda. They must be compile-time constants:
// showActivity<RetroDailyCheckView, 5, 12> ends in make<RetroDailyCheckView>(5, 12).
template <class Window, auto... Arguments>
void showActivity(Scene& scene, GameServer& server) {
    addTownBackdrop(scene);
    make<Window>(Arguments...)->show();
    // Comes after show(), because the requests a window makes on opening would otherwise still be
    // unanswered.
    catchUp(server, 4);
}

// The entries are built in place from a name and a function. A new window without preparation
// needs just one more line here.
const GamePage dailyPages[] = {{"monthly sign-in", showActivity<DailyCheckView>},
                               {"monthly sign-in, make-up", showActivity<RetroDailyCheckView, 5, 12>},
                               {"medal sign-in",
                                [](Scene& scene, GameServer& server) {
                                    // Asked and answered before the window is made, so that it is
                                    // built with the sign-in state already known to the manager.
                                    CheckInManager::shared().requestCanCheckIn();
                                    catchUp(server, 2);
                                    showActivity<CheckInView>(scene, server);
                                }},
                               {"daily supply", showActivity<DailySupplyView>},
                               {"lottery ring", showActivity<DailyLotteryView>},
                               {"lottery turntable",
                                [](Scene& scene, GameServer& server) {
                                    // These two packs have no catchUp of their own; the one at the
                                    // end of showActivity gives the server time for them as well.
                                    SendablePack(8600, 8625).writeByte(1).send();
                                    SendablePack(8600, 8624).send();
                                    showActivity<NewDailyLotteryView>(scene, server);
                                }},
                               {"practice entrance", showActivity<PracticeEntranceView>},
                               {"practice tasks", showActivity<PracticeView, PracticeView::kNormalTab>},
                               {"practice bonuses", showActivity<PracticeView, PracticeView::kAwardsTab>},
                               {"practice title wall", showActivity<PracticeView, PracticeView::kTitlesTab>},
                               {"warrior training", [](Scene& scene, GameServer& server) {
                                    // Set on the server's player before the window opens, so that
                                    // replies made from then on can carry these values. Changing
                                    // them after showActivity would be too late for the page.
                                    server.player.training = {640, 12, 90, 31, 45, 8, 22, 0, 17, 5, 60};
                                    showActivity<WarriorTrainingView>(scene, server);
                                }}};

}  // namespace

}  // namespace game
