/*
 * Opens activity windows and feeds them damaged copies of sample replies, to see that they cope
 * with whatever fields arrive. Each round opens a window, pushes the reply and waits for the
 * answers. It then dismisses the popups and opens the window a second time, on top of whatever the
 * damaged reply left behind.
 */
#include "activities/daily/ExperienceView.h"
#include "activities/missions/ExpeditionView.h"
#include "activities/news/AnnounceView.h"
#include "activities/news/FlexibleView.h"
#include "activities/tasks/TaskView.h"
#include "activities/tasks/UpgradeAwardManager.h"
#include "session/CommonManage.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

using ActivitiesFuzz = Fuzzing<GameTest>;

TEST_F(ActivitiesFuzz, DamagedRepliesAreShownByTheirWindows) {
    const auto experience = [] { make<ExperienceView>(ExperienceView::Opener::hallIcon)->show(); };
    const auto events = [] { make<FlexibleView>()->show(); };
    // No window is shown here: asking for the shared manager is enough to have it present when the
    // reply comes.
    const auto levelUp = [] { UpgradeAwardManager::shared(); };
    const struct {
        Reply example;
        // A plain function pointer, so the lambdas in the table can't capture anything.
        void (*open)();
    } kCases[] = {{{7501, i16(2), 2, i8(1), i8(0), i8(1), i16(4), 1, i8(1), 501, i8(1), i8(1), i8(0)}, TaskView::open},
                  {{9018, i16(21), i16(21), i8(0), i8(2), i16(16), i16(18), i8(1), i16(1)}, levelUp},
                  {{10014, i16(1), 1, i8(1), i16(1), "Quà", "สวัสดี", i8(2), "ruby.png", "%s"},
                   [] { make<AnnounceView>()->show(); }},
                  {{7515, 1, 71, 1, "", 0, 0, i8(1), 2, 401, 1, 1, 0}, events},
                  {{7517, 2, 401, 1, 1, 0}, events},
                  {{5209, 2, 3725}, [] { make<ExpeditionView>()->show(); }},
                  {{9012, i8(125), i16(36), 360, 1280, 500, i8(1), 10, i8(2)}, experience},
                  {{9014, i8(125), i16(0), 500, i8(1), 360}, experience}};
    CommonManage::shared().popupsAllowed = true;
    for (Fuzz fuzz(std::size(kCases)); fuzz.goesOn();) {
        const auto& [example, open] = fuzz.inTurn(kCases);
        open();
        server().push(fuzz.damaged(example));
        awaitAnswers();
        PopViewManager::shared().dismissAllPopView();
        // Nothing new is pushed now, so this opening and its one frame work with data kept from
        // the damaged reply.
        open();
        run(Engine::kFrame);
        PopViewManager::shared().dismissAllPopView();
        // Drops the shared manager, so that the next round doesn't inherit its state.
        UpgradeAwardManager::release();
    }
}

}  // namespace
}  // namespace game
