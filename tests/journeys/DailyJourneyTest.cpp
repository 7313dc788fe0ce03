/*
 * Runs the daily activities from one table, in a single login: each row names the buttons to tap,
 * a way to read the reward and the exact gain. The rows share one player and run in order, so the
 * state that one leaves behind is where the next begins.
 */
#include <functional>

#include "activities/practice/PracticeNetwork.h"
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "sandbox/server/SampleItems.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using DailyJourneyTest = PlayTest;

TEST_F(DailyJourneyTest, EachActivityOpensFromTheHallAndPaysWhatItShowed) {
    // Gives back a function and not a number, because the count is read both before and after the
    // activity.
    const auto held = [](int item) {
        return [item] { return PackManage::shared().findPropCount(item, PackType::items); };
    };
    // Every reward is read as an int so that one loop can check them all. For the worn title the
    // gain is its number, from 0 to 1001; for its possession it is the step from false to true, 0
    // to 1.
    const struct {
        std::vector<const char*> taps;  // the buttons to tap, from the hall's icon on
        std::function<int()> reward;
        int gain;
        bool iconStays;
    } activities[] = {
        {{"icon_dailycheck01.png", "check_btn_nor.png"}, held(sample::kRefiningStone), 5, true},
        {{"icon_signIn_medal01.png", "btn_check_in_receive_nor.png"},
         [] { return ownPlayer().medals.amount; },
         5,
         false},
        {{"icon_signIn01.png", "btn_get_dailysupply.png"}, held(sample::kSmallHorn), 10, false},
        {{"icon_lottery01.png", "daily_lottery_start_nor.png"}, held(sample::kStaminaPotion), 2, true},
        {{"icon_practiceEntrance01.png", "icon_hero_training.png", "btn_trainingdevil_nor.png", kOk},
         [] { return ownPlayer().training.phyAttack; },
         1,
         true},
        {{"icon_practiceEntrance01.png", "icon_v11_practice.png", "btn_exploitwall_nor.png", "mall_v11_possess.png",
          "mall_v11_use.png"},
         [] { return ownPlayer().wornTitle; },
         1001,
         true},
        {{"icon_practiceEntrance01.png", "icon_v11_practice.png", "img_practicecompleted.png",
          "btn_exploitwall_nor.png"},
         [] { return int{PracticeNetwork::shared().isPossessTitle(1001)}; },
         1,
         true},
    };
    logIn();

    for (const auto& activity : activities) {
        SCOPED_TRACE(activity.taps.back());
        // Read afresh for each row, since earlier rows may have changed the same player.
        const int before = activity.reward();
        for (const char* button : activity.taps) scrollToAndTap(button);
        ASSERT_TRUE(waitFor([&] { return activity.reward() != before; }));
        EXPECT_EQ(activity.reward() - before, activity.gain);
        // The popups are then closed from the top down until none is left, so that the hall's
        // icons can be checked and tapped again.
        passSeconds(5);
        while (PopViewBase* shown = topPopup()) shown->dismiss();
        EXPECT_EQ(find(activity.taps.front()) != nullptr, activity.iconStays);
    }
}

}  // namespace
}  // namespace game
